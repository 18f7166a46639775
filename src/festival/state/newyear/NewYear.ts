import { retrv } from '#core/facade/proxies'

/** The wheels of New Year: one runs at a time. */
export const NEW_YEAR_WHEELS = [209, 217, 218]

export class NewYear {
  /** The wheel that is listed, or 0. */
  get act_newyear(): number {
    return retrv('Acty2Proxy').current_act(NEW_YEAR_WHEELS) ?? 0
  }
}
