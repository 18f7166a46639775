import { OZ_NETS } from '#core/names/nets'
import type { Visit } from '../server/define'
import { enter } from './enter'
import type { Game } from './Game'
import { penniless } from './penniless'

/** What a member asks for who has neither money nor things. */
export interface Wish {
  what: string
  who: string
  /** What else is the matter with her. */
  prepare?(visit: Visit): void
  open(game: Game): Promise<unknown>
  taps: readonly string[]
  /** Taps that have to wait for a second. */
  late?: readonly string[]
  request: keyof typeof OZ_NETS
  says(): string | undefined
}

/** How often she has asked the server, and what she has read last. */
export async function wish_with_nothing({ who, prepare, open, taps, late, request }: Wish) {
  const game = await enter(who, {
    prepare(visit) {
      penniless(visit)
      prepare?.(visit)
    },
  })
  await open(game)
  await game.tap(...taps)
  if (late) {
    await game.pass(1000)
    await game.tap(...late)
  }
  return [game.page.sent(OZ_NETS[request]).length, game.page.floats().at(-1)]
}
