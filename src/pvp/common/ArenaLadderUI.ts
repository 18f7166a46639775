import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { is_built } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import skin from './ArenaLadderUI.skin.xml'
import { JJCRender, type LadderCard } from './JJCRender'

/** How she stands in an arena, and whom she meets there. */
export interface LadderLook {
  /** Over her place or her points. */
  caption: string
  standing: string
  /** The lineups that fight for her there. */
  teams: readonly number[]
  /** What she tells the others, or else of herself. */
  words?: string | undefined
  edit_words?: Action | undefined
  cards: readonly LadderCard[]
  /** The card that comes into view first. */
  first?: number
  tools: readonly Tool[]
  /** Challenges left today. */
  tries: string
  /** Asks for other opponents, and what the button for that says. */
  renew?: Action | undefined
  renew_label?: string
  fight_all?: Action | undefined
}

const CARD = 212
const GAP = 8
const EDGE = 12

/** Between two new lists, in seconds. */
const PATIENCE = 10
/** Where her words end: beside the pen that changes them, or without one. */
const WORDS_END = { beside_pen: 80, alone: 24 }

/** The power of a lineup, 0 for one in which nobody fights. */
export function team_power(team_id: number): number {
  const { heroes, spirits } = retrv('HeroProxy').fighters_of(team_id)
  return heroes.length || spirits.length ? retrv('HeroProxy').get_fightPower({ team_id }) : 0
}

/** An arena's middle: the player's own card, the others side by side, and what can be done. */
export class ArenaLadderUI extends widget(skin) {
  private look: LadderLook | undefined
  private renewed = 0

  override pre_init(): void {
    this.list.renderer = JJCRender
    this.btn_list.renderer = ToolRender
    this.oz_evter(this.fresh_b, 'touchTap', this.renew)
    this.oz_evter(this.team_b, 'touchTap', this.edit_team)
    this.oz_evter(this.yj_b, 'touchTap', () => act(this.look?.fight_all))
    for (const part of [this.words_t, this.words_b]) this.oz_evter(part, 'touchTap', () => act(this.look?.edit_words))
    this.oz_interval(this.count_down, this, 1000)
  }

  /** Where she has scrolled to stays, unless these are others than before. */
  show(look: LadderLook, others = !this.look): void {
    this.look = look
    this.when_ready(() => {
      this.draw_own(look)
      this.btn_list.data = look.tools.filter(is_built)
      this.list.data = look.cards
      this.list_layout(look.cards.length)
      this.fresh_b.visible = !!look.renew
      this.yj_b.visible = !!look.fight_all
      this.count_down()
      if (others) this.list.scrollTo(look.first ?? 0)
    })
  }

  /** A few cards stand in the middle. */
  private list_layout(cards: number): void {
    const taken = cards * (CARD + GAP) - GAP
    if (this.list.layout) Object.assign(this.list.layout, { paddingLeft: Math.max(EDGE, (this.width - taken) / 2) })
  }

  private draw_own({ caption, standing, teams, words, edit_words, tries }: LadderLook): void {
    const { user_name, user_avatar, user_txkuang } = retrv('GameProxy')
    const power = teams.reduce((sum, team) => sum + team_power(team), 0)
    this.tx_ui.show({ avatar: user_avatar, frame_id: user_txkuang })
    this.name_t.text = user_name
    this.power_t.text = Tools.format(Lang.arena_power, amount_text(power))
    this.caption_t.text = caption
    this.standing_t.text = standing
    this.words_b.visible = !!edit_words
    this.words_t.right = edit_words ? WORDS_END.beside_pen : WORDS_END.alone
    write_line(this.words_t, words)
    this.tries_t.text = tries
  }

  private renew(): void {
    if (Tools.s_time < this.renewed + PATIENCE) {
      Tools.float(Lang.jjc47)
      return
    }
    this.renewed = Tools.s_time
    act(this.look?.renew)
    this.count_down()
  }

  private count_down(): void {
    const left = this.renewed + PATIENCE - Tools.s_time
    this.fresh_b.label = left > 0 ? String(left) : (this.look?.renew_label ?? Lang.ld115)
  }

  private edit_team(): void {
    const [team = 0] = this.look?.teams ?? []
    Tools.pop_view('JJCQueAlert', team)
  }
}
