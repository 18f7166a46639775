/*
 * Builds the game, serves the build and adds up the gzipped size of what the page fetches before
 * it asks for the first `pack-` file; the sum must stay below a limit. A second test takes
 * measurements of the way home from a `Lab` and holds each value to its own limit.
 */
import { gzipSync } from 'node:zlib'
import type { Request } from 'playwright-core'
import { build, preview } from 'vite'
import { expect, onTestFinished, test } from 'vitest'
import { Lab } from '../bench/Lab'
import { home } from '../bench/start'
import { launchChromium } from '../chromium'
import { GameServer } from '../server/GameServer'
import { game_server } from '../server/plugin'
import { World } from '../server/World'

const outDir = '.cache/built'
/** Compressed, in kB: what a player waits for before she sees the start screen. */
const MOST = 350

/** What the built page asks for before it fetches the rest of the client. */
async function first_requests(): Promise<Request[]> {
  const plugins = [game_server(new GameServer(new World()))]
  await build({ logLevel: 'error', plugins, build: { outDir } })
  const server = await preview({ plugins, build: { outDir }, preview: { port: 0, host: '127.0.0.1' } })
  const browser = await launchChromium()
  onTestFinished(async () => {
    await browser.close()
    await server.close()
  })
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  const requests: Request[] = []
  return new Promise((done) => {
    page.on('request', (request) => {
      // The first pack request ends the list and is not in it; the copy keeps later requests out.
      // If none came, the promise would stay open until the test times out.
      if (/\/assets\/pack-/.test(request.url())) done([...requests])
      requests.push(request)
    })
    void page.goto(server.resolvedUrls?.local[0] ?? '')
  })
}

test('the start screen comes in one small download, and the rest after it', async () => {
  const sizes: Record<string, number> = {}
  for (const request of await first_requests()) {
    const body = await (await request.response())?.body()
    // Sizes are kept by path without the query, in kB of 1000 bytes: 12,400 bytes count as 12, and
    // a missing response as 0.
    sizes[new URL(request.url()).pathname] = Math.round(gzipSync(body ?? '').length / 1000)
  }
  const sum = Object.values(sizes).reduce((all, size) => all + size, 0)
  expect(sum, JSON.stringify(sizes, null, 2)).toBeLessThan(MOST)
})

test('the way home is short too, and so is what other views wait for', async () => {
  const lab = new Lab()
  onTestFinished(() => lab.close())
  for await (const { what, value, most } of home(lab)) expect(value, what).toBeLessThanOrEqual(most)
})
