/** The reading of each character so far: the converter searches its whole table for each one. */
const readings = new Map<string, string>()

/** Loads the converter to full pinyin, in which each syllable has a capital: 重庆 is ZhongQing. */
async function loadPinyin() {
  const { default: pinyin } = await import('js-pinyin')
  pinyin.setOptions({ checkPolyphone: false, charCase: 0 })
  const read = (sign: string) => {
    if (!readings.has(sign)) readings.set(sign, pinyin.getFullChars(sign))
    return readings.get(sign)
  }
  return (name: string) => Array.from(name, read).join('')
}

const { compare } = new Intl.Collator()

export interface LetterGroup<T> {
  key: string
  list: T[]
}

/** Records grouped by the first letter of their names, in order. 重庆 stands under C. */
export async function groupByLetter<T extends { name: string }>(records: T[]): Promise<LetterGroup<T>[]> {
  const toPinyin = await loadPinyin()
  const groups: LetterGroup<T>[] = []
  records
    .map(record => ({ record, key: toPinyin(record.name).replace('ZhongQing', 'ChongQing') }))
    .sort((a, b) => compare(a.key, b.key))
    .forEach(({ record, key }) => {
      const letter = key.charAt(0).toUpperCase()
      const group = groups.find(other => other.key === letter)
      if (group) group.list.push(record)
      else groups.push({ key: letter, list: [record] })
    })
  return groups
}
