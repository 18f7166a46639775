/** Greeting cards: packs that give something every day. Client and server share the rules. */
import { act_tid } from '#core/names/activity'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { choices } from '#core/tools/packs'

/** The gift packs that are the cards, by act. */
export const loong2gift: Readonly<Record<number, number>> = {
  [act_tid.yxhk]: 29_002,
  [act_tid.dghk]: 29_003,
  [act_tid.nyhk]: 29_004,
  [act_tid.snhk]: 29_005,
  [act_tid.bzhk]: 29_006,
  [act_tid.gyhk]: 29_007,
  [act_tid.jyhk]: 29_008,
  [act_tid.sslz]: 29_009,
  [act_tid.fyjk]: 29_010,
  [act_tid.dyzk]: 29_011,
  [act_tid.ndqx]: 29_012,
}

/** Prizes that she chooses: the first come with the purchase, the others every day. */
export const FIRST_SLOTS = 2
export const DAILY_SLOTS = 2

export const card_row = (act_id: number): Row<'ACTY146_LIBAO'> | undefined =>
  ApiTool.getAPINode('ACTY146_LIBAO', { id: loong2gift[act_id] ?? 0 })

/** What everybody gets: with the purchase, and every day. */
export const card_awards = ({ normal_award }: Row<'ACTY146_LIBAO'>): { first: string; daily: string } => {
  const [first = '', daily = ''] = String(normal_award).split('@')
  return { first, daily }
}

/** What can be chosen at a daily slot, from 0. */
export const daily_choices = (api: Row<'ACTY146_LIBAO'>, slot: number): string[] =>
  choices({ api, pool: FIRST_SLOTS + slot + 1 })

export const card_tasks = (run: number): readonly Row<'YXFL'>[] =>
  ApiTool.getAPINodes('YXFL', { act_open_id: run }) ?? []

/** Kinds of a blessing, the rarest first. */
export const BLESSINGS = [1, 2, 3] as const
export const PHRASES = 4

/** A blessing that somebody has drawn. */
export interface Blessing {
  name: string
  sid: number
  kind: number
  phrase: number
  award: string
}

/** As players tell each other of it. */
export const packed = ({ kind, phrase, award }: Pick<Blessing, 'kind' | 'phrase' | 'award'>): string =>
  [kind, phrase, award].join('@')

const AWARD = /^\d+#\d+#\d+$/
const one_of = (value: string | undefined, most: number): number => {
  const number = Number(value)
  return Number.isInteger(number) && number >= 1 && number <= most ? number : 1
}

/** What another player's client says may be anything. */
export function unpacked({ Hurt, name, sid }: { Hurt: number | string; name: string; sid: number }): Blessing[] {
  const [kind, phrase, award = ''] = String(Hurt).split('@')
  return AWARD.test(award) ? [{ name, sid, kind: one_of(kind, 3), phrase: one_of(phrase, PHRASES), award }] : []
}
