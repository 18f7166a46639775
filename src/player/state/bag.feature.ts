import type { Feature } from '#core/facade/feature'
import { PackCommand } from './PackCommand'
import { pack_proxy } from './PackProxy'

export const feature: Feature = { state: { PackProxy: pack_proxy }, command: PackCommand }
