/** What is stored of a battle between players: its record, to be seen again, and what the detail view tells of both sides. */
import { type AttrObject, attrAll } from '#core/battle/attr/keys'
import { cutProp } from '#core/battle/attr/numbers'
import { attr2attid } from '#core/battle/attr/strings'
import type { battle_mode } from '#core/battle/battle_mode'
import { check_mode } from '#core/battle/modes'
import { get_hero_zhuzhan, walk } from '#core/battle/power/hero_attributes'
import { by_attribute } from '#core/battle/power/keys'
import type { GrownHero, Side } from '#core/battle/power/records'
import { get_hero_xmgl, get_team_info } from '#core/battle/power/side'
import { get_heirloom_add } from '#core/battle/power/sources/awakening'
import { get_weapon_attr } from '#core/battle/power/sources/equipment'
import { HERO_SOURCES, SIDE_SOURCES, type Source } from '#core/battle/power/sources/index'
import { all_of, total } from '#core/battle/power/sources/rules'
import type { LaunchRecord, TeamMap } from '#core/battle/record'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Row } from '#core/names/messages/fields'
import { get_enemy_hero, get_enemy_team_info } from '#hero/state/opponents'
import { finished_record } from '#stage/state/battle_setup/start'
import { damage_info } from '../sim/result'
import type { Battle } from '../sim/state'

/**
 * Builds the record that is kept of a finished battle. Both exported functions start from
 * `stored`, which joins the finished record with the results and round logs, and for the arena
 * modes they spread `details` over it, so that its `hero_data` and `zdinfo` take the place of any
 * already there. `details` knows a side only as a `Grown`, so it treats the player's live data and
 * a row of combat data alike. Her own growth is read from the proxies at the moment of the call,
 * not as it was when the battle began.
 */
type Hero = GrownHero & Row

/** What each line of growth adds, by its name; what adds nothing is left out. */
function growth<Of extends unknown[]>(sources: readonly Source<Of>[], of: Of): Record<string, AttrObject> {
  // `walk` fills this log in place, and only the log is read afterwards.
  const log = keyed<AttrObject>()
  walk(sources, of, log)
  const told = Object.entries(log).map(([label, sums]) => [label, by_attribute(sums)] as const)
  return Object.fromEntries(told.filter(([, sums]) => Object.keys(sums).length))
}

function side_log(team: Side & Row): Row {
  const nsf = Object.fromEntries(Object.entries(team.studies ?? {}).map(([group, adds]) => [group, attr2attid(adds)]))
  const heirloom_info: Record<number, number> = {}
  for (const [key, value] of Object.entries(get_heirloom_add(team.heirloom))) {
    // The suffix is dropped so that an attribute and its pvp twin share one place: 3 under a plain
    // name and 2 under the same name with `_pvp` are stored as a single 5.
    const place = attrAll.indexOf(key.replace('_pvp', ''))
    heirloom_info[place] = (heirloom_info[place] ?? 0) + value
  }
  // Fields that the side lacks are stored as 0 or an empty object. `image` is three numbers in the
  // order level, advance, refine, and a skin without one of them counts as 0 there.
  return {
    growth: growth(SIDE_SOURCES, [team]),
    unionjx: team.unionjx,
    dress: team.dress ?? {},
    nsf,
    heirloom_info,
    fchao_info: { lv: team.fchao_info?.fchao_lv ?? 0, sklv: team.fchao_info?.sk_lv ?? 0 },
    xtu_info: [team.star_map_level ?? 0, team.star_map_practice_level ?? 0],
    image: (['level', 'advance', 'refine'] as const).map((key) => total(all_of(team.skins), (skin) => skin[key] ?? 0)),
  }
}

function enemy_attendants({ bloodData }: Row): Row {
  const { heroAttribute, mb_inc_charm = 0, totalCharm = 0, sum_star: stars = [] } = bloodData ?? {}
  const [sum_star = 0, sum_tstar = 0] = all_of<number>(stars)
  // The order of the spread matters: the two empty objects stand only where `heroAttribute` lacks
  // those keys, while the four numbers after it win over keys of the same name.
  return {
    mainAttribute: {},
    sideAttribute: {},
    ...heroAttribute,
    sum_mb_charm: mb_inc_charm,
    charm: totalCharm,
    sum_star,
    sum_tstar,
  }
}

