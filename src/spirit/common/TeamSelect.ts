import { Lang } from '#core/tables/Lang'
import { TabUI } from '#ui/controls/TabUI'

/** Chooses one of the three teams of a set. */
export class TeamSelect extends TabUI {
  static override readonly S_NAME: string = 'TeamSelect'

  override tabSkin = 'Filter'

  /** `place` counts from 0; without one the lineup is no set, and there is nothing to choose. */
  offer(place: number | undefined, picked: (place: number) => void): void {
    this.present = place !== undefined
    this.set_list({ data: Lang.nhjjc009.map((txt: string, type: number) => ({ txt, type })), width: 88 }, picked)
    this.selectedIndex = place ?? 0
  }
}
