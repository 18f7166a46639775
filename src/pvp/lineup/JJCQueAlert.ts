import { get_talent } from '#core/battle/lookup'
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { HeroCardData } from '#hero/common/TeamHeroRender'
import type { Fighters } from '#hero/state/Lineup'
import { SUBSTITUTE_TALENT } from '#hero/state/lineups'
import { half, heroes_of, keeps_to_rule } from '#spirit/state/draft'
import { type LineupKind, lineup_kind, opposed } from '#spirit/state/lineup_kinds'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import skin from './JJCQueAlert.skin.xml'
import { TRIES, type Tries } from './tries'

/** A kind of lineup, and what its mode does at the button: without a cool-down, and during one. */
interface Duel {
  team_type: number
  /** Puts her opponent where the battle finds her: the data of others may have come since. */
  meet?(): void
  challenge?: Action
  clear_cd?: Action
  /** Where several modes share a kind of lineup: those of this one. */
  tries?: Tries
}

/** What the window needs of the stage's height beside the two sides. */
const AROUND = 480

/** The lineup before a duel, and a lineup that defends her. It is opened with its kind, or with a `Duel`. */
export class JJCQueAlert extends popup(skin)<number | Duel> implements Mediator {
  static override readonly oz_support = () => ['api.HEROSUPPORTMAIN', `data.${OZ_NETS.CS_LINGYAO_INFO}`]

  private readonly duel: Duel = typeof this.adata === 'object' ? { ...this.adata } : { team_type: this.adata }
  private cools = false

  private get kind(): LineupKind {
    return lineup_kind(this.duel)
  }

  override init_view_by_type(): void {
    this.duel.meet?.()
    const { lineup, first_of_three: first, opponent } = this.kind
    const place = first && lineup - first
    this.sco.maxHeight = this.height - AROUND
    this.enemy_ui.present = !!opponent
    this.enemy_ui.select_ui.offer(place, () => this.fresh_cview())
    this.own_ui.select_ui.offer(place, (picked) => this.select_team((first ?? 0) + picked))
    this.oz_evter(this.own_ui.hero_row.list, 'itemTap', ({ item }: ListEvent<HeroCardData>) => {
      const mid = item?.mid ?? 0
      if (!first && get_talent(mid) >= SUBSTITUTE_TALENT) Tools.pop_view('HeroDZView', { mid, team_id: lineup })
    })
    this.oz_evter(this.quere_b, 'touchTap', this.fun_click)
    this.bar.set_type()
    this.oz_mediator(this)
    this.fresh_cview()
    this.ask_lineup()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.CHECK_TEAM, OZ_NOTICE.JJC_CD, OZ_NOTICE.JJC_CISHU_CHANGED]
  }

  handleNotification(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.set_fangyu()
    this.set_enemy()
    this.set_djs()
  }

  /** A lineup that she has not set yet keeps nobody here. */
  override close_self(): void {
    if (!heroes_of(this.kind.lineup).length || this.check_save()) super.close_self()
  }

  private select_team(team_id: number): void {
    this.duel.team_type = team_id
    this.ask_lineup()
    this.fresh_cview()
  }

  /** The lineup's formation, and the lineup itself if home has not brought it. */
  private ask_lineup(): void {
    const { lineup: team_id } = this.kind
    Tools.cs_data({ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: String(team_id) })
    if (!retrv('HeroProxy').teams[team_id]) Tools.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id, skip: true })
  }

  /** Those of an edit that is held back, or who fights now. */
  private get fighters(): Fighters {
    const { lineup } = this.kind
    return retrv('HeroProxy').fighters_of(lineup, heroes_of(lineup))
  }

  private set_fangyu(): void {
    const hproxy = retrv('HeroProxy')
    const { kind, own_ui } = this
    const { lineup: team_id } = kind
    const { team_type } = this.duel
    const { heroes, spirits, way } = this.fighters
    const power =
      kind.first_of_three || !heroes.length ? 0 : hproxy.get_fightPower({ team_id, team: heroes_of(team_id) })
    const assist = hproxy.assist_team_binding_info.find((each) => Number(each.team_id) === team_id)
    own_ui.describe(Lang.duel_own, power, way?.way_id, assist?.assist_team_id)
    own_ui.hero_row.show(half.heroes, heroes, kind)
    own_ui.spirit_row.show(half.spirits, spirits, kind)
    const edited = { [lingyao_team.kfjjc3]: team_id, [lingyao_team.zxl]: lingyao_team_type.zxl }[team_type]
    this.bar.set_team_info({ team_id, team_type: edited ?? team_type })
  }

  private set_enemy(): void {
    const { enemy_ui } = this
    const enemy = opposed(this.kind, enemy_ui.select_ui.selectedIndex)
    if (!enemy) return
    const [assist] = Object.values<Row>(enemy.combat.assistCombatData ?? {})
    enemy_ui.describe(
      Lang.duel_enemy,
      this.kind.first_of_three ? 0 : enemy.zl,
      enemy.way?.way_id,
      assist?.assist_team_id,
    )
    enemy_ui.hero_row.show_opposed(half.heroes, enemy)
    enemy_ui.spirit_row.show_opposed(half.spirits, enemy)
  }

  private set_djs(): void {
    const { count, until = 0 } = this.duel.tries ?? TRIES[this.duel.team_type]?.() ?? {}
    const [challenge, , keep] = Lang.tyviewbtn20
    this.cools = until > Tools.s_time
    this.tries_g.present = !!count || this.cools
    this.cishu_t.text = count ? `${Lang.duel_tries}${count}` : ''
    this.time_t.set_data(this.cools ? { until, text: `${Lang.kfjjc120}{0}`, done: () => this.set_djs() } : undefined)
    this.quere_b.label = this.cools ? Lang.jjc40 : this.duel.challenge ? challenge : keep
  }

  private fun_click(): void {
    const { challenge, clear_cd } = this.duel
    if (this.cools) act(clear_cd)
    else if (!challenge) this.close_self()
    else if (this.check_save()) act(challenge)
  }

  /** Does the lineup keep to its mode's rule? If not, she is told. */
  private check_save(): boolean {
    const { kind } = this
    const fits = keeps_to_rule(this.fighters.heroes, kind)
    const arena = retrv('JingJiProxy')
    if (!fits) Tools.float(Lang.xbssm08[kind.opponent ? 0 : 1])
    else if (arena.xbskh_temp_team?.team_id === kind.lineup) {
      Tools.cs_data({ ...arena.xbskh_temp_team, t: OZ_NETS.CS_SAVE_QUEUE })
      arena.xbskh_temp_team = undefined
    }
    return fits
  }
}
