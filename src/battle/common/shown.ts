import type { Wanted } from '#core/views/use'
import { resources } from '#engine/pictures/resources'

/** A picture as wide as it will be shown. */
export const shown = (key: string, width: number): Wanted => ({
  key,
  scale: width / (resources.size(key)?.width || width),
})
