/** What the server may say to requests of the festivals. */

export const tale_gift = { closed: 0, twice: 1, bad: 2, early: 3, done: 4, over: 5 } as const

/**
 * Each reply has its own numbering, so a state must be read by its own table: 5 is done here but
 * over in tale_gift.
 */
export const clothes_claim = { closed: 0, bad: 1, unknown: 2, early: 3, twice: 4, done: 5 } as const

export const blood_feat = { closed: 0, bad: 1, early: 2, twice: 3, done: 4 } as const

/**
 * The same words as blood_feat in another order: 4 is done there and twice here.
 */
export const blood_day = { closed: 0, done: 1, bad: 2, early: 3, twice: 4 } as const

/**
 * Success is 7, with too_poor after it at 8, so it has to be matched exactly and not as the
 * highest number.
 */
export const blood_purchase = {
  closed: 0,
  unknown: 1,
  bad: 2,
  low_vip: 3,
  over: 4,
  sold_out: 5,
  short: 6,
  done: 7,
  too_poor: 8,
} as const

export const charging = { closed: 0, none_left: 1, done: 2 } as const

export const mixing = { closed: 0, done: 1, short: 2 } as const

/**
 * The numbers need not run on: 3 has no name here, and done is 4.
 */
export const child_credit = { closed: 0, bad: 1, nobody: 2, done: 4 } as const

/**
 * Zero is not closed everywhere: here it is bad, and closed is 1.
 */
export const suit_exchange = { bad: 0, closed: 1, short: 2, owned: 3, done: 4 } as const

/**
 * The fight's good outcome is begun, 4. In timed_fight that number means no_ticket, and begun is
 * 5.
 */
export const blood_fight = {
  closed: 0,
  unknown: 1,
  asleep: 2,
  spent: 3,
  begun: 4,
  failed: 5,
  no_ticket: 6,
  used_up: 7,
  barred: 8,
} as const

export const timed_fight = { closed: 0, unknown: 1, asleep: 2, spent: 3, no_ticket: 4, begun: 5 } as const

export const swamp_result = { closed: 0, asleep: 1, purified: 2, no_ticket: 3, void: 4, done: 5 } as const

export const blood_result = { closed: 0, unknown: 1, late: 2, void: 3, done: 4, failed: 5, no_ticket: 6 } as const

/**
 * Beside blood_result, done and late have moved: 4 is done there and late here.
 */
export const timed_result = { closed: 0, unknown: 1, void: 2, done: 3, late: 4 } as const

/** Of rankings, two states bring the list. */
export const blood_ranking = { closed: 0, done: 1, also_done: 2 } as const

/** The one by damage in the container. */
export const damage_ranking = { closed: 0, bad: 1, done: 2, also_done: 3, early: 4 } as const

export const blood_entry = { closed: 0, over: 1, open: 2 } as const

export const blood_draw = { closed: 0, bad: 1, short: 2, done: 3 } as const

export const blood_login = { closed: 0, bad: 1, early: 2, too_early: 3, twice: 4, done: 5 } as const

export const piece_exchange = { closed: 0, done: 1, short: 2, owned: 3 } as const

export const address_note = { no_prize: 0, told: 1, saved: 2, incomplete: 3 } as const

/**
 * Shares its first three states with anniversary_gift and adds early, for an award not yet
 * reached.
 */
export const anniversary_claim = { closed: 0, done: 1, twice: 2, early: 3 } as const

export const anniversary_gift = { closed: 0, done: 1, twice: 2 } as const

/**
 * Here 0 is over and closed is 2, unlike the claim and the gift above.
 */
export const anniversary_draw = { over: 0, bad: 1, closed: 2, short: 3, done: 4 } as const

export const anniversary_exchange = { bad: 0, short: 1, sold_out: 2, over: 3, done: 4 } as const

export const pass_claim = { bad: 0, closed: 1, twice: 3, done: 4, early: 5 } as const

/**
 * Closed and early agree with pass_claim, but done is 2 here and 4 there.
 */
export const pass_claims = { closed: 1, done: 2, early: 5 } as const

