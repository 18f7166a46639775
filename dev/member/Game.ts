import { sockets } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { initgame } from '#core/host/login'
import { OZ_MARK } from '#core/names/common'
import { http } from '#core/net/http'
import { NetLoader } from '#core/net/NetLoader'
import { PreloadTool } from '#core/preload/PreloadTool'
import { load_language, load_table } from '#core/tables/load'
import { resource } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { touch } from '#core/touch'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView, Opening, ViewName } from '#core/views/names'
import { views } from '#core/views/registry'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import { animations } from '#engine/motion/animations'
import { Figure } from '#engine/motion/Figure'
import { resources } from '#engine/pictures/resources'
import { TextInput } from '#engine/text/TextInput'
import { AlertView } from '#ui/base/AlertView'
import { enter } from '#ui/login/enter'
import { begins_anew, default_server, server_entries } from '#ui/login/servers'
import { exported_file } from '../content/owner'
import { ready_role } from '../server/accounts'
import type { ByHand } from '../server/by_hand'
import type { Playing } from '../server/connect'
import type { Visit } from '../server/define'
import { GameServer } from '../server/GameServer'
import { by_rules } from '../server/rows'
import { on_clock, seconds, World } from '../server/World'
import { ahead } from '../server/wanted'
import { leaf, point as point_of } from './finger'
import { open_page, type TableChange } from './page'
import { find, shown, within, words } from './screen'
import { Watch } from './Watch'

export interface Arrival {
  /** Changes her record on the server before she logs in: `(visit) => give(visit, item(901, 5))`. */
  prepare?(visit: Visit): unknown
  /** What comes in place of the local server's answers. */
  answers?: ByHand
  /** When she comes, in ms since 1970. */
  epoch?: number
  /** What greets her at home stays open. */
  greeted?: boolean
  /** Her page reads tables as an owner may have them; the server has those of this game. */
  foreign_tables?: boolean
}

/** In ms of the game: a step of the clock; until opening movements are over and the next tap counts. */
const STEP = 50
const REST = 400
/** In ms: each frame of a stride that is longer. In the game none is longer, however late it comes. */
const LATE_FRAME = 1000
/** Longer than a request waits for its answer. */
const LONGEST = 100_000
/** A control may come so much later. */
const PATIENCE = 5000
/** In real ms: code and pictures are that slow only when they never come. The test's own limit is longer. */
const NEVER = 300_000
const GREETINGS = 20

/** One channel for all turns: to make one takes the browser longer than to use it. */
const { port1, port2 } = new MessageChannel()
const waiting: (() => void)[] = []
port1.onmessage = () => waiting.shift()?.()

/** Whatever the page still has to do in this moment, such as answering promises. */
const turn = (): Promise<void> =>
  new Promise((done) => {
    waiting.push(done)
    port2.postMessage(null)
  })

/** Is a timer due with the next ms? The clock keeps that to itself. */
const is_due = (): boolean =>
  ((clock as unknown as { queue: { due: number }[] }).queue.at(-1)?.due ?? Infinity) <= clock.now() + 1

/**
 * A member in the whole client, on a server inside the page. Whatever lets time pass throws when something has gone wrong:
 * an exception, a logged error such as a table that was read and not declared, a request that no handler answers.
 */
export class Game {
  /** What the page sends, hears and floats. Another one after each login. */
  page!: Playing
  /** What went wrong on her way home. That may be anybody's unfinished work: it stops nobody. */
  at_login: string[] = []
  readonly watch = new Watch()
  readonly server: GameServer
  /** Her page reads tables as this makes them, unless they are foreign. */
  change_table: TableChange | undefined
  private foreign_tables = false

  constructor(
    public who: string,
    server?: GameServer,
  ) {
    this.server = server ?? new GameServer(new World(), this.watch.note)
    this.watch.borrow(http, { ...http })
    this.watch.borrow(sockets, { ...sockets })
    this.watch.borrow(resource, { has: (key) => resources.has(key) || animations.hasFile(key) })
  }

