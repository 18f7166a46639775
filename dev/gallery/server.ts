import { createServer, type InlineConfig, type Plugin, type ViteDevServer } from 'vite'
import { PAGES, PORT, SHOT } from './address'
import type { Camera } from './camera'

/** Lets others take pictures with the running gallery's warm browser: /shot?folder=...&shots=[...], a line each. */
const pictures = (camera: Camera, studio: ViteDevServer): Plugin => ({
  name: 'pictures',
  configureServer({ middlewares }) {
    middlewares.use(SHOT, async (request, response) => {
      const query = new URL(request.url ?? '', 'http://localhost').searchParams
      if (query.get('folder') !== process.cwd()) return void response.writeHead(404).end()
      response.flushHeaders()
      for await (const taken of camera.take(pagesOf(studio), JSON.parse(query.get('shots') ?? '[]'))) {
        if (response.destroyed) break
        response.write(`${JSON.stringify(taken)}\n`)
      }
      response.end()
    })
  },
})

/** Vite finds new files for a glob, and its own new configuration, only where it updates open pages. */
function following(): Plugin {
  const globbing = new Set<string>()
  return {
    name: 'following',
    enforce: 'pre',
    transform: { filter: { code: 'import.meta.glob' }, handler: (_code, id) => void globbing.add(id) },
    configureServer(server) {
      server.watcher.on('all', (event, file) => {
        if (server.config.configFileDependencies.includes(file)) void server.restart()
        else if (event !== 'change') for (const id of globbing) server.environments.client.moduleGraph.onFileChange(id)
      })
    },
  }
}

const serve = async (config: InlineConfig) => (await createServer({ logLevel: 'warn', ...config })).listen()

export const pagesOf = ({ resolvedUrls }: ViteDevServer): string => `${resolvedUrls?.local[0]}${PAGES.slice(1)}`

/** The pages for a camera: no change disturbs an open one. With `watch` the next one has it. */
export async function serveStudio(watch: boolean): Promise<ViteDevServer> {
  return serve({
    cacheDir: '.cache/studio',
    server: { port: PORT + 1, hmr: false, ...(!watch && { watch: null }) },
    plugins: [following()],
  })
}

/** The pages for people, which follow each change. */
export async function serveGallery(camera: Camera): Promise<ViteDevServer> {
  const plugins = [pictures(camera, await serveStudio(true))]
  return serve({ cacheDir: '.cache/gallery', server: { port: PORT, strictPort: true }, plugins })
}
