/** Residents look for matches in the chat. Whom they offer there can really be had. */
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { hz_zt } from '#core/names/palace'
import { type ChildRecord, full_name } from '#palace/state/records'
import { add_child, household, in_turn } from './household'
import { put_up } from './market'
import { rows } from './rows'
import { type Player, seconds, type World } from './World'

/** The level of a gift, or a price on the market. */
export type Terms = { pinli: number } | { jiage: number }

/** Offers a grown-up child, and gives what the chat is told of it. */
export function seek_match(world: World, family: Player, terms: Terms, traits: Partial<ChildRecord>): object {
  const home = household(family)
  const now = seconds()
  const named = { ...in_turn(rows('ZINVNAME'), family.user_id), xing: family.name.slice(0, 1) }
  const child = add_child(home, { ...named, zhuangtai: hz_zt.adult, daishu: '_4', ...traits })
  const { id, avatar, meili, skill, skill_level, strengthen_level, blood_potential, daishu } = child
  const post = {
    hname: full_name(child),
    avatar,
    meili,
    skill,
    skill_level,
    daishu,
    zinv_id: id,
    strengthen_lvl: strengthen_level,
    blood_potential,
  }
  if ('pinli' in terms) {
    Object.assign(child, terms, { res: now + OZ_COMMON.TIME_LY })
    return { ...post, ...terms }
  }
  const offered = { type: itemtype.CHILD, who: Number(id), name: post.hname, price: terms.jiage }
  const offer = put_up({ world, player: family, now }, 'child', offered)
  Object.assign(child, terms, { hei_res: offer.end })
  return { ...post, pinli: `x${terms.jiage}`, hei_id: String(offer.id) }
}
