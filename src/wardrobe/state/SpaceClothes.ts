/*
 * Server replies about space clothes become changes on ClothesProxy here, along with cost
 * handling, pop-ups and messages. The main reply fills the suit in use, the skill and advance maps
 * by suit, and the wings; the later replies change single values of that state. The outcome code
 * of a reply picks a key or a handler, and the handlers do the writing. The getters hold nothing
 * of their own: they work out their result from ClothesProxy at each read.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies, Told } from '#core/names/messages'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { space_clothes_growth, space_clothes_making, space_suit_use } from './outcomes'
import { slot_of } from './outfit'
import { is_wing, open_skills } from './space_growth'
import { spent } from './spent'

const wardrobe = () => retrv('ClothesProxy')

function use({ use_sk_suit_id }: Told<'SC_SPACE_CLOTH_USE'>): void {
  // A missing or non-numeric id becomes 0, which means that no suit is in use; "1001" becomes
  // 1001.
  wardrobe().use_sk_suit_id = Number(use_sk_suit_id) || 0
}

function won({ cloth_id, suit_id, ...paid }: Replies['SC_SPACE_CLOTH_HC']): void {
  if (!cloth_id) return
  // The cost is read from what is left of the reply without the two ids. This stands before the
  // wing branch, which returns early and would otherwise skip it.
  awards.check_xh(spent(paid))
  if (is_wing(cloth_id)) {
    wardrobe().raise_wing(cloth_id, 1)
    return
  }
  fronts.close_pop('SpaceClothQHAlert')
  fronts.pop_view('SpaceHcRes', cloth_id)
  const name = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.suit_name
  if (name && wardrobe().check_suit_collect_byid(suit_id)) fronts.float(texts.format(Lang.space38, name))
}

function raised({ cloth_id, newLevel: level, need, ...paid }: Replies['SC_SPACECLOTH_LVUP']): void {
  const cloth = wardrobe()
    .get_type_cloth(slot_of(cloth_id))
    .find((each) => each.cloth_id === cloth_id)
  // No level, or an id that is neither an owned cloth nor a wing, ends here before cost, pop-up or
  // level is touched.
  if (!level || !(cloth || is_wing(cloth_id))) return
  awards.check_xh(need ?? spent(paid))
  fronts.close_pop('SpaceClothSJConfirmAlert')
  if (is_wing(cloth_id)) wardrobe().raise_wing(cloth_id, level)
  else if (cloth) cloth.qianghua = level
  retrv('HeroProxy').addzl()
}

/** The clothes of space are won one by one and raised; a whole suit can be put into use. */
export class SpaceClothes {
  /** What the suit in use brings to her side. */
  get space_side() {
    const { use_sk_suit_id: suit, cur_suit_skill_cd, space_skilljj, space_wing, shengyu, zdshengyu } = wardrobe()
    // With suit 0 the spread adds nothing, so the skill and scene fields are absent, not empty.
    return {
      shengyu,
      zdshengyu,
      space_wing: space_wing.qianghua,
      ...(suit && {
        space_skill: cur_suit_skill_cd,
        space_skilljj: space_skilljj[suit] ?? {},
        space_scene_id: find_proxy('GameProxy')?.user_space_scene,
      }),
    }
  }

  /** The levels of the open skills of the suit in use. */
  get cur_suit_skill_cd(): Record<string, number> {
    const { use_sk_suit_id: suit, space_skill_cd } = wardrobe()
    return open_skills(suit, space_skill_cd[suit], (mid) => retrv('HeroProxy').get_hero_by_mid(mid))
  }

  readonly space_cloth_main = answer<'SC_SPACECLOTH_MAIN'>({
    [plain_outcome.done]: ({ use_sk_suit_id, data, wing, shengyu, zuduiShengyu }) => {
      // Without data the whole reply is dropped, so the suit in use and the wings keep their
      // values too.
      if (!data) return
      const own = wardrobe()
      own.use_sk_suit_id = use_sk_suit_id || 0
      for (const suit of data) {
        if (!suit) continue
        own.space_skill_cd[suit.suit_id] = keyed(suit.skill_info ?? {})
        own.space_skilljj[suit.suit_id] = keyed(suit.advance_info ?? {})
      }
      own.init_wings({ wing, shengyu, zuduiShengyu })
    },
    [plain_outcome.refused]: null,
  })

  readonly space_cloth_hc = answer<'SC_SPACE_CLOTH_HC'>({
    [space_clothes_making.unknown]: 'pick010',
    [space_clothes_making.bad]: 'err01',
    [space_clothes_making.short]: 'space16',
    [space_clothes_making.done]: won,
    [space_clothes_making.wing_done]: 'swing24',
  })

  readonly space_cloth_lvup = answer<'SC_SPACECLOTH_LVUP'>({
    [space_clothes_growth.unknown]: 'space28',
    [space_clothes_growth.bad]: 'err01',
    [space_clothes_growth.top]: 'space29',
    [space_clothes_growth.incomplete]: 'space30',
    [space_clothes_growth.short]: 'space31',
    [space_clothes_growth.done]: raised,
    [space_clothes_growth.wing_done]: 'swing25',
  })

  readonly space_cloth_use = answer<'SC_SPACE_CLOTH_USE'>({
    [space_suit_use.unknown]: 'space28',
    [space_suit_use.bad]: 'err01',
    [space_suit_use.twice]: 'space33',
    [space_suit_use.incomplete]: 'space30',
    [space_suit_use.short]: 'space31',
    // A reply without an id leaves the suit in use as it is; taking off passes no id, which ends
    // as 0.
    [space_suit_use.put_on]: (reply) => reply.use_sk_suit_id && use(reply),
    [space_suit_use.taken_off]: () => use({}),
  })
}
