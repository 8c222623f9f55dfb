/*
 * Runs examinations from the list of open papers, through start and submission, to the marked
 * results. An attempt ties a user to a paper: begin creates it, endExam closes it by setting
 * endTime, and from then on it is only read. Scores aren't stored; record works them out from the
 * chosen answers and the paper, so the paper must stay in the world as long as its results are
 * wanted.
 */
import type { ExamPaper, ExamRecord } from '../../src/records/safety/exam'
import { omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import type { Attempt, Paper } from '../world/exams'

const papersOf = ({ world, user }: Call) => world.examPapers.filter(({ companyId }) => companyId === user.companyId)
const attemptsOf = ({ world, user }: Call) => world.examAttempts.filter(({ userId }) => userId === user.userId)

const paperOf = (id: string, call: Call) => found(papersOf(call).find(paper => paper.id === id))
/**
 * There is at most one attempt for a user and a paper, because begin returns the former one.
 */
const attemptAt = (paperId: string, call: Call) => attemptsOf(call).find(attempt => attempt.paperId === paperId)

/** A paper for the user, without the right answers. */
function reply({ questions, ...paper }: Paper, call: Call): ExamPaper {
  // Solutions are rebuilt from the two fields named here, so isCorrect, or a field added later,
  // doesn't reach the examinee. Status is 2 before the start time and 3 from then on.
  return {
    ...omit(paper, 'companyId'),
    status: call.now() < paper.startTime ? 2 : 3,
    questions: questions.map(question => ({
      ...question,
      solutions: question.solutions.map(({ id, solution }) => ({ id, solution })),
    })),
  }
}

const seconds = (from: string, to: string) => (new Date(to).getTime() - new Date(from).getTime()) / 1000

/** An attempt with its score. A question counts if all its right answers were chosen, and no others. */
function record({ id, paperId, startTime, endTime, chosen }: Attempt, call: Call): ExamRecord {
  // Searches all papers, not just those of the user's present company, as the attempt already
  // belongs to the user.
  const { title, questions } = found(call.world.examPapers.find(paper => paper.id === paperId))
  const markedQuestions = questions.map(question => {
    const solutions = question.solutions.map(({ isCorrect, ...solution }) => ({
      ...solution,
      isCorrect: isCorrect ? 1 : 0,
      isChoose: chosen[question.id]?.includes(solution.id) ? 1 : 0,
    }))
    // With A and C right, choosing only A fails at C, and choosing A, B and C fails at B. A
    // question left out counts as nothing chosen.
    const isRight = solutions.every(({ isChoose, isCorrect }) => isChoose === isCorrect)
    return { ...question, solutions, isCorrect: isRight ? 1 : 0 }
  })
  const right = markedQuestions.filter(({ isCorrect }) => isCorrect)
  const total = (counted: typeof markedQuestions) => counted.reduce((sum, { score }) => sum + score, 0)
  // Callers pass only submitted attempts, so endTime is set. Sixty percent of the points is enough
  // for status 2: of 50 points, 30 gives 2 and 29 gives 3.
  return {
    id,
    title,
    endTime,
    duration: seconds(startTime, endTime!),
    questionNumber: markedQuestions.length,
    number: right.length,
    questionScore: total(markedQuestions),
    score: total(right),
    status: total(right) >= total(markedQuestions) * 0.6 ? 2 : 3,
    questions: markedQuestions,
  }
}

/** Examinations, from the list of papers to the results. */
export const exams: Handlers = {
  examMyPage(query, call) {
    call.need('F1107')
    const now = call.now()
    // a paper that was begun can still be submitted after its end
    const isOpen = ({ id, endTime }: Paper) => {
      // Papers that haven't started yet are listed as well, since only the end is tested; reply
      // marks them with status 2.
      const attempt = attemptAt(id, call)
      return attempt ? !attempt.endTime : endTime > now
    }
    const papers = papersOf(call).filter(isOpen)
    return page(
      papers.map(paper => ({ ...reply(paper, call), questions: undefined })),
      query,
    )
  },

  myPageRecord(query, call) {
    call.need('F1107')
    const rows = attemptsOf(call)
      .filter(({ endTime }) => endTime)
      .sort((a, b) => b.endTime!.localeCompare(a.endTime!))
      .map(attempt => ({ ...record(attempt, call), questions: undefined }))
    return page(rows, query)
  },

  examPaperDetail({ id }, call) {
    const paper = paperOf(id, call)
    if (attemptAt(id, call)?.endTime) throw new Refused('该试卷已交卷')
    return reply(paper, call)
  },

  recordDetail: ({ id }, call) =>
    record(found(attemptsOf(call).find(attempt => attempt.id === id && attempt.endTime)), call),

  getStartTime: ({ id }, call) => ({ startTime: attemptAt(id, call)?.startTime }),

  startExam({ id }, call) {
    const { startTime } = paperOf(id, call)
    if (startTime > call.now()) throw new Refused('考试尚未开始')
    begin(id, call)
  },

  endExam({ paperId, questions }, call) {
    // Called for its check alone: the paper must be one of the user's company before an attempt is
    // touched.
    paperOf(paperId, call)
    // Returns the running attempt, or makes one if no start was recorded, so the answers still
    // have a place to go.
    const attempt = begin(paperId, call)
    // a second submission changes nothing, as the reply to the first may have been lost
    if (!attempt.endTime) {
      attempt.endTime = call.now()
      // Turns the list into a map from question id to chosen solution ids, the form in which
      // record reads it.
      attempt.chosen = Object.fromEntries(questions.map(({ questionId, solutionIds }) => [questionId, solutionIds]))
    }
    return record(attempt, call)
  },
}

/** Records the start of an attempt. A second start changes nothing. */
function begin(paperId: string, call: Call) {
  const former = attemptAt(paperId, call)
  if (former) return former
  const attempt: Attempt = { id: newId(), paperId, userId: call.user.userId, startTime: call.now(), chosen: {} }
  call.world.examAttempts.push(attempt)
  return attempt
}
