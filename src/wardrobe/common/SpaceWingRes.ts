/*
 * Turns a new look into the title, picture, lines and note of a result pop-up. The `type` in the
 * parameter picks a maker from `KINDS`, and `result` hands the whole parameter to it. For beasts,
 * wings and feathers, an `old` level means growth, with both levels named; without one the look
 * counts as won.
 */
import { unreal_beast_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { level_adds } from '../state/cloth_sums'
import { stage_at } from '../state/companions'
import {
  type FeatherKind,
  feather_grades,
  feather_look,
  feather_text,
  look_at,
  WINGS,
  type WingId,
  wing_picture,
} from '../state/space_growth'

/** A new look: what has been won, or has grown from one level to another. */
interface NewLook {
  type: 'beast' | 'pet' | 'space_wing' | 'team_wing' | FeatherKind
  id?: number
  /**
   * Tested for truth, so 0 is the same as none.
   */
  old?: number
  new: number
}

const SIZE = 380
const picture = (source: string) => ({ source, width: SIZE, height: SIZE })

function beast({ id = 0, old, new: level }: NewLook): Result {
  // A beast not yet in the proxy still needs its id for the sums.
  const own = retrv('ClothesProxy').space_beast[id] ?? { unreal_beast_id: id }
  // Overrides the level of her own record, so the lines compare the two levels given here,
  // whatever level the record holds by now.
  const adds = (at: number) => unreal_beast_add({ ...own, level: at })
  // From 4 to 5, the lines compare the sums at both levels and the names are 4 and 5, each with
  // the level word. For a beast just won, the lines hold the sums at its level alone.
  return {
    title: old ? Lang.companion_looks : Lang.companion_joins,
    picture: picture(`spacebeast${id}_${stage_at(id, level)}_png`),
    lines: old ? attr_lines(adds(old), adds(level)) : attr_lines(adds(level)),
    ...(old && { names: [`${old}${Lang.ji}`, `${level}${Lang.ji}`] as const }),
    note: Tools.get_unreal_name(id, level),
  }
}

/**
 * Pets ignore `old`: they only ever join.
 */
const pet = ({ id = 0 }: NewLook): Result => ({
  title: Lang.companion_joins,
  picture: picture(Tools.get_item_res(itemtype.MM, id)),
  lines: [],
  note: Tools.get_item_name(itemtype.MM, id),
})

const WING_SIZE = { width: 480, height: 384 }

/**
 * Takes the wing first and the look later, so that one maker serves both kinds of wings in
 * `KINDS`.
 */
const wing =
  (id: WingId) =>
  ({ old, new: level }: NewLook): Result => {
    // May find nothing: then the first picture is used and the note stays empty.
    const look = look_at(id, level)
    const adds = (at: number) => level_adds({ cloth_type: WINGS[id].type }, at)
    return {
      title: old ? Lang.companion_looks : Lang.wing_won,
      picture: { source: wing_picture(id, look?.battle_show ?? 1), ...WING_SIZE },
      lines: old ? attr_lines(adds(old), adds(level)) : attr_lines(adds(level)),
      ...(old && { names: [`${old}${Lang.ji}`, `${level}${Lang.ji}`] as const }),
      note: look ? `${look.skill_name}\n${look.skill_describe}` : '',
    }
  }

const feathers =
  (kind: FeatherKind) =>
  ({ old, new: advance }: NewLook): Result => {
    // Needs a row of exactly this grade; without one the note tells an addition of 0, and the
    // missing text is dropped without leaving an empty line.
    const row = feather_grades(kind).find((each) => each.advance === advance)
    const grade = (at: number): string => Tools.format(Lang.guardzb28, at)
    return {
      title: feather_text(kind, Tools.format(Lang.shengyu11, advance)),
      picture: { source: `wings-${feather_look(advance)}_png`, ...WING_SIZE },
      lines: [],
      ...(old && { names: [grade(old), grade(advance)] as const }),
      note: feather_text(
        kind,
        [Tools.format(Lang.shengyu06, row?.advance_add ?? 0), row?.text].filter(Boolean).join('\n'),
      ),
    }
  }

/**
 * The record type demands a maker for each `type`, so a new kind of look does not compile until it
 * has one here.
 */
const KINDS: Readonly<Record<NewLook['type'], (look: NewLook) => Result>> = {
  beast,
  pet,
  shengyu: feathers('shengyu'),
  zdshengyu: feathers('zdshengyu'),
  space_wing: wing(OZ_ITEM.spacewing),
  team_wing: wing(OZ_ITEM.teamwing),
}

/** Celebrates a new look of what belongs to her clothes. */
export class SpaceWingRes extends ResultAlert<NewLook> {
  static override readonly S_NAME: string = 'SpaceWingRes'

  protected result(): Result {
    return KINDS[this.adata.type](this.adata)
  }
}
