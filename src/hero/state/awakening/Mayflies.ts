import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/system/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { counts_in, shaped_all } from '../shaped'
import { type LateLines, type MayflyRecord, new_mayfly } from './records'

/** Heroes who are bound to another as her mayfly. */
export class Mayflies {
  mayfly_heros: MayflyRecord[] = []

  init_mayflies({ mayfly_heros }: Partial<LateLines>): void {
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
    return this.mayfly_heros.find((mayfly) => mayfly.mid && mayfly.mid === Number(mid))
  }
  is_mayfly_unlock(mayfly_mid: Id): boolean {
    return !!this.get_mayfly_by_mid(mayfly_mid)
  }
  /** Changes a mayfly, or adds one that is new. */
  update_mayfly(changes: Partial<MayflyRecord> & Pick<MayflyRecord, 'mayfly_mid'>): void {
    const mayfly = this.get_mayfly_by_mid(changes.mayfly_mid)
    if (mayfly) Object.assign(mayfly, changes)
    else this.mayfly_heros.push({ ...new_mayfly(), ...changes })
  }

  mayfly_unlock = answer<'SC_MAYFLY_UNLOCK'>({
    0: 'mayfly14',
    1: 'mayfly15',
    2: 'mayfly16',
    3: 'mayfly18',
    4: 'mayfly19',
    5: 'mayfly19',
    6: ({ need }, { request }) => {
      const mayfly_mid = Number(request.mayfly_mid)
      if (!mayfly_mid) return
      awards.check_xh(need)
      this.update_mayfly({ mayfly_mid, mid: 0, level: 1 })
      fronts.notice(OZ_NOTICE.ON_MAYFLY_UNLOCK, { type: 'unlock_success', mid: mayfly_mid })
    },
  })

  /** A hero has one mayfly: the former one is free again. */
  mayfly_build = answer<'SC_MAYFLY_BUILD'>({
    0: 'mayfly14',
    1: 'mayfly15',
    2: 'mayfly16',
    3: 'mayfly16',
    4: 'mayfly20',
    5: 'mayfly21',
    7: 'mayfly02',
    6: [
      'mayfly22',
      (_, { request: { mayfly_mid = 0, mid } }) => {
        const mayfly = this.get_mayfly_by_mid(mayfly_mid)
        if (!mayfly || !mid) return
        const former = this.get_mayfly_by_hero_id(mid)
        if (former) former.mid = 0
        mayfly.mid = Number(mid)
      },
    ],
  })

  mayfly_cancel = answer<'SC_MAYFLY_CANCEL'>({
    0: 'err01',
    1: (_, { request }) => {
      const mayfly = this.get_mayfly_by_mid(request.mayfly_mid ?? 0)
      if (mayfly) mayfly.mid = 0
    },
  })

  mayfly_levelup = answer<'SC_MAYFLY_LEVELUP'>({
    0: 'mayfly14',
    1: 'mayfly15',
    2: 'mayfly16',
    3: 'mayfly20',
    4: 'mayfly25',
    5: 'err01',
    6: 'mayfly26',
    7: () => fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI),
    8: ({ need, newLevel }, { request }) => {
      const mayfly = this.get_mayfly_by_mid(request.mayfly_mid ?? 0)
      if (!mayfly || !(newLevel > 0)) return
      awards.check_xh(need)
      mayfly.level = newLevel
      fronts.notice(OZ_NOTICE.MAYFLY_LEVELUP)
    },
  })

  mayfly_jj = answer<'SC_MAYFLY_JJ'>({
    1: 'mayfly14',
    2: 'mayfly15',
    3: 'mayfly44',
    4: 'mayfly16',
    5: 'mayfly20',
    6: 'mayfly25',
    7: 'mayfly42',
    0: [
      'mayfly43',
      ({ need, advance }, { request }) => {
        const mayfly = this.get_mayfly_by_mid(request.mayfly_mid ?? 0)
        if (!mayfly || !(advance > 0)) return
        awards.check_xh(need)
        mayfly.advance = advance
        retrv('HeroProxy').addzl()
      },
    ],
  })

  /** These items, each "id#count", have become souls. */
  mayfly_fj(items = ''): void {
    awards.check_xh(counts_in(Object.fromEntries(items.split('|').map((entry) => entry.split('#')))))
    fronts.fresh_view(undefined, 'MayFJScreen')
  }
}
