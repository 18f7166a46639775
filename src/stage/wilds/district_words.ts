/** How districts of the wild domain are shown and what opens them. */
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { stage_label, stage_number } from '../state/stage_lines'
import type { District } from '../state/wilds/district_rules'
import { battle_number, battle_row, type RouteBattle } from '../state/wilds/route_rules'
import { tale_row } from '../state/wilds/Story'

/** Palace and number in it. */
export const district_key = ({ stage_id1, stage_id2 }: District): string => `${stage_id1 + 1}_${stage_id2}`
export const landmark_of = (row: District): string => `h_s_t_${district_key(row)}_png`

const of_battle = (row: RouteBattle): string => `${row.huangyu_stage_name}${battle_number(row)}`
const of_tale = ({ name_stage, name }: Row<'HY_AVG'>): string => `${name_stage} ${name}`

/** What opens it, whole and as short as it stands on its plate. */
export function unlock_texts({ stage_unlock_type: type, stage_unlock2: need }: District): {
  whole: string
  short: string
} {
  const battle = battle_row(need)
  const tale = tale_row(need)
  const [whole = '', number = ''] =
    type === 1
      ? [Lang.hyunlock1 + (battle ? of_battle(battle) : ''), battle && battle_number(battle)]
      : type === 2
        ? [Lang.hyunlock2 + (tale ? of_tale(tale) : ''), tale?.name_stage]
        : [Lang.hyunlock3 + stage_label(need), stage_number(need)]
  return { whole, short: Tools.format(Lang.wild_gates[type - 1], number) }
}