  /** Her record on the server, as a handler has it. Her client is told nothing of a change. */
  get visit(): Visit {
    const { world } = this.server
    const account = world.account(this.who)
    const player = account.players[account.last]
    if (!player) throw new Error(`${this.who} has no role`)
    return { world, account, player, now: seconds() + ahead(account), say() {}, add() {} }
  }

  /** Names of the scene and of what lies on it, the front one last. */
  get shown(): string[] {
    return shown().map(({ name }) => name)
  }

  /** Until she is at home, or where the guide begins. */
  async log_in(arrival: Arrival = {}, storage?: Storage): Promise<void> {
    const { prepare, answers = {}, epoch, greeted, foreign_tables = this.foreign_tables } = arrival
    const { world } = this.server
    this.foreign_tables = foreign_tables
    this.server.by_hand(answers)
    const change_table = foreign_tables ? exported_file : this.change_table
    this.page = await open_page(this.server, { epoch, storage, change_table })
    if (prepare && !ready_role(this.who)) {
      world.create(world.account(this.who), 1, this.who)
      world.account(this.who).last = 1
    }
    void load_table('JSONVER').then(load_language)
    await this.rest(STEP)
    initgame({ id: this.who })
    await this.rest(STEP)
    await on_clock(ahead(world.account(this.who)), () => by_rules(() => prepare?.({ ...this.visit, now: seconds() })))
    const { entry } = default_server(server_entries())
    // The start screen would ask whether she begins anew: she does not.
    if (entry && retrv('GameProxy').serds && !begins_anew(entry)) enter(entry)
    await this.rest()
    if (!greeted && !OZ_MARK.IN_GUIDE) await this.close_all()
    if (!AppConfig.CURR_SCENE_ID) throw new Error([`${this.who} does not get in`, ...this.watch.take()].join('\n'))
    this.at_login = this.watch.take()
    this.server.unknown.clear()
  }

  /** She opens the page again. The server and her device's storage keep what they have. */
  async reload(): Promise<void> {
    this.check()
    await this.log_in({ epoch: clock.epoch() }, localStorage)
  }

  /** Somebody else comes to the same server, with a device of her own. */
  async make_room_for(who: string, arrival?: Arrival): Promise<void> {
    this.check()
    this.who = who
    await this.log_in({ ...arrival, epoch: clock.epoch() })
  }

  /** From wherever she is, until she is at home with nothing open. */
  async go_home(): Promise<void> {
    fronts.scene_change('MainScreen')
    await this.rest()
    await this.close_all()
  }

  /** Closes whatever lies on the scene. */
  async close_all(): Promise<void> {
    for (let left = GREETINGS; left && LayerManager.popedView.size; left--) {
      fronts.close_pop()
      await this.rest()
    }
  }

  /** Opens a scene or pop-up as the game's code would. */
  async open<N extends ViewName>(name: N, ...[param]: NoInfer<Opening<N>>): Promise<void> {
    const made = await views.load(name)
    const is_scene = name.includes('Screen') && !(made?.prototype instanceof AlertView)
    if (is_scene) fronts.scene_change(name as AnyView, param)
    else fronts.pop_view(name as AnyView, param)
    await this.settle()
  }

  /** Taps one after the other with a finger, each when the one before has had its effect. `find` says what a target is. */
  async tap(...targets: string[]): Promise<void> {
    for (const target of targets) {
      await this.touch(target, true)
      await this.settle()
    }
  }

  /**
   * One tap, after which no time passes: for a second tap, or for leaving, while an answer is on its way. `looks`: she first
   * sees what has come under her finger.
   */
  async touch(target: string, looks = false): Promise<void> {
    const end = clock.now() + PATIENCE
    await this.figures_painted()
    let point = point_of(target) ?? leaf(target)
    while (!point && clock.now() < end) {
      await this.pass(REST)
      point = point_of(target)
    }
    if (!point) throw this.missed(`No finger reaches "${target}"`)
    while (looks && app.touch.is_hasty(point.x, point.y)) await this.pass(STEP)
    this.touch_at(point)
  }

