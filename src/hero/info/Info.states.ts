/*
 * Names the states of the exchange screen and of the hero details, each opened for a given hero or
 * member and, for a further page or a tip, reached by taps.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * A wing can be tapped only after its page has been chosen, hence two taps; wing_list.0 and
 * wing_list.1 are the first two rows, counted with held wings in front.
 */
export const states: States = {
  exchange: member('TeamDHScreen'),
  all_owned: member('TeamDHScreen', { who: 'top1' }),
  to_call: member('HeroInfoView', { param: { hero: 135 } }),
  owned: member('HeroInfoView', { param: { hero: 128 } }),
  fates: member('HeroInfoView', { param: { hero: 111 }, walk: (game) => game.tap('yf_g') }),
  skills: member('HeroInfoView', { param: { hero: 183 }, walk: (game) => game.tap('技能') }),
  wings: member('HeroInfoView', { who: 'old1', param: { hero: 128 }, walk: (game) => game.tap('羽翼') }),
  wing: member('HeroInfoView', { who: 'old1', param: { hero: 128 }, walk: (game) => game.tap('羽翼', 'wing_list.0') }),
  wing_to_come: member('HeroInfoView', { param: { hero: 128 }, walk: (game) => game.tap('羽翼', 'wing_list.1') }),
}
