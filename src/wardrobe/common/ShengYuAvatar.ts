import { feather_look } from '../state/space_growth'
import { SuitFigure } from './SuitFigure'

/** The empress in a suit of space, with the holy feathers of a grade. */
export class ShengYuAvatar extends SuitFigure {
  set_data(suit_id: number, advance: number): void {
    this.show({ ...(suit_id && { suit_id }), wings: feather_look(advance) })
  }
}