  touch_at({ x, y }: Point): void {
    app.touch.begin(1, x, y)
    app.touch.end(1, x, y, clock.now())
  }

  /** Writes into a field. */
  async type(target: string, text: string): Promise<void> {
    const field = find(target).find((node) => node instanceof TextInput)
    if (!field) throw this.missed(`There is no field "${target}"`)
    field.acceptTyped(text, '')
    field.emit('focusOut')
    await this.settle()
  }

  /** Is it there? */
  sees(target: string): boolean {
    return find(target).length > 0
  }

  part<T extends DisplayNode = DisplayNode>(target: string): T {
    const [node] = find(target)
    if (!node) throw this.missed(`There is no "${target}"`)
    return node as T
  }

  /** What is written there; by default in the front view. */
  text(target = this.shown.at(-1) ?? ''): string {
    return words(this.part(target))
  }

  /** Until nothing is on its way and taps count, and so many ms besides. */
  async settle(ms = REST): Promise<void> {
    await this.rest(ms)
    this.check()
  }

  /** Just so many ms, whatever is on its way. */
  async pass(ms: number): Promise<void> {
    await this.run(ms)
    this.check()
  }

  /** `pass` for whoever reads the faults from `watch`. */
  async run(ms: number): Promise<void> {
    const end = clock.now() + ms
    while (clock.now() < end) await this.step(Math.min(STEP, end - clock.now()))
  }

  /** `settle` likewise. Longer strides are quicker. */
  async rest(ms = REST, stride = STEP): Promise<void> {
    const end = clock.now() + LONGEST + ms
    const idle = () => !NetLoader.busy.size && !PreloadTool.loading && touch.free
    for (let left = ms; (left > 0 || !idle()) && clock.now() < end; ) {
      await this.step(stride)
      if (idle()) left -= stride
      // Promises may have something to ask for.
      if (left <= 0) await this.step(0)
    }
  }

  /** A finger reaches what moves only where that is painted, however long it takes. */
  async figures_painted(): Promise<void> {
    app.stage.update()
    await this.until(() => !within(app.stage).some((node) => node instanceof Figure && node.waiting))
  }

  /** Gives the page back as it was; what is on the stage stays. */
  leave(): void {
    WebTool.logout()
    this.watch.end()
  }

  /** Throws what has gone wrong. */
  check(): void {
    const faults = this.watch.take()
    if (faults.length) throw new Error(faults.join('\n'))
  }

  /** Code and pictures come in their own time. The game's waits for them, so that a slow machine plays the same game. */
  private async step(ms: number): Promise<void> {
    const end = clock.now() + ms
    await this.fetched()
    // Tables are there with the next ms: what a view needs comes piece by piece.
    while (PreloadTool.loading && !NetLoader.busy.size && is_due() && clock.now() < end) {
      clock.step(1)
      await this.fetched()
    }
    clock.step(Math.max(0, end - clock.now()), ms > LATE_FRAME ? LATE_FRAME : undefined)
    app.stage.update()
  }

  private async fetched(): Promise<void> {
    await turn()
    await this.until(() => !this.watch.fetching)
  }

  /** Waits in real time. */
  private async until(there: () => boolean): Promise<void> {
    const never = Date.now() + NEVER
    while (!there()) {
      if (Date.now() > never) throw this.missed('Code or pictures do not come')
      await new Promise((go) => setTimeout(go, 1))
    }
  }

  private missed(what: string): Error {
    const seen = shown().map((view) => `${view.name}: ${words(view)}`)
    return new Error([what, ...this.watch.take(), ...seen].join('\n'))
  }
}
