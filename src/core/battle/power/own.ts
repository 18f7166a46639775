/** The sources that need to know the player's side, as her screens ask them. */
import { find_proxy } from '#core/facade/proxies'
import type { AttrObject } from '../attr/keys'
import type { GrownSpirit } from './records'
import { get_team_info } from './side'
import { type GemAttr, gem_attributes, get_gem_lv, inlay_add, type WornGem } from './sources/gems'
import { group_battle_add } from './sources/space'
import { assistants_add } from './sources/spirits'

const inlaid = () => find_proxy('HeroProxy')?.inlay_zhenbao_info

export const gem_xqadd = (gem: WornGem): AttrObject => inlay_add(gem, inlaid())

/** Its main and random attributes; with a `part` other than 1, all that it adds. */
export const get_gem_attr_arr = (gem: WornGem, part = 1): GemAttr[] =>
  part === 1 ? get_gem_lv(gem) : gem_attributes(gem, inlaid())

export const get_lyao_all_zhuzhan_attr = (spirit: GrownSpirit): AttrObject => assistants_add(spirit, get_team_info())

export const cal_zudui_attr = (zl = find_proxy('HeroProxy')?.team_zl ?? 0, kind: 0 | 1 | 2 = 0): AttrObject =>
  group_battle_add(zl, kind)
