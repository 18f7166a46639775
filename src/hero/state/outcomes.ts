/** What the server may say to requests about heroes: how they grow, what they wear, with whom they fight and who attends them. */

export const hero_summoning = { bad: 0, twice: 1, short: 2, too_poor: 3, done: 4 } as const

/** To who wishes for pieces of a hero. */
export const wishing = { bad: 0, bad_1: 1, no_energy: 2, done: 3, bad_4: 4 } as const

/** To who feeds koi to the wishing pool. */
export const koi_feeding = { short: 0, refused: 1, done: 2 } as const

/** To who turns common souls into those of a hero. */
export const soul_turning = { bad: 0, no_hero: 1, short: 2, done: 3 } as const

export const level_growth = { no_hero: 0, capped: 1, short: 2, done: 3 } as const

/** To who raises a hero beyond the last level. */
export const exceeding_growth = { bad: 0, done: 1, top: 2, short: 3 } as const

export const star_growth = { no_hero: 0, top: 1, short: 2, too_poor: 3, done: 4 } as const

export const talent_growth = {
  no_hero: 0,
  top: 1,
  capped: 2,
  bad: 3,
  short: 4,
  too_poor: 5,
  done: 6,
  capped_7: 7,
} as const

export const glow_growth = { done: 0, top: 1, short: 2, bad: 3 } as const

/** To who raises a hero's mount or river. */
export const companion_growth = { done: 0, bad: 1, short: 2 } as const

export const companion_reset = { done: 0, bad: 1, needless: 2 } as const

export const hero_rebirth = { no_hero: 0, nothing_chosen: 1, short: 2, no_gold: 3, done: 4 } as const

export const practising = { bad: 0, done: 1, no_hero: 2, short: 3, full: 4 } as const

export const practice_refining = { no_hero: 0, top: 1, bad: 2, short: 3, done: 4 } as const

export const equipping = { no_hero: 0, short: 1, low_level: 2, worn: 3, done: 4, unfit: 5 } as const

/** To who takes a hero to the next quality. `incomplete`: it does not wear all that this asks for. */
export const quality_growth = {
  no_hero: 0,
  top: 1,
  incomplete: 2,
  done: 3,
  low_level: 4,
  short: 5,
  too_poor: 6,
  early: 7,
} as const

/** The same, as far as her things go. */
export const quality_leap = { no_hero: 0, top: 1, short: 2, incomplete: 3, done: 4 } as const

/** To who turns scrap iron into a piece of equipment. */
export const piece_exchange = { bad: 0, done: 1, short: 2 } as const

export const skill_point_purchase = { low_vip: 0, done: 1, too_poor: 2, used_up: 3 } as const

/** To who reads manuals for skill points. */
export const manual_use = { low_vip: 0, done: 1, short: 2 } as const

export const skill_growth = {
  no_hero: 0,
  locked: 1,
  capped: 2,
  top: 3,
  no_points: 4,
  too_poor: 5,
  done: 6,
  short: 7,
} as const

export const skill_upgrade = { done: 0, locked: 1, top: 2, short: 3, too_poor: 4 } as const

export const skin_change = { no_hero: 0, unowned: 1, twice: 2, done: 3 } as const

export const skin_unsealing = { bad: 0, done: 1, unowned: 2, twice: 3, short: 4 } as const

/** To whoever raises a skin. */
const SKIN = { done: 0, no_hero: 1, unowned: 2, sealed: 3 } as const

export const skin_level = { ...SKIN, capped: 4, top: 5, short: 6 } as const

/** To who advances or refines one. */
export const skin_step = { ...SKIN, top: 4, short: 5 } as const

/** To who opens one of the nine words of a hero, or raises it. */
export const word_growth = {
  opened: 0,
  bad: 1,
  no_hero: 2,
  top: 3,
  too_poor: 4,
  few_souls: 5,
  few_stars: 6,
  short: 7,
  raised: 10,
  /** The word before it comes first. */
  early: 11,
  low_quality: 12,
  low_talent: 13,
  locked: 14,
  no_hero_15: 15,
} as const

