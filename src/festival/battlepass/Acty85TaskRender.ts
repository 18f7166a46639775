/*
 * Turns a task of the pass into what ClaimRender draws: text, award, claim, the way to where it is
 * done, and a second button. look() puts this together from the task's row and the standing of the
 * pass, other() picks the second button, and use_book() asks before a book is used. Challenges are
 * claimed by a request of their own; the other tasks share one, with type 1 for a plain claim and
 * type 2 for a book.
 */
import { task_in } from '#activity/common/times'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { fb_mode } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { training } from '#hero/state/to_training'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { BOOK } from '../state/battlepass/pass'
import { most_replacements, type PassTask, task_kind, task_row, task_standing } from '../state/battlepass/tasks'

/** Where tasks are done. */
const PLACES: Readonly<Record<number, scene_type>> = {
  1: scene_type.pick,
  2: scene_type.ljing2,
  3: scene_type.jjc,
  4: scene_type.yxd,
  5: scene_type.hzs,
  6: scene_type.xyd,
  7: scene_type.sq,
  8: scene_type.jiazu,
  9: scene_type.qifu,
  10: scene_type.heropy,
  11: scene_type.pickcloth,
  12: scene_type.tower,
  13: scene_type.nsf,
  14: scene_type.bzmw,
}

/** Which side or page of the place it is. */
const PAGES: Readonly<Record<number, unknown>> = {
  2: { stage_type: fb_mode.hard },
  8: Transfer_Jz_Go_Type.jz_juanxian,
  10: training.level,
}

const pass = () => retrv('Acty85Proxy')

function use_book(id: number, exp: number): void {
  const [none, question] = Lang.acty85_week_book_tips
  const ask = { t: OZ_NETS.CS_SHZL_TASK_LQ, act_id: pass().run, id, type: 2, exp }
  // Without a book nothing is asked or sent; only a hint appears.
  if (get_item_num(BOOK)) Tools.ask_first(question, ask)
  else Tools.float(none)
}

/** A task of the pass. Those of the week can be done again and again, until it brings no more. */
export class Acty85TaskRender extends ClaimRender<PassTask> {
  static override readonly S_NAME = 'Acty85TaskRender'

  protected override look(task: PassTask): Claimable {
    const { id, task_id, finish_num } = task
    const row = task_row(task_id)
    const { is_max_week: full, run: act_id, season, is_open } = pass()
    const once = row?.type === task_kind.challenge
    // Once the week is full, its tasks lose their way and their second button and get a label that
    // says so. A challenge is not closed by it.
    const closed = full && !once
    const kind = Number(row?.taskType)
    // Kind 2 leads to ljing2 on its hard side, kind 3 to jjc with no page. A kind not listed, or a
    // task without a row, finds no place and so gets no way.
    const place = PLACES[kind]
    // Award and claim both use this number, so what is shown and what is asked for agree. A
    // missing row counts as 0.
    const exp = row?.exp ?? 0
    return task_in(season, {
      ...task_standing(task, full),
      text: Tools.format(row?.text, row?.num),
      note: once || !finish_num ? undefined : `${Lang.acty85_f_count}${finish_num}`,
      award: `${itemtype.SHZL_JY}#0#${exp}`,
      claim: once
        ? { t: OZ_NETS.CS_SHZL_TASK_ZLTZ, act_id, id, exp }
        : { t: OZ_NETS.CS_SHZL_TASK_LQ, act_id, id, type: 1, exp },
      way: closed || place === undefined ? undefined : () => Tools.jump(place, PAGES[kind]),
      label: closed ? Lang.pass_full : undefined,
      too_early: closed ? Lang.acty85_exp_mx : undefined,
      other: closed || !is_open ? undefined : this.other(task),
    })
  }

  /** Another way out of it: a book, or another task in its place. */
  private other({ id, task_id }: PassTask): Claimable['other'] {
    const { type: kind, exp = 0 } = task_row(task_id) ?? {}
    const { refresh_num } = pass().shzl_task_info.week_info
    // Comes before the limit on replacements, so a booked task still offers its book when they are
    // used up.
    if (kind === task_kind.booked) return { label: Lang.pass_book, action: () => use_book(id, exp) }
    // If the most were 3, a task could still be replaced after 2 replacements, but no longer after
    // 3.
    if (kind !== task_kind.replaceable || refresh_num >= most_replacements()) return undefined
    return { label: Lang.pass_replace, action: () => Tools.pop_view('Acty85RefreshAlertView', { id }) }
  }
}
