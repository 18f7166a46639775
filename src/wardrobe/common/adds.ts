/*
 * Turns a set of attribute bonuses into styled text runs, one line for each attribute that is not
 * zero, in the order of `attrAll`.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { type AttrObject, attrAll } from '#core/battle/attr/keys'
import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'

/**
 * A key that `attrAll` lacks gives -1 and so sorts before the known ones.
 */
const place = (key: string): number => (attrAll as readonly string[]).indexOf(key)

/** A line for each attribute that all heroes gain. */
export const adds_flow = (adds: AttrObject): TextRun[] =>
  Object.entries(adds)
    .filter(([, value]) => value)
    .sort(([one], [other]) => place(one) - place(other))
    .flatMap(([key, value], line) => [
      { text: `${line ? '\n' : ''}${Lang.xz002}${AttrTools.getAttrName(key)} ` },
      { text: `+${AttrTools.attrshow(key, Math.round(value))}`, style: { textColor: colors.jade, bold: true } },
    ])
