/*
 * Works out how a banner looks. kind_of picks a kind from the banner's type or, without one, from
 * its skill_type; look_of takes that kind's sign, tone and name lookup from KINDS and combines
 * them with the banner's own fields into picture, caption and second line. Nothing is remembered
 * between calls, so the same banner and tables give the same look.
 */
import { skill_type } from '#core/battle/enums'
import { get_skill_group } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { pictures } from '#core/tools/pictures'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import { head_of } from '../common/BossTx'
import { row_in, unit_name } from '../common/names'
import type { Banner } from '../sim/orders'

interface Kind {
  /** The form of its sign, or the key of its thing's picture. */
  sign: string | ((id: number) => string)
  /**
   * Used as the text colour of the caption.
   */
  tone: number
  /** The caption by the skill's id. */
  name?: (id: number) => string | undefined
}

const { gold, mint, sky, lilac, rose } = colors
const skill_name = (id: number) => get_skill_group(id)?.SC_name
const skill_icon = (id: number) => pictures.get_mn_res(id, 'skill_icon')

/**
 * An entry without a name, or whose lookup finds nothing, gets its caption from Lang.zd_banners
 * unless the banner brings its own skill_name. The lookups differ in what they do with the id:
 * FightGuardJ keeps its last two digits, so 1203 reads row 3, and FightCCSkill matches it against
 * type.
 */
const KINDS = {
  FightHeroSkill: { sign: skill_icon, tone: gold, name: skill_name },
  FightImgSkill: { sign: skill_icon, tone: rose, name: skill_name },
  FightWaySkill: { sign: 'compass', tone: sky, name: (id) => row_in('WAR_LAYOUT', { id })?.name },
  FightGemSkill: { sign: (id) => `item${id}_png`, tone: lilac, name: (id) => row_in('EQUIPGEM', { id })?.equip_gem },
  FightFruitSkill: { sign: (id) => `fruit${id}_png`, tone: mint, name: (id) => row_in('FRUIT', { id })?.skill_name },
  FightHSSkill: { sign: 'mirror', tone: lilac, name: skill_name },
  FightHLSkill: { sign: 'orb', tone: sky },
  FightSKYSkill: { sign: 'shield', tone: gold, name: () => Lang.zd_guarded },
  FightZSkill: { sign: 'drum', tone: rose, name: skill_name },
  FightGuardWZ: { sign: 'bell', tone: rose },
  FightJTSkill: { sign: 'banner', tone: rose },
  FightCSSkill: { sign: 'flame', tone: rose },
  FightSZSkill: { sign: 'soul', tone: mint, name: skill_name },
  FightWingSkill: { sign: 'wings', tone: sky, name: (id) => row_in('EQUIPGEM', { id })?.equip_gem },
  FightGuardJ: { sign: 'horn', tone: gold, name: (id) => row_in('GUARDIAN_SKILL', { id: id % 100 })?.skill_name },
  FightJJieSkill: { sign: 'talisman', tone: sky, name: (id) => row_in('BARRIERMAIN', { id })?.name },
  FightJQSkill: { sign: 'wheel', tone: gold, name: (id) => row_in('URGENTMAIN', { id })?.name },
  FightSKSkill: { sign: 'gown', tone: lilac, name: skill_name },
  FightSKWSkill: { sign: 'feather', tone: lilac },
  FightSKHSkill: { sign: 'conch', tone: mint, name: (id) => row_in('UNREALBEAST', { id })?.name },
  FightCCSkill: { sign: 'scroll', tone: gold, name: (type) => row_in('CCSKILL', { type })?.name },
  FightRaptSkill: { sign: 'lantern', tone: rose, name: (id) => row_in('HERORAPT', { id })?.name },
  FightMaskSkill: { sign: 'mask', tone: lilac },
  FightSunvoSkill: { sign: 'lotus', tone: gold },
  FightKeepsake: { sign: 'pouch', tone: gold },
} satisfies Record<string, Kind>
/**
 * Drawn from the keys of KINDS, which satisfies leaves literal, so both tables below can name only
 * kinds that exist there.
 */
type BannerName = keyof typeof KINDS

const thing = (form: string): string => `thing-${form}_png`

/**
 * Signs that are functions need an id and are left out: flatMap drops their empty array.
 */
