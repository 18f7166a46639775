import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Told } from '#core/names/messages'
import type { DealAward, FailedDeal } from '#core/names/messages/player'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { LISTED } from '#wardrobe/state/weapon_rules'
import { player_dots } from '../dots'
import { fresh_market } from './Goods'

/**
 * What a sale can have taken from her, by its kind. Goods had left her before. She is told of it until she has collected the price:
 * a spirit or weapon that is not on offer she has bought back since.
 */
const LEAVE: Readonly<Record<number, (id: number) => void>> = {
  1: (id) => {
    if (retrv('PalaceProxy').get_hz1_by_id(id)) retrv('PalaceProxy').remove_hz_by_id(id)
  },
  3: (id) => {
    if (retrv('LingYaoProxy').get_elf_by_id(id)?.sell) retrv('LingYaoProxy').delete_elf(id)
  },
  4: (id) => {
    if (retrv('ClothesProxy').get_weapon(id)?.status === LISTED) delete retrv('ClothesProxy').user_space_weapon[id]
  },
}

/** What has come of her offers. */
export class Deals {
  /** By kind: prices that she has not collected. */
  xyd_award_info: Record<string, DealAward[]> = keyed()
  /** 1: children that nobody took, 2: those that she did not get. */
  xyd_fail_info: Record<string, FailedDeal[]> = keyed()

  take_deals({ awards, appointed }: Told<'SC_XYD_MAIN'>): void {
    if (!awards) return
    const kinds = new Set([...Object.keys(this.xyd_award_info), ...awards.map(({ type }) => String(type))])
    for (const kind of kinds) {
      this.xyd_award_info[kind] = awards.filter(({ type }) => String(type) === kind)
      this.check_xyd_award_tshi(kind)
    }
    for (const { type, gone } of awards) LEAVE[type]?.(gone)
    fresh_market()
    if (appointed !== undefined) light(player_dots.offered_child, appointed > 0)
  }

  readonly xyd_award_lq = answer<'SC_XYD_AWARD_LQ'>({
    [error_code.refused]: null,
    [error_code.done]: ({ type, id }) => {
      const waiting = this.xyd_award_info[type]
      if (!waiting) return
      this.xyd_award_info[type] = id ? waiting.filter((award) => award.id !== id) : []
      this.check_xyd_award_tshi(type)
      fronts.notice(OZ_NOTICE.NEW_XIAOHONGDIAN)
    },
  })

  take_failures({ data }: Told<'SC_XYD_INFO'>): void {
    if (data) this.xyd_fail_info = keyed(data)
  }

  readonly failures_dealt = answer<'SC_XYD_INFO_DEAL'>({
    [error_code.refused]: null,
    [error_code.done]: (_, { request: { type } }) => {
      if (!type) return
      this.xyd_fail_info[type] = []
    },
  })

  private check_xyd_award_tshi(kind: number | string): void {
    light(`palace_xyd_award_${kind}`, !!this.xyd_award_info[kind]?.length)
  }
}
