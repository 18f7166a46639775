/*
 * Shows the lineup for one challenge and starts its battle. The challenge from the opening is the
 * only input: its mode picks the rules, and these decide which tables are loaded, which heroes are
 * named as special and which buttons appear. `init_view_by_type` sets up the lists, buttons and
 * listeners once, then `fresh_cview` paints what the proxies hold and can be run again. The
 * buttons hand the challenge on to `take_up` or, in a side story, to `enter_fwp_battle`.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import { get_hero } from '#core/battle/lookup'
import { team2mode } from '#core/battle/scene'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Button } from '#engine/kit/Button'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type HeroCardData, SUBSTITUTE, TeamHeroRender } from '#hero/common/TeamHeroRender'
import { SUBSTITUTE_TALENT } from '#hero/state/lineups'
import { ids_in } from '#hero/state/record'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { HeroBaseRender } from '#ui/cells/HeroBaseRender'
import { write_line } from '#ui/text/write_line'
import { type Challenge, enter_fwp_battle, rules_of, take_up } from '../state/challenges'
import { amount } from '../state/result_rows'
import skin from './ActyJMWJQueenAlert.skin.xml'

/**
 * A mode given by the challenge wins; otherwise the team decides.
 */
const mode_of = ({ mode, team_id }: Challenge): battle_mode => mode ?? team2mode(team_id)

/** Battles of a side story that the three buttons start. */
const ONE = 1
const MANY = 100
const MOST = 300

/** The lineup before a battle of an event or a guild. */
export class ActyJMWJQueenAlert extends popup(skin)<{ param: Challenge }> {
  /**
   * Static, so there is no `cd` to read yet and the opening comes as an argument. Without one only
   * the table of assist teams is named, which `fresh_cview` reads.
   */
  static override oz_support(opening?: { param: Challenge }): readonly string[] {
    const own = (opening && rules_of(mode_of(opening.param)).tables) ?? []
    return ['HEROSUPPORTMAIN', ...own].map((table) => `api.${table}`)
  }

  private get cd(): Challenge {
    return this.adata.param
  }

  override init_view_by_type(): void {
    const { cd, hero_list } = this
    const { team_id, act_id = 0 } = cd
    hero_list.renderer = TeamHeroRender
    this.elf_list.renderer = HeroBaseRender
    this.oz_evter(hero_list, 'itemTap', ({ item }: ListEvent<HeroCardData>) => {
      const mid = item?.mid ?? 0
      // A cell without a hero gives mid 0. If no hero is found, the talent becomes NaN, the
      // comparison is false and the tap does nothing.
      if (Number(get_hero(mid)?.Talent) >= SUBSTITUTE_TALENT) Tools.pop_view('HeroDZView', { mid, team_id })
    })
    this.bar.set_team_info({ team_id, act_id })
    // `tbmode` lists modes by name, so the number is turned back into its name through the enum.
    // The team `union_pve4` has the assist line whatever its mode.
    this.assist_t.present = fconfig.tbmode.includes(battle_mode[mode_of(cd)]) || team_id === lingyao_team.union_pve4
    if (this.assist_t.present) this.bar.set_type()
    write_line(this.tip_t, cd.tip_tf)
    this.offer_buttons()
    // A change in the number of items repaints only the cost, not the lists.
    this.oz_mediator(new ItemNumMediator({ fresh_cview: () => this.show_cost() }))
    this.fresh_cview()
    // Sent after the first painting, which therefore shows the lineup as the proxy holds it at
    // that moment.
    Tools.cs_data({ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: String(team_id), skip: true })
  }

