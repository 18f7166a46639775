/** A consort or a child is given something, or shows what a treasure has brought. */

import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { GREEN, RED } from '#core/names/colours'
import { itemtype } from '#core/names/items'
import { hz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { fronts } from '#core/tools/fronts'
import { lookup } from '#core/tools/lookup'
import { texts } from '#core/tools/texts'
import { ATTENDANT, any_of, attendant_says, type Builder, chapter, get_sb_api, lines_of, plain_figure } from './compose'
import { ROLE, type ScriptLine } from './line'
import { type DialogueParam, subject } from './param'

const HALL = 1106
/** Gifts that have words of their own. */
const RARITY = 2001
const TONIC = 2010
const PRAISED = 2018
const LANTERN = 3040
/** By the answer: the chapter that tells what came of the tonic. */
const TONIC_STORIES: Record<string, string> = { fz_hy: 'cjjq1', fz_sb: 'cjjq2', fz_cp: 'cjjq3' }
/**
 * Both ends count as guests. A guest hears one of several thanks at random.
 */
const FIRST_GUEST = 900
const LAST_GUEST = 999

const in_consort_hall = (): boolean => build.CURR_SCENE_ID === 'YXDQueen'
/**
 * This asks for the scene before the present one, unlike the consort hall, which must be the
 * current one.
 */
const in_nursery = (): boolean => build.PREV_SCENE_ID === 'HzHudongScreen'
const item_name = (id: Cell = 0): string => lookup.get_item_name(itemtype.ITEM, id)
const guide_voice = (name: string): string => (is_guided() ? name : '')

/** A baby in the nursery answers every gift in the same way. */
const babbles = (param: DialogueParam): boolean => subject(param).zhuangtai === hz_zt.baby && in_nursery()

/**
 * An sctype that is not in the list gives undefined, and giving() then adds no reply.
 */
function reply_to(param: DialogueParam): string | undefined {
  const { mid = 0 } = subject(param)
  const replies: Record<string, string | undefined> = {
    fz_cg: mid >= FIRST_GUEST && mid <= LAST_GUEST ? any_of<string>(Lang.sc020) : Lang.sc002,
    fz_sb: Lang.sc003,
    fz_hy: Lang.sc004,
    fz_by: Lang.sc006,
    fz_yh: Lang.sc007,
    fz_nozhongzu: mid < FIRST_GUEST ? Lang.sc023 : Lang.sc024,
  }
  return babbles(param) ? Lang.sc011 : replies[param.sctype ?? '']
}

/** What the medicine did. A cure "4|12" has ended the state 12, which is told once more after the story. */
function cure(param: DialogueParam): ScriptLine[] {
  const { liaoxiao, liaoxiao_info } = param
  if (!liaoxiao || !liaoxiao_info) return []
  const { item, old_value, now_value, true_liaoxiao } = liaoxiao_info
  const who = subject(param)
  // Without a "|" there is no ended state, and the code itself is the cure. A consort whose state
  // stands fourth among the ills, with code 2, reads row "402".
  const [code = '', ended] = String(liaoxiao).split('|')
  // Building the script changes param here: its success handler is replaced, so the news appears
  // after the dialogue.
  if (ended) {
    param.success = () => fronts.tell(texts.format(Lang.scdju015, who.name))
  }
  // After a cure the words are looked up by the state that has ended, not by the one in her
  // record.
  const said = ended ? get_sb_api(who, true_liaoxiao, Number(ended)) : get_sb_api(who, code)
  // From 80 down to 55 is an easing of 25.
  const eased = old_value - now_value
  const patient = Lang.hg128[in_consort_hall() ? 2 : Number(who.sex === 1)]
  const assert = ended
    ? { text: texts.format(Lang.hg132, item_name(item), eased, patient), textColor: RED }
    : {
        text: texts.format(Lang.hg133, item_name(item), Lang.hg134[Number(code) - 1], eased, now_value),
        textColor: GREEN,
      }
  // The result text hangs on this line, so without a row for the illness it isn't shown either.
  return said ? [{ uname: ROLE, content: said.content, avatar: plain_figure(who), hzstate: who.zhuangtai, assert }] : []
}

/**
 * A plain gift (fz_cg) is put together from opening, remarks, cure and reply. Other outcomes use
 * the tonic's story if there is one, else only opening and reply.
 */
function giving(param: DialogueParam): ScriptLine[] {
  const who = subject(param)
  const { sctype = '' } = param
  const item = Number(param.item_id)
  const avatar = plain_figure(who)
  const opening = attendant_says(Lang.sc001, { values: [item_name(item), who.name], yuyin: guide_voice('xsyd_27') })
  // Called with nothing or undefined, it falls back to reply_to. For fz_cp it stays empty,
  // whatever the content.
  const reply = (content = reply_to(param)): ScriptLine[] =>
    content && sctype !== 'fz_cp'
      ? [{ uname: ROLE, content, avatar, hzstate: who.zhuangtai, yuyin: guide_voice('xsyd_28') }]
      : []
  // Remarks belong to one item each and are left out when she came from the nursery.
  const remark = (on: number, content: string) => (item === on && !in_nursery() ? [attendant_says(content)] : [])

  if (sctype === 'fz_cg')
    return [
      ...(item === LANTERN ? lines_of(chapter('sctsd'), avatar) : [opening]),
      ...remark(RARITY, Lang.sc005),
      ...cure(param),
      ...reply(),
      ...remark(PRAISED, Lang.sc008),
    ]
  // Only the first two lines of the story are used. With fewer, the gift is told in the usual way.
  const [first, second] = item === TONIC && sctype in TONIC_STORIES ? lines_of(chapter(TONIC_STORIES[sctype])) : []
  if (!first || !second) return [opening, ...reply()]
  // The attendant's figure tells the first line, whatever the row names. For fz_cp the second row
  // is kept whole, since reply() would drop it; otherwise only its words are used, spoken by
  // whoever got the tonic.
  return [
    { ...first, avatar: ATTENDANT },
    ...(sctype === 'fz_cp' ? [second] : reply(babbles(param) ? Lang.sc011 : second.content)),
  ]
}

/**
 * Lines from a chapter keep their own scene; an empty one or 0 becomes the hall.
 */
export const init_scdj_avg: Builder = (param) => giving(param).map((line) => ({ ...line, scene: line.scene || HALL }))

const TREASURE_STORIES: Record<number, string> = { 1: 'mousse', 2: 'tea' }

/** Also counts the award, so it is built once for each. */
export const init_bj: Builder = (param) => {
  const { mid = 0, id = 0, zhuangtai: hzstate } = subject(param)
  const palace = retrv('PalaceProxy')
  // The treasure is looked up by mid with kind 1 in the consort hall, and by id with kind 2
  // elsewhere.
  const treasure = in_consort_hall() ? palace.get_equip_bj(mid, 1) : palace.get_equip_bj(id, 2)
  const kind = ApiTool.getAPINode('BAOJUTYPE', { type: ApiTool.getAPINode('BAOJU', { id: treasure })?.type ?? 0 })
  if (!kind) return []
  const count = Number(palace.noble_awa[kind.type] ?? 0)
  // A count of 10 and an add_num of "5" make 15; a missing or unreadable number adds 0, and a
  // fraction is cut off.
  palace.noble_awa[kind.type] = count + (Math.trunc(Number(param.add_num)) || 0)

  // Types without a name here build their key from the number, so 3 reads "baoju3".
  const rows = chapter(TREASURE_STORIES[kind.type] ?? `baoju${kind.type}`)
  const lines = lines_of(rows.map((row) => ({ ...row, uname: row.cname || row.uname })))
  // The award is a type and an id joined by "#": "2#15" gives 2 and 15.
  const [type = 0, thing = 0] = String(kind.award).split('#').map(Number)
  const so_far = texts.format(Lang.p0171, count, kind.award_limit, Lang.scdju138)
  const assert = { text: `【${kind.name}】(${lookup.get_item_name(type, thing)})：${so_far}` }
  // The award and the running count go on the last line only, so they appear once the story is
  // told.
  return lines.map((line) => ({
    ...line,
    hzstate,
    ...(line === lines.at(-1) && { skill_awards: param.award, assert }),
  }))
}
