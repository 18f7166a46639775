import { createServer, type Plugin, type ViteDevServer } from 'vite'
import type { Camera, Shot } from './camera'

const PORT = 5280
const PAGES = '/dev/gallery/'
const SHOT = '/shot'

/** Lets others take pictures with the running gallery's warm browser: /shot?folder=...&shots=[...] */
const pictures = (camera: Camera): Plugin => ({
  name: 'pictures',
  configureServer({ middlewares }) {
    middlewares.use(SHOT, async (request, response) => {
      const query = new URL(request.url ?? '', 'http://localhost').searchParams
      const own = query.get('folder') === process.cwd()
      const shots: Shot[] = own ? JSON.parse(query.get('shots') ?? '[]') : []
      const lines = await Promise.all(shots.map((shot) => camera.take(`http://localhost:${PORT}${PAGES}`, shot)))
      response.end(JSON.stringify(own ? lines : null))
    })
  },
})

/** Serves the gallery's pages. Without `watch` they do not follow changes, and start faster. */
export async function serveGallery(camera: Camera, watch: boolean): Promise<{ server: ViteDevServer; pages: string }> {
  const server = await createServer({
    cacheDir: '.cache/gallery',
    logLevel: 'warn',
    server: { port: PORT, ...(!watch && { hmr: false, watch: null }) },
    plugins: [pictures(camera)],
  })
  await server.listen()
  return { server, pages: `${server.resolvedUrls?.local[0]}${PAGES.slice(1)}` }
}

/** Pictures by the gallery that somebody has started in this folder, or null. */
export async function askGallery(shots: Shot[]): Promise<string[] | null> {
  const query = new URLSearchParams({ folder: process.cwd(), shots: JSON.stringify(shots) })
  const answer = await fetch(`http://localhost:${PORT}${SHOT}?${query}`).catch(() => null)
  return answer?.ok ? answer.json() : null
}
