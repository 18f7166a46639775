import { readable } from '#core/battle/attr/numbers'
import { oz_log } from '#core/log'
import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'

type Shown = string | number | null | undefined

const KEYWORD_COLOUR = 0xb00000

/**
 * What stands in a slot of a sentence. An amount is written as it is elsewhere; levels and places in an order are none,
 * and a year comes as a text. Colours may be marked around the slot.
 */
function written(value: unknown, sentence: string, start: number, end: number): string {
  if (typeof value !== 'number') return String(value)
  const before = sentence.slice(0, start).replace(/\{\d$/, '')
  const after = sentence.slice(end).replace(/^\d\}/, '')
  const is_amount = !before.endsWith(Lang.pickstar041) && !after.startsWith(Lang.ji)
  return is_amount ? readable(String(value)) : String(value)
}

/** Replaces the numbered slots in one go: what a value contains is never taken for a slot. */
function fill(text: Shown, values: readonly unknown[]): string {
  return String(text ?? '').replace(/\{(\d+)\}/g, (slot, index, start, whole) =>
    written(values[index] ?? slot, whole, start, start + slot.length),
  )
}

const styled = (text: string, textColor: number, size?: number): TextRun => ({
  text,
  style: size ? { textColor, size } : { textColor },
})

/**
 * Cuts the text at the marks and puts what `make` gives for each in between; a mark without an answer stays text.
 * The label's own look holds where nothing else is said.
 */
function flow(text: string, marks: RegExp, make: (match: RegExpExecArray) => TextRun | undefined): TextRun[] {
  const runs: TextRun[] = []
  let start = 0
  for (const match of text.matchAll(marks)) {
    const run = make(match)
    if (!run) continue
    if (match.index > start) runs.push({ text: text.slice(start, match.index) })
    if (run.text !== '') runs.push(run)
    start = match.index + match[0].length
  }
  if (start < text.length || !runs.length) runs.push({ text: text.slice(start) })
  return runs
}

/** A run of digits from the last: words with the unit of their place, zero words between. */
function chinese(digits: string): string {
  const words: readonly string[] = Lang.numword2
  const units: readonly string[] = Lang.unitword
  const at = (place: number): number => Number(digits[digits.length - 1 - place] ?? 0)
  let text = ''
  for (let place = 0; place < digits.length; place++) {
    const group = Math.floor(place / 4)
    const inner = place % 4
    const filled = at(place) || at(place + 1) || at(place + 2) || at(place + 3)
    if (!inner && group && (group % 2 === 0 || filled)) text = `${units[group % 2 ? 4 : 5]}${text}`
    if (inner === 2 && at(place - 2) && !at(place - 1)) text = `${words[0]}${text}`
    if (at(place)) text = `${words[at(place)]}${units[inner]}${text}`
  }
  const one = words[1] ?? ''
  const ten = units[1] ?? ''
  return text.startsWith(one + ten) ? text.slice(one.length) : text
}

/** Sentences of the language table with values and colours in them; numbers in words; names. */
export const texts = {
  /** The text with "{0}" "{1}" ... replaced by the values, or by those of a list. Slots without a value stay. */
  format(text: Shown, ...values: readonly unknown[]): string {
    const [first] = values
    return fill(text, Array.isArray(first) ? first : values)
  },

  /** The text with the values in its slots in colours and sizes of their own. */
  setStrColor(
    text: Shown,
    values: readonly Shown[],
    colours?: readonly number[],
    sizes?: readonly number[],
  ): TextRun[] {
    const source = String(text ?? '')
    if (!source.includes('{0}')) return [{ text: source }]
    return flow(source, /\{(\d+)\}/g, ({ 0: mark, 1: slot, index: start }) => {
      const index = Number(slot)
      if (index >= values.length) return undefined
      const colour = colours ? (colours[index] ?? colours[0]) : undefined
      return styled(
        written(values[index] ?? '', source, start, start + mark.length),
        colour ?? KEYWORD_COLOUR,
        sizes?.[index],
      )
    })
  },

  /** The text with its keywords coloured: "{0" keyword "0}" takes the first colour, "{1" keyword "1}" the second. */
  setKeywordColor2(text: Shown, colours: readonly number[], sizes?: readonly number[]): TextRun[] {
    if (!text) {
      oz_log(`Error 找不到文字 ${text}`, 'error')
      return []
    }
    return flow(String(text), /\{(\d)([^}]*)\1\}/g, ([, mark, keyword = '']) => {
      const colour = colours[Number(mark)]
      return colour === undefined ? undefined : styled(keyword, colour, sizes?.[Number(mark)])
    })
  },

  /** The whole number in Chinese words. With `alone` a 1 is the word for one standing by itself. */
  num2chinese(value: number, alone = true): string {
    if (value === 1 && alone) return Lang.numword2[10]
    return Number.isFinite(value) && Math.abs(value) >= 1 ? chinese(BigInt(Math.trunc(Math.abs(value))).toString()) : ''
  },
  num2chinese2: (value: number): string => texts.num2chinese(value, false),

  /** A name of more than `most` characters ends after `kept`. */
  cut_name(name: Shown, most = 7, kept = most): string {
    const characters = [...String(name ?? '')]
    return characters.length > most ? `${characters.slice(0, kept).join('')}...` : characters.join('')
  },
  /** The digits of the text. */
  check_num_str: (text: Shown): string => String(text ?? '').replace(/\D/g, ''),
  /** What can be searched for: letters, digits and Chinese characters. */
  check_str_str: (text: Shown): string => String(text ?? '').replace(/[^\p{L}\p{N}]/gu, ''),
}
