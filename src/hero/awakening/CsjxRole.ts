import { SpaceEffectYL } from '#wardrobe/common/SpaceEffectYL'

/** The same preview, from the awakened forms. */
export class CsjxRole extends SpaceEffectYL {
  static override readonly S_NAME = 'CsjxRole'
}
