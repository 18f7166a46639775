/*
 * Guards the conversion from simplified to traditional Chinese. One test converts every listed
 * table and looks up its characters in two sets, those of Big5 and those the cut fonts can draw.
 * Another pins single conversions, and the last runs the converter over the code in src to find
 * texts written there.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { cutFonts } from '../fonts/cut'
import { file_names, table_file, traditional_file } from './tables'
import { traditional } from './texts'

const HAN = /[一-龥]/
/** Traditional, and in every Chinese font, but not in Big5. */
const RARE = '鋥嘞鯿'

/** Every Chinese character that Big5 has, which knows no simplified ones. */
function big5(): Set<string> {
  const decoder = new TextDecoder('big5')
  const all = new Set(RARE)
  // Pairs that Big5 does not assign decode to a replacement character, at times with a second
  // character behind it. Such entries do no harm, as only single Chinese characters are looked up.
  for (let lead = 0xa4; lead < 0xf9; lead++)
    for (let trail = 0x40; trail < 0xff; trail++) all.add(decoder.decode(Uint8Array.of(lead, trail)))
  return all
}

test('the traditional build has only traditional characters, and its titles can write them', async () => {
  const written = new Set(file_names().flatMap((name) => [...traditional_file(name, table_file(name) ?? '')]))
  const characters = [...written].filter((character) => HAN.test(character))
  const known = big5()
  const drawn = new Set((await cutFonts('traditional')).flatMap((font) => [...font.characters]))
  // Comparing the filtered list with an empty one makes a failure print the offending characters.
  expect(characters.filter((character) => !known.has(character))).toEqual([])
  expect(characters.filter((character) => !drawn.has(character))).toEqual([])
})

// Context decides: 只 turns into 隻 when it counts, as in 12只, but stays in 只能, and 后 stays in 皇后.
// Slots such as {0} must come through unchanged.
test.each([
  ['征战', '征戰'],
  ['解封后可升星', '解封後可升星'],
  ['皇后', '皇后'],
  ['灵妖12只', '靈妖12隻'],
  ['最多只能选1个', '最多只能選1個'],
  ['补签', '補簽'],
  ['服务器账号', '伺服器帳號'],
  ['累计充值{0}元后解锁', '累計儲值{0}點後解鎖'],
  ['每充值20元得{0}元宝', '每儲值20點得{0}元寶'],
  ['命中后防御降低', '命中後防禦降低'],
  ['采莲发', '採蓮髮'],
  ['好几只小妖，一只也不许喂', '好幾隻小妖，一隻也不許餵'],
  ['一头扎进去，墨干了', '一頭扎進去，墨乾了'],
  ['首充双倍，可通过活动获取', '首儲雙倍，可透過活動取得'],
  ['对方不在线，好消息也发不出', '對方不在線上，好消息也發不出'],
])('%s is written %s', (simplified, right) => expect(traditional(simplified)).toBe(right))

/** What only developers see, and the few texts that have their own words in either script. */
const OTHERS = /\.(?:test|states)\.ts$|specimens|testing|^engine|\/debug\/|config\/start_texts\.ts$|boot\/recover\.ts$/

test('no text stands in the code, where nobody translates it', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\.ts$/.test(file))
  const found = files.flatMap((file) => {
    if (OTHERS.test(file)) return []
    // A pattern may name all forms of a character.
    const code = readFileSync(`src/${file}`, 'utf8').replace(/\/\/.*|\/\*[\s\S]*?\*\/|.*oz_log.*|\[[〇一-龥]+\]/g, '')
    // A line counts only if conversion changes it, so one with just 皇后 passes.
    const own = code.split('\n').filter((line) => HAN.test(line) && traditional(line) !== line)
    return own.map((line) => `${file}: ${line.trim()}`)
  })
  expect(found).toEqual([])
})
