/*
 * Turns a task of the day into what a claimable row shows, and sends the claims for one task or
 * for many. LOOKS gives each task id its picture and, where there is one, the way to the place
 * where it is done. Rows and the claim-all button of TaskView meet in claim_tasks, which adds up
 * the stamina to be won before anything is sent. The awards on view and the awards in that sum
 * come from the same function.
 */
import { itemtype } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { fb_mode } from '#core/names/stage'
import { spaceweapon_mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { training } from '#hero/state/to_training'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { popup, scene, within } from '#ui/base/ways'
import { is_meal, TaskState, task_award } from '../state/day_tasks'
import type { ShownTask } from '../state/game/Tasks'

/**
 * Gives back a function, so that the jump happens when the way is taken and not while LOOKS is
 * being built.
 */
const at = (place: scene_type, sub?: unknown) => () => Tools.jump(place, sub)

/** The thing that stands for a task, and where the task is done. */
const LOOKS: Record<number, readonly [form: string, way?: Claimable['way']]> = {
  1: ['steamer'],
  2: ['noodles'],
  3: ['brush', popup('DailySignAlert')],
  4: ['boots', at(scene_type.ljing1)],
  5: ['swords', at(scene_type.ljing1)],
  6: ['helmet', at(scene_type.ljing2, { stage_type: fb_mode.hard })],
  7: ['book', at(scene_type.heropy, training.skills)],
  8: ['roundfan', at(scene_type.pick)],
  15: ['taels', popup('DJSView')],
  21: ['burner', at(scene_type.taimiao)],
  22: ['letter', { to: 'FriendScreen', enter: () => Tools.scene_change('FriendScreen', 'mrrw') }],
  23: ['lantern', at(scene_type.yxd)],
  24: ['sedan', at(scene_type.sq)],
  27: ['banner', at(scene_type.jiazu, Transfer_Jz_Go_Type.jz_juanxian)],
  32: ['armour', at(scene_type.heropy, training.level)],
  33: ['teapot', at(scene_type.yxd)],
  35: ['gem', within(MODULE_NAME.gem, scene('HeroGemScreen'))],
  36: ['shield', at(scene_type.jiazu, Transfer_Jz_Go_Type.jz_jgsl)],
  37: ['drum', at(scene_type.jiazu, Transfer_Jz_Go_Type.jz_jzsl)],
  38: ['peach', scene('GuardJSScreen')],
  39: ['bonsai', scene('BYScreen')],
  46: ['scroll', at(scene_type.wsf)],
  47: ['hammer', within(MODULE_NAME.space, scene('SpaceWeaponScreen', { mode: spaceweapon_mode.dzao }))],
  48: ['torch', at(scene_type.xbs)],
  49: ['map', scene('HYMainScreen')],
}

/**
 * The row and the stamina sum both use this, so she is asked about the same amount that the row
 * promises.
 */
const award_of = (task: ShownTask) => Tools.get_award(task_award(task, Tools.MAXLEVEL))

/** Claims one task, or these and all boxes. She is asked first when their stamina would not fit. */
export function claim_tasks(which: ShownTask | ShownTask[]): void {
  // Wrapping and flattening makes a single task and a list look the same from here on. An empty
  // list gives no awards and a stamina of 0.
  const won = [which].flat().flatMap(award_of)
  // Only awards of the stamina type count: 60 stamina, 10 gold and 60 stamina make 120.
  const stamina = won.reduce((sum, { type, num }) => (type === itemtype.TILI ? sum + num : sum), 0)
  // getHours gives the hour from 0 to 23 in the time zone of the device.
  const when = { time: Tools.format_time(), hour: new Date(clock.epoch()).getHours() }
  // The form of the argument picks the message, not the number of tasks. A list of one still goes
  // out as claim-all, with ids such as 5 and 8 joined to "5|8", and an empty list sends an empty
  // string.
  if (!Array.isArray(which)) Tools.check_tili(stamina, { t: OZ_NETS.CS_DAYTASK_LQ, id: which.id, ...when })
  else
    Tools.check_tili(stamina, { t: OZ_NETS.CS_DAYTASK_YJLQ, act_id_str: which.map(({ id }) => id).join('|'), ...when })
}

export class TaskRender extends ClaimRender<ShownTask> {
  static override readonly S_NAME = 'TaskRender'

  protected override look(task: ShownTask): Claimable {
    const { id, name = '', desc, num = Lang.some, cond, jd, bl, leiji } = task
    // An id that LOOKS does not know gets the scroll and no way, so a new task in the table still
    // draws.
    const [form, way] = LOOKS[id] ?? ['scroll']
    return {
      text: Tools.format(desc, num),
      note: Tools.format(Lang.task_note, name, leiji),
      icon: `thing-${form}_png`,
      award: award_of(task),
      ...(is_meal(task) ? { too_early: Lang.task_not_yet } : { now: cond, need: task.num }),
      reached: jd === TaskState.ready,
      done: jd === TaskState.claimed,
      label: bl ? Lang.task_late : undefined,
      // The task is passed bare and not in a list, so it goes out as a single claim. That is how a
      // late meal, which claim-all leaves out, can still be had.
      claim: () => claim_tasks(task),
      way,
    }
  }
}
