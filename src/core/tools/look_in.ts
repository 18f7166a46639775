import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'

/** Name of her figure. */
export const EMPRESS = 'a1001'

/** Cloth > its dye, 1 to 3. */
export type Dyes = Readonly<Record<string, Id | undefined>>

/** Of dyes 1 to 3. */
const TONES = ['indigo', 'apricot', 'vermilion']

/** The word that a dye replaces, by slot; the clothes of space count from 11. */
const DYED: Readonly<Record<number, string>> = {
  11: 'hairTone',
  12: 'crownTone',
  13: 'jewelTone',
  14: 'scheme',
  15: 'propTone',
  17: 'veilTone',
  18: 'coatTone',
}

/** She wears nothing of her own. */
const BARE = { hair: 'long', hairColour: 'black', crown: 'none', robe: 'shift', scheme: 'pearl' }

function words_of(id: Id, dyes: Dyes): string[][] {
  const { type = 0, look } = ApiTool.getAPINode('CLOTH', { id }) ?? {}
  const words = look ? look.split('|').map((wish) => wish.split(':')) : []
  const word = DYED[type]
  const tone = TONES[Number(dyes[id]) - 1]
  return word && tone ? [...words, [word, tone]] : words
}

/**
 * What the empress looks like in these clothes, for the keys of her pictures and animations: "robe:dance|scheme:rose".
 * Clothes and dyes may be anybody's: only what the table says enters it.
 */
export function look_in(clothes: readonly Id[], dyes: Dyes = {}): string {
  const look = { ...BARE, ...Object.fromEntries(clothes.flatMap((id) => words_of(id, dyes))) }
  return Object.entries(look.prop ? { ...look, pose: 'raised' } : look)
    .map((wish) => wish.join(':'))
    .sort()
    .join('|')
}