  override fresh_cview(): void {
    const roster = retrv('HeroProxy')
    const { team_id } = this.cd
    const { heroes, spirits, way } = roster.fighters_of(team_id)
    // The ids are compared as numbers, since the binding may hold its team as a string. With no
    // binding, or no name for it, the line falls back to `Lang.hzs110`.
    const assist = roster.assist_team_binding_info.find((each) => Number(each.team_id) === team_id)
    const assists = assist && ApiTool.getAPINode('HEROSUPPORTMAIN', { id: assist.assist_team_id })?.name
    this.power_t.text = amount(roster.get_fightPower({ team_id }))
    this.way_t.text = `${Lang.challenge_way}：${(way && roster.get_zf_name(way.way_id)) || Lang.hzs110}`
    this.assist_t.text = `${Lang.zy12}：${assists || Lang.hzs110}`
    this.show_heroes(heroes)
    this.show_spirits(spirits)
    this.show_cost()
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.ef)
  }

  private show_heroes(ids: readonly number[]): void {
    const roster = retrv('HeroProxy')
    // Ids for which the roster has no hero are dropped, so the list can be shorter than the
    // lineup.
    const heroes = roster.get_chuzhan_team(ids).flatMap((id) => roster.heroes[id] ?? [])
    this.hero_list.data = heroes.map((hero) => {
      // Only a hero with a substitute gets `dzhero` and the state that goes with it; spreading
      // undefined adds nothing.
      const dzhero = roster.substitute_of(this.cd.team_id, hero.mid)
      return { ...hero, width: 98, ...(dzhero && { dzhero, stateres: SUBSTITUTE }) }
    })
    // Not every mode has special heroes. Those that are not in this lineup go unnamed, and with
    // none left the line is written empty.
    const special = ids_in(rules_of(mode_of(this.cd)).special_heroes?.(this.cd.id ?? 0))
    const names = heroes.filter(({ mid }) => special.includes(mid)).map(({ mid }) => get_hero(mid)?.hero_name)
    write_line(this.special_t, names.length ? `${Lang.challenge_special}：${names.join('、')}` : '')
  }

  private show_spirits(ids: readonly number[]): void {
    const spirits = ids.flatMap((id) => retrv('LingYaoProxy').get_elf_by_id(id) ?? [])
    this.elf_list.data = spirits.map(({ mid, level }) => ({ mid, level, quality: 1, chicun: 84 }))
    // Counts the spirits found, not the ids, so the notice also shows when none of the ids is
    // known.
    this.no_p.visible = !spirits.length
  }

  private show_cost(): void {
    const { cost } = this.cd
    const price =
      cost &&
      Tools.format(
        Lang.challenge_cost,
        Tools.get_item_info(cost.type, cost.id)?.name,
        cost.num,
        Tools.get_item_num(cost.id, cost.type),
      )
    // Free tries go before the price: a cost of 1 item with `free: 2` is written as 2 free tries.
    // At `free: 0` the price returns, and without a cost there is no text to write.
    write_line(this.cost_t, cost?.free ? Tools.format(Lang.challenge_free, cost.free) : price)
  }

  private offer_buttons(): void {
    const { cd } = this
    const mode = mode_of(this.cd)
    const { sweep, preview } = rules_of(mode)
    const story = mode === battle_mode.fwp
    // The listener is added even to a button that is not present, so `present` alone decides
    // whether it can be used.
    const offer = (button: Button, present: unknown, act: () => void): void => {
      button.present = !!present
      this.oz_evter(button, 'touchTap', act)
    }
    offer(this.saodang_b, sweep, () => take_up(cd, mode, 'sweep'))
    // `testf` goes on a copy: set on `cd` itself, it would turn a later real battle into a preview
    // as well.
    offer(this.pre_play_b, preview, () => take_up({ ...cd, testf: true }, mode))
    offer(this.quere_b, true, () => (story ? enter_fwp_battle(cd, ONE) : take_up(cd, mode)))
    offer(this.many_b, story, () => enter_fwp_battle(cd, MANY))
    offer(this.most_b, story, () => enter_fwp_battle(cd, MOST))
    this.series_g.present = story
    // Outside a side story `quere_b` keeps the label that it has from the skin.
    if (!story) return
    this.quere_b.label = Tools.format(Lang.fwp04, ONE)
    this.many_b.label = Tools.format(Lang.fwp04, MANY)
    this.most_b.label = Tools.format(Lang.fwp04, MOST)
  }
}
