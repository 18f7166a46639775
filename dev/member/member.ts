import { chance } from '#core/chance'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView, Opening, ViewName } from '#core/views/names'
import { views } from '#core/views/registry'
import { app } from '#engine/app'
import type { Staging } from '#engine/skin/States'
import { painted } from '#engine/testing'
import { BasicView } from '#ui/base/BasicView'
import { ready_role } from '../server/accounts'
import type { Visit } from '../server/define'
import { type Arrival, Game } from './Game'
import { enrich, lengthen } from './longest'
import { there_and_back } from './way_back'

interface Visiting extends Arrival {
  /** A member of ../server/accounts; by default "m1". */
  who?: string
  /** What she does once the view is open: `(game) => game.tap('购买')`. */
  walk?(game: Game): unknown
}

/** The view's parameter. A function is asked for it when she is at home, with her state and the first tables there. */
type Param<N extends ViewName> = Opening<N>[0] | ((game: Game) => Opening<N>[0] | Promise<Opening<N>[0]>)

type Wishes<N extends ViewName> =
  [] extends Opening<N> ? [wishes?: Visiting & { param?: Param<N> }] : [wishes: Visiting & { param: Param<N> }]

const HOME = 'MainScreen'
/** Nothing moves here: what is alive on it was left behind. */
const EMPTY = 'EmptyTestScreen'

/** A state: the view as a member finds it, opened from home with its own tables and the server's answers. */
export function member<N extends ViewName>(name: N, ...[wishes]: NoInfer<Wishes<N>>): Staging {
  const { who = 'm1', param, walk, ...arrival }: Visiting & { param?: unknown } = wishes ?? {}

  async function open(game: Game): Promise<void> {
    await game.open(name as AnyView, typeof param === 'function' ? await param(game) : param)
  }

  async function close(game: Game): Promise<void> {
    views.add(EMPTY, BasicView)
    for (const pop of [...LayerManager.popedView.keys()]) LayerManager.closePop(pop, true)
    await game.open(EMPTY as AnyView)
  }

  async function arrive(game: Game): Promise<void> {
    const prepare = (visit: Visit) => {
      enrich(visit)
      return arrival.prepare?.(visit)
    }
    await game.log_in(ready_role(who) ? { ...arrival, prepare } : arrival)
    await open(game)
    if (!game.shown.includes(name))
      throw new Error([`${name} does not open; she sees ${game.shown}`, ...game.page.floats()].join('\n'))
    await walk?.(game)
  }

  return {
    async begin() {
      const game = new Game(who)
      lengthen(game)
      await arrive(game).catch((error) => {
        game.leave()
        throw error
      })
      return {
        own(look) {
          const home = name === HOME ? null : LayerManager._screen_g.getChildByName(HOME)
          if (home) home.visible = false
          const seen = look()
          if (home) home.visible = true
          return seen
        },
        async open() {
          chance.seed(1)
          await open(game)
          await painted()
          app.draw()
        },
        async close() {
          await close(game)
          await painted()
          app.draw()
        },
        come_back: () => there_and_back(game),
        end() {
          game.leave()
          game.check()
        },
      }
    },
  }
}
