/*
 * Keeps the dishes in her pots and works out from them what each pot shows. Server replies write
 * cook_data, and pots is computed from that, from the unlocked number in zxsy_data and from the
 * server clock whenever it is read, so a dish turns done without any write. Changes to the dishes
 * end in check_red, which lights the dot for finished dishes and sets a timer for the next one to
 * finish.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { event_dot } from '#core/names/dots'
import type { Told } from '#core/names/messages'
import type { Cooking } from '#core/names/messages/games'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { server_clock } from '#core/tools/server_clock'
import { cooking, pot_unlocking, serving, speeding } from './outcomes'
import { feast_feat, POTS } from './rules'

/** In the order in which pots stand on the stove. `next`: the one that she can unlock now. */
const POT_STATES = ['done', 'cooking', 'idle', 'next', 'locked'] as const
type PotState = (typeof POT_STATES)[number]

export interface Pot {
  pot_id: number
  state: PotState
  dish?: Cooking | undefined
}

/** Her pots, and what cooks in them. */
export class Kitchen {
  /** By pot. */
  cook_data = keyed<Cooking>()
  /** How often she has hurried a pot today. */
  cook_num = 0

  /** What is done first stands first. */
  get pots(): Pot[] {
    const unlocked = retrv('ActyZXSYProxy').zxsy_data?.pot_num ?? 0
    // The rank is the index in POT_STATES, so reordering that list reorders the stove.
    const place = ({ state }: Pot): number => POT_STATES.indexOf(state)
    const pots = Array.from({ length: POTS }, (_, index): Pot => {
      const pot_id = index + 1
      const dish = this.cook_data[pot_id]
      // With two unlocked, pot 3 is next and those above it are locked. Before the feast is told
      // none is unlocked, and pot 1 is next.
      if (pot_id > unlocked) return { pot_id, state: pot_id === unlocked + 1 ? 'next' : 'locked' }
      if (!dish) return { pot_id, state: 'idle' }
      return { pot_id, state: dish.time <= server_clock.s_time ? 'done' : 'cooking', dish }
    })
    // Within one state the earlier finish comes first; pots without a dish count as 0 and tie, and
    // the stable sort leaves them by number. A position in this list is therefore not a pot_id.
    return pots.sort((a, b) => place(a) - place(b) || (a.dish?.time ?? 0) - (b.dish?.time ?? 0))
  }

  get empty_pot(): number {
    return this.pots.filter(({ state }) => state === 'idle').length
  }

  kitchen_told({ cook_data, cook_num }: Told<'SC_ZXSY_INIT'>): void {
    this.cook_num = cook_num ?? 0
    // Emptied first because #cooks merges: a dish served meanwhile would otherwise stay in its
    // pot.
    this.cook_data = keyed()
    this.#cooks(cook_data)
  }

  unlock_cb = answer<'SC_ZXSY_UNLOCK'>({
    [pot_unlocking.bad]: 'err01',
    [pot_unlocking.done]: [
      'zxsy037',
      ({ pot_num }) => {
        const own = retrv('ActyZXSYProxy').zxsy_data
        if (own && pot_num) own.pot_num = pot_num
      },
    ],
    [pot_unlocking.closed]: 'uniontrail128',
    [pot_unlocking.wrong]: 'kfjjc432',
    [pot_unlocking.not_yet]: 'ccskill34.0',
    [pot_unlocking.no_money]: jumps.offer_zijin,
  })

  cook_cb = answer<'SC_ZXSY_COOK'>({
    [cooking.bad]: 'err01',
    [cooking.done]: [
      'zxsy045',
      ({ cook_data, use_arr = {} }) => {
        if (!cook_data) return
        retrv('PackProxy').change_item(Object.entries(use_arr).map(([id, num]) => ({ item_id: Number(id), num })))
        this.#cooks(cook_data)
        fronts.close_pop('ZXSYCookAlert')
      },
    ],
    [cooking.closed]: 'uniontrail128',
    [cooking.wrong]: 'kfjjc432',
    [cooking.short]: 'zxsy043',
    [cooking.few_pots]: 'zxsy044',
    [cooking.too_many]: 'zxsy042',
    [cooking.no_pot]: 'zxsy044',
  })

  get_cb = answer<'SC_ZXSY_GET'>({
    [serving.bad]: 'err01',
    [serving.done]: ({ id }) => {
      // The reply is matched by dish id, and the dish found tells the pot to empty. Once removed
      // it is not found again, so the same reply twice counts one dish.
      const served = Object.values(this.cook_data).find((dish) => dish.id === id)
      if (!served) return
      delete this.cook_data[served.pot_id]
      this.check_red()
      retrv('ActyZXSYProxy').count_feat(feast_feat.dishes)
    },
    [serving.closed]: 'uniontrail128',
    [serving.wrong]: 'kfjjc432',
    [serving.early]: 'zxsy046',
  })

  speed_cb = answer<'SC_ZXSY_SPEED'>({
    [speeding.bad]: 'err01',
    [speeding.done]: [
      'xq047',
      ({ cook_num, cook_data }) => {
        if (!cook_data) return
        this.cook_num = cook_num
        this.#cooks(cook_data)
      },
    ],
    [speeding.closed]: 'uniontrail128',
    [speeding.wrong]: 'kfjjc432',
    [speeding.ready]: 'zxsy048',
    [speeding.no_money]: jumps.offer_zijin,
  })

  /** A dish may be done now. */
  auto_cb(): void {
    this.check_red()
  }

  /** Is a dish done, or could a pot be filled? */
  check_red(): void {
    const { pots } = this
    light(
      event_dot(retrv('ActyZXSYProxy').act_id, 'schu'),
      pots.some(({ state }) => state === 'done'),
    )
    // With dishes due at 500 and 620 the timer is set for 500, and the check made then sets the
    // one for 620. With nothing cooking Math.min would give Infinity, hence the test of length.
    const next = pots.flatMap(({ state, dish }) => (state === 'cooking' && dish ? dish.time : []))
    if (next.length) timers.add_auto_r([{ type: auto_type.acty234, time: Math.min(...next) }])
  }

  #cooks(dishes: readonly Cooking[] = []): void {
    // Writes just the pots that are named and leaves the others alone; check_red runs once, after
    // them all.
    for (const dish of dishes) {
      const pot_id = dish.pot_id
      this.cook_data[pot_id] = { pot_id, id: dish.id, cook_id: dish.cook_id, time: dish.time }
    }
    this.check_red()
  }
}
