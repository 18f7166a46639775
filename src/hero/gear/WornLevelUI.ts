/*
 * Feeds the shared level widget with what differs by line: the ladder, the gains and requests for
 * a level, and the texts. For a combat art it adds a note on its bond, coloured by whether the
 * bond holds for the units owned.
 */
import { get_hero } from '#core/battle/lookup'
import { get_team_info } from '#core/battle/power/side'
import { art_bond } from '#core/battle/power/sources/worn_gear'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type GearLevels, GearLevelUI } from '#hero/common/GearLevelUI'
import { type GearFront, ZF_FRONT } from '#hero/common/gear_fronts'
import type { WornPiece } from '#hero/state/gear/wearing'
import { ladder_of } from '#hero/state/gear/worn_lines'
import { attr_lines } from '#ui/growth/CompareUI'
import { colors } from '#ui/theme/colors'

/**
 * An art without a bond yields no runs, hence no note. Otherwise the note names the partners, then
 * the bonus, then a red remark that is empty while the bond holds.
 */
function bond_text(id: number): TextRun[] {
  const bond = art_bond(id, get_team_info().owned_units)
  if (!bond) return []
  const { kind, units, add, holds } = bond
  // Partners of kind 1 are heroes, and of any other kind guardians, whose names come from the item
  // table. The kind also picks its word in `zf31`, which counts from 0.
  const names = units.map((unit) =>
    kind === 1 ? get_hero(unit)?.hero_name : Tools.get_item_name(itemtype.GUARDIAN, unit),
  )
  const bonus = attr_lines(add).map(({ name, now }) => `${name}+${now}`)
  return [
    { text: `${Lang.yyou}${Lang.zf31[kind - 1]}${names.join(Lang.he)}：` },
    { text: bonus.join(' '), style: { textColor: holds ? colors.green : colors.softInk } },
    { text: holds ? '' : Lang.kfjjc125, style: { textColor: colors.red } },
  ]
}

export class WornLevelUI extends GearLevelUI<WornPiece> {
  constructor(private readonly line: GearFront) {
    super()
  }

  protected lines({ id, talent_star }: WornPiece): GearLevels {
    const { line } = this
    const texts = line.texts()
    return {
      ladder: ladder_of(line, 'level', id),
      // The talent star is held at its present value, so comparing two levels shows what the
      // levels alone bring.
      adds: (level) => line.adds(id, level, talent_star),
      // The request carries the level passed in by the widget, so one function serves for
      // different target levels.
      request: (level) => line.level(id, level),
      one_key: { question: texts.level_all },
      preview: texts.level_preview,
      top: texts.level_top,
      short: texts.level_short,
      note: line === ZF_FRONT ? bond_text(id) : [],
    }
  }
}
