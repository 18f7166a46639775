import { GemXQScreen } from './GemXQScreen'

/** A gem that is looked at from a list, above another one. */
export class GemXQ2Screen extends GemXQScreen {
  static override readonly S_NAME = 'GemXQ2Screen'
}
