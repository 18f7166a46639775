import { expect } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import type { AnyView, Opening, ViewName } from '#core/views/names'
import type { Visit } from '../server/define'
import { bag } from '../server/handlers/bag'
import { purse } from '../server/handlers/purse'
import { enter } from './enter'
import type { Game } from './Game'

/** What a member asks for who has neither money nor things, and how the server refuses it. */
export type Wish = [
  what: string,
  who: string,
  open: ViewName | ((game: Game) => Promise<unknown>),
  taps: readonly string[],
  request: keyof typeof OZ_NETS,
  /** Nothing where a window offers what she lacks. */
  says: string | undefined,
  /** What else is the matter with her. */
  prepare?: (visit: Visit) => void,
]

export const at =
  <N extends ViewName>(name: N, ...param: Opening<N>) =>
  (game: Game): Promise<void> =>
    game.open(name, ...param)

function penniless({ player }: Visit): void {
  for (const owned of [purse(player), bag(player)] as Record<string, number>[])
    for (const id of Object.keys(owned)) owned[id] = 0
}

/** The page asks the server, once, and she reads its refusal. */
export async function is_refused(...[, who, open, taps, request, says, prepare]: Wish): Promise<void> {
  const game = await enter(who, {
    prepare(visit) {
      penniless(visit)
      prepare?.(visit)
    },
  })
  await (typeof open === 'function' ? open(game) : game.open(open as AnyView))
  await game.tap(...taps)
  expect([game.page.sent(OZ_NETS[request]).length, game.page.floats().at(-1)]).toEqual([1, says])
}
