/*
 * Lets her pick one of her spirits, look at it, and put it on the market for a price. The choice
 * is shared state: choosing redraws the list, the name and the buttons together, and selling reads
 * what was chosen. After fresh data the choice is looked up again in the new list.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { LYaoRender } from '#spirit/common/LYaoRender'
import { tell_tie } from '#spirit/common/tie'
import { type ElfListEntry, get_elf_by_type } from '#spirit/state/lists'
import { view } from '#ui/base/view'
import skin from './HeiShiElfSellScreen.skin.xml'
import { offer_question } from './offer_question'

/** Offers a spirit on the market. */
export class HeiShiElfSellScreen extends view(skin) {
  static override readonly oz_support = () => ['api.elf_cig', `data.${OZ_NETS.CS_LINGYAO_INFO}`]

  private chosen: ElfListEntry | undefined

  override init_view(): void {
    const { list } = this.paged
    list.renderer = LYaoRender
    this.oz_evter(list, 'itemTap', ({ item }: ListEvent<ElfListEntry>) => this.choose(item))
    this.oz_evter(this.info_b, 'touchTap', () => {
      if (this.chosen) Tools.pop_view('LYaoInfoView', { lyao: this.chosen, get: 'haveget' })
    })
    this.oz_evter(this.sell_b, 'touchTap', this.sell)
    this.oz_evter(this.back_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ELF_MYINFO }))
    this.choose(undefined)
  }

  /** What is on sale is no longer listed. Only she chooses another. */
  override fresh_cview(): void {
    // Matched by id, because the rows on screen are copies. If the spirit has been put on sale,
    // nothing is found, and the name and buttons go back to their state without a choice.
    this.choose(this.spirits.find(({ id }) => id === this.chosen?.id))
  }

  private get spirits(): ElfListEntry[] {
    return get_elf_by_type('all', { zzhan: 2, query: 2, elf_weapon: 2, sell: true, buy_time: true })
  }

  private choose(spirit: ElfListEntry | undefined): void {
    this.chosen = spirit
    // The ring is set on copies, so the entries from the list function stay as they were.
    this.paged.set_data(this.spirits.map((entry) => ({ ...entry, ring: entry.id === spirit?.id })))
    this.name_t.text = spirit?.name ?? Lang.xy00016
    this.info_b.dimmed = this.sell_b.dimmed = !spirit
    this.about_t.text = spirit ? Tools.format(Lang.market_spirit, spirit.level, spirit.passive_skill.length) : ''
  }

  private sell(): void {
    const { chosen } = this
    // A spirit that tell_tie reports as bound is not offered, and no price is asked.
    if (!chosen || tell_tie(chosen, Lang.lyao_zz17)) return
    // The request waits for a price from the price field and then for her answer to the question.
    this.price_ui.take((price) =>
      Tools.ask_first(offer_question(1, chosen.name, price), { t: OZ_NETS.CS_ELF_SELL, elf_id: chosen.id, price }),
    )
  }
}
