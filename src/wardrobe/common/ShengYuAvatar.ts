import { SuitFigure } from './SuitFigure'

const [GRADES_A_LOOK, LOOKS] = [5, 6]

/** The empress in a suit of space, with the holy feathers of a grade. */
export class ShengYuAvatar extends SuitFigure {
  set_data(suit_id: number, advance: number): void {
    this.show({ ...(suit_id && { suit_id }), wings: Math.min(LOOKS, Math.ceil(advance / GRADES_A_LOOK)) })
  }
}
