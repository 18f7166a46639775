/*
 * Draws one assist team as a row and sends what she does with it. The data says whether she owns
 * the team and which team the lineup has now; from these follow the labels, the red dot and what a
 * tap on either button does. The row changes no state itself: unlocking and binding go to the
 * server as requests.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AssistKind, condition_of, members_of, unlocked_in } from '#hero/state/awakening/assist_rules'
import type { AssistTeam } from '#hero/state/awakening/records'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { HeroHeadData } from '#ui/cells/HeroBaseRender'
import { HeroBaseRender } from '#ui/cells/HeroBaseRender'
import skin from './TeamZYXZRender.skin.xml'

export interface AssistTeamChoice {
  kind: AssistKind
  /** Without a record it is locked. */
  own: AssistTeam | undefined
  /** The lineup that she chooses for, and the team that it has. */
  team_id: number
  /**
   * Compared with the id of the row's own team: if they are equal, the second button releases
   * instead of choosing.
   */
  bound: number | undefined
}

const HEAD = 72
const BIND = 0
const RELEASE = 1

/** An assist team: who is in it, and what can be done with it. */
export class TeamZYXZRender extends row(skin)<AssistTeamChoice> {
  override init_render(): void {
    this.head_list.renderer = HeroBaseRender
    this.oz_evter(this.open_b, 'touchTap', this.open)
    this.oz_evter(this.choose_b, 'touchTap', this.choose)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { kind, own, bound } = this.data
    const joined = unlocked_in(own)
    // Never true for a team she owns, so below it stands for a locked team that can be opened now.
    const may_unlock = !own && retrv('HeroProxy').may_unlock_team(kind)
    this.name_t.text = kind.name
    this.talent_t.text = `${Lang.zizhi}${kind.talent}`
    this.level_t.text = own ? `${own.level}${Lang.train16}` : Lang.jq15
    // The quality given here is not the hero's own: it is 1 for one who has joined and 0 for one
    // who has not.
    this.head_list.data = [kind.hero1, ...members_of(kind)].map(
      (mid): HeroHeadData => ({ mid, quality: Number(joined.includes(mid)), chicun: HEAD }),
    )
    this.open_b.label = own ? Lang.assist_view : Lang.jsuo
    this.open_b.dimmed = !own && !may_unlock
    this.choose_b.present = !!own
    this.choose_b.label = kind.id === bound ? Lang.assist_release : Lang.assist_choose
    this.on_p.visible = kind.id === bound
    set_tishi(
      this.open_b,
      may_unlock || (own && members_of(kind).some((mid) => retrv('HeroProxy').can_unlock_person[mid])),
    )
  }

  private open(): void {
    if (!this.data) return
    const { kind, own } = this.data
    const { mid, form } = condition_of(kind)
    // An owned team opens its screen. A locked one is asked for with its main hero's mid, or else
    // she is told what is missing.
    if (own) Tools.scene_change('ZYYChengScreen', kind.id)
    else if (retrv('HeroProxy').may_unlock_team(kind))
      Tools.cs_data({ t: OZ_NETS.CS_SUPPORT_UNLOCK, mid: kind.hero1, assist_team_id: kind.id })
    else {
      const name = get_hero(mid)?.hero_name
      Tools.float(Tools.format(form ? Lang.assist_form_missing : Lang.zy11, name, Tools.get_cs_name(form)))
    }
  }

  /** Another team of the same lineup leaves first. */
  private choose(): void {
    if (!this.data) return
    const { kind, team_id, bound } = this.data
    const ask = (assist_team_id: number, flag: number) => ({ team_id, assist_team_id, flag })
    // The release stands before the binding. With team 3 bound, a tap on 5 sends release 3, then
    // bind 5; a tap on 3 sends just the release. With none bound there is just the binding.
    const ps = [...(bound ? [ask(bound, RELEASE)] : []), ...(bound === kind.id ? [] : [ask(kind.id, BIND)])]
    // pt needs one entry for each of ps, so it is made from it.
    Tools.cs_data({ pt: ps.map(() => OZ_NETS.CS_SUPPORT_SELECT), ps })
  }
}
