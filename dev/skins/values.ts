/*
 * Turns the text of a layout attribute into the value for its property. Text keys and field
 * bindings are recognised first, whatever the property is; then names ending in color or tint are
 * read as colours, and the rest by the property's type, which arrives as text and is searched for
 * words. The errors are plain ones that carry no place in the file.
 */
import type { SkinValue } from '../../src/engine/skin/Skin'
import { meant } from './nearest'

const NUMBER = /^-?(?:\d+(?:\.\d+)?|\.\d+)$/
const TEXT_KEY = /^\$([A-Za-z_][\w.]*)$/
const FIELD = /\{([A-Za-z_][\w.]*)\}/

/**
 * An empty part, as after a trailing space, becomes NaN, and `typed` then refuses the whole list.
 */
const numbers = (text: string) => text.split(/[\s,]+/).map((part) => (NUMBER.test(part) ? Number(part) : Number.NaN))

function color(text: string, colors: ReadonlyMap<string, number>): number {
  if (/^#[\da-f]{6}$/i.test(text)) return Number.parseInt(text.slice(1), 16)
  const named = colors.get(text)
  if (named === undefined) throw new Error(`there is no colour "${text}"${meant(text, colors.keys())}`)
  return named
}

function typed(property: string, text: string, type: string): SkinValue {
  const choices = [...type.matchAll(/'([^']*)'/g)].map((match) => match[1] ?? '')
  if (choices.includes(text)) return text
  if (/\[/.test(type) && !choices.length) {
    const list = numbers(text)
    if (!list.some(Number.isNaN)) return list
    throw new Error(`${property} wants a list of numbers, as "10 10 20 20"`)
  }
  const free = /\b(?:unknown|any|object)\b/.test(type)
  // Number and boolean are tried before string: for `number | string` the text "12" becomes the
  // number 12.
  if ((free || /\bnumber\b/.test(type)) && NUMBER.test(text)) return Number(text)
  if ((free || /\bboolean\b/.test(type)) && /^(?:true|false)$/.test(text)) return text === 'true'
  if (free || /\bstring\b/.test(type)) return text
  if (choices.length) throw new Error(`${property} is one of ${choices.join(', ')}${meant(text, choices)}`)
  if (/\bboolean\b/.test(type)) throw new Error(`${property} is true or false`)
  if (/\bnumber\b/.test(type)) throw new Error(`${property} wants a number`)
  throw new Error(`${property} cannot be set by a layout`)
}

/** Turns an attribute's text into the value its property wants; throws what its author should know. */
export function convert(property: string, text: string, type: string, colors: ReadonlyMap<string, number>): SkinValue {
  const key = TEXT_KEY.exec(text)?.[1]
  if (key) return { text: key }
  // Splitting by a pattern with a group keeps the field names: "Lv {level}!" gives "Lv ", "level",
  // "!", so fields stand at odd indexes.
  if (FIELD.test(text)) return { bind: text.split(FIELD) }
  return /(?:color|tint)$/i.test(property) ? color(text, colors) : typed(property, text, type)
}
