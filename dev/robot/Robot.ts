import { is_running, title_of } from '#activity/state/entry'
import { chance, generator } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { touch } from '#core/touch'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { CITY_LOOT } from '#team/state/cities/rules'
import { FRAGMENTS } from '#team/state/jigsaw/rules'
import { broken_laws } from '#ui/base/testing'
import { events } from '#ui/home/events'
import { begins_anew, default_server, server_entries } from '#ui/login/servers'
import { folders, intendedOf } from '../gallery/entries'
import { flaws } from '../gallery/flaws'
import type { Game } from '../member/Game'
import { shown, words } from '../member/screen'
import { rare_acts, set_phase } from '../server/calendar'
import type { Fault } from '../server/faults'
import { foreign } from '../server/foreign'
import { profile } from '../server/profile'
import { rows } from '../server/rows'
import { respelled, spoilt } from '../server/spoiling'
import { Curiosity, count, raise } from './Curiosity'
import { SERVER_DOTS } from './dots'
import { Errands } from './Errands'
import { left_behind, living } from './living'
import { type Move, moves } from './moves'
import { purse, says_free, taken } from './promises'
import { differences, wealth } from './wealth'

interface Walk {
  taps: number
  /** On the same code the same seed gives the same walk. */
  seed: number
  line: Line
}

/**
 * On a respelled line each reply comes as another server may write it, and all must go as well as on a calm one. So must it on
 * a foreign one: see ../server/foreign.ts.
 * On a rough line one reply in ten is lost, late or refused; on a spoilt one it has a field that is missing, null, doubled
 * or of another type. Then it is only asked that she can always go on, and finds all as it was when the answers are clean.
 */
export type Line = 'calm' | 'respelled' | 'foreign' | 'rough' | 'spoilt'

export type Outing = Walk & { who: string }

/** What she has done and read since a view came to the front. */
interface Stay {
  made: Map<string, number>
  read: Set<string>
  /** How often she has tried everything since she read anything new. */
  rounds: number
}

const MISHAPS: readonly Fault[] = ['lost', 'silent', 'cut', 'late', -1]
/** What lies under the front view comes last; mostly no finger reaches it. */
const BEHIND = 1e6
/** When each move has been made so often and brought nothing new, she waits and begins again; none leads out in the end. */
const IN_VAIN = 4
const ROUNDS = 5
/** In ms: what ends by itself, such as a battle, has ended by then; and how often she looks. */
const WAIT = 300_000
const LOOK = 2000
const MOMENT = 350
/** Of the clock while she waits for what moves. */
const STRIDE = 200
/** Until toasts and effects have gone by themselves. */
const FADING = 5000
/** Drawing takes more of the machine than all else: one move in so many is drawn, the others are only laid out. */
const DRAWN = 10
/** Moves that are told with a fault. */
const TRAIL = 5
/** How many of the rare events run abroad, and for how many taps she enters one more, and follows one more red dot. */
const RARE = 0.2
const TAPS_AN_EVENT = 10
const TAPS_AN_ERRAND = 5
/** Others help themselves in the kitchen of her feast while she is away. */
const is_ingredient = (difference: string): boolean =>
  rows('ZXSYCOOK').some(({ cost }) => difference.startsWith(`item ${awards.get_cost(cost).id} `))
/** Answers that were refused may have raised her power, or told that somebody has robbed her. */
const UNHEARD = new RegExp(`^(power|item (${[...CITY_LOOT, ...FRAGMENTS].join('|')})) `)
/** She is told from which level on. */
const LEVEL = /\d级/
/** How many replies have a mishap, and how many to a login that is to be spoilt. */
const MISHAP = 0.1
const SPOILT_LOGIN = 0.5
const SPOILT_LOGINS = 4
/** Moves with clean answers after spoilt ones. */
const CLEAN = 10

const HOME = 'MainScreen'

/** Clocks and amounts change without anything having happened. */
const gist = (text: string): string => text.replace(/\d+/g, '#')
const sight = (): string =>
  gist(
    shown()
      .map((view) => `${view.name} ${words(view)}`)
      .join(),
  )

const FOLDERS = [...folders().values()]

/** What the states beside these views allow. */
async function intended(views: readonly string[]): Promise<RegExp[]> {
  const beside = FOLDERS.filter((names) => views.some((view) => names.includes(view)))
  return (await Promise.all(beside.flat().map(intendedOf))).flatMap((patterns) => patterns ?? [])
}

/** Plays as a member: of all that a finger can do, it does what promises something new soonest. */
export class Robot {
  readonly reached = new Set<string>()
  /** Views that were asked for and are not written yet. */
  readonly awaited = new Set<string>()
  /** Her moves so far. */
  readonly trail: string[] = []
  /** Each fault once, with the moves that led to it. */
  readonly found = new Map<string, string>()
  private readonly curiosity = new Curiosity()
  private readonly stays = new WeakMap<DisplayNode, Stay>()
  private readonly random: () => number
  private share = MISHAP
  private logged_out = false
  private logging_in = false
  /** Whatever the page asks is what she has tapped for. */
  private tapping = false
  /** What she had before a tap that is to cost nothing. */
  private free: { name: string; purse: number[] } | undefined

