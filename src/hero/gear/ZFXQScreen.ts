import { ZF_FRONT } from '#hero/common/gear_fronts'

import { WornGearAlert } from './WornGearAlert'

/** The combat art that a hero wears. */
export class ZFXQScreen extends WornGearAlert {
  static override readonly S_NAME: string = 'ZFXQScreen'
  static override readonly oz_support = () => [...ZF_FRONT.needs]

  protected readonly line = ZF_FRONT
}
