import type { Server } from 'node:http'
import { createServer } from 'vite'
import { ChatServer } from './server/ChatServer'
import { GameServer } from './server/GameServer'
import { answer_chat, answer_http } from './server/listen'
import { World } from './server/World'

const SAVE = '.cache/world.json'

/** A page without shell or host, with the log on. */
const PAGE = { OZTag: 'dev', OZPLATFORM: 'pc', ozdebug: ['buginfo'] }

/** `npm start`: the page and the local game server at one address. PORT=8123 npm start chooses the port. */
export async function main(): Promise<number> {
  const port = Number(process.env.PORT || 8080)
  const game = new GameServer(new World(SAVE))
  const page = await createServer({
    server: { port, strictPort: true, host: '127.0.0.1' },
    plugins: [
      {
        name: 'game-server',
        configureServer({ middlewares, httpServer }) {
          middlewares.use((request, response, next) => answer_http(game, request, response) || next())
          if (httpServer) answer_chat(new ChatServer(), httpServer as Server)
        },
        transformIndexHtml: () => [{ tag: 'script', children: `Object.assign(window, ${JSON.stringify(PAGE)})` }],
      },
    ],
  })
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
  if (game.unknown.size) console.log(`Asked for without a handler: ${[...game.unknown].join(' ')}`)
  return 0
}
