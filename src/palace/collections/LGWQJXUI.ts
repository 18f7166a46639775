/*
 * Shows each DANQINGADD row as a sentence, green once its condition holds, and the keepsakes these
 * rows ask for as icons. Both judge by star_of, so a keepsake with 0 stars is drawn as locked.
 */
import { get_hero, get_keepsake } from '#core/battle/lookup'
import { bond_holds, bond_needs } from '#core/battle/power/sources/hall'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { type Line, LineRender } from '#ui/text/LineRender'
import { colors } from '#ui/theme/colors'
import skin from './LGWQJXUI.skin.xml'
import { star_of } from './LGWQSJUI'

function line_of(bond: Row<'DANQINGADD'>): Line {
  const needs = bond_needs(bond)
  const names = needs.map(({ id }) => get_hero(get_keepsake(id)?.hero ?? 0)?.hero_name)
  // One star number speaks for the whole row, that of its last need. Lang.jun is put in from two
  // names on.
  const condition = Tools.format(Lang.nation07, names.join('、'), names.length > 1 ? Lang.jun : '', needs.at(-1)?.star)
  const textColor = bond_holds(bond, star_of) ? colors.green : colors.softInk
  return { text: [{ text: `${condition}：${Tools.format(Lang.nation08, bond.add)}`, style: { textColor } }] }
}

/** The keepsakes that make the painting stronger. */
export class LGWQJXUI extends widget(skin) {
  override pre_init(): void {
    this.list.renderer = LineRender
  }

  fresh_pop(_level?: number): void {
    const bonds = ApiTool.getAPI('DANQINGADD')
    // A keepsake that several rows need gets one icon, at the place where it is first met: needs
    // of 1, 2 and of 2, 3 give 1, 2, 3.
    const all = new Set(bonds.flatMap((bond) => bond_needs(bond).map(({ id }) => id)))
    this.things.set_data(
      [...all].map((id) => ({ type: itemtype.XINWU, id, no_tips: 1, quality: 5, locked: !star_of(id) })),
    )
    this.list.data = bonds.map(line_of)
  }
}
