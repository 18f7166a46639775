import { ZFXQScreen } from './ZFXQScreen'

/** A combat art of the list. */
export class ZFPYScreen extends ZFXQScreen {
  static override readonly S_NAME = 'ZFPYScreen'
}
