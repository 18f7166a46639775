/**
 * What strengthens her heroes in a mode alone: the members of her guild, by awakened heroes and by their support, and what
 * she has earned there.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { TeamMap } from '#core/battle/record'
import { find_proxy } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { type Awakenings, raised_by, support_count, supported } from '#core/tools/support'
import { GUILD_WARS } from '#guild/state/seasons/wars'
import { arena_act } from '#pvp/state/arena_acts'
import { ASURA_SUPPORT } from '#pvp/state/asura_rules'
import { DAY_SUPPORT } from '#pvp/state/day_rules'
import { DUEL_SUPPORT, PATROL_SUPPORT } from '#pvp/state/duel_rules'
import { PALACE_SUPPORT } from '#pvp/state/palace_rules'
import { BOSS_SUPPORT } from '../bosses/boss_rules'
import { SEASON_SUPPORT } from '../season_rules'

interface Backing {
  /** The `type` of the season's rows in KFJJCCSJJ. */
  type: number
  /** The awakening stars in the player's own guild, and how often its members have supported her. */
  awakenings(): Awakenings | undefined
  supports?(): number
}

/** Earned in the mode itself, by all heroes or by some: in percent by attribute. */
type Earned = (mid: number) => Readonly<Record<string, number>>

const arena = () => find_proxy('JingJiProxy')

const PALACES: Backing = {
  type: PALACE_SUPPORT,
  awakenings: () => arena()?.season(arena_act.palaces).awakenings,
  supports: () => arena()?.support_of().total_num ?? 0,
}

/** Those whose guilds only have awakened heroes to send. */
const season_backing = (act: number, type: number): Backing => ({
  type,
  awakenings: () => arena()?.season(act).awakenings,
})
const ASURA = season_backing(arena_act.asura, ASURA_SUPPORT)
const ASSESSMENT = season_backing(arena_act.patrols, PATROL_SUPPORT)
const DAY_AND_NIGHT = season_backing(arena_act.day_and_night, DAY_SUPPORT)

/** In battles between guilds the heroes of both guilds help. */
const WARS = [...GUILD_WARS.values()].flatMap(({ act, support, duel, boss }) => {
  const row = season_backing(act, support)
  return [duel, ...(boss ? [boss.mode] : [])].map((mode) => [mode, row] as const)
})

const BACKED: { readonly [mode in battle_mode]?: Backing } = {
  [battle_mode.towerjj]: { type: SEASON_SUPPORT, awakenings: () => find_proxy('PickStarProxy')?.gh_awake_data },
  [battle_mode.kfjjc]: PALACES,
  [battle_mode.kfjjc_jht]: PALACES,
  [battle_mode.kfjjcpve]: PALACES,
  [battle_mode.asurapve]: ASURA,
  [battle_mode.asurapvp]: ASURA,
  [battle_mode.dnpve]: DAY_AND_NIGHT,
  [battle_mode.dnpvp]: DAY_AND_NIGHT,
  [battle_mode.kfjjc5]: season_backing(arena_act.duels, DUEL_SUPPORT),
  [battle_mode.xbjj]: ASSESSMENT,
  [battle_mode.xbjj2]: ASSESSMENT,
  [battle_mode.wsf]: { type: BOSS_SUPPORT, awakenings: () => find_proxy('WSFProxy')?.awakenings },
  ...Object.fromEntries(WARS),
}

const EARNED: { readonly [mode in battle_mode]?: Earned } = {
  [battle_mode.wsf]: () => find_proxy('WSFProxy')?.quiz_gains ?? {},
  [battle_mode.qswd]: () => find_proxy('WSFProxy')?.talent_gains ?? {},
  [battle_mode.wlm]: (mid) => find_proxy('JFSProxy')?.gains_of(mid) ?? {},
  [battle_mode.xbsl]: () => find_proxy('XBSProxy')?.hunt_gains ?? {},
}

const each = (team: TeamMap, change: (record: TeamMap[string]) => TeamMap[string]): TeamMap =>
  Object.fromEntries(Object.entries(team).map(([place, record]) => [place, change(record)]))

const strengthened = (team: TeamMap, count: number): TeamMap =>
  count ? each(team, (record) => supported(record, count)) : team

/** The player's heroes as they fight in that mode. */
export function backed(team: TeamMap, mode: battle_mode): TeamMap {
  const row = BACKED[mode]
  const earned = EARNED[mode]
  const own = earned ? each(team, (record) => raised_by(record, earned(Number(record.mid)))) : team
  return row ? strengthened(own, support_count(row.awakenings(), row.type) + (row.supports?.() ?? 0)) : own
}

/** An opponent's, whose combat data tell of her guild. */
export function opponent_backed(team: TeamMap, mode: battle_mode, { gh_awake_data, inspire_num }: Row): TeamMap {
  const row = BACKED[mode]
  return row ? strengthened(team, support_count(gh_awake_data, row.type) + (Number(inspire_num) || 0)) : team
}
