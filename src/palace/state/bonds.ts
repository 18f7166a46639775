/** A consort's bonds: which she has, and which can be unlocked. The server judges by the same rules. */
import { lacking } from '#core/growth/cost'
import { jiban_type } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { is_systemFZ } from '#core/tools/pictures'
import type { ConsortRecord } from './records'

export type Bond = Row<'JFENGAWARD'>
/** `behind` waits for an earlier bond, `early` for her favour. */
export type BondState = 'done' | 'ready' | 'behind' | 'early'

/** The chains of all who are no heroes, of the game's own, and where those of blood lines begin. */
const COMMON = 0
const OWN = 2036
const LINES = 1000
const FIRST_GUEST = 900
const LINES_WITH_BONDS = [31, 32]
const ORIGINS_WITHOUT = [9, 30]
const LAST_GENERATION = 3
const BY_FAVOUR = 1

export const NAME_LENGTH = 2
export const NAME_FORM = /^[\u4e00-\u9fa5/]+$/
/** Stands for a name that was taken away: the next one costs a book. */
export const TAKEN_AWAY = '0'

export const granted_name = ({ cizi }: ConsortRecord): string => (cizi === TAKEN_AWAY ? '' : cizi)

function chains_of({ mid, avatar, daishu }: ConsortRecord): number[] {
  if (is_systemFZ(mid)) return [COMMON, OWN]
  if (mid < FIRST_GUEST) return [mid]
  const line = Math.floor(Number(avatar) / 10000)
  const [origin = 0, generation = Number.NaN] = daishu.split('_').map(Number)
  const pure = LINES_WITH_BONDS.includes(line) && generation <= LAST_GENERATION && !ORIGINS_WITHOUT.includes(origin)
  return pure ? [COMMON, LINES + line] : [COMMON]
}

export const get_jiban_bymn = (consort: ConsortRecord, all: readonly Bond[] = ApiTool.getAPI('JFENGAWARD')): Bond[] =>
  chains_of(consort).flatMap((chain) => all.filter(({ hero_id }) => hero_id === chain))

export const unlocked_ids = ({ jinfeng }: ConsortRecord): number[] => jinfeng.split('|').filter(Boolean).map(Number)

/** A rank that she came with counts as a promotion made. */
const is_unlocked = (consort: ConsortRecord, { id, type_one, reward }: Bond): boolean =>
  unlocked_ids(consort).includes(id) || (type_one === jiban_type.JINJIE && consort.weifen <= Number(reward))

export const satisfy = ({ pet }: ConsortRecord, { unlock_cond, unlock_numb }: Bond): boolean =>
  unlock_cond !== BY_FAVOUR || pet >= unlock_numb

export function bond_state(consort: ConsortRecord, bond: Bond, hers = get_jiban_bymn(consort)): BondState {
  if (is_unlocked(consort, bond)) return 'done'
  if (!satisfy(consort, bond)) return 'early'
  const before = hers.find(({ id }) => id === bond.required)
  return !before || is_unlocked(consort, before) ? 'ready' : 'behind'
}

/** The first thing of its cost that the player has too little of. */
export const missing_for = ({ cost_item }: Bond): AwardEntry | undefined => lacking(awards.get_award(cost_item))

/** Those that she can unlock and pay for now. */
function ready_bonds(consort: ConsortRecord): Bond[] {
  const hers = get_jiban_bymn(consort)
  return hers.filter((bond) => bond_state(consort, bond, hers) === 'ready' && !missing_for(bond))
}

export const has_ready_bond = (consort: ConsortRecord): boolean => ready_bonds(consort).length > 0

/** A name has to be chosen first, so it is not unlocked together with other bonds. */
export const awaits_name = (consort: ConsortRecord, { type_one }: Bond): boolean =>
  type_one === jiban_type.CIZI && !granted_name(consort)

export const can_unlock_all = (consort: ConsortRecord): boolean =>
  ready_bonds(consort).some((bond) => !awaits_name(consort, bond))

/** These kinds have things as their `reward`. */
export const gives_things = ({ type_one }: Bond): boolean =>
  [jiban_type.JUQING, jiban_type.GIFT, jiban_type.EQUIP].includes(type_one)
