/** The seasons between servers beside the ladders: opponents who count several times. For client and server alike. */
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import { hero_or_stand_in } from '#core/battle/stand_ins'
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { times } from '#core/tools/times'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { arena_act } from './arena_acts'
import type { RivalRules } from './rivals'

export interface ContestRules {
  act_id: number
  /** The hero whose awakening stars add points and awards: the `type` of his rows in KFJJCCSJJ, and the column of the points. */
  hero: number
  support: number
  column: 'num' | 'point'
  /** What a win brings, as often as the opponent counts. */
  prize: string
  mode: battle_mode
  /** Begins a battle. */
  fight: typeof OZ_NETS.CS_JJCKF_FIGHT | typeof OZ_NETS.CS_XBS_SMKH_FIGHT
  /** The lineups that challenge and defend. */
  attack: lingyao_team | lingyao_team_type
  defence?: lingyao_team
}

/** On the second page of the arena. */
export const CONTEST = 515

export const ARENA_CONTEST: ContestRules = {
  act_id: CONTEST,
  hero: 156,
  support: 35,
  column: 'num',
  prize: '4#1075#10',
  mode: battle_mode.kfjj,
  fight: OZ_NETS.CS_JJCKF_FIGHT,
  attack: lingyao_team_type.jjckf_att,
}

/** Beside the ladder of the patrol's season. */
export const PATROL_CONTEST: ContestRules = {
  act_id: arena_act.patrols,
  get hero() {
    return hero_or_stand_in(fconfig.patrol_hero)
  },
  support: 29,
  column: 'point',
  prize: '4#1088#5',
  mode: battle_mode.xbjj2,
  fight: OZ_NETS.CS_XBS_SMKH_FIGHT,
  attack: lingyao_team.xbskhjg,
  defence: lingyao_team.xbskhfy,
}

export const contest_rules = (act: Num = CONTEST): ContestRules =>
  Number(act) === PATROL_CONTEST.act_id ? PATROL_CONTEST : ARENA_CONTEST

/** Members of a guild give each other what its exchange takes. */
export const PATROL_GIFTS: GiftChannel = {
  secret: 10,
  act: arena_act.patrols,
  items: [OZ_ITEM.xsb],
  dot: 'risk_xbskh_shop_zl_sq',
  kept: true,
  ends: true,
}

/** The strongest hide who they are until she has fought them; a day has as many battles as she may fight. */
export const CONTEST_RIVALS: RivalRules = { multipliers: [10, 8, 6, 3, 2, 1], open_up_to: 3, battles: 3 }

/** The list of the patrol's season opens on its second day at five, for who has once stood so high. */
const SECOND_MORNING = 24 + 5
const PLACE = 50

export function patrol_contest_refusal(start: number, best: number, now: number): 'early' | 'low' | undefined {
  if (now < times.get_hour_time(start, SECOND_MORNING)) return 'early'
  return best > PLACE ? 'low' : undefined
}
