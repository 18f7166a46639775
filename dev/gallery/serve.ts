/**
 * Serves the gallery until it is stopped: every component and view, in all its states, following each change.
 * While it runs, `npm run shot` is faster.
 */
import { Camera } from './camera'
import { pagesOf, serveGallery } from './server'

export async function main(_words: string[]): Promise<number> {
  console.log(`Gallery: ${pagesOf(await serveGallery(new Camera()))}`)
  return new Promise(() => {})
}
