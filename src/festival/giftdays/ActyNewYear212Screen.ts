import { sm_type } from '#core/names/views'
import { GiftDaysScreen } from './GiftDaysScreen'

/** The gifts of the first spring days. */
export class ActyNewYear212Screen extends GiftDaysScreen {
  static override readonly S_NAME = 'ActyNewYear212Screen'
  protected readonly rules = sm_type.new_year2024
}
