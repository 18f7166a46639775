import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { CardRender } from '../common/CardRender'

/** A card of the silver draw. */
export class ActyCYGGRender extends CardRender {
  static override readonly S_NAME = 'ActyCYGGRender'

  /** Turns up the prize of that row, after so many ms. */
  show_award(id: number, after: number): void {
    const [prize] = awards.get_award(ApiTool.getAPINode('CYGGAWARD', { id })?.award ?? '')
    if (prize) this.show(prize)
    this.turn(true, after)
  }
}
