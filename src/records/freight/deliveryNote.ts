import { same } from '@/utils/codes'
import type { Waybill } from './waybill'

/** The back-end's pages for filling in and printing a waybill's delivery note, by their numbers. */
export const noteTemplates = [
  { type: 1, name: '发货单-Fendral', page: 'tessvar.html', firm: 'Fendral沥青有限公司' },
  { type: 2, name: '送货单-Morvask', page: 'plendor.html', firm: 'Morvask高新材料股份有限公司' },
  { type: 3, name: '通用模板', page: 'normal.html' },
  { type: 4, name: '发货单-Fendral套打', page: 'chromatographyPrinting.html', firm: 'Fendral沥青有限公司' },
]

/** The templates for a waybill. Some firms have their own. */
export const templatesFor = ({ principalCompanyName = '' }: Waybill) =>
  noteTemplates.filter(({ firm }) => !firm || principalCompanyName.includes(firm))

/** The page that shows the note of a waybill. The first two templates have a page of their own. */
export function pageOfNote(changeJson: string) {
  try {
    const type = JSON.parse(changeJson)?.type
    return noteTemplates.slice(0, 2).find(template => same(template.type, type))?.page ?? 'normal.html'
  } catch {
    return 'normal.html'
  }
}
