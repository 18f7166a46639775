/** How each family of messages names a consort or a child, and the way back. The server reads the same table. */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Num } from '#core/names/messages/fields'
import { type ChildRecord, type ConsortRecord, type ConsortRow, is_child, type Person } from './records'

const BASE = OZ_COMMON.SC_MID_BASE

type Consort = ConsortRecord | ConsortRow

const id = (who: Consort | ChildRecord): number => Number(who.id)
const mid = (who: Consort): number => who.mid
/** Negative for a hero and for one of the game's own. */
const mid_less_base = (who: Consort): number => who.mid - BASE

interface Scheme {
  child: readonly [kind: number, id: (who: ChildRecord) => number]
  consort: readonly [kind: number, id: (who: Consort) => number]
}

const SCHEMES = {
  treasure: { child: [2, id], consort: [1, mid_less_base] },
  /** Secret treasures, study trips and links to heroes. */
  growth: { child: [1, id], consort: [2, mid] },
  shine: { child: [1, id], consort: [2, mid_less_base] },
  dispatch: { child: [1, id], consort: [2, mid_less_base] },
  /** Garden seats, and CS_FZ_INFO. */
  info: { child: [2, (who) => id(who) + BASE], consort: [1, mid] },
  move: { child: [0, id], consort: [1, id] },
  visit: { child: [1, id], consort: [0, id] },
} satisfies Record<string, Scheme>

export type Addressing = keyof typeof SCHEMES

export function address_of(who: Consort | ChildRecord, addressing: Addressing): { type: number; id: number } {
  const { child, consort }: Scheme = SCHEMES[addressing]
  return is_child(who) ? { type: child[0], id: child[1](who) } : { type: consort[0], id: consort[1](who) }
}

/** Gifts and descendants name her in one of two fields. */
export const gift_address = (who: Person): { id: number; zinv_id: number } =>
  is_child(who) ? { id: 0, zinv_id: id(who) } : { id: id(who), zinv_id: 0 }

/** Who is meant, among these or in the player's own palaces. */
export const addressed = (
  { type, id }: { type: Num; id: Num },
  addressing: Addressing,
  people: readonly Person[] = [...Object.values(retrv('PalaceProxy').mn_d), ...retrv('PalaceProxy').hzs_list1],
): Person | undefined =>
  people.find((who) => {
    const address = address_of(who, addressing)
    return address.type === Number(type) && address.id === Number(id)
  })

/** Changes the live record of a consort or child, and tells the screens. */
export function change(who: Person, fields: Partial<ConsortRecord> | Partial<ChildRecord>): Person | undefined {
  const palace = retrv('PalaceProxy')
  return is_child(who) ? palace.up_hz_data({ ...fields, id: who.id }) : palace.set_fz_data({ ...fields, id: who.id })
}
