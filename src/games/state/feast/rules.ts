/** How a feast is cooked and kept. For client and server alike. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'

/** Dishes of a feast, and pots of a kitchen. */
export const PLATES = 5
export const POTS = 6
/** A feast lasts two hours, and can begin from the first hour up to the last. */
export const FEAST_TIME = 7200
export const HOURS = { first: 5, last: 22 }
/** Below this VIP level she can't ask for an intimacy. */
export const CHOOSY_VIP = 14
export const MOST_INTIMATE = 99_999
/** An ingredient that is fought for. */
export const LOOT = 1

const TEN_MINUTES = 600

/** Rows of ZXSYPOINT. The first ones are points. */
export enum feast_setting {
  invite = 1,
  /** For the host, when somebody eats. */
  guest = 2,
  spice = 4,
  eat = 5,
  eat_ill = 6,
  eat_safely = 8,
  /** Minutes for which a bad dish is felt. */
  illness = 9,
  cure_price = 11,
  /** For each ten minutes of cooking. */
  speed_price = 12,
  /** For each pot that she has already. */
  pot_price = 13,
}

export const setting = (id: feast_setting): number => ApiTool.getAPINode('ZXSYPOINT', { id })?.point ?? 0

/** What a plate shows. */
export enum plate_state {
  full = 0,
  eaten = 1,
  /** Somebody has fallen ill of it. */
  thrown_away = 2,
}

export type Recipe = Row<'ZXSYCOOK'>

export const recipes = (): readonly Recipe[] => ApiTool.getAPI('ZXSYCOOK')
/** What a recipe takes for one dish, and the dish. */
export const ingredient_of = ({ cost }: Recipe) => awards.get_cost(cost)
export const dish_of = ({ award }: Recipe) => awards.get_cost(award)

export const pot_price = (pots: number): number => pots * setting(feast_setting.pot_price)

/** To have a dish at once. */
export const speed_price = (left: number): number => Math.ceil(left / TEN_MINUTES) * setting(feast_setting.speed_price)

/** How far the tasks have come that are counted from elsewhere, and what she has done for achievements. */
export enum feast_feat {
  feasts = 1,
  dishes = 2,
  steals = 3,
  spices = 4,
  meals = 5,
  points = 6,
}

/** Kinds of tasks. */
export enum feast_task {
  /** Days on which she has looked in. */
  visits = 1,
  paid_days = 2,
  vip = 3,
  battles = 4,
  court = 5,
  activity = 6,
  paid = 7,
}

/** What others have done, by the tabs of the records. */
export enum feast_note {
  robbed = 1,
  defended = 2,
  eaten = 3,
  eaten_ill = 4,
  spiced = 5,
}

export const NOTE_TABS: readonly (readonly feast_note[])[] = [
  [feast_note.robbed, feast_note.defended],
  [feast_note.eaten, feast_note.eaten_ill],
  [feast_note.spiced],
]
/** How a record names who has done it: openly, with a mask, or without the mask that she wore. */
export const mask = { none: 0, worn: 1, lifted: 2 } as const
/** Of a page of records. */
export const NOTES_A_PAGE = 5
