import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { PackCommand } from './PackCommand'
import { pack_proxy } from './PackProxy'

export const feature: Feature = {
  state: { PackProxy: pack_proxy },
  command: PackCommand,
  once: { [OZ_NETS.CS_PACK_TYPE_ITEM]: 'never' },
}