  constructor(
    private readonly game: Game,
    private plan: Walk,
  ) {
    this.random = generator(plan.seed)
    chance.seed(plan.seed)
    const oz_logout = () => {
      this.logged_out = true
    }
    game.watch.borrow<object>(globalThis, { oz_logout })
    if (plan.line !== 'calm') game.server.faults.next = () => this.mishap()
  }

  /** Goes on until she has made so many moves, and tells what has gone wrong: nothing when all is well. */
  async walk(taps = this.plan.taps): Promise<string[]> {
    this.hear(this.game.at_login)
    if (this.plan.line === 'foreign' && !this.trail.length) await this.go_abroad()
    while (this.trail.length < taps) await this.step()
    await this.game.go_home()
    await this.game.rest(FADING, STRIDE)
    const lived = living()
    await this.log_in_again()
    if (this.plan.line === 'spoilt') {
      for (let login = 0; login < SPOILT_LOGINS; login++) await this.log_in_spoilt()
      await this.come_clean()
    } else for (const fault of left_behind(lived, living())) this.note(fault)
    return [...this.found.values()]
  }

  /** The server lights every dot once, and heeds what her page tells of them. Some of the rare events run. */
  private async go_abroad(): Promise<void> {
    const { player, now } = this.game.visit
    Object.assign(profile(player).dots, Object.fromEntries(SERVER_DOTS.map((key) => [key, 1])))
    for (const act of rare_acts()) if (this.random() < RARE) set_phase(player, act, 'open', now)
    const errands = new Errands(this.game, this.random, () => this.rest())
    await this.log_in_again()
    // The guide leads her elsewhere.
    if (OZ_MARK.IN_GUIDE) return
    await this.enter_events()
    this.tapping = true
    await errands.run(this.plan.taps / TAPS_AN_ERRAND)
    for (const fault of errands.idle) this.note(fault)
  }

  /** Some of the events that run, each beside an old and a coming run, by their rows and by their entries at home. */
  private async enter_events(): Promise<void> {
    const { game, plan, random } = this
    const activities = retrv('Acty2Proxy')
    const acts = new Set(activities.listed_runs().flatMap((run) => (is_running(run) ? run.act_id : [])))
    const rows = [...acts].flatMap((act) => activities.find_act(act) ?? [])
    const ways = [
      ...rows.map((run) => ({ name: title_of(run), enter: () => activities.enter_acty(run) })),
      ...events().filter(({ note }) => note?.() !== Lang.wsf41[2]),
    ]
    for (const { name, enter } of ways) {
      if (random() * ways.length > plan.taps / TAPS_AN_EVENT) continue
      game.page.hush()
      this.tapping = true
      enter()
      await this.rest()
      const told = game.page.floats().join(', ')
      if (`${game.shown}` === HOME && !LEVEL.test(told)) this.note(`${name} runs, and nobody gets in: ${told}`)
      this.tapping = false
      await game.go_home()
    }
  }

  /** However the answers to her login are spoilt, she gets in where she was, or is told how to try again. */
  private async log_in_spoilt(): Promise<void> {
    const { game } = this
    game.watch.take()
    this.share = SPOILT_LOGIN
    try {
      await game.reload()
      if (OZ_MARK.IN_GUIDE && !profile(game.visit.player).guide) this.note('a spoilt login sends her into the guide')
    } catch (error) {
      const told = game.page.bodies(OZ_NOTICE.SHOW_TOP_UI)
      // Where no role of hers is listed, the start screen asks whether she begins anew, and she stays there.
      const { entry } = default_server(server_entries())
      const is_asked = entry && begins_anew(entry)
      if (!is_asked && !told.some(({ level }) => level))
        this.note(`a spoilt login leads nowhere: ${error} ${JSON.stringify(told)}`)
    }
    this.share = MISHAP
  }

  /** After clean answers nothing is left of the spoilt ones. */
  private async come_clean(): Promise<void> {
    const { plan } = this
    this.plan = { ...plan, line: 'calm' }
    this.game.watch.take()
    await this.game.reload()
    this.hear(this.game.at_login)
    for (let step = 0; step < CLEAN; step++) await this.step()
    await this.log_in_again()
    this.plan = plan
  }

  /** Then every fault is one of the game. */
  private get goes_well(): boolean {
    return ['calm', 'respelled', 'foreign'].includes(this.plan.line)
  }

  private mishap(): Fault | undefined {
    const { line } = this.plan
    if (line === 'respelled') return respelled
    if (line === 'foreign') return (reply) => foreign(reply, this.tapping, this.random)
    if (this.logging_in || line === 'calm' || this.random() >= this.share) return undefined
    if (line === 'spoilt') return (reply) => spoilt(reply, this.random)
    return MISHAPS[Math.floor(this.random() * MISHAPS.length)]
  }

