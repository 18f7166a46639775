/**
 * Serves the gallery until it is stopped: every component and view, in all its states, following each change.
 * While it runs, `npm run shot` is faster.
 */
import { Camera } from './camera'
import { serveGallery } from './server'

export async function main(_words: string[]): Promise<number> {
  const { pages } = await serveGallery(new Camera(), true)
  console.log(`Gallery: ${pages}`)
  return new Promise(() => {})
}
