/* What runs in every page of the tests before the app. Each function stands alone there. */

declare global {
  /** What the app waits for beside its requests. */
  var works: number
  /** Lets the pauses that end within this time end with the clock. */
  var release: (time: number) => void
}

/** Tests don't wait for animations, nor between two taps. */
export function hurry() {
  const style = new CSSStyleSheet()
  // they still end, as the app may wait for that
  style.replaceSync(`
    *, ::before, ::after {
      transition-duration: 1ms !important; transition-delay: 0s !important;
      animation-duration: 1ms !important; animation-delay: 0s !important; animation-iteration-count: 1 !important;
    }
    .van-popup-slide-bottom-enter-from { transform: none !important; }
    [class*='-leave-active'] { display: none !important; }
  `)
  document.adoptedStyleSheets = [style]

  // the app drops the second tap of a double tap: here, only a double click is one, however fast the test taps
  let time = 0
  const setTime = (event: PointerEvent) => {
    time += event.pointerType === 'mouse' && event.detail > 1 ? 50 : 1000
    Object.defineProperty(event, 'timeStamp', { value: time })
  }
  addEventListener('click', setTime, true)
}

/**
 * The app's pauses, such as those before a toast goes or a search begins, stand still until the test moves the clock on:
 * however busy the machine is, the test sees what comes before their end. Shorter ones run by themselves.
 */
export function holdPauses() {
  interface Pause {
    left: number
    end: () => void
    /** The clock's timer, once the test has let the pause end. */
    timer?: number
  }
  const pauses = new Map<number, Pause>()
  const longestFree = 100
  /** A pause may end by itself if this little of it is left, as the clock also goes on while the test moves it. */
  const rest = 20
  let stepEnd = 0
  let lastKey = 0

  const { setTimeout, clearTimeout, setInterval } = window
  function goOn(pause: Pause, step: number) {
    if (pause.left <= step + rest) pause.timer = setTimeout(pause.end, pause.left)
    else pause.left -= step
  }
  const hold =
    (start: (run: TimerHandler, time?: number, ...args: unknown[]) => number, isRepeated: boolean) =>
    (run: (...args: unknown[]) => void, time = 0, ...args: unknown[]) => {
      if (time <= longestFree) return start(run, time, ...args)
      const key = ++lastKey
      function begin() {
        const pause = { left: time, end }
        pauses.set(key, pause)
        goOn(pause, Math.max(stepEnd - performance.now(), 0))
      }
      function end() {
        pauses.delete(key)
        if (isRepeated) begin()
        run(...args)
      }
      begin()
      return key
    }
  function drop(key?: number) {
    clearTimeout(pauses.get(key!)?.timer ?? key)
    pauses.delete(key!)
  }
  Object.assign(window, {
    setTimeout: hold(setTimeout, false),
    setInterval: hold(setInterval, true),
    clearTimeout: drop,
    clearInterval: drop,
  })

  globalThis.release = time => {
    stepEnd = performance.now() + time
    for (const pause of pauses.values()) if (!pause.timer) goOn(pause, time)
  }
}

/** Counts what the phone is doing for the app: it looks for its position, or draws a photo. */
export function countWorks() {
  globalThis.works = 0
  const counted =
    <Answer>(answer?: ((value: Answer) => void) | null) =>
    (value: Answer) => {
      works--
      answer?.(value)
    }

  const { getCurrentPosition } = Geolocation.prototype
  Geolocation.prototype.getCurrentPosition = function (found, failed, options) {
    works++
    getCurrentPosition.call(this, counted(found), counted(failed), options)
  }
  const { toBlob } = HTMLCanvasElement.prototype
  HTMLCanvasElement.prototype.toBlob = function (drawn, ...format) {
    works++
    toBlob.call(this, counted(drawn), ...format)
  }
  const { createImageBitmap } = window
  window.createImageBitmap = (...picture: unknown[]) => {
    works++
    return createImageBitmap(...(picture as [ImageBitmapSource])).finally(() => works--)
  }
}
