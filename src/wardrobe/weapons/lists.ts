/*
 * Decides what each mode of the weapon screen lists and which weapons it turns away. LISTS fetches
 * the entries of a type and puts them in order. A Refusal both answers and tells: it returns true
 * if the weapon won't do, and shows her the reason at once. So refused is to be called when she
 * acts, not merely to find out whether something is possible.
 */
import { retrv } from '#core/facade/proxies'
import { spaceweapon_mode as mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { WeaponEntry } from '../common/SpaceWeaponRender'
import { CARRIED, type Forge, LISTED, type SpaceWeapon } from '../state/weapon_rules'
import { is_tied, show_lineups } from './ties'

const wardrobe = () => retrv('ClothesProxy')

/**
 * A finished forge ranks 3, one at work 2, one that can be begun 1 and the rest 0; forges puts the
 * highest rank first and the higher level first within a rank.
 */
const forge_rank = ({ end_time, can_dz }: Forge): number =>
  end_time ? (end_time <= Tools.s_time ? 3 : 2) : Number(!!can_dz)

const forges = (type: number): Forge[] =>
  wardrobe()
    .get_can_forge_weapons(type)
    .sort((a, b) => forge_rank(b) - forge_rank(a) || b.level - a.level)

/**
 * Sorts deep copies, so neither the order nor a later change to an entry reaches the weapons in
 * the proxy.
 */
const sorted = (weapons: readonly SpaceWeapon[], kind: 1 | 2 | 3 | 4): WeaponEntry[] =>
  wardrobe().spaceweapon_sort(structuredClone([...weapons]), kind)

/** The overview marks what has been identified since it was last seen. */
function overview(type: number): WeaponEntry[] {
  const { identify_end } = wardrobe()
  const weapons = wardrobe().get_spaceweapons_by_type(type)
  const marked = weapons.map((weapon) => ({ ...weapon, identify: identify_end.includes(weapon.id) }))
  // Emptied once something is listed, so the marks last for one call and the next gives none. The
  // marks above are made first, from the old array. Calling this just to count the weapons would
  // use them up.
  if (marked.length) wardrobe().identify_end = []
  return sorted(marked, 1)
}

/** What each mode lists of a type; resonance, of what can be linked into the main weapon. */
export const LISTS: Readonly<Record<mode, (type: number, main?: SpaceWeapon) => WeaponEntry[]>> = {
  [mode.zlan]: overview,
  [mode.fjie]: (type) => sorted(wardrobe().get_spaceweapons_by_type(type), 3),
  [mode.jding]: (type) => sorted(wardrobe().get_no_identify_spaceweapons(type), 4),
  [mode.jyi]: (type) => sorted(wardrobe().get_trade_spaceweapons_by_type(type), 2),
  [mode.dzao]: forges,
  [mode.fmo]: (type) => sorted(wardrobe().get_fumo_spaceweapons(type), 1),
  // The type is ignored. Each entry is a copy that bears the main weapon's id as gmid; without a
  // main weapon the list is empty.
  [mode.gm]: (_, main) =>
    main
      ? wardrobe()
          .get_weapon_gmlist(main)
          .map((weapon) => ({ ...weapon, gmid: main.id }))
      : [],
  [mode.shengqi]: () => [],
}

type Refusal = (weapon: SpaceWeapon) => boolean

/**
 * The text is a function, so Lang is read when the refusal is told and not when this module loads.
 */
const carried =
  (text: () => string): Refusal =>
  (weapon) => {
    if (weapon.status === CARRIED) show_lineups(weapon, text())
    return weapon.status === CARRIED
  }
const listed =
  (text: () => string): Refusal =>
  ({ status }) => {
    if (status === LISTED) Tools.float(text())
    return status === LISTED
  }

/** Still resting after she has bought it. */
function is_cold({ cold_time }: SpaceWeapon): boolean {
  // With cold_time 500 and a clock of 440 there are 60 left and it is refused; at 500 nothing is
  // left and it passes.
  const left = cold_time - Tools.s_time
  if (left > 0) Tools.float(Tools.format(Lang.wqjy24, Tools.format_second1(left, 'rsf')))
  return left > 0
}

/** Why a tap on a weapon chooses nothing. The first that holds is told. */
export const REFUSALS: { readonly [each in mode]?: readonly Refusal[] } = {
  [mode.fjie]: [
    carried(() => Lang.spaceweapon32),
    listed(() => Lang.spaceweapon33),
    (weapon) => is_tied(weapon, 'decompose'),
  ],
  [mode.jding]: [carried(() => Lang.spaceweapon87), listed(() => Lang.spaceweapon39)],
  [mode.fmo]: [listed(() => Lang.spaceweapon96)],
  [mode.jyi]: [is_cold],
}

/** What keeps a weapon from being sold, and from being linked into another. */
export const UNSOLD: readonly Refusal[] = [
  listed(() => Lang.wqjy16),
  carried(() => Lang.wqjy17),
  is_cold,
  (weapon) => is_tied(weapon, 'sell'),
]
/**
 * The last one turns away a weapon that has others linked into it: it can't be linked itself while
 * it leads them.
 */
export const UNLINKED: readonly Refusal[] = [
  carried(() => Lang.spaceweapon321),
  listed(() => Lang.spaceweapon112),
  ({ id }) => {
    const leads = wardrobe().get_weapon_gm(id).length > 0
    if (leads) Tools.float(Lang.spaceweapon113)
    return leads
  },
]

/**
 * Stops at the first refusal, so she gets one message and not several. A mode without refusals
 * gives false.
 */
export const refused = (refusals: readonly Refusal[] | undefined, weapon: SpaceWeapon): boolean =>
  !!refusals?.some((refuses) => refuses(weapon))