  private async step(): Promise<void> {
    const { game, plan } = this
    const move = (await this.move()) ?? (await this.wait())
    this.trail.push(move ?? 'wait')
    // On a bad line she does not always wait for an answer.
    if (move && plan.line === 'rough' && this.random() < 0.5) await game.run(MOMENT)
    else await this.rest()
    for (const name of game.shown) this.reached.add(name)
    if (this.logged_out) await this.log_in_again()
  }

  private async rest(): Promise<void> {
    const { game } = this
    await game.rest(2 * STRIDE, STRIDE)
    if (this.trail.length % DRAWN === 0) app.draw()
    else app.stage.update()
    this.hear(game.watch.take())
    if (!touch.free) return this.give_up(`taps stay blocked in ${game.shown}`)
    if (!this.goes_well) return
    const { free } = this
    this.free = undefined
    for (const price of free ? taken(free.purse) : [])
      this.note(`${free?.name} says that it is free, and takes ${price}`)
    const seen = flaws(app.stage)
    this.hear([...broken_laws(), ...(seen.length ? flaws(app.stage, await intended(game.shown)) : [])])
  }

  /** The name of what she has done: nothing when she can only wait. */
  private async move(): Promise<string | undefined> {
    if (!touch.free) return undefined
    await this.game.figures_painted()
    this.tapping = true
    const { curiosity, random } = this
    const { made } = this.stay()
    const front = shown().at(-1)
    const open = moves(this.game, random)
    const near = open.filter(({ node }) => front?.contains(node))
    curiosity.look(front?.name ?? '', near)
    const [, done] =
      open
        .filter(({ name }) => `${this.game.shown}` === HOME || count(made, name) < IN_VAIN)
        .map((move) => [curiosity.cost(move) + random() / 2 + (near.includes(move) ? 0 : BEHIND), move] as const)
        .sort(([a], [b]) => a - b)
        .find(([, move]) => this.make(move)) ?? []
    if (!done) return undefined
    curiosity.made(done)
    raise(made, done.name)
    return done.name
  }

  /** Does a finger reach it? Then it is done. */
  private make(move: Move): boolean {
    const free = says_free(move.node) ? { name: move.name, purse: purse() } : undefined
    const done = move.make()
    if (done) this.free = free
    else this.curiosity.missed(move)
    return done
  }

  /** Whatever she has not read here before, such as the next line of a dialogue, makes every move worth trying again. */
  private stay(): Stay {
    const front = shown().at(-1) ?? app.stage
    const stay = this.stays.get(front) ?? { made: new Map(), read: new Set(), rounds: 0 }
    this.stays.set(front, stay)
    if (!stay.read.has(sight())) {
      stay.made.clear()
      stay.rounds = 0
    }
    stay.read.add(sight())
    return stay
  }

  /** For anything new to happen by itself, or to become possible. */
  private async wait(): Promise<string | undefined> {
    const { game } = this
    const front = shown().at(-1)
    const stay = this.stay()
    for (let waited = 0; waited < WAIT; waited += LOOK) {
      this.tapping = false
      await game.rest(LOOK, STRIDE)
      if (!touch.free || shown().at(-1) !== front || !stay.read.has(sight())) return undefined
      const move = await this.move()
      if (move) return move
    }
    stay.made.clear()
    if (++stay.rounds === ROUNDS) await this.give_up(`there is no way out of ${game.shown}`)
    return undefined
  }

  private async give_up(why: string): Promise<void> {
    this.note(why)
    await this.log_in_again()
  }

  /** She has what the page showed her. */
  private async log_in_again(): Promise<void> {
    const { game } = this
    const before = wealth()
    this.hear(game.watch.take())
    this.logging_in = true
    this.tapping = false
    await game.reload()
    this.logging_in = this.logged_out = false
    const lost = differences(before, wealth()).filter((difference) => !is_ingredient(difference))
    if (this.plan.line !== 'foreign') return this.hear([...game.at_login, ...lost])
    const kept = lost.filter((difference) => !UNHEARD.test(difference))
    this.hear([...game.at_login, ...kept, ...game.page.floats().map((text) => `nobody has asked for "${text}"`)])
  }

  private hear(faults: readonly string[]): void {
    for (const fault of faults) {
      const [, awaited] = /^There is no view (\w+)/.exec(fault) ?? []
      if (awaited) this.awaited.add(awaited)
      else if (this.goes_well) this.note(fault)
    }
  }

  private note(fault: string): void {
    const { trail, found } = this
    const way = `after move ${trail.length}: ${trail.slice(-TRAIL).join(', ')}`
    if (!found.has(gist(fault))) found.set(gist(fault), `${fault}\n  ${way}`)
  }
}
