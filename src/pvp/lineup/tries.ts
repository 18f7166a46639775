import { find_proxy } from '#core/facade/proxies'
import { lingyao_team_type as kind, lingyao_team as team } from '#core/names/hero'

export interface Tries {
  /** Challenges left, as they are written. */
  count?: string
  /** Server time before which she may not challenge again. */
  until?: number
}

const DAILY = 5

const arena = () => find_proxy('JingJiProxy')
const daily = (): Tries => ({ count: `${arena()?.my_chance ?? 0}/${DAILY}`, until: arena()?.res_time })

/** The counter and the cool-down of the kinds of lineup that have one. */
export const TRIES: Readonly<Record<number, () => Tries>> = {
  [kind.jjc_att]: daily,
  [team.nhjjcg1]: daily,
  [team.nhjjcg2]: daily,
  [team.nhjjcg3]: daily,
  [team.kfjjc3]: () => ({
    count: `${arena()?.kfjjc_info?.battle_num ?? 0}`,
    until: arena()?.kfjjc_info?.left_code_time,
  }),
  [team.kfjjc5jg]: () => ({ until: arena()?.kfjjc5_userMsg?.left_code_time }),
  [team.xbskhjg]: () => ({ until: arena()?.xbskh_userMsg?.left_code_time }),
}
