import { as_id } from './numbers'

/** What turns a record into a number or text. Were it a value of its own, comparing the record would throw. */
const CONVERTERS = ['toString', 'valueOf']
/** They may be written with escapes. */
const MAY_HAVE_THEM = /toString|valueOf|\\u00[4-7]/i

/** Reads what others have written: any value in it can be compared, counted and shown. */
// biome-ignore lint/suspicious/noExplicitAny: whoever reads it knows what it should be, and looks
export function read_json(text: string): any {
  if (!MAY_HAVE_THEM.test(text)) return JSON.parse(text)
  return JSON.parse(text, (key, value) => (CONVERTERS.includes(key) ? undefined : value))
}

/** The same for what other players' pages have written: their ids are numbers here. */
// biome-ignore lint/suspicious/noExplicitAny: whoever reads it knows what it should be, and looks
export function read_message(text: string): any {
  return JSON.parse(text, (name, value) => {
    if (CONVERTERS.includes(name)) return undefined
    return name.endsWith('id') ? as_id(value) : value
  })
}
