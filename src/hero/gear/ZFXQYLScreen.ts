import { ZFXQScreen } from './ZFXQScreen'

/** A combat art of the slot chooser. */
export class ZFXQYLScreen extends ZFXQScreen {
  static override readonly S_NAME = 'ZFXQYLScreen'
}
