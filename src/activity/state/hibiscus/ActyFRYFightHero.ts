import { chance } from '#core/chance'
import type { Row } from '#core/tables/ApiTool'
import { MOST } from './rules'

/** Seconds for which a bouquet or a blush lasts. */
const LASTS = 10

/** Somebody in the parade, who gives in to flowers little by little. */
export class ActyFRYFightHero {
  /** Hearts that are still to be won. */
  resist: number
  /** Seconds in which flowers win twice as much, and in which fewer are dodged. */
  addHitBloodTime = 0
  reduceMissTime = 0
  readonly mid: number
  readonly most: number
  readonly #miss: number

  constructor({ hero_id, resist, miss }: Row<'FRYHERO'>) {
    this.mid = hero_id
    this.most = resist
    this.resist = resist
    this.#miss = Number(String(miss).split('|')[1]) || 0
  }

  /** What one flower has won; 0 when it was dodged. */
  hitOnce(): number {
    if (this.resist <= 0 || chance.below(100) < this.#miss / (this.reduceMissTime ? 2 : 1)) return 0
    const won = Math.min(this.resist, this.addHitBloodTime ? MOST : 1)
    this.resist -= won
    return won
  }

  addHuaTuanJinCuTime(): void {
    this.addHitBloodTime += LASTS
  }

  addFenHongJiaRenTime(): void {
    this.reduceMissTime += LASTS
  }

  /** A second has passed. */
  reduceTime(): void {
    this.addHitBloodTime = Math.max(0, this.addHitBloodTime - 1)
    this.reduceMissTime = Math.max(0, this.reduceMissTime - 1)
  }
}
