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
