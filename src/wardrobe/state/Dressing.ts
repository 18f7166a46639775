/*
 * Tracks what she wears in two tiers, base and space, which share one set of rules in Tier. Trying
 * on changes a tier at once and tells the screens by a notice, and the server's answer to saving
 * settles the tier. The recover methods undo a tier. Most methods pick their tier through tier().
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import type { Told } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { SOUND_TYPE } from '#core/names/views'
import { CHRISTMAS_CLOTH, cloth_type } from '#core/names/wardrobe'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { shown_as, slot_of } from './outfit'
import type { ClothRecord } from './records'
import { Tier } from './Tier'

/** What the empress wears, and what she wears of the clothes of space. */
export class Dressing {
  readonly #base = new Tier(cloth_type.fx)
  readonly #space = new Tier(cloth_type.spacefx)

  tier(space: unknown): Tier {
    // The flag may come as a number, a string or not at all: 1 and '1' mean space, while 0, '0'
    // and undefined mean base.
    return Number(space) ? this.#space : this.#base
  }

  get dressed(): number[] {
    return this.#base.worn
  }
  get dressed_space(): number[] {
    return this.#space.worn
  }
  get dressed_data(): Record<string, ClothRecord> {
    return this.#base.records
  }
  get dressed_data_space(): Record<string, ClothRecord> {
    return this.#space.records
  }
  get dressed_id(): string {
    return this.#base.key
  }
  get dressed_id_space(): string {
    return this.#space.key
  }

  /** What others see her in. */
  get show_avatar(): number[] {
    return this.tier(retrv('GameProxy').cloth_flag === shown_as.space).worn
  }

  check_space_open(): boolean {
    return open.check_fun_open(MODULE_NAME.space, false)
  }

  init_dressed_clothes({ data, skdata }: Told<'SC_CLOTH_DRESSED'>): void {
    // Without data neither tier is touched, even if skdata was sent.
    if (!data) return
    // The position in this pair is the flag for tier(): 0 for data, 1 for skdata, so their order
    // matters.
    for (const [space, sent] of [data, skdata].entries()) {
      const records = Object.values(sent ?? {})
      this.tier(space).bring(records)
      this.tier(space).told(records.map(({ cloth_id }) => cloth_id))
    }
  }

  /** Tries on one cloth, an outfit or several records, or takes one cloth off. */
  take_clothes_change(change: NoticeBodies['CLOTHES_TAKE_CHANGE']): void {
    // A list of records carries no is_space, so it goes to the base tier.
    const { cid = 0, take_off, cloth_id, is_space, is_dingzhi } = Array.isArray(change) ? {} : change
    const tier = this.tier(is_space)
    // Worked out before anything is put on, for afterwards worn would include the cloth. It is 0
    // for an outfit, for taking off and for a cloth she already wears.
    const single = !cloth_id && !take_off && !tier.worn.includes(cid) ? cid : 0
    if (Array.isArray(change)) {
      tier.bring(change)
      for (const record of change) this.#put_on(tier, Number(record.cloth_id))
    } else if (cloth_id) tier.wear_only(cloth_id)
    else if (single) this.#put_on(tier, single)
    else if (take_off && slot_of(cid) === cloth_type.fx) {
      // The fx slot of the base tier may not be left empty, so she is told and no notice of a
      // change goes out.
      fronts.float(Lang.fz033)
      return
    } else if (take_off) tier.take_off(cid)
    if (is_dingzhi) fronts.notice(OZ_NOTICE.SAVE_CLOTH, undefined, 'ClothesCustomizeScreen')
    fronts.notice(OZ_NOTICE.CLOTHES_ON_CHANGED, { r_cid: single })
  }

  clear_cloth(): void {
    this.#base.wear_only([])
  }

  clear_cloth_space(): void {
    for (const id of this.#space.worn) this.#space.take_off(id)
  }

  recover_base_dress(): void {
    this.#base.undo()
  }

  recover_base_dress_space(): void {
    this.#space.undo()
  }

  readonly save_cloth = answer<'SC_CLOTH_REPLACE_DRESSED'>({
    [plain_outcome.refused]: [
      'p0034',
      () => {
        // Set on a refusal alone.
        OZ_MARK.SAVE_ZB = true
      },
    ],
    [plain_outcome.done]: ({ dressed, isSk }) => {
      if (!dressed) return
      const saved = Object.values(dressed)
      // The tier is chosen by the reply, not by what is on show now.
      this.tier(isSk).settle(saved)
      fronts.pop_view('TZShowAlert', { issk: isSk })
      const name = saved.includes(CHRISTMAS_CLOTH) ? 'christmas' : 'base'
      fronts.notice(OZ_NOTICE.PLAY_MUSIC, { name, type: SOUND_TYPE.music, dft: true })
    },
  })

  readonly set_cloth_flag = answer<'SC_CLOTH_SHEZHI'>({
    [plain_outcome.refused]: 'err01',
    [plain_outcome.done]: (_, { request }) => {
      // The new flag is read from the request, as the answer itself is not used; a request without
      // the flag leaves the old one.
      if (request.cloth_flag !== undefined) retrv('GameProxy').cloth_flag = Number(request.cloth_flag)
    },
  })

  #put_on(tier: Tier, id: number): void {
    tier.put_on(id)
    // A cloth she has tried on is no longer marked as new.
    retrv('ClothesProxy').forget_new(id)
  }
}
