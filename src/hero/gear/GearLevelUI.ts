/*
 * Shows what a piece gives at its level and at the next one, and offers to raise it. fresh_pop
 * takes the piece on show and asks the line for texts, ladder and attributes, so the same widget
 * serves different kinds of gear. For ZF_FRONT it adds the bond of the piece, built by bond_text.
 */
import { get_hero } from '#core/battle/lookup'
import { get_team_info } from '#core/battle/power/side'
import { art_bond } from '#core/battle/power/sources/worn_gear'
import { jqpy } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import type { Shown } from '#hero/common/CultivateAlert'
import { type GearFront, ZF_FRONT } from '#hero/common/gear_fronts'
import type { WornPiece } from '#hero/state/gear/wearing'
import { ladder_of } from '#hero/state/gear/worn_lines'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import { colors } from '#ui/theme/colors'
import skin from './GearLevelUI.skin.xml'

function bond_text(id: number): TextRun[] {
  const bond = art_bond(id, get_team_info().owned_units)
  if (!bond) return []
  const { kind, units, add, holds } = bond
  // kind counts from 1, hence the kind - 1 for its word. Kind 1 lists heroes, any other kind
  // guardians.
  const names = units.map((unit) =>
    kind === 1 ? get_hero(unit)?.hero_name : Tools.get_item_name(itemtype.GUARDIAN, unit),
  )
  const bonus = attr_lines(add).map(({ name, now }) => `${name}+${now}`)
  // The bonus is green while the bond holds. Otherwise it is pale and a red remark follows.
  return [
    { text: `${Lang.yyou}${Lang.zf31[kind - 1]}${names.join(Lang.he)}：` },
    { text: bonus.join(' '), style: { textColor: holds ? colors.green : colors.softInk } },
    { text: holds ? '' : Lang.kfjjc125, style: { textColor: colors.red } },
  ]
}

/** The level of a piece, what it gives, and the next one. A preview shows the last level. */
export class GearLevelUI extends widget(skin) {
  constructor(private readonly line: GearFront) {
    super()
  }

  fresh_pop(shown?: Shown<WornPiece>): void {
    // Without a piece the widget keeps what it last drew.
    if (!shown) return
    const { line } = this
    const { id, level, talent_star } = shown.info
    const [texts, ladder, preview] = [line.texts(), ladder_of(line, 'level', id), shown.type === jqpy.yl]
    // A preview stands at the top of the ladder, so nothing rises and the second column stays
    // empty. With a top of 50, a piece at 49 is compared with 50, and one at 50 is shown alone.
    const now = preview ? ladder.top : level
    const rises = now < ladder.top
    const adds = (at: number) => line.adds(id, at, talent_star)
    this.compare.set_data({
      lines: attr_lines(adds(now), rises ? adds(now + 1) : undefined),
      names: [
        `${preview ? `${texts.level_preview} ` : ''}${now}${Lang.ji}`,
        rises ? `${now + 1}${Lang.ji}` : undefined,
      ],
      of: id,
    })
    // An empty text clears the bond left by the piece shown before.
    this.bond_t.textFlow = line === ZF_FRONT ? bond_text(id) : ''
    // The step gets the real level, not the top that a preview shows above, and is told of the
    // preview separately.
    this.step.set_data({
      ...{ ladder, level, preview, request: (to) => line.level(id, to), one_key: { question: texts.level_all } },
      ...{ label: Lang.xinwu008, top: texts.level_top, short: texts.level_short },
    })
  }
}
