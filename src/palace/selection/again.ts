import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import type { NetRequest } from '#core/net/order'
import { POOL } from '../state/draws'

/** What a draw has brought. Its `type` says which draw it was; the other fields are what repeating it needs. */
export interface DrawResultParam {
  items: readonly Award[]
  type: number
  num?: number
  pool?: number
  pool_type?: Id
  act_id?: Id
  picktype?: Id
  /** The new spirits' own ids, in the order of their awards. */
  elf_id?: readonly Id[]
  point?: number
  /** A box has given its great prize. */
  great?: boolean
  /** The request of a wheel. */
  t?: NetRequest['t']
  /** The request that repeats it, for a draw that has no type here. */
  again?: NetRequest
}

type Repeat = (result: DrawResultParam) => NetRequest | undefined

/** On these a wheel does not spin a second time. */
const WHEELS = ['ActyNewYearScreen', 'UnionAssemblyScreen', 'Acty139Screen', 'UnionPVPWheelScreen', 'ActyQYXLScreen']
const NO_SPIN = 91
const ZHENXING = 54
const SPIRITS: Partial<Record<number, number>> = { 17: 1, 18: 10, 26: 100 }

const xh = true

const REPEATS: readonly [types: readonly number[], repeat: Repeat][] = [
  [[210], ({ pool }) => ({ t: OZ_NETS.CS_XXIU_SY, pool, xh })],
  [[211], ({ pool }) => ({ t: OZ_NETS.CS_XXIU_SY, pool, act_id: 512, xh })],
  [[7, 8], ({ type }) => ({ t: OZ_NETS.CS_ACT_WS_BUY, type: Number(type === 8), xh })],
  [[9], () => ({ t: OZ_NETS.CS_ACT_CYGG_BUY, xh })],
  [[11], () => ({ t: OZ_NETS.CS_HH_PICK1, xh })],
  [[12], () => ({ t: OZ_NETS.CS_HH_PICK2, xh })],
  [
    [15, 16, 25],
    ({ t, type, items, ...rest }) =>
      t ? { ...rest, t, type: WHEELS.includes(AppConfig.CURR_SCENE_ID) ? NO_SPIN : type, xh } : undefined,
  ],
  [
    [17, 18, 26],
    ({ type, act_id, picktype }) => ({ t: OZ_NETS.CS_ZHUOYAO_ACTYPICK, act_id, num: SPIRITS[type], type: picktype }),
  ],
  [[19, 20], ({ type }) => ({ t: OZ_NETS.CS_ZNQ_PICK, num: type === 19 ? 1 : 10 })],
  [[21, 22], ({ type }) => ({ t: OZ_NETS.CS_ACTY113_PICK, type, xh })],
  [
    [23, 24, 110],
    ({ type, pool_type }) => {
      const act_id = retrv('Acty2Proxy').check_acty_by_type(ZHENXING)
      return { t: OZ_NETS.CS_ZHENXING_PICK, type, pool_type, act_id, xh }
    },
  ],
]

/** The request that draws the same once more. */
export function again_of(result: DrawResultParam): NetRequest | undefined {
  const { again, type, num } = result
  const [, repeat] = REPEATS.find(([types]) => types.includes(type)) ?? []
  return again ?? (repeat ? repeat(result) : { t: OZ_NETS.CS_XXIU_TYPE, type: type - POOL, num, xh })
}
