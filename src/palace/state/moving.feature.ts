/*
 * Turns the server's answer to a move into what the player sees. Refusals become a floating text
 * or a busy notice, while a completed move also writes the new `palace_id` to those who moved and
 * changes to the scene that belongs to their kind.
 */
import type { Feature } from '#core/facade/feature'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { addressed, change } from './address'
import { seats_moved } from './moving'
import { moving } from './outcomes'
import { tell_busy } from './tell_busy'

function moved({ type, palace_id, id }: Replies['SC_YXD_YIXI']): void {
  if (!id) return
  // The reply's `type` goes with each id, as an id alone does not tell a consort from a child.
  // Whoever is not found is skipped.
  for (const who of id.flatMap((id) => addressed({ type, id }, 'move') ?? [])) change(who, { palace_id })
  fronts.scene_change(seats_moved(type).scene)
}

const yixi_cb = answer<'SC_YXD_YIXI'>({
  [moving.no_seat]: ({ type, palace_id }) =>
    fronts.float(`${Lang[seats_moved(type).names][palace_id] ?? ''}${Lang.yxd50}`),
  [moving.with_treasure]: () => tell_busy(Lang.scdju123),
  [moving.ill]: () => tell_busy(Lang.yhy026),
  [moving.engaged]: () => tell_busy(Lang.yhy025),
  [moving.engaged_5]: () => tell_busy(Lang.yhy025),
  [moving.in_district]: () => tell_busy(texts.format(Lang.yxd34, Lang.hy_main_title)),
  [moving.short]: 'yxd37',
  [moving.done]: ['yxd38', moved],
  [moving.full]: 'yxd54',
  other: 'err01',
})

export const feature: Feature = { command: { [OZ_NETS.SC_YXD_YIXI]: yixi_cb } }
