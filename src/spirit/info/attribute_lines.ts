/*
 * Turns attributes into styled lines and deals lines to labels, for both spirit views. Each line
 * is a list of runs that ends in its own line break, so the lines of a column can simply be
 * joined.
 */
import { attrshow, getAttrName } from '#core/battle/attr/display'
import type { AttrObject } from '#core/battle/attr/keys'
import { Lang } from '#core/tables/Lang'
import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'

const WIDTH = 540

/**
 * The break sits in the last run, which is there even when the gain is empty.
 */
export const line = (name: string, value: string | number, gain = ''): TextRun[] => [
  { text: `${name}：` },
  { text: String(value), style: { textColor: colors.ink } },
  { text: `${gain}\n`, style: { textColor: colors.green } },
]

/** Every attribute, and behind it what assistants add. */
export const attribute_lines = (own: AttrObject, added: AttrObject = {}): TextRun[][] =>
  Object.keys(Lang.attr03).map((key) =>
    line(
      getAttrName(key),
      attrshow(key, own[key] ?? 0),
      Number(added[key]) > 0 ? ` +${attrshow(key, Number(added[key]))}` : '',
    ),
  )

/** Deals the lines to so many columns in turn; the other labels stay empty. */
export function write_columns(labels: readonly Label[], lines: readonly TextRun[][], columns = labels.length): void {
  for (const [column, label] of labels.entries()) {
    label.width = column < columns ? WIDTH / columns : 0
    label.textFlow = lines.filter((_, place) => place % columns === column).flat()
  }
}
