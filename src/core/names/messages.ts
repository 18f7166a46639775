import type { ActivityReplies, ActivityRequests } from './messages/activity'
import type { ArenaReplies, ArenaRequests } from './messages/arena'
import type { FestivalReplies, FestivalRequests } from './messages/festival'
import type { Num } from './messages/fields'
import type { GamesReplies, GamesRequests } from './messages/games'
import type { GuildReplies, GuildRequests } from './messages/guild'
import type { HeroReplies, HeroRequests } from './messages/hero'
import type { PalaceReplies, PalaceRequests } from './messages/palace'
import type { PlayerReplies, PlayerRequests } from './messages/player'
import type { SocialReplies, SocialRequests } from './messages/social'
import type { SpiritReplies, SpiritRequests } from './messages/spirit'
import type { StageReplies, StageRequests } from './messages/stage'
import type { TeamReplies, TeamRequests } from './messages/team'
import type { TimedReplies, TimedRequests } from './messages/timed'
import type { WardrobeReplies, WardrobeRequests } from './messages/wardrobe'
import type { OZ_NETS } from './nets'

/** Fields of each request beside `t`. */
export interface Requests
  extends PlayerRequests,
    HeroRequests,
    StageRequests,
    PalaceRequests,
    WardrobeRequests,
    SpiritRequests,
    ArenaRequests,
    GuildRequests,
    SocialRequests,
    ActivityRequests,
    TeamRequests,
    FestivalRequests,
    GamesRequests,
    TimedRequests {}

/**
 * Fields of each answer beside `t`. What comes gets the form that its type promises (core/net/shape.ts), so a type is exact:
 * - A field gets its form at any depth: "12" becomes 12 where a number belongs, and a map becomes a list where a list does.
 *   What can't be read so is left out. `Open` stays as it came.
 * - `?` marks what an answer may leave as it was.
 * - A server may leave out what is empty. Once an answer says more than its state, each of its lists and maps without `?` is
 *   there. With its state alone it may be a refusal: the outcome that is none takes the list as `{ data = [] }`.
 */
export interface Replies
  extends PlayerReplies,
    HeroReplies,
    StageReplies,
    PalaceReplies,
    WardrobeReplies,
    SpiritReplies,
    ArenaReplies,
    GuildReplies,
    SocialReplies,
    ActivityReplies,
    TeamReplies,
    FestivalReplies,
    GamesReplies,
    TimedReplies {}

type Numbers = typeof OZ_NETS
type ByNumber = { [K in keyof Requests & keyof Numbers as Numbers[K]]: Requests[K] }
type ByNotice = { [K in keyof Replies & keyof Numbers as Numbers[K]]: Replies[K] }

/** Ways of sending that the request loader reads from the record. */
export interface SendFlags {
  skip?: boolean // do not ask the throttle
  noback?: boolean // no answer is awaited
  nowait?: boolean // never give up
  xh?: boolean // never send again
  difinfo?: boolean // several of one message in a preload
  enters?: boolean // its answer opens a place
  unasked?: boolean // the page adds it to what she has asked: see `by_itself`
}

/** The record of one kind of request: `RequestOf<typeof OZ_NETS.CS_USER_INFO>`. */
export type RequestOf<T extends keyof ByNumber> = { t: T } & ByNumber[T] & SendFlags

/** One object type in place of several: so the compiler finds it among others by its `t`. */
type Flat<T> = T extends object ? { [Field in keyof T]: T[Field] } : never

/** The name of the only field, if it is a number; `none` where there is no field. */
type OnlyNumber<Fields> = [object, keyof Fields] extends [Fields, never]
  ? 'none'
  : {
      [F in keyof Fields]-?: [Fields, Num, keyof Fields] extends [Record<F, Num>, Fields[F], F] ? F : never
    }[keyof Fields]

/** The requests that have nothing but that field. */
type Alike = { [T in keyof ByNumber as OnlyNumber<ByNumber[T]>]: T }
type Others = Exclude<keyof ByNumber, Alike[keyof Alike]>

/**
 * Any request, with the fields of its own. Those that are alike are one type: the compiler compares each with all others
 * where code chooses between two requests, and gives up when there are a thousand.
 */
export type Request =
  | { [F in keyof Alike]: Flat<{ t: Alike[F] } & Record<Exclude<F, 'none'>, Num> & SendFlags> }[keyof Alike]
  | { [T in Others]: Flat<RequestOf<T>> }[Others]

/** What an answer tells: it may leave out any field, and the throttle's has none. */
export type Told<N extends keyof Replies> = Partial<Replies[N]>

/** The body of an answer by its notice: `Reply<typeof OZ_NETS.SC_USER_INFO>`. */
export type Reply<T extends keyof ByNotice = keyof ByNotice> = ByNotice[T] & { t: string; state?: number }

/** Fields as features get them back: a number is one, though it may have been sent as a text (core/net/question.ts). */
type Numbered<Fields> = {
  [F in keyof Fields]: [Num] extends [Fields[F]] ? Exclude<Fields[F], string> : Fields[F]
}

/** The fields of the request that an answer answers; any may be absent, and the answer may come unasked. */
export type Question<N extends keyof Replies> = N extends `SC_${infer Stem}`
  ? `CS_${Stem}` extends keyof Requests
    ? Partial<Numbered<Requests[`CS_${Stem}`]>> & SendFlags
    : SendFlags
  : SendFlags
