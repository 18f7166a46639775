import type { Handlers } from '../define'

export const handlers: Handlers = {
  /** No greeting card is on sale. */
  CS_LOONGCARD_MAIN: () => ({ has_sign: [], yxhk_lq: {}, has_buy: {}, zhudao_num: 0, data: [] }),
}
