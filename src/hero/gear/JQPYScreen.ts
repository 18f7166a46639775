/*
 * Binds the raising dialog to the contraption line and, after the base celebration of a `tfsx`
 * step, opens the result view with the piece's current record.
 */
import { Tools } from '#core/tools/Tools'
import { JQ_FRONT } from '#hero/common/gear_fronts'
import { WornGearAlert } from './WornGearAlert'

/** The contraption that a hero wears. */
export class JQPYScreen extends WornGearAlert {
  static override readonly S_NAME: string = 'JQPYScreen'
  static override readonly oz_support = () => [...JQ_FRONT.needs]

  protected readonly line = JQ_FRONT

  protected override celebrate(type: string): void {
    super.celebrate(type)
    if (type === 'tfsx') Tools.pop_view('JQSXAlert', { info: this.info })
  }
}
