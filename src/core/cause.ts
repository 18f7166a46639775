import { AppConfig } from '#core/config/AppConfig'
import { view_queue } from '#core/views/view_queue'
import { handed, handing } from '#engine/handed'

/**
 * Who wants what runs now, and where. All that it sends, schedules or opens is wanted by the same: the command of an answer, a
 * timer's callback and a view's constructor run for the cause for which they were asked for. Without a cause it is she, who has
 * just tapped. So features say `pop_view` and `scene_change`, and the frame decides:
 *
 *                              for her tap                                    by itself
 *     a pop-up                 opens in its turn                              waits until no other is open, and lets hers go first
 *     a failure, a refusal     she reads why                                  nobody is told
 *     an answer to
 *     - an `Inquiry` opens     what she wants to see, while she waits there   nothing
 *     - an `Entrance` opens    the place, if she has asked by `enter_by`      nothing
 *     - anything else opens    what was done, won or lost                     the same
 *     another scene            unless she has gone elsewhere                  the same
 */
export interface Cause {
  /**
   * Nobody has tapped for it: the page does it `by_itself`. `comes_by_itself` reads it for a view that opens, `gives_way` for a
   * pop-up in the queue, and `is_quiet` for a request.
   */
  readonly unasked?: boolean | undefined
  /** It comes again and again, as long as a view is open: where one look fails, the next one may not. */
  readonly recurs?: boolean | undefined
  /** The scene where it is wanted; "" for any. It goes along where the cause itself leads her. */
  scene: string
}

const SHE: Cause = { scene: '' }

export const cause = (): Cause => (handed.now as Cause | undefined) ?? SHE

/** Runs it for that cause. */
export const because_of = <T>(why: Cause | undefined, run: () => T): T => handed.on(why, run)

/**
 * For what nobody has tapped for, such as what its time brings, or a message of the server: no refusal floats, where no answer
 * comes nobody is told, and a pop-up waits until no other is open.
 */
export const by_itself = <T>(run: () => T): T => because_of({ unasked: true, scene: '' }, run)

/** The scene that she sees, or to which she is already on her way. */
export const here = (): string => view_queue.destination || AppConfig.CURR_SCENE_ID

/** Is she still where she wanted it? */
export const still_here = ({ scene }: Cause = cause()): boolean => !scene || scene === here()

/** The cause of what is sent or opened now: it belongs to the scene where she is. */
export function cause_here(): Cause {
  const why = cause()
  return why.scene ? why : { ...why, scene: here() }
}

/** The same promise, but whoever waits for it goes on for this cause, also with `await`. */
export const with_cause = <T>(promise: PromiseLike<T>): Promise<T> => because_of(cause_here(), () => handing(promise))

/** She changes the scene: what is done for the same cause is wanted there. */
export function move_on(scene: string): void {
  const why = cause()
  if (why.scene) why.scene = scene
}
