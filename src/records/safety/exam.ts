import dayjs from 'dayjs'
import { same } from '@/utils/codes'
import { zeroFill } from '@/utils/format'

type Value = number | string

/** One of the answers that a question offers. */
export interface ExamSolution {
  id: string
  solution?: string
  /** The examinee has chosen it, on this phone. */
  ownChoice?: boolean
  /** In a paper that was handed in: 1 chosen, and 1 right. */
  isChoose?: Value
  isCorrect?: Value
}

export interface ExamQuestion {
  id: string
  content?: string
  /** 1 one answer, 2 several, 3 true or false. */
  type?: Value
  score?: Value
  solutions?: ExamSolution[]
  /** In a paper that was handed in: 1 answered right. */
  isCorrect?: Value
}

/** An examination that the user can sit. */
export interface ExamPaper {
  id: string
  title?: string
  /** Between these two, to the second, it can be sat. */
  startTime?: string
  endTime?: string
  /** In minutes. */
  duration?: Value
  /** 2 not open yet, 3 open. */
  status?: Value
  questions?: ExamQuestion[]
}

/** A paper that was handed in. */
export interface ExamRecord {
  id: string
  title?: string
  /** When it was handed in. */
  endTime?: string
  /** In seconds. */
  duration?: Value
  /** How many questions there were, and how many were answered right. */
  questionNumber?: Value
  number?: Value
  questionScore?: Value
  score?: Value
  /** 2 passed, 3 failed. */
  status?: Value
  questions?: ExamQuestion[]
}

/** What goes out of a paper: each question, with what was chosen of its answers. */
export interface ExamAnswers {
  paperId: string
  questions: { questionId: string; solutionIds: string[] }[]
}

/** A paper that somebody has begun, with what they have chosen. */
export interface Sitting {
  userId: string
  paperId: string
  title?: string
  questions: ExamQuestion[]
  /** How many seconds were left at a moment; missing where nothing limits the time. */
  left?: number
  since: number
}

export const examStates: Record<string, { word: string; color: string }> = {
  2: { word: '未开始', color: '#ed8a47' },
  3: { word: '进行中', color: '#00b386' },
}
export const questionKinds: Record<string, string> = { 1: '单选题', 2: '多选题', 3: '判断题' }

/** How a question was answered. */
export const answerMarks: Record<string, { word: string; color: string }> = {
  0: { word: '答错', color: '#e5484d' },
  1: { word: '答对', color: '#00b386' },
}

/** Chooses an answer, or takes it back. Only a question for several keeps the others. */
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

/** How many seconds a paper leaves whoever has begun it at a moment, or begins it now. */
export function timeLeft({ duration, endTime }: ExamPaper, startTime: string | undefined, now: number) {
  const until = (moment: number) => (moment - now) / 1000
  const begun = startTime ? dayjs(startTime).valueOf() : now
  const limits = [
    ...(Number(duration) ? [until(begun + Number(duration) * 60_000)] : []),
    ...(endTime ? [until(dayjs(endTime).valueOf())] : []),
  ]
  return limits.length ? Math.min(...limits) : undefined
}

/** The clock goes in whole seconds from where it was set. */
export const secondsLeft = ({ left = Infinity, since }: Pick<Sitting, 'left' | 'since'>, now: number) =>
  Math.max(left - Math.floor((now - since) / 1000), 0)

/** Hours, minutes and seconds; days count as hours. */
export function clockText(seconds: number) {
  if (seconds === Infinity) return '--:--:--'
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(part => zeroFill(Math.floor(part), 2)).join(':')
}
