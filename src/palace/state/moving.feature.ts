import type { Feature } from '#core/facade/feature'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { addressed, change } from './address'
import { seats_moved } from './moving'

const busy = (reason: string): void => fronts.float(`${reason}，${Lang.yhy008}`)

function moved({ type, palace_id, id }: Replies['SC_YXD_YIXI']): void {
  if (!id) return
  for (const who of id.flatMap((id) => addressed({ type, id }, 'move') ?? [])) change(who, { palace_id })
  fronts.scene_asked(seats_moved(type).scene)
}

const yixi_cb = answer<'SC_YXD_YIXI'>({
  0: ({ type, palace_id }) => fronts.float(`${Lang[seats_moved(type).names][palace_id] ?? ''}${Lang.yxd50}`),
  2: () => busy(Lang.scdju123),
  3: () => busy(Lang.yhy026),
  4: () => busy(Lang.yhy025),
  5: () => busy(Lang.yhy025),
  7: () => busy(texts.format(Lang.yxd34, Lang.hy_main_title)),
  8: 'yxd37',
  9: ['yxd38', moved],
  10: 'yxd54',
  other: 'err01',
})

export const feature: Feature = { command: { [OZ_NETS.SC_YXD_YIXI]: yixi_cb } }
