import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { with_cause } from '#core/cause'
import { build } from '#core/config/build'
import { oz_get_opt, text_opt } from '#core/config/options'
import { http } from '#core/net/http'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { clock } from '#engine/clock'
import { fronts } from './fronts'

const HAN = '\\u4E00-\\u9FA5'
type Form = readonly [allowed: RegExp, refusal: string]

/** Names that are allowed, and what is said of others. */
const FORMS: Record<string, Form> = {
  zw: [new RegExp(`^[${HAN}/]+$`), 'st004'],
  zw_yw_sz: [new RegExp(`^[A-Za-z0-9${HAN}]+$`), 'nhzban14'],
}
/** Chinese, signs and Latin letters, but no digits, spaces or "*". */
const NOTYPE: Form = [
  new RegExp(
    `^[${HAN}\\u0021-\\u0029\\u002B-\\u002F\\u003A-\\u007E\\u2190-\\u2193\\uFF01\\uFFE5\\u2026\\uFF08\\uFF09\\u00B7` +
      '\\u201C\\u201D\\uFF1A\\u300A\\u300B\\uFF1F\\u3001\\u3002\\uFF0C\\u2018\\u2019\\uFF1B\\u3010\\u3011\\u2014]+$',
  ),
  'st015',
]

/** Is it a name in that form? The server asks the same. */
export const has_name_form = (name: string, form = 'notype'): boolean => (FORMS[form] ?? NOTYPE)[0].test(name)

