import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { hz_zt } from '#core/names/palace'
import type { Visit } from '#dev/server/define'
import { garden, retreat } from '#dev/server/gardens'
import { give } from '#dev/server/give'
import { FAMILY, household, new_child } from '#dev/server/household'

/** Grown-ups of the member's palace who are away. */
const grown = ({ player }: Visit, names: readonly string[]) =>
  names.map((name, place) =>
    new_child(household(player), {
      xing: FAMILY,
      name,
      fenghao: '长宁',
      zhuangtai: hz_zt.adult,
      meili: 88 + 9 * place,
      avatar: '11101',
    }),
  )

/** Three rest in the palatial garden; the first of them has left a present, and there is wine for the others. */
export function resting(visit: Visit): void {
  const own = retreat(visit.player)
  const { now } = visit
  give(visit, item(OZ_ITEM.hjqj, 5))
  for (const who of grown(visit, ['惊鸿', '照影', '听雪']))
    own.members.push({ gongyuan_id: ++own.last_id, who, drunk_at: 0 })
  const [last, , first] = own.members
  if (first) first.drunk_at = now - 60
  if (last) last.drunk_at = now + 9000
}

/** Two work in the first building of the imperial garden. */
export function working(visit: Visit): void {
  garden(visit.player).workers[1]?.push(...grown(visit, ['惊鸿', '照影']))
}
