import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { amount_text } from './amounts'
import skin from './MsjPhRender.skin.xml'

/** Somebody in a ranking. */
export interface RankRowData {
  rank?: Cell
  num?: Cell
  name?: string
  avatar?: Cell
  frame_id?: Cell
  /** A noble frame and its level. */
  vip_bg?: Cell
  vipp?: Cell
  level?: Cell
  /** In words of its own. */
  lv?: string
  /** What is compared. */
  point?: Cell
  build_value?: Cell
  /** Place among queens, who have a medal. */
  queen?: unknown
  queenRank?: number
  /** Nobody has taken the place yet. */
  empty?: unknown
  [more: string]: unknown
}

const MEDALS = 4
/** Longer places are written smaller. */
const DIGITS = 3
/** Places on the steps are written in colours. */
const STEPS = [colors.vermilion, colors.quality5, colors.quality4]

export class MsjPhRender extends row(skin)<RankRowData> {
  override oz_dataChanged(): void {
    const {
      name = '',
      avatar = '',
      frame_id = '',
      vip_bg,
      vipp,
      level,
      lv,
      queen,
      queenRank = 0,
      ...record
    } = this.data ?? {}
    const place = record.rank ?? record.num ?? ''
    const value = record.point ?? record.build_value
    const empty = !!record.empty || !name
    const medal = !!queen && queenRank > 0 && queenRank <= MEDALS
    this.medal_p.source = medal ? `medal-${queenRank}_png` : ''
    const size = String(place).length > DIGITS ? 24 : 34
    Object.assign(this.rank_t, {
      text: medal ? '' : place,
      size,
      textColor: STEPS[Number(place) - 1] ?? colors.softInk,
    })
    this.tx_ui.visible = !empty
    if (!empty) this.tx_ui.set_data([avatar, frame_id])
    this.tx_ui.set_vipframe(vip_bg ?? 0)
    this.tx_ui.set_viplevel(vipp ?? 0)
    this.tx_ui.vipframe_ui.visible = !!vip_bg
    Object.assign(this.name_t, { text: empty ? Lang.rank_empty : name, textColor: empty ? colors.softInk : colors.ink })
    this.note_t.text = empty ? '' : (lv ?? (level ? `${level}${Lang.ji}` : ''))
    this.value_t.text = empty || value === undefined ? '' : amount_text(value)
  }
}
