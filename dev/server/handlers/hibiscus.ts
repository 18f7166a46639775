import {
  CHANGE,
  FLOWERS,
  flowers_for,
  INCENSE,
  LEADERS,
  PARADE,
  parade_end,
  parade_start,
  walkers_at,
} from '#activity/state/hibiscus/rules'
import { chance } from '#core/chance'
import { item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { AwardEntry } from '#core/tools/awards'
import { awards } from '#core/tools/awards'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { lacking, take, thing_text } from '../give'
import { corner } from '../World'
import { bag } from './bag'

interface Parade {
  /** What each of the walkers gives, in their order. */
  prizes: { hero: number; resist: number; prize: AwardEntry }[]
  /** The last second in which its end is believed. */
  until: number
}

/** Her client and the way there may take so many seconds more. */
const LATE = 30

const kept = corner('hibiscus', (): { parade?: Parade } => ({}))

export const handlers: Handlers = {
  CS_FRY_MAIN: (_, { now }) => ({
    user_shicong: walkers_at(now)
      .slice(0, LEADERS)
      .map(({ hero_id }) => hero_id),
    remain_refresh_time: CHANGE - (now % CHANGE),
  }),

  CS_FRY_FIGHT(_, visit) {
    if (lacking(visit, item(INCENSE))) return { state: parade_start.short }
    const prizes = walkers_at(visit.now).map(({ hero_id: hero, resist, award }) => ({
      hero,
      resist,
      prize: chance.pick(awards.get_award(award)) ?? silver(1),
    }))
    kept(visit.player).parade = { prizes, until: visit.now + PARADE + LATE }
    const heroes = prizes.map(({ hero }) => hero)
    const told = Object.fromEntries(prizes.map(({ hero, prize }) => [hero, thing_text(prize)]))
    return {
      state: parade_start.done,
      mid: heroes.slice(0, LEADERS),
      other_id: heroes.slice(LEADERS),
      awards: { awards: JSON.stringify(told) },
    }
  },

  /** Only who walked in it can have been won over, with flowers that she has, and in time. */
  CS_FRY_FIGHTEND({ heroes = '', items = '' }, visit) {
    const own = kept(visit.player)
    const { parade } = own
    delete own.parade
    if (!parade || visit.now > parade.until) return { state: parade_end.refused }
    const named = heroes.split('|').map(Number)
    const counts = items.split('|').map(Number)
    const won = parade.prizes.filter(({ hero }) => named.includes(hero))
    const thrown = FLOWERS.map((id, slot) => ({ type: itemtype.ITEM, id, num: counts[slot] ?? 0 }))
    const plain = thrown[0]?.num ?? 0
    const possible = thrown.every(({ num }) => Number.isSafeInteger(num) && num >= 0) && plain >= flowers_for(won)
    if (!possible || !take(visit, [item(INCENSE), ...thrown.filter(({ num }) => num)])) return { state: parade_end.bad }
    deed(visit, 'hibiscus')
    // Her page puts them into her bag, so she is told of them only here.
    const things = bag(visit.player)
    const prizes = awards
      .costhb(won.map(({ prize }) => prize))
      .map(({ id, num }) => ({ equip_id: Number(id), equip_num: num }))
    for (const { equip_id, equip_num } of prizes) things[equip_id] = (things[equip_id] ?? 0) + equip_num
    return { state: parade_end.done, awards: prizes }
  },
}
