import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies, Told } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { card_use, transformation } from './outcomes'

interface Card {
  /** The card whose costume is shown. */
  show_id: number | null
  /** Seconds left; none for a card that stays. */
  remain_time: number | null
  /** 1: stays, 0: for a time. */
  state: number | null
}

/** Channels abroad do not have the cards behind this one. */
const LAST_ABROAD = 4003
export const is_card_here = (card: number): boolean => !channel.is_TW_channel() || card <= LAST_ABROAD

const NONE: Card = { show_id: null, remain_time: null, state: null }

/** A card that shows the empress as somebody else. */
export class Transformation {
  /** Card > how many are owned. */
  bzhuang_cardNum: Record<string, number> = keyed()

  #card: Card = NONE
  /** Server seconds. */
  #until = 0

  get bzhuang_card(): Card {
    return this.#card.state === 0 && this.#until <= server_clock.s_time ? NONE : this.#card
  }

  /** When a timed card ends, in server seconds. */
  get bzhuang_end(): number {
    return this.#until
  }

  init_bzhuang_data({ state, cardNum, show_id, remain_time }: Told<'SC_BZHUANG_INFO'>): void {
    if (!cardNum) return
    const counts = Object.entries(cardNum).filter(([card]) => is_card_here(Number(card)))
    this.bzhuang_cardNum = keyed(Object.fromEntries(counts))
    if (state === transformation.endless) this.#show(show_id, null)
    else if (state === transformation.timed) this.#show(show_id, Number(remain_time) || 0)
    else this.#card = NONE
  }

  readonly use_bzhuang_card = answer<'SC_BZHUANG_USE'>({
    [card_use.short]: 'bzhuang05',
    [card_use.timed]: ['bzhuang07', (reply) => this.#used(reply, reply.remain_time || 0)],
    [card_use.twice]: 'bzhuang06',
    [card_use.endless]: ['bzhuang07', (reply) => this.#used(reply, null)],
  })

  #used({ item_id, cardRemainNum }: Replies['SC_BZHUANG_USE'], remain_time: number | null): void {
    if (!item_id) return
    this.#show(item_id, remain_time)
    this.bzhuang_cardNum[item_id] = cardRemainNum
    retrv('PackProxy').set_item_num(item_id, cardRemainNum)
    fronts.fresh_view({ show_id: item_id }, 'BZhuangScreen')
  }

  #show(card: number | undefined, remain_time: number | null): void {
    this.#card = { show_id: Number(card) || null, remain_time, state: remain_time === null ? 1 : 0 }
    this.#until = server_clock.s_time + (remain_time ?? 0)
  }
}
