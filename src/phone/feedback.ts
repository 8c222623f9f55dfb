import { reactive, shallowReactive } from 'vue'

/* Toasts, the loading indicator and question dialogs: one of each for the whole app, over all screens. */

interface Toast {
  text: string
  icon?: 'success' | 'fail'
  time?: number
}

export const toasts = reactive({ shown: undefined as Toast | undefined })
let toastTimer = 0

/** Shows a short message, in place of the one before. It stays when another screen opens. */
export function toast(text: string, { icon, time = 2000 }: Omit<Toast, 'text'> = {}) {
  toasts.shown = { text, icon }
  clearTimeout(toastTimer)
  toastTimer = window.setTimeout(() => (toasts.shown = undefined), time)
}

/** The works that the user waits for, the newest last. Those that block the screen let no taps through. */
export const works = shallowReactive<{ text: string; blocks: boolean }[]>([])
/** Grows when another screen shows. */
let screen = 0
/** What a screen waits for doesn't cover the one that shows after it. */
export function uncover() {
  screen++
  works.splice(0)
}

/** Without a text, the loading indicator comes only after a moment, as most works are done by then. */
async function indicate<T>(work: Promise<T>, text: string, blocks: boolean): Promise<T> {
  const shown = { text, blocks }
  const began = screen
  const show = () => {
    if (began !== screen) return
    works.push(shown)
    // an earlier message has nothing to do with this work
    toasts.shown = undefined
  }
  const timer = window.setTimeout(show, text ? 0 : 400)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    const at = works.indexOf(shown)
    if (at >= 0) works.splice(at, 1)
  }
}

/** Shows the loading indicator and blocks the screen until something has been sent, or a screen has been opened. */
export const waiting = <T>(work: Promise<T>, text = '') => indicate(work, text, true)
/** Shows the loading indicator until something has been read. Meanwhile, the screen can be used and left. */
export const reading = <T>(work: Promise<T>) => indicate(work, '', false)

interface Question {
  title: string
  text: string
  yes: string
  /** Without it the dialog has one button. */
  no?: string
}

interface Asked extends Question {
  answer(yes: boolean): void
  answered: Promise<boolean>
}

export const questions = shallowReactive<Asked[]>([])

/** Asks a question. If it is already open, both callers get its answer. */
function ask(question: Question): Promise<boolean> {
  const open = questions.find(({ title, text }) => title === question.title && text === question.text)
  if (open) return open.answered
  let resolve: (yes: boolean) => void
  const openQuestion: Asked = {
    ...question,
    answered: new Promise(done => (resolve = done)),
    answer(yes) {
      const at = questions.indexOf(openQuestion)
      if (at >= 0) questions.splice(at, 1)
      resolve(yes)
    },
  }
  questions.push(openQuestion)
  return openQuestion.answered
}

/** The title and the answers, if they differ from the usual ones. */
type Words = Partial<Omit<Question, 'text'>>

/**
 * Asks a question and tells whether the user said yes. Going back means no.
 * The answers are "是" and "否" under "提示", and "确定" and "取消" under any other title.
 *
 *   if (await confirm('您确定删除吗？')) …
 */
export const confirm = (
  text: string,
  { title = '提示', yes = title === '提示' ? '是' : '确定', no = yes === '是' ? '否' : '取消' }: Words = {},
) => ask({ title, text, yes, no })

/** Shows an important message in a dialog with one button. Tells whether the user tapped it. */
export const tell = (text: string, { title = '提示', yes = '确定' }: Omit<Words, 'no'> = {}) =>
  ask({ title, text, yes })
