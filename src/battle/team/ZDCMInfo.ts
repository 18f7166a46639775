/*
 * Puts together the tip about one member of a room battle, as runs of text with their colours.
 * Attack, health and energy come from the role as it stands in the running battle, the rest from
 * what the member brought along. Each value is paired with whatever raised it, and that decides
 * its colour.
 */
import type { Id } from '#core/battle/record'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { amount_text, out_of } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { row_in } from '../common/names'
import { attributeOf } from '../sim/roles/attributes'
import type { Battle } from '../sim/state'
import { member_of } from '../state/room'

interface Shown {
  supply_unlock?: number
  csjj?: number
  zl?: number
  career_info?: { id: number; level: number }
}

/** What a member of a team room has brought into its battle. Values that an item has raised are green. */
export function career_info(b: Battle, id: Id): TextRun[] {
  const role = b.ix.roles.get(id)
  // Roles without this info give an empty list, which the caller takes as nothing to show.
  if (!role?.hero_info.show_info) return []
  const { show_info, item_chose, mount_info, mpget_info } = role.hero_info
  const { supply_unlock, csjj = 0, zl = 0, career_info: career = { id: 1, level: 1 } } = show_info as Shown
  // A missing item becomes NaN, which is not above 0, and so counts as not taken.
  const energy = Number((item_chose as Record<number, number> | undefined)?.[OZ_ITEM.nlph]) > 0
  const [energy_item, supply_item] = Lang.zdcm05
  const used = [energy && energy_item, supply_unlock && supply_item].filter(Boolean)
  // The order is bound to Lang.zdcm06, whose labels are matched by place: a value moved here needs
  // its label moved there.
  const values: [text: string, raised: unknown][] = [
    [amount_text(Math.round(attributeOf(b, role, 'AD'))), supply_unlock],
    [out_of(Math.round(role.hp), Math.round(role.maxHp)), energy || supply_unlock],
    [`${role.mp}/${role.max_mp}`, false],
    [String(mpget_info?.round ?? 0), energy],
    [used.join('\n') || Lang.zdcm04, used.length],
  ]
  const name = row_in('CMWDUNLOCK', { type: career.id })?.name ?? ''
  const mount = mount_info as { id: number; level: number } | undefined
  // Stays empty without a mount or without a row for it, and the last line is then left out.
  const riding = mount && row_in('MOUNTMAIN', { id: mount.id })?.name
  return [
    { text: `${member_of(b.rec, id).name ?? ''}\n`, style: { textColor: colors.gold } },
    { text: `${Tools.format(Lang.zdcm03, [name, career.level, amount_text(zl), csjj])}\n` },
    ...values.flatMap(([text, raised], place) => [
      { text: Lang.zdcm06[place] ?? '' },
      { text: `${text}\n`, style: raised ? { textColor: colors.mint } : null },
    ]),
    ...(riding ? [{ text: Tools.format(Lang.zdcm07, [riding, mount.level]) }] : []),
  ]
}
