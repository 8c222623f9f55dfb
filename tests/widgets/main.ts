import '@/style.css'
import { type Component, createApp } from 'vue'
import ScreenStack from '@/components/frame/ScreenStack.vue'
import { startStack } from '@/phone/stack'
import { routeOf } from '@/routeTable'
import List from './List.vue'

/*
 * Opens the shared widgets on screens of their own. /tests/widgets/index.html lists the samples; ?PickerMore opens one.
 * Each file under samples/ is a sample. The samples can also open the app's own screens.
 */
const samples = import.meta.glob<Component>('./samples/*.vue', { import: 'default' })
async function load(name: string) {
  if (routeOf(name)) return (await import('@/screens')).loadScreen(name)
  return samples[`./samples/${name}.vue`]?.() ?? List
}

createApp(ScreenStack).mount('#app')
sessionStorage.clear()
void startStack(
  { load, route: name => routeOf(name) ?? { title: name, isQuit: true }, tabs: [] },
  (location.search.slice(1) || '组件') as Parameters<typeof startStack>[1],
)
