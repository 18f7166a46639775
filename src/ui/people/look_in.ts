import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'

/** Name of her figure. */
export const EMPRESS = 'a1001'

/** What each kind of clothes says about a look. */
const SAYS: Readonly<Record<string, readonly string[]>> = {
  1: ['hair', 'hairColour'],
  2: ['crown'],
  4: ['robe', 'scheme', 'emblem'],
  5: ['prop'],
}

/** What the empress looks like in these clothes, for the keys of her pictures and animations: "robe:dance|scheme:rose". */
export function look_in(clothes: readonly Id[]): string {
  const wishes = clothes.flatMap((id) => {
    const { type = 0, look = '' } = ApiTool.getAPINode('CLOTH', { id }) ?? {}
    return look.split('|').filter((wish) => SAYS[type]?.includes(wish.split(':')[0] ?? ''))
  })
  return wishes.sort().join('|')
}
