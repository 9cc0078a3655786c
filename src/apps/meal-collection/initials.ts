/** The first character of each letter in pinyin order. No syllable begins with I, U or V. */
const firsts = [...'阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨他屲夕丫帀']
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ'
const byReading = new Intl.Collator('zh-CN-u-co-pinyin')

/** A cache. It starts with characters that are read differently in the names of dishes. */
const known = new Map(Object.entries({ 茄: 'Q', 蛤: 'G', 调: 'T', 长: 'C', 重: 'C', 厦: 'X', 参: 'S' }))

function initial(character: string): string {
  const letter = known.get(character) ?? (/\p{Script=Han}/u.test(character)
    ? letters.charAt(firsts.filter(first => byReading.compare(first, character) <= 0).length - 1)
    : character.toUpperCase())
  known.set(character, letter)
  return letter
}

/** The pinyin initials of a name: "XGHJ" for 香菇滑鸡. Other characters are kept, in upper case. */
export const initialsOf = (name: string): string => [...name].map(initial).join('')
