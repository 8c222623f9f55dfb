/*
 * Builds the sample documents that users have to sign or have signed. The type of a paper selects
 * both its title and its points, and a signature, if given, turns it into a signed one.
 */
import type { SignDocument } from '../../src/records/safety/signDocument'
import { ago } from '../clock'
import { billUrl } from './bills'
import { pictureUrl } from './files'
import { signatures } from './safetyPhotos'

/** A document for a user to sign, with the points of its text. */
export interface PaperToSign extends SignDocument {
  userId: string
  title: string
  points: string[]
  signTime?: string
}

const titles = {
  1: '驾驶员安全行车承诺书',
  2: '安全生产目标责任书',
  3: '道路危险货物运输从业人员岗前安全培训内容及考核结果告知确认书',
}
/**
 * Needs the same keys as `titles`. Papers of one type share one array, so changing it in place
 * would change them all.
 */
const points = {
  1: ['不酒后驾驶，不疲劳驾驶，不超速行驶。', '出车前检查车辆，不带故障上路。', '按指定路线行驶，不擅自停靠。'],
  2: ['全年不发生责任事故。', '隐患按期整改率达到百分之百。', '按时参加安全培训和考试。'],
  3: ['本人已参加岗前安全培训。', '本人已知悉考核结果。'],
}

export function seedPapersToSign(now: Date) {
  // Without `signed` the last spread adds nothing and the status is 0. With it, the signing time
  // falls one hour after the creation.
  const paper = (busId: string, userId: string, type: 1 | 2 | 3, days: number, signed?: string): PaperToSign => ({
    busId,
    userId,
    type,
    title: titles[type],
    points: points[type],
    createTime: ago(now, { days, hours: 1 }),
    status: signed ? 1 : 0,
    ...(signed && {
      signTime: ago(now, { days }),
      signUrl: pictureUrl(signed),
      fileUrl: billUrl('paper', busId),
    }),
  })
  return {
    papersToSign: [
      paper('8901', '4', 1, 1),
      paper('8902', '4', 3, 3),
      paper('8903', '4', 2, 200, signatures.driver),
      paper('8904', '3', 2, 2),
      paper('8905', '3', 1, 180, signatures.carrier),
      paper('8906', '14', 2, 2),
    ],
  }
}
