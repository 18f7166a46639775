/*
 * Extends the pet's details with the cost of winning it, a way to the sources of that cost, and a
 * button that sends the request once she has agreed.
 */
import { or_untold, sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { when_agreed } from '#ui/alerts/untold'
import { MmwyXQAlert } from './MmwyXQAlert'

/** Wins a pet for what it likes. The reply closes it. */
export class ClothesPetJFAlert extends MmwyXQAlert {
  static override readonly S_NAME: string = 'ClothesPetJFAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { pet } = this
    // Without a pet the crafting part is not switched on and its buttons get no handlers.
    if (!pet) return
    this.craft_g.present = true
    this.cost.set_data(sum(or_untold(pet.craft)))
    this.oz_evter(this.way_b, 'touchTap', () => this.cost.show_sources())
    // The cost is read at the tap and not when the handler is attached, so she agrees to what the
    // cost part holds at that moment.
    this.oz_evter(this.craft_b, 'touchTap', () =>
      when_agreed(this.cost.cost, () => Tools.cs_data({ t: OZ_NETS.CS_PET_HC, id: pet.id })),
    )
  }
}
