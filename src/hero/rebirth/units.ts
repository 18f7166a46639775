/*
 * Turns a hero or a spirit into one common shape, so that the rebirth screen can draw, check and
 * reset either without knowing which it has. The two functions differ in where they look up the
 * record and in the request they build. A unit is a snapshot: its values are read when it is made,
 * so a fresh one is needed after the record changes.
 */
import { get_elf, get_talent, hero_name } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { StarRowStyle } from '#core/tools/stars'
import { Tools } from '#core/tools/Tools'
import { name_with_plus } from '#hero/common/TeamHeroRender'
import { colors } from '#ui/theme/colors'

/** A hero or a spirit as the rebirth screen sees it. */
export interface Unit {
  id: number
  mid: number
  name: string
  level: number
  talent: number
  title: { text: string; textColor: number }
  portrait: string
  sign: string
  stars: Partial<StarRowStyle>
  has_progress(kind: number): boolean
  request(groups: readonly number[]): Request
}

/** A spirit's groups are asked for under numbers of their own. */
const SPIRIT_CODES = 100

export function hero_unit(id: Id): Unit | undefined {
  // Looked up by record id, not by mid; an unknown id gives undefined, which the screen treats as
  // an empty place.
  const hero = retrv('HeroProxy').heroes[id]
  if (!hero) return undefined
  const { mid, level, quality } = hero
  return {
    id: hero.id,
    mid,
    level,
    name: hero_name(mid),
    talent: get_talent(mid),
    title: { text: name_with_plus(mid, quality), textColor: Tools.cal_quality_cor(quality) },
    portrait: Tools.get_mn_res(mid, 'dh'),
    sign: Tools.get_hero_type_res(mid),
    stars: Tools.get_hero_star(hero),
    has_progress: (kind) => Tools.check_hero_noinit({ ...hero }, kind),
    // The hero is named by mid, and groups 1 and 3 are sent as 1|3.
    request: (groups) => ({ t: OZ_NETS.CS_USE_TURN_DATA, mid, type: groups.join('|') }),
  }
}

export function spirit_unit(id: Id): Unit | undefined {
  // The spirit proxy may be absent, in which case there is simply no unit.
  const spirit = find_proxy('LingYaoProxy')?.get_elf_by_id(id)
  if (!spirit) return undefined
  const { mid, level, name = '' } = spirit
  return {
    id: Number(id),
    mid,
    level,
    name,
    talent: Number(get_elf(mid)?.Talent),
    title: { text: name, textColor: colors.brown },
    portrait: Tools.get_elf_res(mid, 'lh'),
    sign: Tools.get_elf_type_res(mid),
    stars: Tools.get_ly_star_style(spirit, {}),
    has_progress: (kind) => Tools.check_elf_noinit(spirit, kind),
    // Spirits are named by record id, and the offset turns groups 1 and 3 into 101|103.
    request: (groups) => ({
      t: OZ_NETS.CS_LINGYAO_CHONGSHENG,
      id,
      type: groups.map((group) => group + SPIRIT_CODES).join('|'),
    }),
  }
}