export const pass_tier = { bad: 0, closed: 1, too_poor: 2, owned: 3, done: 4 } as const

export const pass_levels = { closed: 0, top: 1, too_poor: 2, done: 3 } as const

/**
 * Has no twice; 3 is left without a name, and full is 4.
 */
export const pass_task = { bad: 0, done: 1, early: 2, full: 4 } as const

export const pass_challenge = { bad: 0, done: 1, early: 2, twice: 3 } as const

export const pass_replacement = { bad: 0, done: 1, too_poor: 2, spent: 3 } as const

export const pass_gift = { closed: 0, done: 1, twice: 2 } as const

export const pass_exchange = { closed: 0, bad: 1, over: 2, sold_out: 3, short: 4, done: 5 } as const

/** Awards for the packs that she has bought on gift days; one claim takes all that wait, or none. */
export const gift_day_claim = { closed: 0, bad: 1, twice: 2, early: 3, no_pack: 4, done: 5, none_wait: 6 } as const

export const riddle_answer = { closed: 0, answered: 1, passed: 2 } as const

export const winter_claim = { bad: 0, done: 1, twice: 2, early: 3, closed: 4 } as const

export const tree_gift = { closed: 0, unchosen: 1, taken: 2, done: 3, short: 4 } as const

/** The gift that a greeting card brings each day. */
export const card_day = { closed: 0, twice: 1, unchosen: 2, not_hers: 3, bad: 4, done: 5 } as const

/**
 * The greeting cards' feature keys its answers by these: closed and early each give a text, while
 * done asks the server for the cards' state again.
 */
export const card_claim = { closed: 0, done: 1, early: 2 } as const

/**
 * The feature has no entry of its own for drawn. That reply falls to its other handler, which
 * passes the blessing on only when it carries an award.
 */
export const blessing = { closed: 0, drawn: 1, twice: 2 } as const
/**
 * Only 11 is success; the eleven states below it each name a different reason why no fight took
 * place.
 */
export const siege_fight = {
  bad: 0,
  closed: 1,
  over: 2,
  no_hero: 3,
  resting: 4,
  busy: 5,
  changed: 6,
  fallen: 7,
  short: 8,
  cleared: 9,
  no_ally: 10,
  done: 11,
} as const

export const event_help = { bad: 0, closed: 1, over: 2, no_hero: 3, twice: 4, used_up: 5, done: 6 } as const

export const beast_entry = { bad: 0, closed: 1, open: 3 } as const

/**
 * Nothing is named 9, and used_up at 10 follows done at 8, so a higher number does not mean a
 * better outcome.
 */
export const beast_blow = {
  bad: 0,
  closed: 1,
  over: 2,
  resting: 3,
  fallen: 4,
  spent: 5,
  boon_first: 6,
  no_hero: 7,
  done: 8,
  used_up: 10,
} as const

/**
 * Skips 4 and 6, and a fallen state comes after done.
 */
export const beast_boon = { bad: 0, closed: 1, over: 2, early: 3, done: 5, fallen: 7 } as const

export const beast_skill = { bad: 0, closed: 1, over: 2, no_hero: 3, used: 4, working: 6, done: 7 } as const

export const beast_revival = { bad: 0, closed: 1, over: 2, alive: 3, too_poor: 4, too_often: 5, done: 6 } as const

/** Awards of tasks, against the beast as in the siege. */
export const event_award = { bad: 0, closed: 1, over: 2, early: 3, twice: 4, failed: 5, done: 6 } as const

export const beast_like = { bad: 0, closed: 1, over: 2, nobody: 3, used_up: 4, done: 5 } as const

/**
 * Done is 3 as open is in beast_entry, with 2 unnamed in both.
 */
export const beast_ranking = { bad: 0, closed: 1, done: 3 } as const

/**
 * Closed is 4 here but 1 in beast_like; done is 5 in both.
 */
export const siege_like = { over: 0, nobody: 1, used_up: 2, closed: 4, done: 5 } as const

/** A remedy or a revival. */
export const siege_remedy = { bad: 0, closed: 1, over: 2, no_need: 3, too_poor: 4, too_often: 5, done: 7 } as const
