import { hz_zt } from '#core/names/palace'
import type { Visit } from '#dev/server/define'
import { add_child, FAMILY, household } from '#dev/server/household'
import type { ChildRecord } from '#palace/state/records'

const card = (place: number): string => `cards.paged.list.${place}`

/** The cards of the children that a member starts with. */
export const CARD = {
  first: card(0),
  newborn: card(0),
  child: card(1),
  untitled: card(2),
  near_blood: card(3),
  eligible: card(4),
}

/** Grown-ups who stand first in the quarters. */
export const with_children =
  (count: number, fields: Partial<ChildRecord> = {}) =>
  ({ player }: Visit): void => {
    for (let made = 0; made < count; made++)
      add_child(household(player), { xing: FAMILY, name: '无忧', zhuangtai: hz_zt.adult, ...fields })
  }
