/** What can be raised of a guardian beast, in the order of the tabs. */
import { getatt, getatt2 } from '#core/battle/attr/strings'
import { advances_of, get_guard_hxapi } from '#core/battle/power/sources/guardian_effects'
import { get_guardian_add, guardian_talent_row } from '#core/battle/power/sources/guardians'
import { retrv } from '#core/facade/proxies'
import { as_ladder } from '#core/growth/curve'
import { tier_end } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Stage } from '#ui/growth/StagesUI'
import { battle_text } from '#wardrobe/common/battle_text'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { get_tmzy, skill_text } from '../state/guardians/adds'
import { guardz2txt } from '../state/guardians/conditions'
import { ARMED, beast_levels, beast_stars, beast_talent_stars } from '../state/guardians/lines'
import type { GuardRecord } from '../state/guardians/records'

type Beast = Row<'GUARD'>

/** Up to this talent star a beast needs the star itself first. */
const FOLLOWING = OZ_COMMON.HP_LEVEL
/** An effect that counts stands before all steps, one that does not after them. */
const REACHED = 0
/**
 * The beast's own effects are numbered from 1 by star, so this only works while stars stay above
 * REACHED and below LATER.
 */
const LATER = 100

/**
 * Feeding works with the level and the exp already gathered towards the next one, which is why exp
 * goes into the ladder and into the popup.
 */
function levels(beast: Beast, own: GuardRecord): GrowthPage {
  const { id, level, exp } = own
  const feeding = beast_levels(beast, exp)
  const ladder = as_ladder(feeding)
  // A changed copy stands for the beast one level on, so the same sum gives both columns and her
  // own record stays untouched. At the top there is no next, and the second column is left out.
  const next = level < ladder.top ? { ...own, level: level + 1 } : undefined
  return {
    adds: [{ title: Lang.guard_both, now: get_guardian_add(own), next: next && get_guardian_add(next) }],
    note: Lang.guard_assist_note,
    step: {
      ladder,
      level,
      label: Lang.xinwu008,
      short: Lang.guard06,
      top: Lang.guard12,
      counted: false,
      pick: (c_max) => Tools.pop_view('GuardSJAlert', { id, level, exp, c_max }),
      // Levels can be raised several at once, so the request names the level to reach; those for
      // stars and talent stars name only the beast.
      request: (target) => ({ t: OZ_NETS.CS_GUARD_SJ, beast_id: id, level: target }),
    },
  }
}

function stars(beast: Beast, own: GuardRecord): GrowthPage {
  const { id, star } = own
  const ladder = beast_stars(beast)
  const next = star < ladder.top ? { ...own, star: star + 1 } : undefined
  // The title tells the present star's effect and the note that of the next, so at the last star
  // the note falls away.
  return {
    adds: [
      { title: get_tmzy(id, star, { zy: true }), now: get_guardian_add(own), next: next && get_guardian_add(next) },
    ],
    note: next && get_tmzy(id, next.star, { zy: true }),
    step: {
      ladder,
      level: star,
      unit: 'star',
      label: Lang.xinwu009,
      short: Lang.guard05,
      top: Lang.guard13,
      beside: { label: Lang.guard55, act: () => preview_stars(beast, star) },
      request: () => ({ t: OZ_NETS.CS_GUARD_SX, beast_id: id }),
    },
  }
}

function preview_stars(beast: Beast, star: number): void {
  // The rows depend on the beast's Talent, not on its id, so beasts of equal Talent share them.
  // With no rows the preview still opens, its amounts left empty.
  const rows = ApiTool.getAPINodes('GUARDSTAR', { Talent: beast.Talent }) ?? []
  const ad_api = Array.from({ length: OZ_COMMON.HP_LEVEL }, (_, place) => {
    // Places count from 0 and stars from 1, so the preview starts at star 1 and ends at HP_LEVEL.
    const at = place + 1
    return {
      star: at,
      title: get_tmzy(beast.id, at, { zy: true }),
      desc: skill_text(beast, at),
      att_add: String(rows.find((row) => row.star === at)?.guardian_att ?? ''),
    }
  })
  Tools.pop_view('TFYLAlert', { title: Lang.guard55, star, ad_api, type: 'star' })
}

/** The amounts of a talent star, and their unit: those of some beasts are percentages. */
function talent_of(id: number, star: number) {
  // A star without a row leaves add undefined, which both readers below then receive.
  const add = guardian_talent_row(id, star)?.add
  // One amount marked per is enough to give the whole star the percent sign.
  return { sums: getatt(add), unit: getatt2(add).some(({ per }) => per) ? '%' : '' }
}

