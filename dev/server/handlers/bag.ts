import { itemtype } from '#core/names/items'
import type { Said } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { item_purchase } from '#player/state/bag/outcomes'
import { origin, starting } from '../accounts'
import type { Handlers, Visit } from '../define'
import type { Giver, Gives } from '../give'
import { heirlooms } from '../heirlooms'
import { rows } from '../rows'
import { corner } from '../World'
import { change } from './purse'

/** Something to feed a hero with, stamina, and her first summons. */
const FIRST_THINGS = { 901: 10, [OZ_ITEM.kyu]: 2, [OZ_ITEM.ltp]: 3 }

/** Fragments for a star, a new hero and a skin, and equipment for a hero's open slots. */
const FOR_HEROES = { 41111: 130, 41135: 45, 49504: 80, 200406: 1, 200407: 1, 200408: 1 }

/** Heirlooms, a keepsake, and fragments of equipment: enough and too few. */
const FINDS = { 49801: 12, 49803: 3, 44002: 1, 44099: 30, 300601: 45, 300602: 8, 300701: 40 }

/** Enough for some of the gear that heroes wear, and too little for the best. */
const FOR_GEAR = { 45002: 190, 45005: 200, 45006: 35, 45202: 70, 45205: 110, 45206: 20, 49701: 30, 49704: 30, 10806: 6 }

/** Pieces of keepsakes, fragments of formations and things of mayflies: more than she needs. */
const TO_SPARE = {
  44001: 64,
  44002: 38,
  44009: 12,
  44013: 25,
  44017: 90,
  44018: 41,
  44020: 73,
  44021: 8,
  81001: 140,
  81002: 66,
  81003: 18,
  81004: 3,
  81301: 60,
  81302: 45,
  81303: 20,
  1041: 900,
  1042: 35,
  81311: 60,
  81312: 24,
  81313: 12,
  81314: 12,
  81315: 5,
  81316: 3,
  81321: 320,
  81322: 80,
  45401: 60,
  45402: 30,
  49101: 640,
  49102: 380,
  49105: 900,
  49111: 260,
  81100: 320,
  81101: 150,
  81102: 90,
  81103: 34,
  81104: 210,
  81113: 2,
  81115: 1,
  81124: 1,
  81134: 2,
  47001: 2,
  47003: 1,
  47004: 1,
  49620: 260,
  49621: 60,
  83201: 64,
  83202: 150, // spirits
  49204: 240,
  49205: 160,
  49206: 90, // suits and feathers of space
  42101: 3,
  42102: 3,
  42103: 1,
  42111: 7,
  42112: 9,
  42113: 4,
  42114: 1,
  83321: 4,
  83322: 4,
  83323: 1,
  83324: 1,
  83301: 3,
  83302: 1,
  83303: 1,
  83304: 2,
  83311: 24,
  83312: 12,
  83313: 6,
  49501: 340,
  49502: 26,
  49503: 9,
  80501: 60,
  80502: 24,
  80511: 420,
  80512: 46,
  80513: 30,
  80514: 12,
  80522: 52,
  80523: 16,
  45101: 120,
  45102: 84,
  45104: 22,
  45106: 7,
  80541: 260,
  80542: 24,
  49703: 40,
  1036: 50,
  81011: 52,
  81012: 20,
  81013: 47,
  81014: 9,
  81015: 14,
  81016: 2,
  81010: 30,
  81407: 40,
  81408: 12,
  81409: 3,
  81410: 8,
  81411: 160,
  49803: 3,
  49807: 2,
}

/** For an ill consort. */
const MEDICINE = { 78100: 4, 78101: 1 }

/** Bells and fish of pets; what beasts, unreal heroes and hallows of space take. */
const FOR_PETS = { 49401: 64, 49402: 12, 49403: 64, 49404: 32, 49405: 240 }
const FOR_SPACE = { 9252: 900, 9253: 480, 9254: 420, 49201: 160, 49203: 260, 11715: 90 }
/** Iron, drums, mirrors and pens for weapons. */
const FOR_WEAPONS = { 49202: 320, 49211: 30, 49212: 12, 49213: 8, 49214: 4, 49215: 2 }

/** Item id > count. Who has played has some of everything that one can use; at the top, plenty of all that there is. */
export const bag = corner('bag', (player): Record<string, number> => {
  if (origin(player).start === 'fresh') return { ...FIRST_THINGS }
  const { below, least } = starting(player, {
    fresh: { below: 10_000, least: 5 },
    top: { below: Infinity, least: 300 },
  })
  const owned = rows('EQUIP').filter(({ id }) => id < below)
  const some = owned
    .map(({ id, MaxAmount }, index) => [id, Math.min(MaxAmount, least + ((index * 7) % 40))])
    .filter(([id]) => id !== OZ_ITEM.ldd)
  const gear = starting<object>(player, { fresh: {}, veteran: { ...FOR_GEAR, ...TO_SPARE } })
  const companions = starting<object>(player, {
    fresh: {},
    played: FOR_PETS,
    veteran: { ...FOR_PETS, ...FOR_SPACE, ...FOR_WEAPONS },
  })
  return { ...gear, ...FOR_HEROES, ...FINDS, ...MEDICINE, ...Object.fromEntries(some), ...companions }
})

export const IN_BAG: readonly number[] = [itemtype.ITEM, itemtype.YUTU]

const put_in: Giver = ({ player }, { id, shuliang }) => {
  const own = bag(player)
  own[id] = (own[id] ?? 0) + shuliang
}

export const gives: Gives = Object.fromEntries(IN_BAG.map((kind) => [kind, put_in]))

/** Takes what so many cost, of which one is listed at that price in gold, or tells why not. */
type Sale = (visit: Visit, num: number, price: number) => Said<typeof item_purchase> | undefined
/** By item, for those that are not sold freely. */
export const item_sales = new Map<number, Sale>()

export const handlers: Handlers = {
  /** Plunder tokens that she is given become points, and are never seen in the bag. */
  CS_PACK_TYPE_ITEM: (_, { player }) => ({
    data: Object.entries(bag(player))
      .map(([id, num]) => ({ item_id: Number(id), num }))
      .filter(({ item_id }) => item_id !== OZ_ITEM.ldd),
    heirloom: heirlooms(player),
  }),

  CS_BUY_ITEM({ item_id, num }, visit) {
    const item = rows('EQUIP').find(({ id }) => id === Number(item_id))
    const count = Number(num)
    const sale = item_sales.get(Number(item_id))
    const is_pack = item?.id !== OZ_ITEM.xhyflbao && rows('ITEMAWARDS').some((row) => row.item === item?.id)
    if (!item || (is_pack && !sale) || !(sale || item.Buyprice2) || !Number.isInteger(count) || count < 1)
      return { state: item_purchase.bad }
    const refused = sale?.(visit, count, Number(item.Buyprice2))
    if (refused !== undefined) return { state: refused }
    if (!sale && !change(visit, { [itemtype.YBAO]: -Number(item.Buyprice2) * count }))
      return { state: item_purchase.too_poor }
    const own = bag(visit.player)
    own[item.id] = (own[item.id] ?? 0) + count
    return { state: item_purchase.done, equip: item.id, res: own[item.id], num: count }
  },
}
