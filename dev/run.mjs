// Runs one of the project's own scripts: installs what is missing, lists the pictures, then loads the script
// through Vite, so that scripts are TypeScript and import the client's code as the client does.
//   node dev/run.mjs dev/test.ts types
import { install } from './install.mjs'

// Vite would list each import of the configuration that a later version wants written with its ending.
process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true'
const [, , file, ...words] = process.argv
await install()

const { createServer, createServerModuleRunner } = await import('vite')
const server = await createServer({
  appType: 'custom',
  logLevel: 'error',
  cacheDir: '.cache/run',
  server: { middlewareMode: true, ws: false, watch: { ignored: () => true } },
  optimizeDeps: { noDiscovery: true, include: [] },
})
const runner = createServerModuleRunner(server.environments.ssr, { hmr: false })
try {
  // Beside somebody's half-written art the last list serves; the content check fails on it.
  await runner
    .import('/dev/content/manifest.ts')
    .then(({ main }) => main())
    .catch((error) => console.warn(`The list of pictures stays as it was: ${error.message}`))
  const script = await runner.import(`/${file}`)
  process.exitCode = (await script.main(words)) ?? 0
} catch (error) {
  console.error(error.stack)
  process.exitCode = 1
} finally {
  await server.close()
}
process.exit()
