/** A number of a request. An id may be sent as a text, as the keys of a map are; an outcome gets it back as a number. */
export type Num = number | string

/**
 * The fields of a request that only looks something up: it takes, gives and changes nothing, so it may be asked any number of
 * times. Every other one is carried out once, however often she taps while its answer is lost. What an inquiry opens she must have
 * asked for, and still wait for; what any other request brings shows wherever she is.
 */
export type Inquiry<Fields = object> = Fields

/**
 * An inquiry how a place stands, whose answer opens it for her who has asked by `enter_by`. The same answer to a red dot, to a
 * view that needs it, or after a battle opens nothing.
 */
export type Entrance<Fields = object> = Inquiry<Fields>

/** What a message carries although nothing more is known of it: look before using it. */
// biome-ignore lint/suspicious/noExplicitAny: the server decides
export type Open = any
export type Row = Record<string, Open>

/** One entry of a list of rewards or costs as the server writes it. */
export interface Award {
  type: number
  id: number
  shuliang: number
  [more: string]: Open
}

/** What the server may say to a request, of a record that names the numbers: `{ bad: 0, done: 1 } as const`. */
export type Said<States> = States[keyof States]

/** How many of each item, by its id. */
export type Counts = Record<string, number>

/** A number of one item. */
export interface ItemCount {
  item_id: number
  num: number
}

/** A server that takes part in an event of several. Some answers tell only its name, others only its number. */
export type SentServer =
  | string
  | {
      sid?: number
      sid_name?: string
      name?: string
      has_first?: number // 1: whoever won the last time is there
      has_second?: number
    }

/**
 * What an opponent fights with. It is as old as its player's last visit: `get_enemy_team_info` checks what it reads. Numbers
 * that came as texts are numbers at any depth, and lists that came as maps are lists, since her power is reckoned with them.
 */
export type CombatRecord = Row

/** The item that a step has taken. */
export interface Paid {
  cost_item_id: number
  cost_item_num: number
}
