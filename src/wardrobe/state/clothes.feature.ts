/*
 * Registers the clothes state under the name ClothesProxy, with its command, and gives three
 * requests the once rule 'never'.
 */
import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { ClothesCommand } from './ClothesCommand'
import { clothes_proxy } from './ClothesProxy'

export const feature: Feature = {
  state: { ClothesProxy: clothes_proxy },
  command: ClothesCommand,
  once: {
    [OZ_NETS.CS_CLOTH_GET_BY_TYPE]: 'never',
    [OZ_NETS.CS_CLOTH_DRESSED]: 'never',
    [OZ_NETS.CS_BZHUANG_INFO]: 'never',
  },
}
