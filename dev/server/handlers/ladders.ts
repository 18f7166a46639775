import { PERMANENT_LADDER, permanent_boxes } from '#activity/state/classic/boxes'
import { ZIJIN_PER_MONEY } from '#player/state/products'
import { claim } from '../claims'
import type { Handlers } from '../define'
import { patron } from '../patron'
import { by_rules } from '../rows'
import { corner, type Player } from '../World'

const claimed = corner('permanent ladder', (): number[] => [])

const ever_paid = (player: Player): number => Math.floor(patron(player).user_payall / ZIJIN_PER_MONEY)

export const handlers: Handlers = {
  CS_ACTY_LADDERS: (_, { player }) => ({ boxes: claimed(player), pay_total: ever_paid(player) }),

  CS_ACTY_AWARD({ key_id, act_id }, visit) {
    if (Number(key_id) !== PERMANENT_LADDER - 1) return { state: 2 }
    const now = ever_paid(visit.player)
    const boxes = by_rules(permanent_boxes).map(({ id, need, award }) => {
      return { id, need, now, award: award.map((thing) => `${thing.type}#${thing.id}#${thing.num}`).join('|') }
    })
    const { outcome } = claim(visit, boxes, claimed(visit.player), act_id)
    return { state: { bad: 2, early: 6, twice: 1, done: 5 }[outcome], key_id: Number(key_id), act_id: Number(act_id) }
  },
}