function talents(beast: Beast, own: GuardRecord): GrowthPage {
  const { id, star, talent_star } = own
  const ladder = beast_talent_stars(beast)
  const next = talent_star < ladder.top ? talent_of(id, talent_star + 1) : undefined
  const { sums, unit } = talent_of(id, talent_star)
  // The talent star may catch up with the star but not pass it: with both at 3, and FOLLOWING
  // above 3, the step is held until the star rises. Once the star has reached FOLLOWING the gate
  // is gone for good.
  const held = talent_star >= star && star < FOLLOWING
  // The unit of the next star goes first, because a present star without percentages yields an
  // empty unit and would hide the sign that the next amount needs. At the top the present unit is
  // used.
  return {
    adds: [{ title: Lang.guard_both, now: sums, next: next?.sums, unit: next?.unit ?? unit }],
    note: battle_text(guardian_talent_row(id, talent_star)?.battle_add),
    step: {
      ladder,
      level: talent_star,
      unit: 'star',
      goal: Math.min(tier_end(talent_star), ladder.top),
      label: Lang.stary04,
      short: Lang.shine04,
      top: Lang.guard13,
      ...(held && { gate: { cap: talent_star, text: Lang.guard61, last: true } }),
      beside: { label: Lang.stary03, act: () => preview_talents(beast, talent_star) },
      request: () => ({ t: OZ_NETS.CS_GUARD_TFSX, beast_id: id }),
    },
  }
}

function preview_talents({ Talent: talent, Talent2 }: Beast, talent_star: number): void {
  // The row of star 0 is the state before any step, so it is left out of the preview.
  const ad_api = (ApiTool.getAPINodes('GUARDTFSTAR', { talent, Talent2 }) ?? []).flatMap(({ star, add, battle_add }) =>
    star ? { star, title: Lang.h0218, att_add: String(add), desc: battle_text(battle_add) } : [],
  )
  Tools.pop_view('TFYLAlert', { title: Lang.stary03, star: talent_star, ad_api, type: 'tf' })
}

/** What a well equipped and dressed beast does besides. */
function further_effects(id: number): Stage[] {
  // Both kinds of effect come from her own side as the proxy holds it now, so the marks are right
  // only for the moment the page is built.
  const side = retrv('TempleProxy').guardian_side
  // The advances of the beast's equipment are taken together and compared with each row's
  // threshold: with 7 in all, a row asking 5 is placed at REACHED and one asking 10 at LATER.
  const advances = advances_of(id, side.beast_eqiup_infos)
  const extras = get_guard_hxapi(id, side).map(({ row, reached }) => ({
    at: reached ? REACHED : LATER,
    text: row.desc,
    hint: `${row.name}（${guardz2txt(row)}）`,
  }))
  const equipped = ApiTool.getAPI('BEAST_EQUIP_EF').map(({ advance, text, text1 }) => ({
    at: advances >= advance ? REACHED : LATER,
    text: text1,
    hint: `${text}（${Tools.format(Lang.guard_advances, advance)}）`,
  }))
  return [...extras, ...equipped]
}

function effects(beast: Beast, { id, star }: GuardRecord): GrowthPage {
  // The effects stand in one field parted by @, in the order of the stars that bring them: the
  // first piece belongs to star 1, the second to star 2.
  const own = String(beast.skill_group)
    .split('@')
    .map((text, place) => ({ at: place + 1, text, hint: `${beast.skill_name}${place + 1}${Lang.zbaohc09}` }))
  // Nothing is handed on as before when the proxy names no star; otherwise it is the star below
  // the named one, so 4 gives 3.
  const first = retrv('TempleProxy').see_geff(id)
  // Beasts below the ARMED talent show only their own effects, as the further ones rest on
  // equipment and forms.
  const stages = beast.Talent >= ARMED ? [...own, ...further_effects(id)] : own
  return { stages: { stages, value: star, of: id, before: first === undefined ? undefined : first - 1 } }
}

interface BeastPage {
  txt: () => string
  /** The red dot of a beast's tab. */
  dot?: (id: number) => string
  /**
   * Called with the table row and her record of the same beast; a page is worked out from that
   * record and must be built again after it changes.
   */
  page: (beast: Beast, own: GuardRecord) => GrowthPage
}

/**
 * The place, counted from 0, of the last entry in BEAST_PAGES. It has to move along when a tab is
 * added or removed before that entry.
 */
export const SECRETS = 4

/**
 * The labels are functions, so Lang is read when a tab is drawn and not when this module loads.
 */
export const BEAST_PAGES: readonly BeastPage[] = [
  { txt: () => Lang.herotrain[0], page: levels },
  { txt: () => Lang.herotrain[1], dot: (id) => `risk_tm_guard_${id}_py_star`, page: stars },
  { txt: () => Lang.stary02, page: talents },
  { txt: () => Lang.xinwu010, page: effects },
  // the screen lists them itself
  { txt: () => Lang.guard34, page: () => ({}) },
]
