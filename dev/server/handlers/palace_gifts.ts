import { OZ_ITEM } from '#core/names/named-items'
import { is_dead } from '#palace/state/records'
import { charm_cost, charm_room } from '#player/state/charm'
import type { Handlers } from '../define'
import { item, take } from '../give'
import { household } from '../household'
import { bag } from './bag'

const { blhz, hxzhu } = OZ_ITEM

export const handlers: Handlers = {
  /** Charm items. `item_id2` is the count of the second one, where both are given. */
  CS_FZ_SCDJ({ id, zinv_id, item_id, num, item_id2 = 0 }, visit) {
    const { consorts, children } = household(visit.player)
    const who = Number(zinv_id)
      ? children.find((child) => Number(child.id) === Number(zinv_id) && !is_dead(child))
      : consorts.find((consort) => Number(consort.id) === Number(id))
    const points = Number(num) + Number(item_id2)
    if (!who || ![blhz, hxzhu].includes(Number(item_id)) || !Number.isInteger(points) || points < 1) return { state: 0 }
    if (points > charm_room(who.meili, points, points)) return { state: 2 }
    const cost = charm_cost(who.meili, points)
    if (!take(visit, [...item(blhz, cost.blhz), ...item(hxzhu, cost.hxzhu)])) return { state: 3 }
    who.meili += points
    const left = [blhz, hxzhu].map((item_id) => ({ item_id, num: bag(visit.player)[item_id] ?? 0 }))
    return { state: 1, id: Number(id), zinv_id: Number(zinv_id), changed: { meili: who.meili }, left }
  },
}
