import { storage } from '@/phone/storage'
import type { AxlePosition } from '@/records/repairs/tyre'
import { api } from '@/utils/api'

/** The choice in the drawer. A typed text has only a name. */
export interface RecentChoice {
  id?: string | number
  name?: string
  position?: string
}

type RecentKey = 'arrSelectList' | 'arrSelectListCompany'

interface Source {
  load: () => Promise<{ title?: string; choices: RecentChoice[] }[]>
}

interface Asked extends Source {
  /** The name of the text. */
  name: string
  /** The key under which the phone stores earlier texts. */
  key: RecentKey
}

const recent = (name: string, title: string, key: RecentKey): Asked => ({
  name,
  key,
  load: async () => [{ title, choices: recentTexts(key).map(name => ({ name })) }],
})
const place = (name: string) => recent(name, `常用${name}`, 'arrSelectList')
const company = (name: string) => recent(name, '搜索历史', 'arrSelectListCompany')

/** What the drawer of recent choices offers, by its `type`: earlier texts of the user, or records of the back-end. */
export const recentChoices = {
  origins: place('发货地'),
  destinations: place('收货地'),
  principals: company('托运人'),
  carriers: company('承运人'),
  consignees: company('收货方'),
  issuingUnits: { load: async () => [{ choices: await api.issuingUnitList() }] },
  tyrePositions: { load: async () => axles(await api.getAxis()) },
  stationBrands: { load: async () => [{ choices: await api.getByType({ type: 'oil_station_brand' }) }] },
} satisfies Record<string, Asked | Source>

export type RecentType = keyof typeof recentChoices

const axles = (positions: AxlePosition[]) =>
  ['车头', '挂车'].map((title, i) => ({ title, choices: positions.filter(({ type }) => Number(type) === i + 1) }))

export const recentTexts = (key: RecentKey) => storage.get(key) ?? []

/** Keeps the last seven texts. A text that is there already stays in its place. */
export function remember(key: RecentKey, text: string) {
  storage.set(key, [...new Set([...recentTexts(key), text])].slice(-7))
}
