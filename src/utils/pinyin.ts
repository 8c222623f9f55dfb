/** The reading of each character so far: the converter searches its whole table for each one. */
const readings = new Map<string, string>()

/**
 * Loads the converter to full pinyin, in which each syllable has a capital: 重庆 is ZhongQing. Signs that it doesn't know
 * stay, such as 堃.
 */
async function loadPinyin() {
  const { default: pinyin } = await import('js-pinyin')
  pinyin.setOptions({ checkPolyphone: false, charCase: 0 })
  const read = (sign: string) => {
    if (!readings.has(sign)) readings.set(sign, pinyin.getFullChars(sign) || sign)
    return readings.get(sign)
  }
  return (name: string) => Array.from(name, read).join('')
}

const { compare } = new Intl.Collator()

export interface LetterGroup<T> {
  key: string
  list: T[]
}

const letterOf = (pinyin: string) => (/^[a-z]/i.test(pinyin) ? pinyin[0].toUpperCase() : '#')

/**
 * Records grouped by the first letter of their names, in order. 重庆 stands under C. Names that begin with a rare sign or
 * a digit come last, under #.
 */
export async function groupByLetter<T extends { name: string }>(records: T[]): Promise<LetterGroup<T>[]> {
  const toPinyin = await loadPinyin()
  const groups: LetterGroup<T>[] = []
  records
    .map(record => {
      const key = toPinyin(record.name).replace('ZhongQing', 'ChongQing')
      return { record, key, letter: letterOf(key) }
    })
    .sort((a, b) => Number(a.letter === '#') - Number(b.letter === '#') || compare(a.key, b.key))
    .forEach(({ record, letter }) => {
      const group = groups.find(other => other.key === letter)
      if (group) group.list.push(record)
      else groups.push({ key: letter, list: [record] })
    })
  return groups
}
