/*
 * Makes the clothes of space, the skills of their suits and the wings one part of `ClothesProxy`,
 * and routes their replies to it. Entering by `home` names the request for the main state together
 * with two tables; its reply goes to `space_cloth_main`. Later replies each go to a method of
 * their own. A change of item 9232 runs `check_space_red`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { SpaceClothes } from './SpaceClothes'
import { SuitSkills } from './SuitSkills'
import { Wings } from './Wings'

declare module './ClothesProxy' {
  // Types only: this lets the calls below compile, while `state` has to supply the same three
  // classes at run time. Change both together.
  interface ClothesProxy extends SpaceClothes, SuitSkills, Wings {}
}

const wardrobe = () => retrv('ClothesProxy')

export const feature: Feature = {
  later: true,
  state: { ClothesProxy: () => join({}, new SpaceClothes(), new SuitSkills(), new Wings()) },
  command: {
    [OZ_NETS.SC_SPACECLOTH_MAIN]: (reply) => wardrobe().space_cloth_main(reply),
    [OZ_NETS.SC_SPACE_CLOTH_HC]: (reply) => wardrobe().space_cloth_hc(reply),
    [OZ_NETS.SC_SPACECLOTH_LVUP]: (reply) => wardrobe().space_cloth_lvup(reply),
    [OZ_NETS.SC_SPACE_CLOTH_USE]: (reply) => wardrobe().space_cloth_use(reply),
    [OZ_NETS.SC_SPACESKILL_LVUP]: (reply) => wardrobe().space_skill_lvup(reply),
    [OZ_NETS.SC_SPACESKILL_RESET]: (reply) => wardrobe().space_skill_reset(reply),
    [OZ_NETS.SC_SPACESKILL_JJ]: (reply) => wardrobe().space_skill_jj(reply),
    [OZ_NETS.SC_SPACESKILL_JJ_RESET]: (reply) => wardrobe().space_skill_jj_reset(reply),
    // Replies about feathers come in twins, `yu` and `zdyu`, one for each kind; `space_yu_dh`
    // alone has none.
    [OZ_NETS.SC_SPACE_YU_JFEN]: (reply) => wardrobe().space_yu_jfen(reply),
    [OZ_NETS.SC_SPACE_ZDYU_JFEN]: (reply) => wardrobe().space_zdyu_jfen(reply),
    [OZ_NETS.SC_SPACEYU_SJ]: (reply) => wardrobe().space_yu_sj(reply),
    [OZ_NETS.SC_SPACE_ZDYU_SJ]: (reply) => wardrobe().space_zdyu_sj(reply),
    [OZ_NETS.SC_SPACE_YU_JJIE]: (reply) => wardrobe().space_yu_jjie(reply),
    [OZ_NETS.SC_SPACE_ZDYU_JJIE]: (reply) => wardrobe().space_zdyu_jjie(reply),
    [OZ_NETS.SC_SPACEYU_DH]: (reply) => wardrobe().space_yu_dh(reply),
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_SPACECLOTH_MAIN }],
      tables: ['SPACEWEAPON', 'SPACEWEAPONARTISAN'],
      module: MODULE_NAME.space,
    },
  ],
  once: { [OZ_NETS.CS_SPACECLOTH_MAIN]: 'never' },
  things: [{ ids: [9232], changed: () => retrv('ClothesProxy').check_space_red() }],
}
