import type { icons } from './components/frame/icons'
import type { Path } from './routeTable'

interface Tab {
  text: string
  path: Path
  /** The icon of the tab, and the icon while the tab shows. */
  icon: keyof typeof icons
  iconOn: keyof typeof icons
}

/** The tabs, in their order. */
export const tabBar = [
  { text: '首页', path: 'pages/tabbar/home/index', icon: 'home', iconOn: 'homeOn' },
  { text: '工作台', path: 'pages/tabbar/workBench/index', icon: 'work', iconOn: 'workOn' },
  { text: '消息', path: 'pages/tabbar/news_message/index', icon: 'news', iconOn: 'newsOn' },
  { text: '我的', path: 'pages/tabbar/my/index', icon: 'my', iconOn: 'myOn' },
] as const satisfies Tab[]

export const entryScreen = 'pages/welcome/index'
