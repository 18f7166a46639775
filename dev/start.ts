import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { createServer, type ServerOptions, type ViteDevServer } from 'vite'
import { GameServer } from './server/GameServer'
import { game_server } from './server/plugin'
import { type SaveFile, World } from './server/World'

const SAVE = '.cache/world.json'

const save_file: SaveFile = {
  read: () => readFileSync(SAVE, 'utf8'),
  write(text) {
    mkdirSync(dirname(SAVE), { recursive: true })
    writeFileSync(SAVE, text)
  },
}

/** The page and the local game server at one address. */
export const serve = (world: World, server: ServerOptions): Promise<ViteDevServer> =>
  createServer({
    server: { host: '127.0.0.1', ...server },
    plugins: [game_server(new GameServer(world, console.log))],
  })

/**
 * `npm start`: PORT=8123 npm start chooses the port.
 * At /dev/host/ the same address has a page that plays the platform around the game.
 */
export async function main(): Promise<number> {
  const port = Number(process.env.PORT || 8080)
  // What checks build there is no change of the game.
  const page = await serve(new World(save_file), { port, strictPort: true, watch: { ignored: ['**/.cache/**'] } })
  try {
    await page.listen()
  } catch (error) {
    await page.close()
    if (!String(error).includes('in use')) throw error
    console.error(`Port ${port} is in use. Choose another one: PORT=${port + 1} npm start`)
    return 1
  }
  console.log(`http://127.0.0.1:${port}/`)
  await new Promise((stop) => process.once('SIGINT', stop).once('SIGTERM', stop))
  await page.close()
  return 0
}
