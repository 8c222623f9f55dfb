/**
 * Gives types to js-pinyin's options and its conversion of text.
 */
declare module 'js-pinyin' {
  const pinyin: {
    setOptions(options: { checkPolyphone: boolean; charCase: 0 | 1 | 2 }): void
    getFullChars(text: string): string
  }
  export default pinyin
}
