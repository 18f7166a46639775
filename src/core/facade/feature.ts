import type { ActyEvent } from '#activity/state/Registry'
import type { ChallengeRules } from '#battle/state/challenges'
import type { Report } from '#battle/state/reports'
import type { battle_mode } from '#core/battle/battle_mode'
import type { WEB_NOTICE } from '#core/names/chat'
import type { get_way } from '#core/names/items'
import type { Request } from '#core/names/messages'
import type { scene_type } from '#core/names/modules'
import type { auto_type } from '#core/names/timers'
import type { ThrottleRule } from '#core/net/throttle'
import type { Due } from '#core/system/timers'
import type { Place } from '#core/tools/places'
import type { ViewName } from '#core/views/names'
import type { Heard } from '#social/state/chat/message'
import type { Enter } from '#ui/alerts/ways'
import type { Greeting } from '#ui/home/greetings'
import type { Command } from './commands'
import type { Proxies } from './proxies'

/** Rows of the frame's lists. Each is read by its key, of which there is one in all features. */
export interface Rows {
  /** How the end of a battle is told to the server. Battles of a mode without a row are only shown. */
  readonly reports?: { readonly [mode in battle_mode]?: Report }
  /** What the buttons of the lineup alert do. */
  readonly challenges?: { readonly [mode in battle_mode]?: ChallengeRules }
  /** What a jump to a place does, from anywhere. */
  readonly places?: { readonly [place in scene_type]?: Place }
  /** What the list of a thing's sources does. */
  readonly ways?: { readonly [way in get_way]?: Enter }
  /** What is asked again when another player's client tells of a change, for what it says proves nothing. */
  readonly web_notices?: {
    readonly [kind in keyof typeof WEB_NOTICE]?: readonly Request[] | (() => readonly Request[])
  }
  /**
   * What a message between players does, by channel and kind: `'union appoint'`. An announcement of the system channel is
   * "system 17", news of the arenas "news 27".
   */
  readonly heard?: { readonly [message: string]: Heard }
  /** Who was best in a season, by its act id: shown once, when it is over. */
  readonly podiums?: { readonly [act: number]: ViewName }
  /** Red dots that a view answers: they go out as soon as it opens, and the server hears of it. */
  readonly seen?: { readonly [dot: string]: ViewName | readonly ViewName[] }
  /** Messages that do not go each time, by their number. */
  readonly once?: { readonly [message: string]: ThrottleRule }
  /** Who hears that a time has come, by its kind. */
  readonly timers?: { readonly [kind in auto_type]?: Due }
}

/** What is fetched as soon as the home screen stands, so that power and red dots are right before she looks. */
export interface HomeNeed {
  /** No answer may open a view. */
  readonly asks?: readonly Request[]
  readonly tables?: readonly string[]
  /** Only while this module is open. */
  readonly module?: string
  due?(): boolean
}

/** What follows when she has more or fewer of some things: those of the bag with these ids, or that a table names. */
export interface Follows {
  readonly ids: readonly number[] | ((item: number) => boolean)
  changed(): void
}

/** What one topic brings into the game: the export `feature` of a `*.feature.ts` below a feature's `state/`. */
export interface Feature extends Rows {
  /** The home screen reads nothing of it: it comes when that stands, also where its proxy comes before. */
  readonly later?: true
  /** A proxy of its own, or more members of one that others fill too. */
  readonly state?: { readonly [K in keyof Proxies]?: () => Partial<Proxies[K]> }
  readonly command?: Command
  readonly events?: readonly ActyEvent[]
  readonly home?: readonly HomeNeed[]
  /** Lights its red dots, once a page, when what `home` asks for has come. */
  look?(): void
  /** Lights what calls her at a certain time: looked at whenever she comes home. */
  at_home?(): void
  /** What follows when the count of one of these things has changed. */
  readonly things?: readonly Follows[]
  /** Pop-ups that wait for the player to come home, as long as they are due. */
  greetings?(): readonly Greeting[]
  /** Runs once, when every feature's state is there. */
  start?(): void
}
