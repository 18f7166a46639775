/*
 * Bundles the generated manifest with two factories, so that the worker starts and the drawing
 * code loads only when one is called.
 */
import type { Manifest } from '#engine/pictures/manifest'
import type { Art } from '#engine/pictures/resources'
import manifest from '../../gen/manifest.json'

/** The game's pictures, for `resources.open`. */
export const art: Art = {
  manifest: manifest as unknown as Manifest,
  worker: () => new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' }),
  artwork: async () => (await import('./artwork')).artwork,
}
