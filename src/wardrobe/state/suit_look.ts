import type { Id } from '#core/Main'
import { type Dyes, look_in } from '#core/tools/look_in'

/**
 * The empress in a whole suit, for the keys of her pictures and animations. Without one she wears armour.
 * `weapon` is what she holds instead of the suit's own piece: "prop:sword|propTone:jade".
 */
export function suit_look(clothes: readonly Id[], { dyes, weapon }: { dyes?: Dyes; weapon?: string }): string {
  const worn = clothes.length ? look_in(clothes, dyes) : 'robe:armour'
  return weapon ? `${worn}|${weapon}|pose:raised` : worn
}
