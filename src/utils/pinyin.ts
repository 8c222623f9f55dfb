/** The full pinyin of a text, each syllable with a capital: 重庆 is ZhongQing. */
export async function loadPinyin(): Promise<(text: string) => string> {
  const { default: pinyin } = await import('js-pinyin')
  pinyin.setOptions({ checkPolyphone: false, charCase: 0 })
  return text => pinyin.getFullChars(text)
}

export interface LetterGroup<T> {
  key: string
  list: T[]
}

/** Records under the first letter of their names, in order. 重庆 stands under C. */
export async function groupByLetter<T extends { name: string }>(records: T[]): Promise<LetterGroup<T>[]> {
  const getFullChars = await loadPinyin()
  const groups: LetterGroup<T>[] = []
  records
    .map(record => ({ record, key: getFullChars(record.name).replace('ZhongQing', 'ChongQing') }))
    .sort((a, b) => a.key.localeCompare(b.key))
    .forEach(({ record, key }) => {
      const letter = key.charAt(0)
      const group = groups.find(other => other.key === letter)
      if (group) group.list.push(record)
      else groups.push({ key: letter, list: [record] })
    })
  return groups
}
