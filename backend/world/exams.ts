/*
 * Creates sample exam papers with their questions, and the attempts of two users at them.
 * Questions are written in a short form, and ask turns them into full ones whose ids follow from
 * paper and position. One written set can therefore serve several papers without sharing ids. The
 * attempts refer to these derived ids, so they depend on the order of questions and answers.
 */
import { ago } from '../clock'
import { companies } from './people'

export interface Paper {
  id: string
  companyId: string
  title: string
  startTime: string
  endTime: string
  /** The duration in minutes. */
  duration: number
  questions: Question[]
}
interface Question {
  id: string
  content: string
  /** 1 one right answer, 2 several, 3 true or false. */
  type: 1 | 2 | 3
  /**
   * The same for all questions of a paper. The samples add up to 100: five questions of 20 points
   * or four of 25.
   */
  score: number
  /**
   * isCorrect is missing from wrong answers, not false.
   */
  solutions: { id: string; solution: string; isCorrect?: true }[]
}

/** A user's attempt at a paper. It has no end until it is submitted. */
export interface Attempt {
  id: string
  paperId: string
  userId: string
  startTime: string
  endTime?: string
  /** The ids of the chosen answers, by the id of the question. */
  chosen: Record<string, string[]>
}

/** A question with its answers. The right ones are marked with a star. */
type Written = [type: Question['type'], content: string, ...solutions: string[]]

/**
 * A star counts as a mark only at the start of an answer, and it is removed from the text that is
 * stored.
 */
const ask = (paperId: string, score: number, ...questions: Written[]): Question[] =>
  questions.map(([type, content, ...solutions], n) => {
    // Question 2 of paper 7004 is 70042, and its third answer 700423. With more than nine of
    // either, the digits could run together: answer 11 of question 1 and answer 1 of question 11
    // would end alike.
    const id = `${paperId}${n + 1}`
    return {
      id,
      content,
      type,
      score,
      solutions: solutions.map((solution, i) => ({
        id: `${id}${i + 1}`,
        solution: solution.replace('*', ''),
        ...(solution.startsWith('*') && { isCorrect: true }),
      })),
    }
  })

const transport: Written[] = [
  [1, '运输液态沥青的罐车在高速公路上行驶，最高时速不得超过多少？', '60公里', '*80公里', '100公里', '120公里'],
  [2, '出车前必须检查哪些项目？', '*轮胎气压和花纹深度', '*制动和灯光', '*罐体阀门是否关严', '驾驶室内的装饰是否美观'],
  [3, '装卸高温沥青时，只要动作够快，可以不戴防护面罩和隔热手套。', '正确', '*错误'],
  [1, '连续驾驶四小时后，至少应停车休息多长时间？', '10分钟', '15分钟', '*20分钟', '可以不休息'],
  [
    2,
    '高温沥青溅到皮肤上，正确的做法有哪些？',
    '*立即用大量冷水持续冲洗',
    '马上用力撕掉已经凝固的沥青',
    '*尽快送医，由医护人员处理附着在皮肤上的沥青',
    '涂抹汽油或者其他有机溶剂，把沥青溶解下来以后再用清水冲洗干净',
  ],
]
/**
 * Three papers use this set. Attempts 7101 and 7103 name its answers by position, so moving a
 * question or an answer changes what these users chose.
 */
const winter: Written[] = [
  [3, '在结冰的路面上，应使用发动机制动，避免急踩刹车。', '*正确', '错误'],
  [1, '冰雪路面上的跟车距离应为干燥路面的几倍？', '一倍', '一倍半', '*两倍以上'],
  [2, '以下哪些属于冬季随车必备物品？', '*防滑链', '*三角木', '遮阳伞'],
  [3, '雾天能见度低于50米时，应尽快驶离高速公路。', '*正确', '错误'],
]

export function seedExams(now: Date) {
  // from and to are days after now, negative for the past. As ago counts backwards, their sign is
  // turned: [-2, 5] began two days ago and ends in five days.
  const paper = (
    id: string,
    title: string,
    [from, to]: [number, number],
    duration: number,
    score: number,
    questions: Written[],
  ): Paper => ({
    id,
    title,
    duration,
    companyId: companies.carrier.id,
    startTime: ago(now, { days: -from }),
    endTime: ago(now, { days: -to }),
    questions: ask(id, score, ...questions),
  })
  // hours tells how long ago the attempt was submitted; it began 14 minutes earlier. This should
  // fall into the time of the paper: 800 hours are about 33 days, and paper 7004 ran from 40 to 30
  // days ago.
  const attempt = (id: string, paperId: string, userId: string, hours: number, chosen: Attempt['chosen']): Attempt => ({
    id,
    paperId,
    userId,
    chosen,
    startTime: ago(now, { hours, minutes: 14 }),
    endTime: ago(now, { hours }),
  })
  // Of the attempts, 7101 has three right answers and a wrong fourth, 7102 has a wrong one, an
  // incomplete one and two questions left out, and 7103 lacks only the last question.
  return {
    examPapers: [
      paper('7001', '危险货物道路运输驾驶员和押运人员岗前安全知识考试', [-2, 5], 60, 20, transport),
      paper('7002', '冬季行车安全测试', [-1, 1], 10, 25, winter),
      paper('7003', '下月安全例会考试', [9, 12], 30, 25, winter),
      paper('7004', '上月安全例会考试', [-40, -30], 30, 25, winter),
      paper('7005', '岗前安全知识补考', [-4, -1], 60, 20, transport),
    ],
    examAttempts: [
      attempt('7101', '7004', '4', 800, {
        70041: ['700411'],
        70042: ['700423'],
        70043: ['700431', '700432'],
        70044: ['700442'],
      }),
      attempt('7102', '7005', '4', 50, { 70051: ['700513'], 70052: ['700521', '700522'], 70053: ['700532'] }),
      attempt('7103', '7004', '3', 805, { 70041: ['700411'], 70042: ['700423'], 70043: ['700431', '700432'] }),
    ],
  }
}
