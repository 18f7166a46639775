import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies, Told } from '#core/names/messages'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { slot_of } from './outfit'
import { is_wing, open_skills } from './space_growth'
import { spent } from './spent'

const wardrobe = () => retrv('ClothesProxy')

function use({ use_sk_suit_id }: Told<'SC_SPACE_CLOTH_USE'>): void {
  wardrobe().use_sk_suit_id = Number(use_sk_suit_id) || 0
}

function won({ cloth_id, suit_id, ...paid }: Replies['SC_SPACE_CLOTH_HC']): void {
  if (!cloth_id) return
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
    1: ({ use_sk_suit_id, data, wing, shengyu, zuduiShengyu }) => {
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
  })

  readonly space_cloth_hc = answer<'SC_SPACE_CLOTH_HC'>({
    0: 'pick010',
    1: 'err01',
    2: 'space16',
    3: won,
    4: 'swing24',
  })

  readonly space_cloth_lvup = answer<'SC_SPACECLOTH_LVUP'>({
    0: 'space28',
    1: 'err01',
    2: 'space29',
    3: 'space30',
    4: 'space31',
    5: raised,
    6: 'swing25',
  })

  readonly space_cloth_use = answer<'SC_SPACE_CLOTH_USE'>({
    0: 'space28',
    1: 'err01',
    2: 'space33',
    3: 'space30',
    4: 'space31',
    5: (reply) => reply.use_sk_suit_id && use(reply),
    6: () => use({}),
  })
}
