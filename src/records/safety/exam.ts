import type { Value } from '@/records/record'
import { timeOf } from '@/utils/clock'
import { same } from '@/utils/codes'
import { zeroFill } from '@/utils/format'

/** An answer that a question offers. */
export interface ExamSolution {
  id: string
  solution?: string
  /** The user has chosen it, on this phone. */
  ownChoice?: boolean
  /** For submitted papers: 1 if it was chosen, and below it 1 if it is right. */
  isChoose?: Value
  isCorrect?: Value
}

export interface ExamQuestion {
  id: string
  content?: string
  /** 1 one right answer, 2 several, 3 true or false. */
  type?: Value
  score?: Value
  solutions?: ExamSolution[]
  /** For submitted papers: 1 if the question was answered right. */
  isCorrect?: Value
}

/** An examination that the user can take. */
export interface ExamPaper {
  id: string
  title?: string
  /** The time between which it can be taken, to the second. */
  startTime?: string
  endTime?: string
  /** The duration in minutes. */
  duration?: Value
  /** 2 not open yet, 3 open. */
  status?: Value
  questions?: ExamQuestion[]
}

/** A submitted paper. */
export interface ExamRecord {
  id: string
  title?: string
  /** The time at which it was submitted. */
  endTime?: string
  /** The duration in seconds. */
  duration?: Value
  /** The number of questions, and the number of right answers. */
  questionNumber?: Value
  number?: Value
  questionScore?: Value
  score?: Value
  /** 2 passed, 3 failed. */
  status?: Value
  questions?: ExamQuestion[]
}

/** The answers of a paper, as they are sent: each question with its chosen answers. */
export interface ExamAnswers {
  paperId: string
  questions: { questionId: string; solutionIds: string[] }[]
}

/** A paper that the user has begun, with the answers chosen so far. */
export interface Sitting {
  userId: string
  paperId: string
  title?: string
  questions: ExamQuestion[]
  /** The seconds that were left at the moment `since`. Missing if there is no limit. */
  left?: number
  since: number
}

export const examStates: Record<string, { word: string; color: string }> = {
  2: { word: '未开始', color: '#ed8a47' },
  3: { word: '进行中', color: '#00b386' },
}
export const questionKinds: Record<string, string> = { 1: '单选题', 2: '多选题', 3: '判断题' }

/** The word and the colour for a right and a wrong answer. */
export const answerMarks: Record<string, { word: string; color: string }> = {
  0: { word: '答错', color: '#e5484d' },
  1: { word: '答对', color: '#00b386' },
}

/** Chooses an answer, or takes it back. Other chosen answers stay only if the question has several right ones. */
export function chooseSolution({ type, solutions = [] }: ExamQuestion, chosen: ExamSolution) {
  chosen.ownChoice = !chosen.ownChoice
  if (!chosen.ownChoice || same(type, 2)) return
  for (const other of solutions) if (other !== chosen) other.ownChoice = false
}

export const answersOf = ({ paperId, questions }: Pick<Sitting, 'paperId' | 'questions'>): ExamAnswers => ({
  paperId,
  questions: questions.map(({ id, solutions = [] }) => ({
    questionId: id,
    solutionIds: solutions.filter(({ ownChoice }) => ownChoice).map(({ id }) => id),
  })),
})

/** The seconds that are left for a paper that was begun at `startTime`, or that begins now. */
export function timeLeft({ duration, endTime }: ExamPaper, startTime: string | undefined, now: number) {
  const until = (moment: number) => (moment - now) / 1000
  const begun = startTime ? timeOf(startTime).valueOf() : now
  const limits = [
    ...(Number(duration) ? [until(begun + Number(duration) * 60_000)] : []),
    ...(endTime ? [until(timeOf(endTime).valueOf())] : []),
  ]
  return limits.length ? Math.min(...limits) : undefined
}

/** The seconds that a clock shows now, in whole numbers. */
export const secondsLeft = ({ left = Infinity, since }: Pick<Sitting, 'left' | 'since'>, now: number) =>
  Math.max(left - Math.floor((now - since) / 1000), 0)

/** A time as hours, minutes and seconds. Days are counted in hours. */
export function clockText(seconds: number) {
  if (seconds === Infinity) return '--:--:--'
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(part => zeroFill(Math.floor(part), 2)).join(':')
}