const PUNCTUATION =
  /[`~!@#$^&*()=+|{}':;,[\].<>/?\uFF0D\u00F7\uFF01\uFFE5\u2026\uFF08\uFF09\u2014\u3010\u3011\u2018\uFF1B\uFF1A\u201D\u201C\u3002\uFF0C\u3001\uFF1F]/g

/** A tree of characters: a node and the character after it > the next node, and the nodes where a word ends. */
interface Words {
  next: Map<number, number>
  ends: Set<number>
}

const CHARACTERS = 65_536

/** Case does not count. What else lower case would do to a text could move its characters. */
const fold = (text: string): string => text.replace(/[A-Z]/g, (letter) => letter.toLowerCase())

function tree_of(list: string): Words {
  const next = new Map<number, number>()
  const ends = new Set<number>()
  for (const word of fold(list).split(/[\s,|、，]+/)) {
    let node = 0
    for (let at = 0; at < word.length; at++) {
      const step = node * CHARACTERS + word.charCodeAt(at)
      node = next.get(step) ?? next.size + 1
      next.set(step, node)
    }
    if (node) ends.add(node)
  }
  return { next, ends }
}

let source: unknown
let known = tree_of('')

/** The forbidden words, ready for `check`. */
function get_MGZ_MAP(): Words {
  const list = ApiTool.getAPI2('MGZ')
  if (list !== source) known = tree_of(String(list ?? ''))
  source = list
  return known
}

/** Where the longest word that begins there ends, or 0. */
function end_of_word({ next, ends }: Words, text: string, start: number): number {
  let end = 0
  let node = 0
  for (let at = start; at < text.length; at++) {
    node = next.get(node * CHARACTERS + text.charCodeAt(at)) ?? 0
    if (!node) break
    if (ends.has(node)) end = at + 1
  }
  return end
}

/** The forbidden words in the text, as they are written there. */
function check(text: string, words: Words = get_MGZ_MAP()): string[] {
  const low = fold(text)
  const found = new Set<string>()
  for (let at = 0; at < text.length; ) {
    const end = end_of_word(words, low, at)
    if (end) found.add(text.slice(at, end))
    at = end || at + 1
  }
  return [...found]
}

/** The text without spaces; forbidden words become "*", and then it also loses its punctuation. */
function check_msg(text: string, keep = false): string {
  const plain = text.replace(/\s+/g, '')
  if (keep) return plain
  if (plain === '+V' || plain === '￥') return '*'
  const bare = plain.replace(PUNCTUATION, '')
  const found = check(bare).sort((one, other) => other.length - one.length)
  return found.length ? found.reduce((rest, word) => rest.replaceAll(word, '*'), bare) : plain
}

type Ask = (text: string) => unknown
const page_check = (name: string): Ask => {
  const ask = oz_get_opt(name)
  return typeof ask === 'function' ? (ask as Ask) : () => undefined
}

async function check_ksgame(text: string): Promise<string> {
  if (!(await page_check('oz_ks_check_mgz')(text))) return text
  fronts.float(Lang.p0159)
  return ''
}

async function check_wx(text: string): Promise<string> {
  const answer = (await page_check('oz_wx_check_mgz')(text)) as { result?: { replaced_content?: string } } | undefined
  return answer?.result?.replaced_content ?? ''
}

/** ms that a player waits for the service. */
const LONGEST = 10_000

interface Found {
  startPos: number
  endPos: number
}

/** Asks the channel's word service. Its address, the game's name there and the signing key are the page's. */
async function check_4399(text: string): Promise<string> {
  const sig = bytesToHex(md5(utf8ToBytes(text_opt('mgz_key') + text)))
  const query = new URLSearchParams({ toCheck: text, app: text_opt('mgz_app'), byPinyin: 'false', sig })
  const reply = await new Promise<string>((resolve, reject) => {
    const fail = (): void => reject(new Error('IO_ERROR'))
    clock.after(LONGEST, fail)
    http.send({ url: `${text_opt('mgz_url')}?${query}` }, (answer) => (answer === undefined ? fail() : resolve(answer)))
  })
  if (!reply.startsWith('{')) return text
  return Object.values(JSON.parse(reply) as Record<string, Found>).reduce((masked, { startPos, endPos }) => {
    const word = text.slice(startPos, endPos + 1)
    return word ? masked.replace(word, '*'.repeat(word.length)) : masked
  }, text)
}

const NOT_CHINESE = /[^\u4e00-\u9fa5]/g
/** The channel whose own check says that it refuses a text. */
const TELLS_HER = 'ksgame'

/** Channels with a word check of their own. */
const channel: Record<string, (text: string) => Promise<string>> = {
  4399: check_4399,
  ksgame: check_ksgame,
  wx: check_wx,
}

async function mask(text: string): Promise<string> {
  const checked = await words.check_mgz(text).catch(() => undefined)
  if (checked === undefined) fronts.float(Lang.p0034)
  else if (!checked && text.trim() && build.OZTag !== TELLS_HER) fronts.float(Lang.p0159)
  return checked ?? ''
}

async function seek(typed: string): Promise<string | undefined> {
  const name = typed.replace(NOT_CHINESE, '')
  const checked = await mask(name)
  return name && !checked ? undefined : checked.replaceAll('*', '')
}

/** What players write for others to see. */
export const words = {
  /** Has the name the form? If not, a toast says what is allowed. */
  check_name_form(name: string, form = 'notype'): boolean {
    const [, refusal] = FORMS[form] ?? NOTYPE
    const fits = has_name_form(name, form)
    if (!fits) fronts.float(name ? text_of(refusal) : Lang.st014)
    return fits
  },
  get_MGZ_MAP,
  check,
  check_msg,
  check_ksgame,
  check_4399,
  check_wx,
  /** The masked text, by the channel's own check where it has one. */
  check_mgz: async (text: string): Promise<string> => (channel[build.OZTag] ?? check_msg)(text),
  /** The same for what she is about to send. It is empty when it was refused or not checked, and she is told why. */
  masked: (text: string): Promise<string> => with_cause(mask(text)),
  /** A name that she looks for: Chinese, without masked words. Nothing when it was refused, as above. */
  sought: (typed: string): Promise<string | undefined> => with_cause(seek(typed)),
  check_mgz2: (text: string): Promise<string> => words.check_mgz(text),
}
