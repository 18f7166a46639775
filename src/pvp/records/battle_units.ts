/** Who fought in a stored battle, and what each unit has done. */
import type { AssistTeam } from '#battle/sim/sources/assist'
import type { Camp, RoleRecord, TeamMap } from '#core/battle/record'
import type { Row } from '#core/names/messages/fields'

export interface Unit {
  mid: number
  /** As it stood there. */
  record: RoleRecord | undefined
  damage: number
  /** The part of its side's damage, in percent. */
  share: number
  alive: boolean
}

export interface Fighters {
  heroes: Unit[]
  spirits: Unit[]
  /** Who stepped in when a team had fallen. */
  substitutes: Unit[]
}

interface WaveLog {
  /** What each has done in the battle so far. */
  damage_info: Record<string, number>
  /** Who stood behind each id, unless another client has stored the battle. */
  units?: Record<string, number>
  die_arr?: readonly number[]
}

export const waves_of = (detail: Row): number => Math.max(1, detail.log_info?.length ?? 0)

const team = (members: TeamMap | readonly RoleRecord[] | undefined): RoleRecord[] => Object.values(members ?? {})

/** A battle numbers the heroes of a side, then its beast, its costume and its spirits. */
function numbered({ hero_data, yao_data, zdinfo }: Row, camp: Camp, sign: number): Record<string, number> {
  const { guard, space_skill = {} }: Row = zdinfo?.[camp] ?? {}
  const mids = [
    ...team(hero_data?.[camp]).map(({ mid }) => mid),
    ...(guard ? [0] : []),
    ...(Object.keys(space_skill).length > 1 ? [0] : []),
    ...team(yao_data?.[camp]).map(({ mid }) => mid),
  ]
  return Object.fromEntries(mids.map((mid, place) => [sign * (place + 1), mid]))
}

/** Each team numbers its fighters anew: what the team before has done is not theirs. */
function damage_in({ log_info }: Row, wave: number): Record<string, number> {
  const [before = {}, after = {}] = [wave - 1, wave].map((place) => (log_info?.[place] as WaveLog)?.damage_info)
  return Object.fromEntries(Object.entries(after).map(([id, damage]) => [id, damage - (before[id] ?? 0)]))
}

/** One side in a wave; the first wave has its teams in the battle's own record, each later one brings its own. */
export function fighters_in(detail: Row, wave: number, camp: Camp): Fighters {
  const { hero_data, yao_data, zdinfo = detail.zdinfo }: Row = wave ? (detail.waves_info?.[wave - 1] ?? {}) : detail
  const sign = camp === 1 ? 1 : -1
  const log: WaveLog | undefined = detail.log_info?.[wave]
  const { units = numbered({ hero_data, yao_data, zdinfo }, camp, sign), die_arr = [] } = log ?? {}
  const dealt = damage_in(detail, wave)
  const total = Object.entries(dealt).reduce((sum, [id, damage]) => (Number(id) * sign > 0 ? sum + damage : sum), 0)
  const ids = Object.keys(units).filter((id) => Number(id) * sign > 0)

  const unit_of = (record: RoleRecord): Unit => {
    const id = ids.find((each) => units[each] === record.mid)
    const damage = Math.floor((id && dealt[id]) || 0)
    return {
      mid: record.mid,
      record,
      damage,
      share: total ? Math.floor((100 * damage) / total) : 0,
      alive: !id || !die_arr.includes(Number(id)),
    }
  }
  return {
    heroes: team(hero_data?.[camp]).map(unit_of),
    spirits: team(yao_data?.[camp]).map(unit_of),
    substitutes: Object.values<AssistTeam>(zdinfo?.[camp]?.tb_info ?? {}).flatMap(({ herodata }) =>
      team(herodata).map(unit_of),
    ),
  }
}
