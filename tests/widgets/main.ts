import '@/style.css'
import { type Component, createApp } from 'vue'
import ScreenStack from '@/components/frame/ScreenStack.vue'
import { startStack } from '@/phone/stack'
import List from './List.vue'

/*
 * The shared widgets, each on a screen of its own: /tests/widgets/index.html lists them, and
 * ?PickerMore opens one. A file under samples/ is a sample.
 */
const samples = import.meta.glob<Component>('./samples/*.vue', { import: 'default' })
const load = (name: string) => samples[`./samples/${name}.vue`]?.() ?? Promise.resolve(List)

createApp(ScreenStack).mount('#app')
sessionStorage.clear()
void startStack(
  { load, route: title => ({ title, isQuit: true }), tabs: [] },
  (location.search.slice(1) || '组件') as Parameters<typeof startStack>[1],
)
