import { createServer, type Plugin, type ViteDevServer } from 'vite'
import { PAGES, PORT, SHOT } from './address'
import type { Camera, Shot } from './camera'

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
    server: watch ? { port: PORT, watch: { ignored: ['**/.cache/**'] } } : { port: PORT + 1, hmr: false, watch: null },
    plugins: [pictures(camera)],
  })
  await server.listen()
  return { server, pages: `${server.resolvedUrls?.local[0]}${PAGES.slice(1)}` }
}
