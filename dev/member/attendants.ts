import type { Visit } from '../server/define'
import { hero_of } from '../server/handlers/heroes'
import { add_guest, household } from '../server/household'
import { rows } from '../server/rows'

/** Four guests of the second hero's blood, more charming than anybody else; the last of them the most. */
export function with_kin({ player }: Visit): void {
  const { wenhua } = rows('HEROHOUGONG').find(({ id }) => id === hero_of(player, { id: 2 })?.mid) ?? {}
  const avatar = String(rows('LIHUI').find(({ whq_id }) => whq_id === wenhua)?.lihui_id)
  for (const meili of [120, 130, 140, 150]) add_guest(household(player), { avatar, meili })
}
