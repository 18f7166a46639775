import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import type { Head } from '#ui/people/TXUI'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { amount_text } from './amounts'
import skin from './MsjPhRender.skin.xml'

/** Somebody in a ranking. */
export interface RankRowData extends Head {
  rank?: Cell | undefined
  num?: Cell
  name?: string | undefined
  /** Whom a tap on the head shows, and her server. */
  user_id?: Cell | undefined
  sid?: Cell | undefined
  /** A guild's badge, in place of a head. */
  badge?: Cell | undefined
  /** Her portrait is not told; without this one that is missing is that of who has chosen none. */
  faceless?: boolean
  /** In place of `vip`. */
  vipp?: Cell
  /** Set where the level is a time in ms. */
  palyground?: unknown
  /** The level in words of its own. */
  lv?: string | undefined
  /** Beside the level: her guild or server. */
  note?: string | undefined
  /** What is compared: an amount, or words. */
  point?: Cell | undefined
  build_value?: Cell
  /** A button beside the score shows something of hers. */
  visit?: Action | undefined
  /** Place among queens, who have a medal. */
  queen?: unknown
  queenRank?: number
  /** Nobody has taken the place yet. */
  empty?: unknown
}

const MEDALS = 4
/** How far the button stays off the right edge at least; what is beside a score; and beside the button. */
const ASIDE = { button: 104, score: 28, beside: 72 }
/** Longer places are written smaller. */
const DIGITS = 2
/** Places on the steps are written in colours. */
const STEPS = [colors.vermilion, colors.quality5, colors.quality4]

/** Where the words begin: beside a head, and without one. */
const WORDS = { beside: 192, alone: 104 }

const score_text = (score: Cell): string => (Number.isNaN(Number(score)) ? String(score) : amount_text(score))

function level_text({ level, palyground }: RankRowData): string {
  if (!level) return ''
  return palyground ? Tools.format_second(Number(level) / 1000) : `${level}${Lang.ji}`
}

export class MsjPhRender extends row(skin)<RankRowData> {
  override init_render(): void {
    this.oz_evter(this.tx_ui, 'touchTap', this.tx_click)
    this.oz_evter(this.visit_b, 'touchTap', () => act(this.data?.visit))
  }

  override oz_dataChanged(): void {
    const record = this.data ?? {}
    const { name = '', badge, faceless = false, lv = level_text(record), note, vipp = record.vip } = record
    const score = record.point ?? record.build_value
    const empty = !!record.empty || !name
    const guild = badge !== undefined
    this.draw_place(record)
    this.free_p.visible = empty
    this.visit_b.visible = !empty && !!record.visit
    this.tx_ui.visible = !empty && !guild && !faceless
    if (this.tx_ui.visible) this.tx_ui.show({ ...record, vip: vipp })
    this.badge_p.source = !empty && guild ? Tools.get_item_res(itemtype.HUIZHANG, badge) : ''
    this.name_t.text = empty ? Lang.rank_empty : name
    this.name_t.textColor = empty ? colors.softInk : colors.ink
    write_line(this.note_t, empty ? '' : [lv, note].filter(Boolean).join(' · '))
    this.value_t.text = empty || score === undefined ? '' : score_text(score)
    this.words_g.left = faceless && !empty ? WORDS.alone : WORDS.beside
    const score_width = this.value_t.textWidth + ASIDE.score
    const button_right = Math.max(ASIDE.button, score_width)
    this.visit_b.right = button_right
    this.words_g.right = this.visit_b.visible ? button_right + ASIDE.beside : score_width
  }

  private draw_place({ num = '', rank = num, queen, queenRank = 0 }: RankRowData): void {
    const medal = !!queen && queenRank > 0 && queenRank <= MEDALS
    this.medal_p.source = medal ? `medal-${queenRank}_png` : ''
    this.rank_t.text = medal ? '' : rank
    this.rank_t.size = String(rank).length > DIGITS ? 22 : 34
    this.rank_t.textColor = STEPS[Number(rank) - 1] ?? colors.softInk
  }

  private tx_click(): void {
    const { user_id, sid } = this.data ?? {}
    if (!user_id || Number(user_id) === Number(Main.USER_ID)) return
    if (sid && Number(sid) !== Number(Main.SER_ID)) Tools.float(Lang.hefu04)
    else Tools.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: user_id })
  }
}
