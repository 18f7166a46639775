/** A member who has so many times what one has after some months. */
import { retrv } from '#core/facade/proxies'
import type { GuildEvent } from '#core/names/messages/guild'
import { parser_data } from '#core/net/dispatch'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { BasicView } from '#ui/base/BasicView'
import { cast } from '../../../content/art/motion/cast'
import { Game } from '../../member/Game'
import { schedule, set_phase } from '../../server/calendar'
import type { Visit } from '../../server/define'
import { casket, new_gem } from '../../server/gems'
import { heroes } from '../../server/handlers/heroes'
import { wardrobe } from '../../server/handlers/wardrobe'
import { add_guest, household } from '../../server/household'
import { menagerie, new_spirit_of } from '../../server/spirits'
import { SHARPNESS } from './scenes'

const SPIRIT = 60_009
const GEM = 40_101

/** She begins with every hero and garment that there is. */
const game = new Game('top1')

function resize(things: unknown[], count: number, add: () => unknown): void {
  things.splice(count)
  while (things.length < count) add()
}

function own(times: number, visit: Visit): void {
  const { player } = visit
  heroes(player).splice(6 * times)
  wardrobe(player).clothes.splice(12 * times)
  resize(menagerie(player).all, 10 * times, () => new_spirit_of(player, SPIRIT))
  resize(casket(player).gems, 20 * times, () => new_gem(player, GEM))
  resize(household(player).consorts, 30 * times, () => add_guest(household(player)))
  const runs = schedule(visit).data as { act_id: number }[]
  // One in eight, so that there are some of each kind.
  if (times === 1) for (const [place, { act_id }] of runs.entries()) if (place % 8) set_phase(player, act_id, 'off')
}

/** What has happened in her guild. */
let log: GuildEvent[] = []

export async function enter(times: number): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  log = Array.from({ length: 200 * times }, (_, n) => ({ remark: 13, u_name: `柳${n}`, num: n + 1, time: n }))
  await game.log_in({ prepare: (visit) => own(times, visit) })
  views.add('EmptyScreen', BasicView)
  // The list fetches what the red dots of events need.
  await open('ActyScreen')
  await open_home(1)
  await painted()
}

/** A window lies on an empty scene, whose cost would hide its own. */
export async function open(view: string): Promise<void> {
  if (!view.includes('Screen')) await game.open('EmptyScreen' as AnyView)
  await game.open(view as AnyView, view === 'UnionLogAlert' ? log : undefined)
}

export async function open_home(times: number): Promise<void> {
  for (let time = 0; time < times; time++) {
    await open('EmptyScreen')
    await open('MainScreen')
    app.draw()
  }
}

export function set_dots(times: number): void {
  for (let time = 0; time < times; time++) retrv('Acty2Proxy').check_all_acty()
}

/** They change nothing, but what is open is drawn anew after each. */
export function take_in(answers: number): void {
  for (let answer = 0; answer < answers; answer++) {
    parser_data({ ret: 0, data: [] })
    clock.step(17)
    app.stage.update()
  }
}
