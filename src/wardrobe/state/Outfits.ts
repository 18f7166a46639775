/*
 * Keeps the saved outfits in lists by type and applies the server's answers to saving and deleting
 * one. Lists enter through init_outfits, which puts the garments of each outfit in order and sorts
 * the outfits. The type in a request or answer is first turned into the type of its list by
 * tier_of.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { outfit_saving } from './outcomes'
import { is_space_slot, outfit_limit, slot_of, tier_of } from './outfit'
import type { TaoZhuangRecord } from './records'

/** With its garment first, whose picture stands for it. */
function ordered(outfit: TaoZhuangRecord, type: number): TaoZhuangRecord {
  // This must hold the slot of each garment, as a missing one gets place -1 and sorts first. With
  // order [3, 1], a garment of slot 3 comes before one of slot 1 and becomes cloth_id.
  const order: readonly number[] = tier_of(is_space_slot(type)).order
  const place = (id: number) => order.indexOf(slot_of(id))
  const clothes_id = Object.values(outfit.clothes_id ?? {}).sort((one, other) => place(one) - place(other))
  return { ...outfit, clothes_id, cloth_id: clothes_id[0], tz_id: outfit.id }
}

/** Sets of clothes that she has named. */
export class Outfits {
  /** By the type of their list, the newest first. */
  #outfits: Record<number, TaoZhuangRecord[]> = {}

  get_outfits(type: number): TaoZhuangRecord[] {
    return this.#outfits[type] ?? []
  }

  init_outfits(type: number, outfits: readonly TaoZhuangRecord[]): void {
    // Ids 4 and 9 end up as 9, 4, wherever a newly saved outfit was put in.
    this.#outfits[type] = outfits.map((outfit) => ordered(outfit, type)).sort((one, other) => other.id - one.id)
  }

  /** Nothing above the highest level. */
  get_vip_tznum(vip: number): { num: number } | undefined {
    return ApiTool.getAPINode('VIP', { id: vip }) && { num: outfit_limit(vip) }
  }

  readonly save_clothtz_cb = answer<'SC_CLOTH_SAVE_TZHUANG'>({
    [outfit_saving.done]: [
      'nhzban13',
      ({ data }) => {
        if (!data) return
        const { outfits } = tier_of(data.type)
        this.init_outfits(outfits, [data, ...this.get_outfits(outfits)])
        retrv('ClothesProxy').make_current(outfits)
        fronts.notice(OZ_NOTICE.GET_CLOTHES_BY_TYPE, 'savetz')
        fronts.close_pop('SaveTaoZhuangAlert')
      },
    ],
    [outfit_saving.bad]: 'err01',
    [outfit_saving.taken]: 'nhzban11',
    [outfit_saving.full]: 'nhzban12',
  })

  readonly delete_clothtz_cb = answer<'SC_CLOTH_DELETE_TZHUANG'>({
    [plain_outcome.refused]: 'err01',
    [plain_outcome.done]: (_, { request }) => {
      const { outfits } = tier_of(request.type)
      // The id is made a number first because the comparison is strict and would never match text.
      this.#outfits[outfits] = this.get_outfits(outfits).filter(({ id }) => id !== Number(request.suit_id))
      fronts.notice(OZ_NOTICE.GET_CLOTHES_BY_TYPE, String(outfits))
    },
  })
}
