import { Lang } from '#core/tables/Lang'

export interface EmojiItem {
  /** Its animation, with a slot for the key. */
  name: string
  /** From 1. */
  key: number
  /** A small one: it is typed, and can be deleted again. A big one is sent at once. */
  del: boolean
}

const SETS = {
  small: { name: 'face_{0}', del: true, words: (): readonly string[] => Lang.lt029 },
  big: { name: 'facenh_{0}', del: false, words: (): readonly string[] => Lang.lt035 },
}
type EmojiSet = keyof typeof SETS

export function emoji_set(set: EmojiSet): EmojiItem[] {
  const { name, del, words } = SETS[set]
  return words().map((_, place) => ({ name, del, key: place + 1 }))
}

export const emoji = (set: EmojiSet, key: number): EmojiItem | undefined => emoji_set(set)[key - 1]

export const emoji_motion = ({ name, key }: EmojiItem): string => name.replace('{0}', String(key))

/** What stands for it in a text. */
export const emoji_word = ({ del, key }: EmojiItem): string => `[${SETS[del ? 'small' : 'big'].words()[key - 1]}]`

/** Characters of these words that the other script writes in another way. */
const FORMS = [
  /[调調]/,
  /[泪淚]/,
  /[气氣]/,
  /[惊驚]/,
  /[讶訝]/,
  /[亲親]/g,
  /[爱愛]/,
  /[点點按]/,
  /[赞讚]/,
  /[见見]/,
  /[觉覺]/,
  /[托託]/,
]
const in_any_script = (word: string): string => FORMS.reduce((text, form) => text.replace(form, form.source), word)

/** Finds the small emoji that stands for a word, whichever script its sender writes; 0 for none. */
export function emoji_reader(): (word: string) => number {
  const words = emoji_set('small').map((item) => in_any_script(emoji_word(item)))
  return (word) => words.indexOf(in_any_script(word)) + 1
}
