/** The converter to full pinyin, each syllable with a capital: 重庆 is ZhongQing. Loaded on use. */
async function loadPinyin() {
  const { default: pinyin } = await import('js-pinyin')
  pinyin.setOptions({ checkPolyphone: false, charCase: 0 })
  return pinyin
}

export interface LetterGroup<T> {
  key: string
  list: T[]
}

/** Records under the first letter of their names, in order. 重庆 stands under C. */
export async function groupByLetter<T extends { name: string }>(records: T[]): Promise<LetterGroup<T>[]> {
  const pinyin = await loadPinyin()
  const groups: LetterGroup<T>[] = []
  records
    .map(record => ({ record, key: pinyin.getFullChars(record.name).replace('ZhongQing', 'ChongQing') }))
    .sort((a, b) => a.key.localeCompare(b.key))
    .forEach(({ record, key }) => {
      const letter = key.charAt(0).toUpperCase()
      const group = groups.find(other => other.key === letter)
      if (group) group.list.push(record)
      else groups.push({ key: letter, list: [record] })
    })
  return groups
}
