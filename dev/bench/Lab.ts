import { mkdirSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import type { Browser } from 'playwright-core'
import { build, type InlineConfig, type PreviewServer, preview } from 'vite'
import { launchChromium } from '../chromium'
import { GameServer } from '../server/GameServer'
import { game_server } from '../server/plugin'
import { World } from '../server/World'
import { Tab } from './Tab'

const FOLDER = '.cache/bench'

/** The client as players get it, PixiJS alone, and the client's code with a handle for each figure. */
const SITES = {
  client: { page: 'index.html', config: {} },
  bare: { page: 'dev/bench/pages/bare.html', config: { configFile: false } },
  own: { page: 'dev/bench/pages/own.html', config: {} },
} satisfies Record<string, { page: string; config: InlineConfig }>

type Site = keyof typeof SITES

/** Builds, serves and opens pages when they are first asked for. */
export class Lab {
  private browser: Promise<Browser> | null = null
  private readonly servers = new Map<Site, Promise<PreviewServer>>()
  private readonly tabs = new Map<Site, Promise<Tab>>()
  /** Builds come one after the other: they write the same lists. */
  private built = Promise.resolve()

  folder = (site: Site): string => `${FOLDER}/${site}`

  async address(site: Site): Promise<string> {
    const server = await (this.servers.get(site) ?? this.remember(this.servers, site, this.serve(site)))
    const { port } = server.httpServer.address() as AddressInfo
    return `http://127.0.0.1:${port}/${SITES[site].page}`
  }

  /** Somebody who comes for the first time. */
  async visit(address?: string): Promise<Tab> {
    this.browser ??= launchChromium()
    return Tab.open(await this.browser, address)
  }

  /** The page that stays open for all figures. */
  tab(site: Site): Promise<Tab> {
    const open = async () => this.visit(await this.address(site))
    return this.tabs.get(site) ?? this.remember(this.tabs, site, open())
  }

  async close(): Promise<void> {
    await (await this.browser)?.close()
    for (const server of this.servers.values()) await (await server).close()
  }

  private remember<T>(memory: Map<Site, Promise<T>>, site: Site, made: Promise<T>): Promise<T> {
    memory.set(site, made)
    return made
  }

  private async serve(site: Site): Promise<PreviewServer> {
    this.built = this.built.then(() => this.build(site))
    await this.built
    return preview({
      configFile: false,
      logLevel: 'error',
      build: { outDir: this.folder(site) },
      preview: { port: 0, host: '127.0.0.1' },
      plugins: [game_server(new GameServer(new World()))],
    })
  }

  private async build(site: Site): Promise<void> {
    const { page, config } = SITES[site]
    const outDir = this.folder(site)
    mkdirSync(outDir, { recursive: true })
    // Scripts run in another mode, which would choose the development code.
    process.env.NODE_ENV = 'production'
    await build({
      ...config,
      logLevel: 'error',
      build: { outDir, emptyOutDir: true, rolldownOptions: { input: page } },
    })
  }
}