/** To who takes all nine to the next stage. */
export const word_stage = { done: 1, no_hero: 2, early: 3, short: 4, top: 5 } as const

/** To who raises them as far as her things go. */
export const word_leap = { done: 1, top: 3, top_4: 4, short: 5, short_6: 6 } as const

/** To who opens a place for a hero's partner. */
export const partner_place = { done: 0, locked: 1, bad: 2, none_left: 3, short: 4 } as const

export const resonance_growth = { done: 0, locked: 1, top: 2, short: 3 } as const

export const six_paths_opening = { done: 0, no_hero: 1, early: 2, twice: 3, short: 4 } as const

export const six_paths_growth = { done: 0, no_hero: 1, locked: 2, top: 3, bad: 4, capped: 5, short: 6 } as const

export const six_paths_wearing = { bad: 0, done: 1, none: 2, unfit: 3, locked: 4 } as const

/** To who unlocks or raises a sacred object. */
export const sacred_growth = { bad: 0, done: 1, locked: 2, short: 3, top: 4 } as const

export const sacred_image_opening = { bad: 0, done: 1, locked: 2, short: 3, twice: 4 } as const

export const bond_opening = { done: 0, bad: 1, early: 2, short: 3, twice: 4 } as const

export const bond_growth = { done: 0, bad: 1, locked: 2, top: 3, short: 4 } as const

/** To who gives a hero the effect of a costume, or takes it off. */
export const effect_change = { bad: 0, unowned: 1, put_on: 2, unfit: 3, taken_off: 4 } as const

export const lamp_lighting = { locked: 1, twice: 2, short: 4, done: 5 } as const

export const lamp_growth = { unknown: 1, short: 3, done: 4 } as const

/** To who names a hero's substitute, or releases it. */
export const substitution = {
  bad: 0,
  no_hero: 1,
  no_substitute: 2,
  locked: 3,
  locked_4: 4,
  done: 5,
  taken: 6,
  taken_7: 7,
  taken_8: 8,
} as const

export const speed_growth = { done: 0, top: 1, nothing_chosen: 2, short: 3, too_poor: 4 } as const

/** To who gives a lineup a weapon, or takes it away. */
export const weapon_choice = {
  gone: 0,
  on_sale: 1,
  /** It lends its spirit to another. */
  bound: 2,
  unworn: 3,
  done: 4,
  /** Another lineup has it. */
  taken: 5,
  /** There is no such lineup. */
  bad: 9,
  in_forge: 11,
} as const

export const potion_use = { bad: 0, done: 1, short: 2, twice: 3 } as const

export const potion_end = { bad: 0, done: 1, over: 2 } as const

/** To who sends somebody of the palace to attend a hero. */
export const attending = { bad: 0, done: 1, full: 2, taken: 3, unfit: 4, busy: 5 } as const

/** To who sends the best. */
export const attending_of_best = { no_hero: 0, nobody: 1, done: 2 } as const

/** To who has an attendant lend a hero her skills. */
export const skill_lending = { bad: 0, twice: 1, early: 2, done: 3, gone: 4 } as const

/** To who refines somebody of the palace. `undecided`: she has not chosen yet what becomes of the last refining. */
export const person_refining = { bad: 0, done: 1, short: 2, undecided: 3, used_up: 4, low_level: 5, gone: 6 } as const

export const person_growth = { top: 0, short: 1, unfit: 2, too_poor: 3, done: 4, unfit_5: 5, away: 6, gone: 7 } as const

/** To who looks into the hall of the seekers, of the tea party or of the best guilds. */
export const seekers_hall_look = { closed: 1, told: 2 } as const
export const tea_hall_look = { told: 0, closed: 2 } as const
export const guild_hall_look = { closed: 1, told: 3 } as const

/** To who likes somebody there. */
export const seeker_like = { closed: 0, over: 1, used_up: 2, nobody: 3, done: 4 } as const
export const tea_party_like = { done: 0, closed: 1, over: 2, nobody: 3, used_up: 4 } as const
export const guild_hall_like = { closed: 0, over: 1, used_up: 2, nobody: 3, done: 5 } as const
