import { BloodScreen } from './BloodScreen'

/** An activity of a blood line that has a record of its own. */
export class Acty75Screen extends BloodScreen {
  static override readonly S_NAME = 'Acty75Screen'
}
