import type { Feature } from '#core/facade/feature'
import { get_way } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { PackCommand } from './PackCommand'
import { pack_proxy } from './PackProxy'

export const feature: Feature = {
  state: { PackProxy: pack_proxy },
  command: PackCommand,
  once: { [OZ_NETS.CS_PACK_TYPE_ITEM]: 'never' },
  ways: {
    [get_way.fuse]: () => router.check_screen('PackageScreen'),
    [get_way.zyjdz]: () => router.check_screen('PackJXScreen'),
  },
}
