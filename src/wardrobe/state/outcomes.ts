/** What the server may say to requests about clothes and all else that she dresses up with: pets, beasts, hallows, weapons and wings. */

export const outfit_saving = { done: 0, bad: 1, taken: 2, full: 3 } as const

export const clothes_making = { bad: 0, short: 1, twice: 2, done: 3, early: 4 } as const

/** To who asks what a card has turned her into: `endless` is no matter of time. */
export const transformation = { none: 0, endless: 1, timed: 2 } as const

/** To who uses such a card. */
export const card_use = { short: 0, timed: 1, twice: 2, endless: 3 } as const

/** To who draws clothes. */
export const clothes_draw = { bad: 0, too_poor: 1, done: 2, closed: 3, used_up: 4 } as const

/** What is told of the draw's wishes and exchanges without a reason. */
export const draw_fault = { bad: 0, bad_1: 1, bad_2: 2 } as const

export const clothes_wish = { ...draw_fault, done: 3, twice: 4 } as const

export const custom_clothes_wish = { ...draw_fault, done: 3, closed: 4 } as const

export const clothes_exchange = { ...draw_fault, unknown: 3, short: 4, done: 5, closed: 6 } as const

/** To who strengthens or refines a custom suit. `incomplete`: she lacks clothes of it. */
export const suit_growth = { bad: 0, incomplete: 1, top: 2, short: 3, done: 4 } as const

export const suit_renewal = { incomplete: 0, bad: 1, top: 2, short: 3, done: 4 } as const

export const suit_reset = { needless: 0, done: 1, bad: 2, closed: 3 } as const

/** To who chooses the suit that helps in battle. */
export const battle_suit_choice = { bad: 0, incomplete: 1, twice: 2, done: 3 } as const

/** To who opens a colour that she has filled. */
export const dye_opening = { bad: 0, unfilled: 1, twice: 2, failed: 3, done: 4 } as const

export const dye_feeding = { bad: 0, short: 1, done: 7, done_8: 8, done_9: 9 } as const

export const dye_use = { bad: 0, unknown: 1, locked: 2, put_on: 3, changed: 4, taken_off: 5 } as const

export const mask_growth = { bad: 0, top: 2, short: 3, done: 4 } as const

/** To who wins a piece of the clothes of space, or a wing. */
export const space_clothes_making = { unknown: 0, bad: 1, short: 2, done: 3, wing_done: 4 } as const

/** To who raises one. */
export const space_clothes_growth = {
  unknown: 0,
  bad: 1,
  top: 2,
  incomplete: 3,
  short: 4,
  done: 5,
  wing_done: 6,
} as const

export const space_suit_use = {
  unknown: 0,
  bad: 1,
  twice: 2,
  incomplete: 3,
  short: 4,
  put_on: 5,
  taken_off: 6,
} as const

export const suit_skill_growth = { unknown: 0, bad: 1, top: 2, incomplete: 3, short: 4, done: 5 } as const

export const suit_skill_reset = { unknown: 0, bad: 1, needless: 2, done: 3 } as const

/** To who takes such a skill to its next stage. */
export const suit_skill_advance = { done: 0, bad: 1, locked: 2, top: 3, short: 4 } as const

export const suit_skill_return = { done: 0, bad: 1, locked: 2, needless: 3 } as const

/** To who raises the feathers of a wing, or takes them to their next stage. */
export const feather_growth = { done: 0, bad: 1, short: 2, top: 3, locked: 4 } as const

export const feather_exchange = { bad: 0, done: 1, short: 2 } as const

export const pet_making = { bad: 0, short: 1, twice: 2, done: 3 } as const

/** To who lets a pet begin to grow. `no_keeper`: the hero is missing who looks after them. */
export const pet_awakening = { done: 0, no_pet: 1, done_2: 2, no_keeper: 3, short: 4 } as const

export const pet_growth = { done: 0, no_pet: 1, bad: 2, top: 3, capped: 4, short: 5 } as const

export const pet_reset = { done: 0, no_pet: 1, needless: 2 } as const

export const pet_grace = { bad: 0, done: 1, no_pet: 2, short: 3, short_4: 4 } as const

/** To who has a pet help in battle, or rest. */
export const pet_help = { done: 0, no_pet: 1, no_pet_2: 2, helps: 3, rests: 4 } as const

/** To who has a pet follow her. */
export const pet_following = { nothing_chosen: 0, done: 1, no_pet: 2 } as const

export const pet_finds_claim = { nothing: 0, done: 1 } as const

export const beast_unlocking = { bad: 0, bad_1: 1, short: 2, short_3: 3, done: 4 } as const

export const beast_growth = { bad: 0, locked: 1, short: 2, top: 4, done: 5 } as const

export const beast_stars = { bad: 0, bad_1: 1, top: 2, bad_3: 3, short: 4, too_poor: 5, done: 6 } as const

export const beast_talent = { bad: 0, bad_1: 1, top: 2, short: 3, too_poor: 4, done: 5 } as const

export const beast_advance = { done: 0, bad: 1, locked: 2, top: 3, short: 4 } as const

export const beast_reset = { unknown: 0, bad: 1, needless: 2, done: 3 } as const

/** To who has a beast help in battle, or rest. */
export const beast_help = { bad: 0, locked: 1, bad_2: 2, bad_3: 3, done: 4 } as const

export const unreal_hero_unlocking = { bad: 0, unknown: 1, twice: 2, short: 3, short_4: 4, done: 5 } as const

export const unreal_hero_growth = { locked: 0, short: 1, bad: 2, bad_3: 3, top: 4, top_5: 5, done: 6 } as const

export const unreal_hero_advance = { bad: 0, locked: 1, top: 2, short: 3, too_poor: 4, done: 5 } as const

export const unreal_hero_help = { locked: 0, bad: 1, done: 2 } as const

export const hallow_unlocking = { bad: 0, done: 1, short: 2, short_3: 3, short_4: 4 } as const

export const hallow_growth = { locked: 0, done: 1, short: 2, bad: 3, bad_4: 4, top: 5, top_6: 6 } as const

export const hallow_help = { locked: 0, done: 1, bad: 2, bad_3: 3 } as const

export const hallow_look_opening = { bad: 0, done: 1, twice: 2, short: 3 } as const

export const hallow_look_choice = { bad: 0, done: 1, locked: 2, twice: 3 } as const

export const weapon_forging = { unknown: 0, short: 1, full: 2, busy: 3, done: 4 } as const

/** To who hurries a forge. */
export const forge_speeding = { unknown: 0, needless: 1, bad: 2, short: 3, done: 4 } as const

/** To who takes the weapon out of it. */
export const forge_emptying = { unknown: 0, early: 1, short: 2, done: 3 } as const

export const weapon_identifying = { no_weapon: 0, worn: 1, on_sale: 2, short: 3, needless: 4, done: 5 } as const

export const weapon_enchanting = { no_weapon: 0, done: 1, short: 2, on_sale: 3, top: 4 } as const

export const weapon_melting = { in_use: 0, done: 1 } as const

/** To who offers one on the market. `bound`: it resonates with another. */
export const weapon_offer = {
  bad: 0,
  full: 1,
  bad_2: 2,
  bad_3: 3,
  too_poor: 4,
  done: 5,
  bad_price: 6,
  too_early: 7,
  barred: 22,
  bound: 25,
} as const
