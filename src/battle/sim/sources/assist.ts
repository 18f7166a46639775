/*
 * At the end of a wave, sends in the next relief team of the side that needs one. show_tb picks
 * the side from fight_result, refields it with more rounds, raises the event and then creates the
 * team's support effects; it returns false when no team is left. How many teams each side has used
 * is kept in b.own, so it is saved with the battle.
 */
import { event_type, skill_type } from '#core/battle/enums'
import type { Camp, TeamMap } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { creatFactorys } from '../buffs/factory'
import { addEvent } from '../events'
import { source } from '../hooks'
import { refield } from '../phases/refield'
import { get_teamall_sx } from '../roles/attributes'
import { teamOf } from '../roles/table'
import type { Battle } from '../state'
import { reads } from '../tables'

/** A team that takes over when its side has fallen. */
export interface AssistTeam {
  assist_team_id: number
  level: number
  herodata: TeamMap
}

/** Between players the first relief alone makes the fight longer. */
const longer = ({ isPVP, round_max, round_basic }: Battle): number => {
  // Against monsters 15 basic rounds bring 8 more each time. Between players the limit goes from
  // 15 to 20, and once it differs from round_basic nothing more is added.
  if (!isPVP) return Math.ceil(round_basic / 2)
  return round_max === round_basic ? 5 : 0
}

/** The beaten side's, or the player's own when both have fallen, or when the rounds against monsters have run out. */
function needs_help(b: Battle): Camp | undefined {
  // 1 means that side 1 has won, so side 2 needs help; 2, 0 and, against monsters, -1 all lead to
  // side 1.
  if (b.fight_result === 1) return 2
  return b.fight_result === -1 && b.isPVP ? undefined : 1
}

function show_tb(b: Battle): boolean {
  const camp = needs_help(b)
  const used = (b.own.assisted ?? {}) as Partial<Record<Camp, number>>
  const teams = (camp && b.zdinfo[camp].tb_info) ?? []
  // The number of teams used is also the index of the next: after one relief, teams[1] comes, and
  // past the end of the list there is none.
  const next = camp && teams[used[camp] ?? 0]
  if (!next) return false
  b.own.assisted = { ...used, [camp]: (used[camp] ?? 0) + 1 }
  const { assist_team_id: skill_id, level, herodata } = next
  const hero_id = teamOf(camp)
  if (b.show) {
    const units = Object.values(herodata)
      .slice(0, 3)
      .map(({ mid, use_skin }) => ({ mid, use_skin: Number(use_skin ?? 0) }))
    b.show.push({ kind: 'cutin', cutin: { view: 'FightTB', hero_id, units, skill_id, skill_type: skill_type.support } })
  }
  refield(b, { sets: { [camp]: herodata }, round_max: b.round_max + longer(b) })
  addEvent(b, { Event: event_type.tbcz, EventPlayer: hero_id })
  const effect = ApiTool.getAPINode('HEROSUPPORTADVANCE', { support_id: skill_id, stage: level })?.effect
  // Read after the refield, so the sum is taken from the table as the relief left it.
  const sxinfo = { AD: get_teamall_sx(b, hero_id, 'AD') }
  creatFactorys(
    b,
    { hero_id, skill_id, skill_level: 1, skill_type: skill_type.support, sxinfo },
    -hero_id,
    effect ? String(effect) : '',
  )
  return true
}

reads('tb_info', ['HEROSUPPORTADVANCE'])
source({ 'wave.end': [50, show_tb] })
