import type { Server } from 'node:http'
import type { Plugin, PreviewServer, ViteDevServer } from 'vite'
import { REWARDED } from '../host/shares'
import { ChatServer } from './ChatServer'
import type { GameServer } from './GameServer'
import { answer_chat, answer_http, WORDS } from './listen'
import { Regulars } from './Regulars'

/** Settings of a page without shell or host, with the log on. */
export const PAGE = { OZTag: 'dev', OZPLATFORM: 'pc', MGZ_PATH: WORDS, ozdebug: ['buginfo'] }

/**
 * In the place of a host: whatever she shares is shared at once. A member with several events is named here, since the "-"
 * between them ends a member's id in the address of any other page.
 */
const HOST = `
const [, several] = /^#(act\\d+(?:-\\d+)+\\w*)/.exec(location.hash) ?? []
if (several) window.mid = several
window.oz_call_js = (word, kind) => {
  if (word === 'share' && ${REWARDED}.test(kind)) Main.CALL_GAME_MSG(kind, 'reward')
}`

/** Puts the local game server and the chat at the page's own address: beside the sources as beside the built page. */
export function game_server(game: GameServer, chat = new ChatServer(new Regulars(game.world))): Plugin {
  const attach = ({ middlewares, httpServer }: ViteDevServer | PreviewServer, built = false): void => {
    middlewares.use((request, response, next) => {
      // The built page has its own tables.
      if ((built && request.url?.includes('/json/')) || !answer_http(game, request, response)) next()
    })
    if (httpServer) answer_chat(chat, httpServer as Server)
  }
  return {
    name: 'game-server',
    configureServer: attach,
    configurePreviewServer: (server) => attach(server, true),
    transformIndexHtml: () => [{ tag: 'script', children: `Object.assign(window, ${JSON.stringify(PAGE)})\n${HOST}` }],
  }
}
