import type { Feature } from '#core/facade/feature'
import { ClothesCommand } from './ClothesCommand'
import { clothes_proxy } from './ClothesProxy'

export const feature: Feature = { state: { ClothesProxy: clothes_proxy }, command: ClothesCommand }
