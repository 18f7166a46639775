import { createServer, type ViteDevServer } from 'vite'

/** Serves the gallery's pages; `watch` reloads what is shown when its files change. */
export async function serveGallery(watch: boolean, port: number): Promise<{ server: ViteDevServer; address: string }> {
  const server = await createServer({
    cacheDir: '.cache/gallery',
    logLevel: 'warn',
    server: watch ? { port } : { port, hmr: false, watch: null },
  })
  await server.listen()
  return { server, address: `${server.resolvedUrls?.local[0]}dev/gallery/` }
}
