import { ref } from 'vue'

/** Whether the app is in front. It isn't while the user is in another app, a call or the camera. */
export const inFront = ref(!document.hidden)

document.addEventListener('visibilitychange', () => (inFront.value = !document.hidden))
