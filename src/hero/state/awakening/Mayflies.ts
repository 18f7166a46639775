/*
 * Holds the player's mayflies in one list and applies the server's replies to it: unlocking,
 * binding to a hero, releasing, levelling and advancing. Each record carries its own kind in
 * mayfly_mid and the kind of the hero it serves in mid, where 0 means free; the binding is stored
 * nowhere else. Replies tell mostly the cost and the new value, so the handlers take from the
 * request which mayfly is meant, and leave everything unchanged when it is not in the list.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { counts_in, shaped_all } from '../shaped'
import { mayfly_advance, mayfly_binding, mayfly_growth, mayfly_unlocking } from './outcomes'
import { type LateLines, type MayflyRecord, new_mayfly } from './records'

/** Heroes who are bound to another as her mayfly. */
export class Mayflies {
  /**
   * At most one record for each mayfly_mid, which update_mayfly keeps up by searching before it
   * adds.
   */
  mayfly_heros: MayflyRecord[] = []

  init_mayflies({ mayfly_heros }: Partial<LateLines>): void {
    // Replaces the whole list, but only if the message has one.
    if (mayfly_heros) this.mayfly_heros = shaped_all(new_mayfly, mayfly_heros)
  }

  /** The levels of all of them together. */
  get mayfly_tlv(): number {
    return this.mayfly_heros.reduce((sum, { level }) => sum + level, 0)
  }
  get_mayfly_by_mid(mayfly_mid: Id): MayflyRecord | undefined {
    return this.mayfly_heros.find((mayfly) => mayfly.mayfly_mid === Number(mayfly_mid))
  }
  /** The mayfly that is bound to a hero. */
  get_mayfly_by_hero_id(mid: Id): MayflyRecord | undefined {
    // The first test keeps free mayflies out: without it, asking for hero 0 would return any
    // unbound one.
    return this.mayfly_heros.find((mayfly) => mayfly.mid && mayfly.mid === Number(mid))
  }
  is_mayfly_unlock(mayfly_mid: Id): boolean {
    return !!this.get_mayfly_by_mid(mayfly_mid)
  }
  /** Changes a mayfly, or adds one that is new. */
  update_mayfly(changes: Partial<MayflyRecord> & Pick<MayflyRecord, 'mayfly_mid'>): void {
    const mayfly = this.get_mayfly_by_mid(changes.mayfly_mid)
    // Only the given fields are overwritten; a new record takes its other fields from the
    // defaults.
    if (mayfly) Object.assign(mayfly, changes)
    else this.mayfly_heros.push({ ...new_mayfly(), ...changes })
  }

  mayfly_unlock = answer<'SC_MAYFLY_UNLOCK'>({
    [mayfly_unlocking.bad]: 'mayfly14',
    [mayfly_unlocking.no_hero]: 'mayfly15',
    [mayfly_unlocking.locked]: 'mayfly16',
    [mayfly_unlocking.twice]: 'mayfly18',
    [mayfly_unlocking.short]: 'mayfly19',
    [mayfly_unlocking.too_poor]: 'mayfly19',
    // The reply brings just the cost. The new mayfly starts free, at level 1.
    [mayfly_unlocking.done]: ({ need }, { request }) => {
      const mayfly_mid = Number(request.mayfly_mid)
      if (!mayfly_mid) return
      awards.check_xh(need)
      this.update_mayfly({ mayfly_mid, mid: 0, level: 1 })
      fronts.notice(OZ_NOTICE.ON_MAYFLY_UNLOCK, { type: 'unlock_success', mid: mayfly_mid })
    },
  })

  /** A hero has one mayfly: the former one is free again. */
  mayfly_build = answer<'SC_MAYFLY_BUILD'>({
    [mayfly_binding.bad]: 'mayfly14',
    [mayfly_binding.no_hero]: 'mayfly15',
    [mayfly_binding.unknown]: 'mayfly16',
    [mayfly_binding.unknown_3]: 'mayfly16',
    [mayfly_binding.unbound]: 'mayfly20',
    [mayfly_binding.short]: 'mayfly21',
    [mayfly_binding.twice]: 'mayfly02',
    [mayfly_binding.done]: [
      'mayfly22',
      (_, { request: { mayfly_mid = 0, mid } }) => {
        const mayfly = this.get_mayfly_by_mid(mayfly_mid)
        if (!mayfly || !mid) return
        // The former one is released before the new bond is written. In the other order, this
        // search could find the mayfly just bound and free it again. If both are the same record,
        // it is cleared and then set, which ends correctly.
        const former = this.get_mayfly_by_hero_id(mid)
        if (former) former.mid = 0
        // Overwriting mid also takes the mayfly from any hero it served before.
        mayfly.mid = Number(mid)
      },
    ],
  })

  mayfly_cancel = answer<'SC_MAYFLY_CANCEL'>({
    [plain_outcome.refused]: 'err01',
    [plain_outcome.done]: (_, { request }) => {
      const mayfly = this.get_mayfly_by_mid(request.mayfly_mid ?? 0)
      // The record stays in the list with its level and advance; only the bond ends.
      if (mayfly) mayfly.mid = 0
    },
  })

  mayfly_levelup = answer<'SC_MAYFLY_LEVELUP'>({
    [mayfly_growth.faulty]: 'mayfly14',
    [mayfly_growth.no_hero]: 'mayfly15',
    [mayfly_growth.unknown]: 'mayfly16',
    [mayfly_growth.unbound]: 'mayfly20',
    [mayfly_growth.top]: 'mayfly25',
    [mayfly_growth.bad]: 'err01',
    [mayfly_growth.short]: 'mayfly26',
    [mayfly_growth.too_poor]: jumps.offer_silver,
    [mayfly_growth.done]: ({ need, newLevel }, { request }) => {
      const mayfly = this.get_mayfly_by_mid(request.mayfly_mid ?? 0)
      // Checked before paying, so that a reply without a usable level takes no items.
      if (!mayfly || !(newLevel > 0)) return
      awards.check_xh(need)
      mayfly.level = newLevel
      fronts.notice(OZ_NOTICE.MAYFLY_LEVELUP)
    },
  })

  mayfly_jj = answer<'SC_MAYFLY_JJ'>({
    [mayfly_advance.bad]: 'mayfly14',
    [mayfly_advance.no_hero]: 'mayfly15',
    [mayfly_advance.low_level]: 'mayfly44',
    [mayfly_advance.unknown]: 'mayfly16',
    [mayfly_advance.unbound]: 'mayfly20',
    [mayfly_advance.top]: 'mayfly25',
    [mayfly_advance.short]: 'mayfly42',
    [mayfly_advance.done]: [
      'mayfly43',
      ({ need, advance }, { request }) => {
        const mayfly = this.get_mayfly_by_mid(request.mayfly_mid ?? 0)
        if (!mayfly || !(advance > 0)) return
        awards.check_xh(need)
        mayfly.advance = advance
        // Comes after the new advance is stored, since the power is reckoned from the records.
        retrv('HeroProxy').addzl()
      },
    ],
  })

  /** These items, each "id#count", have become souls. */
  mayfly_fj(items = ''): void {
    // "301#2|302#5" becomes 301 with 2 and 302 with 5. Each id should occur once, as a repeated
    // one would keep just its last count.
    awards.check_xh(counts_in(Object.fromEntries(items.split('|').map((entry) => entry.split('#')))))
    fronts.fresh_view(undefined, 'MayFJScreen')
  }
}
