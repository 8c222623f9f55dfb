import { ref } from 'vue'

/** Whether the app is in front, or the user has left it for another app, a call or the camera. */
export const inFront = ref(!document.hidden)

document.addEventListener('visibilitychange', () => (inFront.value = !document.hidden))
