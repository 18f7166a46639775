import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { get_hero_type, get_keepsake } from '../../lookup'
import { get_keepsake_attr, type Keepsake } from './awakening'
import { type Adds, add_to, attributes, mixed, plus_percent, sum_of } from './rules'

const talent_row = ({ keepsake_id, talent_star: star }: Partial<Keepsake>) =>
  star && keepsake_id
    ? ApiTool.getAPINode('KEEPSAKE_ADVANCE', { star, hero_type: get_hero_type(get_keepsake(keepsake_id)?.hero ?? 0) })
    : undefined

/** What a keepsake adds to its hero. Each refining level makes what it has by itself 1% stronger. */
export function keepsake_add(keepsake: Partial<Keepsake> | undefined): AttrObject {
  if (!keepsake) return {}
  const sums = plus_percent(get_keepsake_attr(keepsake), keepsake.refining)
  add_to(
    sums,
    sum_of(keepsake.add_pro, (seat) => seat),
  )
  return add_to(sums, mixed(talent_row(keepsake)?.self_add))
}

/** What its talent star adds to every hero. */
export const keepsake_talent_add = (keepsake: Keepsake): Adds => attributes(talent_row(keepsake)?.add)
