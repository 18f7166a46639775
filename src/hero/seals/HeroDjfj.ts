/*
 * Lists the equipment that can be turned to ashes, lets the player mark stacks, and sends the
 * marked ones to be burnt. `choice` remembers only ids; `spare` reads the pack anew each time and
 * `chosen` filters it, so the counts shown, summed and sent are those held at that moment.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { limits } from '#core/limits'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Choice } from '#core/tools/Choice'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { ASHES, ashes_in, ashes_of, EQUIPMENT } from '#hero/state/gear/seal_lines'
import { popup } from '#ui/base/view'
import skin from './HeroDjfj.skin.xml'

/** Burns spare equipment, whole stacks of it, to feed seals with the ashes. */
export class HeroDjfj extends popup(skin) {
  static override readonly S_NAME = 'HeroDjfj'

  private readonly choice = new Choice(limits.gear_burnt)

  override init_view_by_type(): void {
    this.paged.list.renderer = GemRender
    this.oz_evter(this.pick_b, 'touchTap', () => this.confirm())
    this.draw()
  }

  private get spare() {
    // Equipment that yields no ashes is dropped here, so it can be neither shown nor sent.
    return retrv('PackProxy')
      .get_pack_type_item(EQUIPMENT)
      .flatMap(({ item_id, num }) => (ashes_in(Number(item_id)) ? item(item_id, num) : []))
  }

  private get chosen() {
    // A marked id that is no longer in the pack simply falls out.
    return this.spare.filter(({ id }) => this.choice.has(id))
  }

  private draw(): void {
    this.paged.set_data(
      this.spare.map(
        ({ id, num }): GemCell => ({
          thing: { type: itemtype.ITEM, id, num },
          chosen: this.choice.has(id),
          word: Tools.get_item_name(itemtype.ITEM, id),
          tapped: () => {
            // The mark changes before the redraw, which renews both the cells and the total of
            // ashes.
            this.choice.toggle(id)
            this.draw()
          },
        }),
      ),
    )
    this.chosen_t.text = `${Tools.get_item_name(itemtype.ITEM, ASHES)} +${ashes_of(this.chosen)}`
  }

  private confirm(): void {
    const { chosen } = this
    if (!chosen.length) Tools.float(Lang.h0233)
    else
      Tools.cs_data({
        t: OZ_NETS.CS_HERO_DJFJ,
        items: JSON.stringify(chosen.map(({ id, num }) => ({ item_id: id, num }))),
      })
  }
}
