import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Form } from '../record'

/** The awakened forms of the heroes. */
export class Forms {
  /** The awakening stars of a hero's form, without one of all her forms together; 0 for a hero whom she lacks. */
  get_hero_csstar(mid: Id, form?: Id): number {
    const csjx = retrv('HeroProxy').get_hero_by_mid(mid)?.csjx ?? {}
    return form === undefined ? this.get_csstarall(csjx) : Number(csjx[form]?.star) || 0
  }

  /** The stars of these forms, the player's or an opponent's. */
  get_csstarall(csjx: Readonly<Record<string, Pick<Form, 'star'>>>): number {
    return Object.values(csjx).reduce((sum, { star }) => sum + (Number(star) || 0), 0)
  }

  get_allhero_csstar(): number {
    return retrv('HeroProxy').hero_arr.reduce((sum, { csjx }) => sum + this.get_csstarall(csjx), 0)
  }
}
