/**
 * Each id that a request names has one spelling, so that nothing is counted twice as "51" and "051", and none of them is a
 * name that every object inherits, so that a handler may use it as a key.
 */
import { RET } from '#core/names/common'
import { Refusal } from './define'

/** What players write themselves, and what the frame and the host bring. */
const FREE = new Set(
  `name suit_name text content title declare beizhu qianming fenghao desc mn_name cdkey answer tag qq phone birthday
  address id_card member_id key request_id ct order_id receipt transaction device oaid imeiorid openid openKey pfkey session_key
  game_token registration_id productName productDesc qihooParam detail`.split(/\s+/),
)

const is_inherited = (word: string): boolean => word in Object.prototype

/** A whole number that is written in another way than numbers are. */
const is_respelt = (word: string): boolean => word !== '' && Number.isSafeInteger(+word) && String(+word) !== word

function check(value: unknown): void {
  if (typeof value === 'object' && value !== null)
    for (const [key, entry] of Object.entries(value)) {
      check(key)
      check(entry)
    }
  else if (typeof value === 'string' && /^[[{]/.test(value)) check(parsed(value))
  else
    for (const word of String(value).split(/[|#,]/))
      if (is_inherited(word) || is_respelt(word)) {
        console.error(`No client spells an id like "${word}"`)
        throw new Refusal(RET.forbid)
      }
}

/** A text that is no list is none of ours: its handler says what it makes of it. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Refuses a request whose ids are spelt as no client spells them. */
export function check_spelling(fields: Readonly<Record<string, unknown>>): void {
  for (const [field, value] of Object.entries(fields)) if (!FREE.has(field)) check(value)
}
