/*
 * Names the states in which the support popups can be opened for development, each differing by
 * member, parameter or preparation.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/**
 * Only `support` uses it, to start with 500 `kfjjcpoint` in hand.
 */
const rich = (visit: Visit): void => void give(visit, item(OZ_ITEM.kfjjcpoint, 500))

export const states: States = {
  overview: member('JJCKuaFuSupportAlert'),
  stranger: member('JJCKuaFuSupportXqAlert', { who: 'new1' }),
  supporters: member('JJCKuaFuSupportXqAlert'),
  support: member('JJCKuaFuSupportSJAlert', { prepare: rich }),
  guard: member('JJCKuaFuSupportSJAlert', { param: { stype: 2 } }),
}
