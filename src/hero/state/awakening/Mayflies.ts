import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { shaped_all } from '../shaped'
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

  mayfly_fj({ need }: Replies['SC_MAYFLY_FJ']): void {
    awards.check_xh(need)
    fronts.fresh_view(undefined, 'MayFJScreen')
  }
}
