/**
 * No state of an answer is a bare number. What the server may say to one kind of request is a record in the `outcomes.ts`
 * nearest to the topic that hears it, or among its pure rules where these work with it. `Said<typeof stamina_purchase>` is then
 * the type of `state`, and the compiler wants a line for each outcome. Its words are these, where they fit:
 *
 * `done`; `bad`: it asks for what is not or can't be; `closed`: not open, or not yet; `over`: not open any more; `early`: she
 * has not earned it yet; `twice`: she has it already; `short`: things are lacking; `too_poor`: money is; `used_up`: she has
 * had all that she may, mostly for today; `sold_out`; `low_vip`, `low_level`; `nobody`: there is no such player.
 * Where something grows, `top` is as far as it goes, and `capped` as far as it may for now. Where more numbers
 * than one say the same, the words of the others end in their numbers: `early: 3, early_4: 4`.
 */

/** What the server says where a request can fail in one way only. */
export const plain_outcome = { refused: 0, done: 1 } as const

/** The same, of answers that write a success as 0. */
export const error_code = { done: 0, refused: 1 } as const
