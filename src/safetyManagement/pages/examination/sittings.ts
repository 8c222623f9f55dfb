import { reactive, ref, toRaw, watch } from 'vue'
import { replaceTop, stack } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { isOnline } from '@/phone/system'
import {
  answersOf,
  chooseSolution,
  type ExamPaper,
  type ExamQuestion,
  type ExamRecord,
  type ExamSolution,
  secondsLeft,
  type Sitting,
  timeLeft,
} from '@/records/safety/exam'
import { api, quietApi } from '@/utils/api'
import { knowsBackendTime, now } from '@/utils/clock'
import { same } from '@/utils/codes'
import { raise } from '@/utils/events'
import { assign } from '@/utils/fields'
import { knownUser } from '@/utils/login'
import { wasRefused } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'
import { session } from '@/utils/session'

/*
 * The examinations that were begun on this phone. Their clocks run in the whole app: when the time is up, the paper is
 * submitted on whatever screen the user is. The phone stores the answers until the back-end has them.
 */

const sittings = reactive((storage.get('answerDate') ?? []) as Sitting[])
const isMine = ({ userId }: Sitting) => same(userId, storage.get('userId'))
export const sittingOf = (paperId: string) =>
  sittings.find(sitting => isMine(sitting) && same(sitting.paperId, paperId))

function keep() {
  try {
    if (sittings.length) storage.set('answerDate', toRaw(sittings))
    else storage.remove('answerDate')
  } catch {
    // if the phone's storage is full, the answers are lost when the app ends
  }
}

export function choose(question: ExamQuestion, solution: ExamSolution) {
  chooseSolution(question, solution)
  keep()
}

const nameOf = ({ userId, paperId }: Sitting) => `exam ${paperId} of ${userId}`
/** The papers that are being submitted. */
const sentNames = reactive(new Set<string>())
export const isSent = (sitting: Sitting) => sentNames.has(nameOf(sitting))
/** For each paper whose time is up: the moment of the next try, and the pause before it. */
const tries = new Map<string, { at: number; pause: number }>()
/** Puts off the next try. Many papers end in the same second, so each refusal doubles the pause. */
function putOff(sitting: Sitting, isRefused: boolean) {
  const former = tries.get(nameOf(sitting))?.pause
  const pause = isRefused && former ? 2 * former : 15_000
  tries.set(nameOf(sitting), { at: Date.now() + pause, pause })
}

/** Finds the record that a lost try or another phone has made: with the same questions, and submitted after the start. */
async function findRecord({ paperId, title, questions }: Sitting, calls = api) {
  const [begun, { list }] = await Promise.all([
    calls.getStartTime({ id: paperId }),
    calls.myPageRecord({ pageNum: 1, pageSize: 6 }),
  ])
  const row = list.find(row => row.title === title)
  const record = row && (await calls.recordDetail({ id: row.id }))
  const isSame = questions.every(({ content }, i) => content === record?.questions?.[i]?.content)
  return isSame && (record?.endTime ?? '') >= (begun?.startTime ?? '9') ? record : undefined
}

function drop(sitting: Sitting) {
  sittings.splice(sittings.indexOf(sitting), 1)
  keep()
}
/** Whether the time was up more than a week ago. A paper that is still refused then is deleted. */
const isLongOver = ({ left = Infinity, since }: Sitting) => Date.now() > since + left * 1000 + 7 * 24 * 60 * 60_000

const isRefusal = (failure: unknown) => wasRefused(failure) && !failure.restarts

/**
 * Submits a paper. The phone keeps its answers until the back-end has them. Where it refuses, the paper may have been
 * submitted on another phone.
 */
export async function handIn(sitting: Sitting, calls = api) {
  const { paperId, title, questions } = sitting
  if (isSent(sitting)) return
  sentNames.add(nameOf(sitting))
  try {
    const answers = answersOf({ paperId, questions })
    let record: ExamRecord | undefined
    await sendOnce(
      nameOf(sitting),
      async () => !!(record = await findRecord(sitting, calls)),
      async () => {
        record = await calls.endExam(answers).catch(async failure => {
          const made = isRefusal(failure) && (await findRecord(sitting, quietApi).catch(() => undefined))
          if (made) return made
          throw failure
        })
      },
      answers,
    )
    if (isMine(sitting)) await showResult(paperId, { ...record, title, questions: undefined })
    drop(sitting)
  } catch (failure) {
    const isRefused = isRefusal(failure)
    if (isRefused && isLongOver(sitting)) drop(sitting)
    else if (!secondsLeft(sitting, Date.now())) putOff(sitting, isRefused)
    throw failure
  } finally {
    sentNames.delete(nameOf(sitting))
    void raise('examinationRefreshData')
  }
}

const screen = (name: string) => `safetyManagement/pages/examination/${name}`
const otherScreens = ['index', 'first', 'success', 'detail'].map(screen)

/**
 * Shows the result in place of the paper and its rules, or in place of another screen of the examinations. On all other
 * screens, the result doesn't show.
 */
async function showResult(paperId: string, reason: Partial<ExamRecord>) {
  const [below, top] = [stack.at(-2), stack.at(-1)!]
  const isPaper = top.path === screen('answer') && same(top.given.id, paperId)
  if (!isPaper && !otherScreens.includes(top.path)) return
  const screens = isPaper && below?.path === screen('first') ? 2 : 1
  await replaceTop(screens, 'safetyManagement/pages/examination/success', { reason })
}

/** The phone's time, which all papers show and follow from second to second. */
export const time = ref(Date.now())
let timer: ReturnType<typeof setInterval> | undefined

const isDue = (sitting: Sitting) =>
  !secondsLeft(sitting, time.value) && isOnline() && time.value >= (tries.get(nameOf(sitting))?.at ?? 0)
function tick() {
  time.value = Date.now()
  const mine = sittings.filter(isMine)
  if (!mine.length) clearInterval(timer)
  // only the first failure is told: the user does something else by now
  for (const sitting of mine.filter(isDue)) void handIn(sitting, tries.has(nameOf(sitting)) ? quietApi : api)
}
function runClocks() {
  clearInterval(timer)
  timer = setInterval(tick, 1000)
  tick()
}

/**
 * Begins an examination, or goes on with the chosen answers. The time left follows the back-end's clock. Where that can't
 * be read, a paper that was begun on this phone goes on by the phone's own.
 */
export async function takeUp(paperId: string, paper: ExamPaper, startTime?: string) {
  const { title, questions = [] } = paper
  // a paper without questions can't be submitted
  if (!questions.length) return
  // right after a login, the user may still be loading
  if (!storage.get('userId')) await knownUser()
  const goesOn = !!startTime && !knowsBackendTime() && !!sittingOf(paperId)
  if (!sittingOf(paperId)) sittings.push({ userId: storage.get('userId')!, paperId, questions, since: 0 })
  if (!startTime) void api.startExam({ id: paperId })
  const sitting = sittingOf(paperId)!
  sitting.title = title
  if (!goesOn) assign(sitting, { left: timeLeft(paper, startTime, now().valueOf()), since: Date.now() })
  keep()
  runClocks()
}

// another user has other examinations
watch(() => session.userDe?.userId, runClocks, { immediate: true })
