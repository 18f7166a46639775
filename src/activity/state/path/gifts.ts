import { ApiTool, type Row } from '#core/tables/ApiTool'

export type Gift = Row<'ACTY146_LIBAO'>
/** `closed`: the gift before it has not been claimed. `unpaid`: more has to be paid first. */
type GiftState = 'claimed' | 'ready' | 'closed' | 'unpaid'

const FREE = 1
const FOR_PAYERS = 2

export const path_of = (act_id: number): readonly Gift[] => ApiTool.getAPINodes('ACTY146_LIBAO', { act_id }) ?? []

export function gift_state(
  { id, libao_type, libao_id, libao_val }: Gift,
  claimed: readonly number[],
  paid: number,
): GiftState {
  if (claimed.includes(id)) return 'claimed'
  if (Number(libao_id) && !claimed.includes(Number(libao_id))) return 'closed'
  return libao_type === FREE || (libao_type === FOR_PAYERS && paid >= libao_val) ? 'ready' : 'unpaid'
}

/** In two columns the path goes to and fro: of each four the last two change places. */
export const winding = <T>(gifts: readonly T[]): T[] =>
  gifts.map((gift, place) => {
    const turn = { 2: 1, 3: -1 }[place % 4] ?? 0
    return gifts[place + turn] ?? gift
  })
