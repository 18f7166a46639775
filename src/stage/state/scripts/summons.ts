/** A consort is summoned: her greeting, the skills that worked, and news of a child. */

import { chance } from '#core/chance'
import { channel } from '#core/config/channel'
import { find_proxy, retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import { RED } from '#core/names/colours'
import { OZ_MARK } from '#core/names/common'
import { fz_skill, fz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { lookup } from '#core/tools/lookup'
import { is_systemFZ } from '#core/tools/pictures'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { any_of, figure_of, get_sb_api, line_of, lines_of, REVIEWED, type Spoken, two_digits } from './compose'
import { ROLE, type ScriptLine } from './line'
import { type DialogueParam, details_of, type SkillDetails, type Subject, subject } from './param'

const EXPECTING: readonly number[] = [fz_zt.yun1, fz_zt.yun2, fz_zt.yun3]
const WINE_ROOM = 's1541_jpg'
const FIRST_HERO = 195
const ANY_CAPTIVE = 998
/** The chapters of which `tnyy` tells one. */
const TALES = 5

/**
 * A consort without a status counts as well, so she is not expecting.
 */
const is_expecting = ({ status = fz_zt.well }: Subject): boolean => EXPECTING.includes(status)
/**
 * `wqj_res` is compared with the server's time, so the state ends by itself once that time is
 * reached; a missing value means not tipsy.
 */
const is_tipsy = ({ wqj_res = 0 }: Subject): boolean => wqj_res > server_clock.s_time

/**
 * The first case that fits decides, so the order is the priority: expecting, ill, tipsy,
 * `shicong`, then everyday talk. Undefined or an empty choice is left to `get_fz_api`, which has a
 * line for everybody.
 */
function greetings(param: DialogueParam): readonly Spoken[] | undefined {
  const consort = subject(param)
  const { mid = 0 } = consort
  // On the `shh` channel the wanted stage is ignored and REVIEWED is asked for instead, whatever
  // the table.
  const rows = (table: 'AVGPREGNANT' | 'AVGNORMAL' | 'HERODIALOG', stage: Cell) =>
    ApiTool.getAPINodes(table, { stage: channel.shh ? REVIEWED : stage })
  // The key is a digit, 2 if the condition holds and 1 if not, followed by two digits from the
  // lookup. If those are "07", the key is "207" or "107".
  const by_line = (second: unknown): string => `${second ? 2 : 1}${two_digits(lookup.get_fz_whq({ ...consort }))}`

  // A child conceived on this very occasion does not count yet: with `new_yun` set she is greeted
  // by the later cases, and `init_sq_avg` adds the news at the end.
  if ((is_expecting(consort) || consort.status === fz_zt.zyz) && !param.new_yun)
    return rows('AVGPREGNANT', by_line(consort.sihaizi))
  const ill = get_sb_api(consort)
  if (ill) return [ill]
  if (is_tipsy(consort))
    return channel.shh ? ApiTool.getAPINodes('AVGWINE', { id: REVIEWED }) : ApiTool.getAPI('AVGWINE')
  // When HERODIALOG has no row for her, the search ends here and does not go on to AVGNORMAL; she
  // then says the common line.
  if (param.shicong && !is_systemFZ(mid))
    return mid === FIRST_HERO && OZ_MARK.IN_GUIDE
      ? [{ content: Lang.avgtxl03, yuyin: 'xsyd_122' }]
      : rows('HERODIALOG', mid)
  const captive = consort.chushen === Lang.fulu
  // A captive without rows for her own key falls back to those that suit any captive. For others a
  // missing row stays undefined.
  return rows('AVGNORMAL', by_line(captive)) ?? (captive ? rows('AVGNORMAL', ANY_CAPTIVE) : undefined)
}

/** One who has no greeting of her own says what everybody may. */
const get_fz_api = (param: DialogueParam): Spoken => any_of(greetings(param)) ?? { content: Lang.avgtxl03 }

/** The names that the last line of a skill's story tells; nothing when it has none to tell. */
const NEWS: Record<number, (details: SkillDetails, consort: Subject) => ScriptLine['values']> = {
  // The values fill {0}, {1} and {2} of the story's last line, in this order. Without a finished
  // task there is nothing to tell, and `skills` leaves that line out.
  [fz_skill.hxtx]: ({ finish_task_id: id }, { name }) =>
    id
      ? [name, find_proxy('ShiTuProxy')?.shifu_info?.master_name, ApiTool.getAPINode('MASTERTASK', { id })?.task]
      : undefined,
  // Both names are needed; with one missing the line is dropped instead of being shown with a gap.
  [fz_skill.bnsf]: ({ user_name, feizi_name }) => (user_name && feizi_name ? [user_name, feizi_name] : undefined),
}

const tale = (chapter: Cell, figure: Cell) => lines_of(ApiTool.getAPINodes('AVG', { chapter }), figure)

/**
 * Each result becomes a banner followed by its story. The awards are attached to one of these
 * lines, so that they appear at that point of the telling.
 */
function skills(param: DialogueParam, speaker: ScriptLine, figure: Cell): ScriptLine[] {
  /** From the end: the line that shows the awards. */
  let awarded = 1
  return (param.skill ?? param.xm_skill ?? []).flatMap((result) => {
    const { id, awards } = result
    // The details are spread last, so an `awards` among them replaces the one of the result.
    const skill_info = { awards, ...details_of(result) }
    const skill = ApiTool.getAPINode('ZINVSKILL', { id })
    // An id that ZINVSKILL does not know gives no story, and only the banner remains.
    const story = skill ? tale(skill.avg_id, figure) : []
    const news = skill && NEWS[skill.id]
    // Adding 1 makes a draw of 0 tell chapter 1. The speaker is spread over each line, so she
    // tells the tale herself, whoever the table names.
    if (skill?.id === fz_skill.tnyy)
      story.push(...tale(1 + chance.below(TALES), figure).map((line) => ({ ...line, ...speaker })))
    // The story ends with two alternative lines and one has to go. From a, b, c an amount of -3
    // removes b and keeps c; an amount of 5, or none at all, removes c and keeps b.
    if (skill?.id === fz_skill.xyq || skill?.id === fz_skill.dyq)
      story.splice(Number(awards?.[0]?.shuliang) < 0 ? -2 : -1, 1)
    if (news) {
      // The last line is taken off first and put back only when its names are known, so a line
      // with unfilled slots is never shown.
      const last = story.pop()
      const values = news(skill_info, subject(param))
      if (last && values) {
        story.push({ ...last, values, descTf: [RED] })
        // The news now stands last, so the awards move one line up: in banner, a, news they belong
        // to a.
        awarded = 2
      }
    }
    const banner: ScriptLine = { ...speaker, skill_type: param.xm_skill ? 'xuemai' : 'zinv', skill_id: id, skill_info }
    const lines = [banner, ...story]
    Object.assign(lines.at(-awarded) ?? banner, { skill_awards: awards })
    return lines
  })
}

/**
 * The line of each skill is shown, but its awards are passed on only where the table gives a
 * `triggerType` of 2. Without racial skills the list is empty.
 */
const racial_skills = ({ racial_skill = {} }: DialogueParam, speaker: ScriptLine): ScriptLine[] =>
  Object.entries(racial_skill).map(([id, skill_info]) => ({
    ...speaker,
    skill_type: 'zhuanshu',
    skill_id: id,
    skill_info,
    skill_awards: Number(ApiTool.getAPINode('RACIALSKILL', { id })?.triggerType) === 2 ? skill_info.awards : undefined,
  }))

function pregnancy({ mid }: Subject, figure: Cell): ScriptLine[] {
  const { palace_id } = retrv('PalaceProxy')
  const rows = (type: string) => ApiTool.getAPINodes('AVGPREGNANCY', { type })
  // Inside a palace its own rows are asked for and those of her `mid` are not tried. If the chosen
  // type has none, the general `cxhy` rows serve, and without these nothing is told. Rows spoken
  // by ROLE get her figure; others keep their own.
  return (rows(palace_id ? `palace${palace_id}` : `cxhy${mid}`) ?? rows('cxhy') ?? []).map((row) => ({
    ...line_of(row),
    ...(row.avatar === ROLE && { uname: ROLE, avatar: figure }),
    hy_skip: true,
  }))
}

/**
 * Builds the whole scene in the order in which it plays: the night, her greeting, racial skills,
 * other skills and, after a conception, the news of the child.
 */
export function init_sq_avg(param: DialogueParam): ScriptLine[] {
  const consort = subject(param)
  const figure = figure_of(consort)
  const speaker = { uname: ROLE, avatar: figure }
  const scene = retrv('PalaceProxy').cal_fz_bg({ ...consort })
  // Written into the caller's `param`, where it stays after the return. It must be set before
  // `favour`, which prints the same number.
  param.show_add = retrv('ActyProxy').check_act_open(weekend_act.gxzhi) ? 10 : 5
  const night = param.new_yun || consort.status === fz_zt.well ? Lang.hg003 : Lang.hg0030
  // Without `pet`, or with 0, the sentence about favour is left out.
  const favour = Number(param.pet) ? texts.format(Lang.hg0032, param.show_add) : ''
  // A scene given by the caller wins. The wine room is for a tipsy consort who is not expecting;
  // otherwise `place` is falsy and the scenes stay as they are.
  const place = param.scene || (is_tipsy(consort) && !is_expecting(consort) && WINE_ROOM)
  const lines: ScriptLine[] = [
    { uname: '', content: night + favour, values: [consort.name], descTf: [RED], avatar: figure, scene },
    { ...line_of(get_fz_api(param)), ...speaker, scene },
    ...racial_skills(param, speaker),
    ...skills(param, speaker, figure),
    ...(param.new_yun ? pregnancy(consort, figure) : []),
  ]
  // Only lines that already name a scene get the other place. The rest stay without one.
  return lines.map((line) => (place && line.scene ? { ...line, scene: place } : line))
}
