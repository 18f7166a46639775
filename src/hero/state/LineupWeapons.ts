/*
 * Remembers which space weapon each lineup carries and applies the server's replies about putting
 * one on or taking it off. Lineup fills the same record when lineups arrive and reads it in
 * fighters_of, so a change here alters the lineup's fight power. A reply therefore first notes the
 * old power and weapon, then changes the record and the weapons' status, and only then tells the
 * power display and the mode that the lineup belongs to.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { numbers_in } from './Tactics'

type Reply = Replies['SC_SPACEWEAPON_TEAM']

const PUT_ON = 1
const CARRIED = 1
const ASURA = 177
const DAY_AND_NIGHT = 181
const ARENA = [lingyao_team.jjc, lingyao_team.nhjjcs1, lingyao_team.nhjjcs2, lingyao_team.nhjjcs3]
/**
 * The fields that get_spaceweapon copies as numbers. Apart from these and `addition`, what the
 * server sends is dropped.
 */
const NUMBERS = [
  ...['level', 'score', 'star', 'type', 'weapon_id', 'make_id', 'enchant'],
  ...['other_score', 'gm_add_score', 'gm_total_score'],
] as const

/** The space weapons that the lineups carry. */
export class LineupWeapons {
  /** Lineup id > weapon id, 0 for none. */
  team_space_weapon: Record<string, number> = keyed()

  /**
   * Gives 0 both for a lineup that carries none and for one never heard of. fighters_of relies on
   * that to fall back on the weapon of the lineup that stands in.
   */
  get_team_space_weapon(team: Id): number {
    return this.team_space_weapon[team] ?? 0
  }
  /**
   * Ids are kept as numbers, since get_weapon_queue compares strictly: "7" becomes 7, and a
   * missing or unreadable id becomes 0.
   */
  set_team_space_weapon(team: Id, weapon?: Id): void {
    this.team_space_weapon[team] = Number(weapon) || 0
  }
  /** The lineups that carry it. */
  get_weapon_queue(weapon: Id): number[] {
    return Object.keys(this.team_space_weapon)
      .filter((team) => this.team_space_weapon[team] === Number(weapon))
      .map(Number)
  }

  /** Weapons as the server lists them. A place without one stays empty. */
  get_spaceweapon(sent: readonly (Row | null)[] = []): (Row | undefined)[] {
    // Empty places become undefined and are not filtered out, so each weapon keeps its index.
    return sent.map((entry) => {
      if (!entry?.weapon_id) return undefined
      const numbers = NUMBERS.map((field) => [field, Number(entry[field]) || 0])
      return { ...Object.fromEntries(numbers), addition: numbers_in(entry.addition) }
    })
  }

  save_spacewp_cb({ id, type, team_id: team, weaponStatus }: Reply): void {
    if (!team) return
    const heroes = retrv('HeroProxy')
    const clothes = retrv('ClothesProxy')
    // Must come before the record changes, because the main lineup's power includes its weapon.
    const before = heroes.teamzl
    const old = this.get_team_space_weapon(team)
    const on = type === PUT_ON
    // When one weapon replaces another, the reply's status belongs to the old one. If 8 replaces
    // 5, then 5 gets `weaponStatus` and 8 gets CARRIED below. When a weapon is taken off, the
    // status is that weapon's own. Putting on the same weapon again ends as CARRIED, because that
    // line runs later.
    if (on && old) clothes.change_space_weapon(old, 'status', weaponStatus)
    this.set_team_space_weapon(team, on ? id : 0)
    clothes.change_space_weapon(id, 'status', on ? CARRIED : weaponStatus)
    // `before` measures the main lineup alone, so a change in another lineup has nothing to
    // compare with it.
    if (team === lingyao_team.default) heroes.check_zl_tishi(before)
    // Runs after the record is set: the power it sends to a mode is reckoned with the new weapon.
    tell_mode(team, this.get_team_space_weapon(team))
    heroes.lineup_changed(team)
    leave_choice()
    fronts.float(on ? Lang.spacewp100 : Lang.spacewp103)
  }

  /** The server knows no such weapon. */
  weapon_gone({ id }: Reply): void {
    retrv('ClothesProxy').delete_weapon_by_id(id)
    state_changed()
    leave_choice()
  }
}

function leave_choice(): void {
  state_changed()
  fronts.close_pop('SpaceWeaponTZAlert')
}

/** What the mode of a lineup does about its new weapon. */
function tell_mode(team_id: number, weapon: number): void {
  // Gives undefined when no such activity is running; then no power is reckoned and no message
  // goes out.
  const cache = (activity: number) => {
    const act_id = retrv('Acty2Proxy').current_run([activity])?.id
    return act_id ? { act_id, noback: true, zhanli: retrv('HeroProxy').get_fightPower({ team_id }) } : undefined
  }
  if (ARENA.includes(team_id)) fronts.notice(OZ_NOTICE.FRESH_QUE, 'jjc')
  const asura = team_id === lingyao_team.asurapvp && cache(ASURA)
  if (asura) fronts.cs_data({ t: OZ_NETS.CS_ASURA_CACHE, ...asura })
  const day_and_night = team_id === lingyao_team.dnpvp && cache(DAY_AND_NIGHT)
  if (day_and_night) fronts.cs_data({ t: OZ_NETS.CS_KFJJC3_CACHE, team_ff: 1, ...day_and_night })
  // The team room hears of the weapon just while its screen is the current scene.
  if (team_id === lingyao_team.zuduitz && AppConfig.CURR_SCENE_ID === 'ActyTeamRoomScreen') {
    const compact = retrv('ClothesProxy').get_easy_spaceweapon_by_id(weapon)
    find_proxy('ActyTeamProxy')?.update_teaminfo?.('spaceweapon', compact)
  }
}
