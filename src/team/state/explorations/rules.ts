/** What client and server share about the digs, the jigsaw and the cities. */
import { type EventTask, tasks_of } from '#activity/state/event_tasks'

/** What all of them bring, and their shops take. */
export const EXPLORER_COIN = 89_300

/** The status of an event that is going on. */
export const RUNNING = 4
export const OVER = 5

/** The achievements of an event. Its other tasks belong to a pack. */
export const feats_of = (act: number): readonly EventTask[] => tasks_of(act).filter(({ libao_id }) => !libao_id)

/** Kinds of achievements that the jigsaw and the cities have in common. */
export enum tally_feat {
  spent = 64,
  paid = 65,
  score = 66,
}

/** What the server may say to who claims an achievement. */
export enum feat_claim {
  bad = 0,
  closed = 2,
  nothing = 6,
  done = 7,
}

/** Things that another player has, and how often she may still fight for them. */
export enum theft_end {
  bad = 0,
  closed = 1,
  over = 2,
  /** She has fought often enough today. */
  used_up = 4,
  /** That player has lost enough today. */
  guarded = 5,
  gone = 6,
  won = 7,
  lost = 8,
}
