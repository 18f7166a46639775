/** What the numbered slots of a dialogue's texts mean. */
import { find_proxy, retrv } from '#core/facade/proxies'
import { fz_skill } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { palace } from '#core/tools/palace'
import type { TextRun } from '#engine/text/look'
import type { ScriptLine } from './line'
import { type DialogueParam, details_of, result_of, type Subject, subject } from './param'

/**
 * Gives undefined when there is no guide or none is selected, and `slot_of` then turns the slot
 * into empty text.
 */
const companion = () => find_proxy('GuideProxy')?.slt_info
/**
 * A `weifen` of 0 or none skips the palace lookup, and the default name keeps "undefined" out of
 * the text.
 */
const titled = ({ weifen, sex, name = '' }: Subject): string => (weifen ? palace.get_mn_wf({ weifen, sex }) : '') + name

/**
 * With `yhy_fz` set nothing is looked up. Otherwise `mid` and `id` must both be non-zero and the
 * palace must know that `id`, or the neutral hg009 is used. A missing `sex` counts as not 1 and
 * gives hg007.
 */
function own_address({ id, mid, yhy_fz, sex }: Subject): string {
  if (!yhy_fz && !(mid && id && find_proxy('PalaceProxy')?.get_curr_mn(id))) return Lang.hg009
  return sex === 1 ? Lang.hg008 : Lang.hg007
}

/**
 * The keys are matched as the digits stand in the text. A number without an entry, such as 9, 11
 * or 14, ends as empty text in `slot_of`. An entry may return undefined for the same effect.
 */
const SLOTS: Record<string, (param: DialogueParam, who: Subject) => Cell | undefined> = {
  0: (_, who) => own_address(who),
  1: (_, who) => titled(who),
  2: (_, who) => titled(who),
  3: ({ zn }) => (Number(zn?.sex) === 1 ? Lang.hg046 : Lang.hg045),
  4: ({ info }, { name }) => info?.name ?? name,
  5: (param) => param.user?.name ?? param.zn_data?.hunpei ?? details_of(result_of(param, fz_skill.bnsf)).user_name,
  6: () => (retrv('GameProxy').user_sex === 1 ? Lang.hg006 : Lang.hg005),
  7: (_, { sex }) => (sex === 1 ? Lang.p0057 : Lang.p0056),
  8: () => retrv('GameProxy').user_name,
  // On a guide line the companion's name is the only source after `role_name`: the other names are
  // not tried when it is missing.
  10: ({ type, role_name, info, name, uname }, who) =>
    role_name ?? (type === OZ_AVG.GUIDE ? companion()?.name : (who.name ?? info?.name ?? name ?? uname)),
  12: ({ skill }) => skill?.[0]?.huaiyun?.zhengchang_name,
  13: ({ skill }) => skill?.find(({ feizi_info }) => feizi_info)?.feizi_info?.name,
  15: ({ role_rname }) => role_rname ?? companion()?.rname,
  // A percentage: `yh` 250 and `jg` 30 give 75. If either is missing the slot shows 0, not
  // nothing.
  16: ({ yh = 0, jg = 0 }) => Math.round((yh * jg) / 100),
  17: ({ dst = 0 }) => ApiTool.getAPINode('TRAVELXZ', { id: dst })?.nation,
}

/**
 * `??` replaces only null and undefined, so a 0 is still printed.
 */
const slot_of = (slot: string, param: DialogueParam): string => String(SLOTS[slot]?.(param, subject(param)) ?? '')

/** Fills the text's slots, once; one that means nothing here stays empty. */
export const format_cw = (text: string, param: DialogueParam): string =>
  text.replace(/\{(\d+)\}/g, (_, slot) => slot_of(slot, param))

/** All that a line says. A slot may be marked as a keyword: "{0{1}0}". */
export function words_of({ content = '', values = [], descTf, assert }: ScriptLine, param: DialogueParam): TextRun[] {
  // The keyword mark goes first, so "Hi {0{1}0}!" becomes "Hi {1}!". Splitting on a captured
  // number then gives "Hi ", "1", "!": plain text at even places, slot numbers at odd ones.
  const pieces = content.replace(/\{(\d)(\{\d+\})\1\}/g, '$2').split(/\{(\d+)\}/)
  const runs = pieces.map((piece, i): TextRun => {
    if (i % 2 === 0) return { text: piece }
    // The line's own values come first. With two values, {0} and {1} are read from them, even when
    // one is undefined, and {2} goes to the shared slots. A value without a colour of its own
    // takes the first colour.
    if (Number(piece) >= values.length) return { text: slot_of(piece, param) }
    return coloured(String(values[Number(piece)] ?? ''), descTf?.[Number(piece)] ?? descTf?.[0])
  })
  if (assert) runs.push(coloured(`\n${assert.text}`, assert.textColor))
  return runs.filter(({ text }) => text)
}

/**
 * A colour of 0 counts as none and leaves the run without a style.
 */
export const coloured = (text: string, textColor?: number): TextRun =>
  textColor ? { text, style: { textColor } } : { text }
