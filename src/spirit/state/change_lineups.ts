import { find_proxy, retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import type { NetRequest } from '#core/net/order'
import { fronts } from '#core/tools/fronts'
import { misfits } from './draft'
import { lineup_kind } from './lineup_kinds'

const PUT_ON = 1

type Save = NetRequest & { t: string }

/** The tower has a request of its own for the heroes who climb it. */
const save_of_heroes = (team_id: number, team: string): Save =>
  team_id === lingyao_team.zxl ? { t: OZ_NETS.CS_TOWER_CHUZHAN, team } : { t: OZ_NETS.CS_SAVE_QUEUE, team_id, team }

/** What another lineup lends to this one until she has set its heroes, as the requests that make it its own. */
function lent(team_id: number): Save[] {
  const all = retrv('HeroProxy')
  if (all.get_team(team_id).length) return []
  const { heroes, spirits, way, weapon } = all.fighters_of(team_id)
  const kind = lineup_kind({ team_type: team_id })
  const fit = heroes.every((id) => !misfits(all.heroes[id]?.mid ?? 0, kind))
  const parts: [present: unknown, save: Save][] = [
    [
      spirits.length && !find_proxy('LingYaoProxy')?.get_team(team_id).length,
      { t: OZ_NETS.CS_LINGYAO_SAVE, team_id, team: spirits.join('|') },
    ],
    [heroes.length && fit, save_of_heroes(team_id, heroes.join('|'))],
    [
      way && !all.get_team_way(team_id),
      { t: OZ_NETS.CS_ZHENFA_SET_DUILIE, team_arr: JSON.stringify({ [team_id]: way?.id }) },
    ],
    [
      weapon && !all.get_team_space_weapon(team_id),
      { t: OZ_NETS.CS_SPACEWEAPON_TEAM, type: PUT_ON, id: weapon, team_id },
    ],
  ]
  return parts.flatMap(([present, save]) => (present ? [save] : []))
}

/** Sends changes of some lineups. Whatever only stood in for their other parts becomes theirs, so that she keeps it. */
export function change_lineups(lineups: readonly number[], changes: readonly Save[]): void {
  const part_of = ({ t, team_id }: Save): string => `${t}|${team_id}`
  const replaced = changes.map(part_of)
  const kept = lineups.flatMap(lent).filter((save) => !replaced.includes(part_of(save)))
  const sent = [...kept.map((save) => ({ ...save, unasked: true })), ...changes]
  if (sent.length) fronts.cs_data({ pt: sent.map(({ t }) => t), ps: sent.map(({ t, ...fields }) => fields) })
}