export const BANNER_SIGNS = Object.values(KINDS).flatMap(({ sign }) => (typeof sign === 'string' ? thing(sign) : []))

/**
 * A full Record: a new value of Banner's type does not compile until it has a kind here.
 */
const BY_TYPE: Record<NonNullable<Banner['type']>, BannerName> = {
  sswz: 'FightGuardWZ',
  img: 'FightImgSkill',
  way: 'FightWaySkill',
  gem: 'FightGemSkill',
  fruit: 'FightFruitSkill',
  hs: 'FightHSSkill',
  hl: 'FightHLSkill',
  shengyu: 'FightSKYSkill',
  dx: 'FightZSkill',
}

/**
 * Partial, unlike BY_TYPE: a skill type that is not listed compiles and ends as FightHeroSkill.
 */
const BY_SKILL: Partial<Record<skill_type, BannerName>> = {
  [skill_type.jtuan]: 'FightJTSkill',
  [skill_type.cszl]: 'FightCSSkill',
  [skill_type.cszm]: 'FightCSSkill',
  [skill_type.lysz]: 'FightSZSkill',
  [skill_type.wing]: 'FightWingSkill',
  [skill_type.guardj]: 'FightGuardJ',
  [skill_type.jjie]: 'FightJJieSkill',
  [skill_type.jq]: 'FightJQSkill',
  [skill_type.skcloth]: 'FightSKSkill',
  [skill_type.shengqi]: 'FightSKSkill',
  [skill_type.skwing]: 'FightSKWSkill',
  [skill_type.skzh]: 'FightSKHSkill',
  [skill_type.ccheng]: 'FightCCSkill',
  [skill_type.qgsy]: 'FightCCSkill',
  [skill_type.rapt]: 'FightRaptSkill',
  [skill_type.mask]: 'FightMaskSkill',
  [skill_type.sunvo]: 'FightSunvoSkill',
  [skill_type.keepsake]: 'FightKeepsake',
  [skill_type.gem]: 'FightGemSkill',
  [skill_type.stamp]: 'FightGemSkill',
  [skill_type.zhenbao]: 'FightGemSkill',
  [skill_type.fruit]: 'FightFruitSkill',
}

/**
 * A type decides alone: with type 'gem' the skill_type is not looked at. An absent or unlisted
 * skill_type falls through to FightHeroSkill.
 */
export const kind_of = ({ type, skill_type: source }: Banner): BannerName =>
  (type ? BY_TYPE[type] : source && BY_SKILL[source]) || 'FightHeroSkill'

/** What a banner shows. Its second line says who acts and with what; a skill that has no name goes by its kind. */
export function look_of(banner: Banner): { picture: string; caption: string; line: string; tone: number } {
  // count falls back to snum, so snum has to stand before it in this pattern. With neither, count
  // is 1 and the caption gets no suffix; a count of 3 adds " ×3".
  const { skill_id = 0, mid, use_skin, snum = 1, count = snum, stamp_jie, level } = banner
  const kind = kind_of(banner)
  // The annotation widens the entry to Kind, so that name can be read although some entries have
  // none.
  const { sign, tone, name }: Kind = KINDS[kind]
  // An empty skill_name counts as missing, and the table is asked instead.
  const known = banner.skill_name || name?.(skill_id)
  const caption = known || Lang.zd_banners[kind]
  // The kind is named here only if the caption is not already the kind's name, and stamp_jie takes
  // its place. Parts that are empty or false are filtered out before joining; level 0 still shows,
  // because it has become a text by then.
  const line = [
    unit_name(mid),
    stamp_jie ? `${Lang.stamp01}${Tools.num2str(stamp_jie)}${Lang.zbaohc09}` : known && Lang.zd_banners[kind],
    level !== undefined && `${level}${Lang.ji}`,
  ]
  // Whoever acts comes before the sign: with a mid the picture is that head, even if head_of finds
  // none and returns "". Without one, a sign function receives skill_id, or 0.
  const picture = mid ? head_of(mid, use_skin) : typeof sign === 'string' ? thing(sign) : sign(skill_id)
  return {
    picture,
    caption: count > 1 ? `${caption} ×${count}` : caption,
    line: line.filter(Boolean).join(' · '),
    tone,
  }
}