/** The team with the log of each member that `find` knows. */
function with_logs(team: TeamMap, find: (mid: number) => Hero | undefined, more: (hero: Hero) => Row): TeamMap {
  const logged = Object.entries(team).map(([key, record]) => {
    // `dzmid` goes before `mid` when a record has both. The number conversion is needed because
    // the opponent's `find` compares with strict equality.
    const hero = find(Number(record.dzmid ?? record.mid))
    // A member whom `find` does not know keeps the record as it was, without `log_info`, so a
    // reader has to expect both forms.
    if (!hero) return [key, record]
    const { hshi, soul_ice_frost, soul_holy, battle_soul, practice } = hero
    const practice_attr = get_weapon_attr(practice, hero.practice_refining)
    return [
      key,
      { ...record, log_info: { hshi, soul_ice_frost, soul_holy, battle_soul, practice, practice_attr, ...more(hero) } },
    ]
  })
  return Object.fromEntries(logged)
}

/** A side whose growth is stored with the battle. */
interface Grown {
  side: Side & Row
  find(mid: number): Hero | undefined
  /**
   * What differs between the two kinds of side. It is spread last into the log, so a key given
   * here replaces a common one.
   */
  more(hero: Hero): Row
}

function own_side(): Grown {
  return {
    side: get_team_info(),
    find: (mid) => retrv('HeroProxy').get_hero_by_mid(mid),
    more: (hero) => ({ xmgl_info: get_hero_xmgl(hero.mid), resonance_attr: get_hero_zhuzhan(hero) }),
  }
}

function opponent_side(combat: Row): Grown {
  // The side comes first because the heroes are worked out from it.
  const side = get_enemy_team_info(combat)
  const heroes = get_enemy_hero(combat.query, side)
  return {
    side,
    find: (mid) => heroes.find((hero) => hero.mid === mid),
    // Resonance is taken from the row here, with an empty object when it has none, whereas
    // `own_side` works it out from the hero.
    more: (hero) => ({ xmgl_info: enemy_attendants(hero), resonance_attr: cutProp(hero.resonance_attr ?? {}) }),
  }
}

function details({ hero_data, zdinfo }: LaunchRecord, ours: Grown, theirs: Grown) {
  // Each hero's growth is worked out together with the side it belongs to, so a team must be
  // paired with its own `Grown`.
  const logged = (team: TeamMap, { side, find, more }: Grown): TeamMap =>
    with_logs(team, find, (hero) => ({ growth: growth(HERO_SOURCES, [hero, side]), ...more(hero) }))
  // Key 1 is the first side passed and key 2 the second. Spreading a missing `zdinfo` entry adds
  // nothing, so such a side is stored with its `log_info` alone.
  return {
    hero_data: { 1: logged(hero_data[1], ours), 2: logged(hero_data[2], theirs) },
    zdinfo: {
      1: { ...zdinfo?.[1], log_info: side_log(ours.side) },
      2: { ...zdinfo?.[2], log_info: side_log(theirs.side) },
    },
  }
}

const stores_growth = (mode: battle_mode): boolean => check_mode(mode, 'jjc|kfjj|kfjjc5|xbjj|xbjj2')

function stored(b: Battle): LaunchRecord {
  // Within this callback `damage_info` is the field of one log entry; in the return below it is
  // the imported function applied to the whole battle.
  const log_info = b.log_info.map(({ damage_info, units, die_arr, round, boss_damage, dmg_log }) => ({
    damage_info,
    units,
    die_arr,
    fight_info: [round, boss_damage, dmg_log.map(String)],
  }))
  return { ...finished_record(b.rec, b.startTime, b.inputs), damage_info: damage_info(b), log_info }
}

/** What is stored of her own battle. A replay leaves no log. */
export function get_jjc_result_info(b: Battle): LaunchRecord | [] {
  const { rec } = b
  if (rec.huifang) return []
  // This is false or undefined for other modes and when no current enemy is known. Spreading
  // either adds nothing, so the battle is then stored without growth.
  const combat = stores_growth(rec.mode) && find_proxy('JingJiProxy')?.cur_enemy?.combatData
  return { ...stored(b), ...(combat && details(rec, own_side(), opponent_side(combat))) }
}

/** The same of a battle for which nobody's page was open. */
export const attack_info = (b: Battle, attacker: Row, defender: Row): LaunchRecord => ({
  ...stored(b),
  ...(stores_growth(b.mode) && details(b.rec, opponent_side(attacker), opponent_side(defender))),
})
