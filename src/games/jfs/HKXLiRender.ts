import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { claim_of, type Standing } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { balls } from '../state/jfs/rules'
import skin from './HKXLiRender.skin.xml'

export type Ball = Row<'RANKPOINT'>

/** By thirds of the way: the first three balls, the next three, the last one. */
const DYES = ['rose', 'purple', 'gold']

/** How near she is to that ball. */
export function standing_of({ id, need_point }: Ball): Standing {
  const { favor, record = [] } = retrv('JFSProxy').hkxx_data ?? {}
  return { now: favor?.favor ?? 0, need: need_point, done: record.includes(id) }
}

/** A ball that the queen of flowers throws to who is dear enough to her. */
export class HKXLiRender extends row(skin)<Ball> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const state = claim_of(standing_of(this.data))
    const place = balls().findIndex(({ id }) => id === this.data?.id)
    this.ball_p.source = `thing-ball_png?dye:${DYES[Math.floor(place / 3)]}`
    this.face_p.source = state === 'ready' ? 'row-on_png' : 'row_png'
    this.need_t.text = Tools.format(Lang.hkxx05, this.data.need_point)
    this.done_p.visible = state === 'done'
    oz_grayfy(this.ball_p, state !== 'waiting')
    set_tishi(this, state === 'ready')
  }
}
