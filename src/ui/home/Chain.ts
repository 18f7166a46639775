import { by_itself } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { load_later } from '#core/pack'
import type { PreloadOrder } from '#core/preload/view_order'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { touch } from '#core/touch'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { view_queue } from '#core/views/view_queue'
import { type Greeting, last, offers, pleasant, urgent } from './greetings'

/** What the chain needs of the home screen. */
interface Home {
  readonly name: string
  readonly is_gone: boolean
  oz_time(fn: () => void, owner: unknown, ms: number): number
  /** Shows that a function has opened, by its row of OPEN. */
  open_kaiqi(id: number): void
}

/** Pop-ups that are only pleasant: so many a login. */
const MOST = 3
const places = Array.from({ length: MOST }, (_, place) => `greeting${place}`)

/** Guides that begin by themselves: the newest stage beyond which they are due, of the hard side and of the story. */
const GUIDES = [
  { guide: 690, stage: 'jying_fb_stage', beyond: 10_082, val: 10_082 },
  { guide: 700, stage: 'normal_fb_stage', beyond: 63, val: 64 },
] as const

const once = { 'a day': { date: true }, ever: {} } as const

/** An explanation has led her to this function before she came home: it is not news to her. */
const was_taught = (id: number): boolean =>
  !!find_proxy('GuideProxy')?.has_taught(ApiTool.getAPINode('OPEN', { id })?.fun ?? '')

/** Has it waited long enough to be shown? With `mark` it counts as seen from now on. */
function is_new({ mark, once: period }: Greeting, set: boolean): boolean {
  if (!mark) return true
  return period
    ? Tools.check_user_locals(mark, { ...once[period], set })
    : !retrv('GameProxy').get_once(`greeting_${mark}`, set)
}

/**
 * What greets the player when she comes home, one after the other. Nothing hangs on a pop-up that says when it has closed:
 * whenever the home screen may have come to rest, it asks anew what is next. Whatever opens counts as seen; what could not be
 * loaded comes again when she comes home the next time.
 */
export class Chain implements Mediator {
  private asked = false
  /** Features are on their way. */
  private waits = false
  /** The marks of what has been asked for since she came home. */
  private readonly tried = new Set<string>()
  /** What is noted once the pop-up of that name is there. */
  private readonly coming = new Map<string, () => void>()

  constructor(private readonly home: Home) {}

  listNotificationInterests(): readonly string[] {
    const { CHECK_MAIN_ALERT, CHECK_NEWMODULAR, CLOSE_POP, LOAD_COMPLETE, SET_GAME_TOUCH } = OZ_NOTICE
    return [CHECK_MAIN_ALERT, CHECK_NEWMODULAR, CLOSE_POP, LOAD_COMPLETE, SET_GAME_TOUCH]
  }

  handleNotification({ name, body }: Notification): void {
    if (name === OZ_NOTICE.LOAD_COMPLETE) this.count(body as PreloadOrder)
    if (name !== OZ_NOTICE.SET_GAME_TOUCH || body) this.next()
  }

  private count({ name, failed }: PreloadOrder): void {
    if (failed) return
    this.coming.get(name)?.()
    this.coming.delete(name)
  }

  /** The answer comes in the next turn, once, however often it is asked for. */
  next(): void {
    if (this.asked || this.home.is_gone) return
    this.asked = true
    this.home.oz_time(this.check, this, 0)
  }

  private get rests(): boolean {
    const at_home = AppConfig.CURR_SCENE_ID === this.home.name && !this.home.is_gone
    return at_home && !LayerManager.popedView.size && !view_queue.loadScreen && touch.free
  }

  private check(): void {
    this.asked = false
    if (!this.rests || this.check_kaiqi() || OZ_MARK.IN_GUIDE || this.check_isOpen_hj() || this.waits) return
    // Most greetings come from features that the home screen does without.
    this.waits = true
    load_later()
      .finally(() => {
        this.waits = false
      })
      .then(
        () => this.welcome(),
        () => {},
      )
  }

  private welcome(): void {
    if (!this.rests || OZ_MARK.IN_GUIDE || this.greet(urgent) || this.greet_kindly()) return
    this.check_alert_end()
  }

  /** A function that has opened. It goes before a guide, which is hidden meanwhile. */
  private check_kaiqi(): boolean {
    const { kaiqi } = retrv('DataProxy')
    let id = kaiqi.shift()
    while (id !== undefined && was_taught(id)) id = kaiqi.shift()
    if (OZ_MARK.IN_GUIDE) Tools.notice(OZ_NOTICE.SET_GUIDE_SHOW, id === undefined)
    if (id !== undefined) this.home.open_kaiqi(id)
    return id !== undefined
  }

  private check_isOpen_hj(): boolean {
    const guides = find_proxy('GuideProxy')
    if (guides?.check_open_model(true)) return true
    const due = GUIDES.find(
      ({ guide, stage, beyond }) => retrv('GameProxy')[stage] > beyond && !guides?.check_m_guide_by_id(guide),
    )
    if (!guides || !due) return false
    guides.open_guide({ id: due.guide, cond: { key: 'stage', val: due.val } })
    return true
  }

  private greet(lines: readonly (() => Greeting[])[], seen = () => {}): boolean {
    for (const line of lines)
      for (const greeting of line()) {
        const { mark, view } = greeting
        if (!views.has(view) || this.tried.has(mark) || !is_new(greeting, false)) continue
        if (mark) this.tried.add(mark)
        this.coming.set(view, () => {
          is_new(greeting, true)
          seen()
        })
        by_itself(() => {
          if (greeting.open) greeting.open()
          else Tools.pop_view(greeting.view as AnyView, greeting.param)
        })
        return true
      }
    return false
  }

  private greet_kindly(): boolean {
    const player = retrv('GameProxy')
    const free = places.find((place) => !player.get_once(place, false))
    return !!free && this.greet(free === places[0] ? [...pleasant, ...offers] : pleasant, () => player.set_once(free))
  }

  /** Nothing new is left: battles that went on without the player, and frames that she has lost. */
  private check_alert_end(): void {
    if (!this.greet(last)) void retrv('GameProxy').check_tx_change()
  }
}
