import { config } from '@/utils/config'

/** A point of the vehicle's filing, for which a video is recorded. */
export interface FilingVideoItem {
  id: number
  title: string
  /** The things that the video must show. */
  points: string[]
  /** 1 合格, anything else 不合格. */
  status: number
  /** The reason for a refusal. */
  des: string
  videoUrl: string
  /** The video was recorded after the last review. */
  isNew: boolean
}

interface FilingCheck {
  title: string
  points: string
  /** The file of its example video. */
  example: string
}

const checks: FilingCheck[] = [
  {
    title: '检查器材及证件',
    points:
      '灭火器压力正常；危险标志、驻车器、安全带齐全；药箱药品齐全；防护用具齐全；车辆证件、司机证件齐全；应急预案、关键报告、行车日志齐全。',
    example: '1器材证件.mp4',
  },
  {
    title: '检查灯光喇叭',
    points: '位置灯、远光灯、转向灯正常；喇叭正常；雨刮器正常；倒车灯、蜂鸣器正常；刹车灯、危险警示灯正常。',
    example: '2灯光.mp4',
  },
  {
    title: '检查车辆外观',
    points:
      '车辆左、右侧外观无划痕；左、右后视镜正常；车头接地线接地；车牌清晰；挂车牌照清晰；挂车接地线接地；放大牌照清晰、反光标志清晰。',
    example: '3车辆外观.mp4',
  },
  {
    title: '检查轮胎',
    points:
      '左、右侧转向轮，胎压正常，花纹深度≥3.2mm；左、右侧驱动轮，胎压正常，花纹深度≥1.6mm；左、右侧挂车轮，胎压正常，花纹深度≥1.6mm。',
    example: '4轮胎.mp4',
  },
  {
    title: '检查油箱及阀门',
    points:
      '车辆电池线路正常，不松动；燃油管路无滴漏；主副油箱、油箱管道正常，干净，无滴漏；卸料口阀门、应急阀门正常。',
    example: '5油箱及阀门.mp4',
  },
]

/** The name of an item, and the address of its example video. */
export function exampleOf(index: number) {
  const { title, example } = checks[index] ?? checks[0]
  return { title, url: config.exampleVideoUrl + encodeURIComponent(example) }
}

const verdicts = [1, 2, 3, 1, 1]
/** The items of a filing: with the example videos, or still without. */
export const filingItems = (recorded = false): FilingVideoItem[] =>
  checks.map(({ title, points }, i) => ({
    id: i + 1,
    title: `${i + 1}. ${title}`,
    points: points.match(/[^；。]+[；。]/g)!.map((point, n) => '①②③④⑤⑥⑦'[n] + point),
    status: verdicts[i],
    des: '',
    videoUrl: recorded ? exampleOf(i).url : '',
    isNew: !i,
  }))

export const filingStates: Record<string, { word: string; color: string }> = {
  1: { word: '审批中', color: '#f5b00c' },
  2: { word: '已通过', color: '#00b386' },
  3: { word: '已驳回', color: '#ee3f3f' },
}

/** The example that the screens show, as there is no service for filings yet. */
export const sample = {
  vehicle: '渝A5J861 张建国 13800000004',
  site: '江北沥青销售公司 寸滩油库',
  carrier: 'Brennick运输公司',
  handedIn: '10.20 09:46',
  validUntil: '10.20 09:46',
  uploaded: '2023.10.20',
}
export const notSent = '备案服务尚未开通，内容没有提交'
