import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { clock } from '#core/tools/clock'

interface Card {
  /** The card whose costume is shown. */
  show_id: number | null
  /** Seconds left; none for a card that stays. */
  remain_time: number | null
  /** 1: stays, 0: for a time. */
  state: number | null
}

const NONE: Card = { show_id: null, remain_time: null, state: null }

/** A card that shows the empress as somebody else. */
export class Transformation {
  /** Card > how many are owned. */
  bzhuang_cardNum: Record<string, number> = keyed()

  #card: Card = NONE
  /** Server seconds. */
  #until = 0

  get bzhuang_card(): Card {
    return this.#card.state === 0 && this.#until <= clock.s_time ? NONE : this.#card
  }

  init_bzhuang_data({ state, cardNum, show_id, remain_time }: Partial<Replies['SC_BZHUANG_INFO']>): void {
    this.bzhuang_cardNum = keyed(typeof cardNum === 'object' ? cardNum : undefined)
    this.#until = clock.s_time + (Number(remain_time) || 0)
    const shown = show_id || null
    if (state === 1) this.#card = { show_id: shown, remain_time: null, state: 1 }
    else this.#card = state === 2 ? { show_id: shown, remain_time: Number(remain_time) || 0, state: 0 } : NONE
  }
}
