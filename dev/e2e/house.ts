import type { Browser } from 'playwright-core'
import { createServer, type ViteDevServer } from 'vite'
import { afterAll, afterEach, beforeAll } from 'vitest'
import { launchChromium } from '../chromium'
import { ChatServer } from '../server/ChatServer'
import { GameServer } from '../server/GameServer'
import { game_server } from '../server/plugin'
import { Regulars } from '../server/Regulars'
import { type Player as Role, World } from '../server/World'
import { Player } from './Player'

const SIZE = { width: 1000, height: 900 }

/**
 * The whole client, a game server of its own on a free port, and a browser, for all tests of a file:
 *
 *     const house = open_house()
 *     test('...', async () => {
 *       const player = await house.player()
 *       await player.login('new-1')
 *       await player.tap('StartScreen.start_g')
 *       await player.sees('MainScreen')
 *     })
 */
export function open_house({ regulars = false } = {}) {
  const server = new GameServer(new World())
  const chat = new ChatServer(regulars ? new Regulars(server.world) : undefined)
  const players: Player[] = []
  let pages: ViteDevServer
  let browser: Browser

  beforeAll(async () => {
    pages = await createServer({
      cacheDir: `.cache/e2e-${process.env.VITEST_POOL_ID}`,
      logLevel: 'warn',
      server: { port: 0, host: '127.0.0.1', hmr: false, watch: null },
      plugins: [game_server(server, chat)],
    })
    await pages.listen()
    browser = await launchChromium()
  })
  afterEach(async () => {
    server.faults.clear()
    await Promise.all(players.splice(0).map((player) => player.leave()))
  })
  afterAll(async () => {
    await browser?.close()
    await pages?.close()
  })

  /** Somebody new, at the host page with the game in it, built for a channel. */
  async function player(build?: Record<string, string>): Promise<Player> {
    const address = pages.resolvedUrls?.local[0] ?? ''
    const guest = await Player.come(await browser.newContext({ viewport: SIZE }), address, build)
    players.push(guest)
    return guest
  }

  return {
    /** Its world can be looked into, its answers can be spoilt. */
    server,
    chat,
    player,
    /** Known members, each at home in a browser of her own. */
    at_home<Members extends string[]>(...members: Members): Promise<{ [Each in keyof Members]: Player }> {
      const come = async (member: string) => {
        const guest = await player()
        await guest.comes_home(member)
        return guest
      }
      return Promise.all(members.map(come)) as Promise<{ [Each in keyof Members]: Player }>
    },
    /** The member's role on the server. */
    role(member: string): Role {
      const [role] = Object.values(server.world.account(member).players)
      if (!role) throw new Error(`${member} has no role`)
      return role
    },
  }
}
