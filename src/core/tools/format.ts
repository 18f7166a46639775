import { Lang } from '#core/tables/Lang'
import { clock } from '#engine/clock'

const DAY = 86400

/** Whole seconds; whatever is no time counts as none. */
const whole = (seconds: unknown): number => Math.max(0, Math.floor(Number(seconds)) || 0)

/** The number with leading zeros up to the width; a longer one stays whole. */
export const n2s_2 = (value: number | string, width = 2): string => String(value).padStart(width, '0')

/** Fields of a date by pattern letter, in the device's time zone. */
function fields(seconds: number): Record<string, number> {
  const date = new Date(seconds ? seconds * 1000 : clock.epoch())
  return {
    n: date.getFullYear(),
    y: date.getMonth() + 1,
    r: date.getDate(),
    s: date.getHours(),
    f: date.getMinutes(),
    m: date.getSeconds(),
  }
}

const split = (seconds: number): [days: number, hours: number, minutes: number, seconds: number] => [
  Math.floor(seconds / DAY),
  Math.floor(seconds / 3600) % 24,
  Math.floor(seconds / 60) % 60,
  seconds % 60,
]

const duration_units = (words: boolean): readonly string[] =>
  words ? [Lang.day2, Lang.hour2, Lang.minute2, Lang.second] : ['-', ':', ':', '']

interface DateStyle {
  /** Width of a field, and of the month. */
  bq?: number
  bqy?: number
  /** Unit words instead of signs. */
  ch?: boolean
}

/** Dates and durations as text. Patterns: n year, y month, r day, s hour, f minute, m second. */
export const format = {
  n2s_2,

  /** A date: 2024-05-06 08:09:10 by the full pattern. No time means now. */
  format_time(seconds = 0, pattern = 'nyrsfm', { bq = 2, ch = false, bqy = 0 }: DateStyle = {}): string {
    const values = fields(whole(seconds))
    const signs: Record<string, string> = ch
      ? { n: Lang.nian, y: Lang.yue, r: Lang.ri, s: ':', f: ':' }
      : { n: '-', y: '-', r: ' ', s: ':', f: ':' }
    const letters = [...pattern].filter((letter) => letter in values)
    return letters
      .map((letter, place) => {
        const last = place === letters.length - 1 && !(ch && 'nyr'.includes(letter))
        return n2s_2(values[letter] ?? 0, letter === 'y' ? bqy || bq : bq) + (last ? '' : (signs[letter] ?? ''))
      })
      .join('')
  },

  /** A date with fixed signs; the last field is followed by a space. */
  format_time2(seconds = 0, pattern = 'nyrsfm'): string {
    const values = fields(whole(seconds))
    const letters = [...pattern].filter((letter) => letter in values)
    return letters
      .map((letter, place) => {
        const space = letter === 'r' || place === letters.length - 1
        return n2s_2(values[letter] ?? 0) + (space ? ' ' : 'sf'.includes(letter) ? ':' : '-')
      })
      .join('')
  },

  /** How long ago: its largest unit alone, at least a minute. */
  format_time3(seconds: number): string {
    const [days, hours, minutes] = split(whole(seconds))
    if (days) return `${days}${Lang.day2}`
    return hours ? `${hours}${Lang.hour2}` : `${minutes || 1}${Lang.minute2}`
  },

  /** A countdown: 01:01:01, with the days in front. `full` 1 always shows the hours, 2 counts the days as hours. */
  format_second(seconds: number, { ch = false, full = 0 }: { ch?: boolean; full?: number } = {}): string {
    const total = whole(seconds)
    const [hour, minute, second] = ch ? [Lang.hour, Lang.minute, Lang.second] : [':', ':', '']
    const [days, hours, minutes, rest] = split(total)
    const day = days && full !== 2 ? `${days}${Lang.day2}` : ''
    const shown = full === 2 ? Math.floor(total / 3600) : hours
    const first = shown || full || day || !total ? `${n2s_2(shown)}${hour}` : ''
    return `${day}${first}${n2s_2(minutes)}${minute}${n2s_2(rest)}${second}`
  },

  /**
   * A duration by pattern, always from days to seconds. Small letters leave out what is 0 when they lead the pattern;
   * S, F and M have two digits.
   */
  format_second1(seconds = 0, pattern = 'rsfm', words = true): string {
    const units = duration_units(words)
    return split(whole(seconds))
      .map((value, place) => {
        const letter = 'rsfm'[place] ?? ''
        if (pattern.includes(letter.toUpperCase())) return `${place ? n2s_2(value) : value}${units[place]}`
        if (!pattern.includes(letter)) return ''
        const leads = place === 0 || pattern.length === 4 - place
        return value || !leads ? `${value}${units[place]}` : ''
      })
      .join('')
  },

  /** The parts of a duration that are above 0. */
  format_second2(seconds = 0, words = true): string {
    const units = duration_units(words)
    return split(whole(seconds))
      .map((value, place) => (value ? `${value}${units[place]}` : ''))
      .join('')
  },
}
