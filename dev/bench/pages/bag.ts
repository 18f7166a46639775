/** A member with a bag of things to use, all in the tab that opens. */
import { retrv } from '#core/facade/proxies'
import { item_category } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { app } from '#engine/app'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import type { PackageScreen } from '#player/items/PackageScreen'
import { BasicView } from '#ui/base/BasicView'
import { cast } from '../../../content/art/motion/cast'
import { Game } from '../../member/Game'
import { play, SHARPNESS } from './scenes'

/** Above the ids of all items. */
const FIRST = 1e8

const game = new Game('m1')

/** There are fewer items than that, so most are copies under other ids. */
function fill(kinds: number): void {
  const items = ApiTool.getAPI('EQUIP')
  const models = items.filter(({ Category }) => Category === item_category.xhp)
  const owned = Array.from({ length: kinds }, (_, place) => ({ ...models[place % models.length], id: FIRST + place }))
  const data = [Object.keys(models[0] ?? {}), ...[...items, ...owned].map((item) => Object.values(item))]
  ApiTool.add_json(JSON.stringify({ data }), 'EQUIP')
  const bag = retrv('PackProxy')
  bag.p_items = undefined
  bag.init_pack_item({ data: owned.map(({ id }) => ({ item_id: id, num: 7 })) })
}

export async function enter(kinds: number): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  await game.log_in()
  views.add('EmptyScreen', BasicView)
  fill(kinds)
  await open(1)
  await painted()
}

export async function open(times: number): Promise<void> {
  for (let time = 0; time < times; time++) {
    await game.open('EmptyScreen' as AnyView)
    await game.open('PackageScreen')
    app.draw()
  }
}

/** An answer that changes nothing in it draws the bag again. */
export const redraw = (times: number) => play(times, () => fronts.fresh_view(undefined, 'PackageScreen'))

export const turn = (times: number) =>
  play(times, (time) => game.part<PackageScreen>('PackageScreen').bag.paged.turn_to(2 - (time % 2)))
