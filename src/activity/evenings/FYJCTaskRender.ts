/*
 * Turns one evening task into what ClaimRender shows: its standing, its sentence, its award, the
 * way to where it is done and the request that claims it. Progress and claimed tasks come from
 * ActyProxy, and the two numbers in the sentence from parts_of. The type of the task ties all this
 * together: it picks the sentence, the wording of the second number and the entry in WAYS.
 */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { acty_jindu } from '#core/names/player'
import { fb_mode } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { training } from '#hero/state/to_training'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { scene, type Way, within } from '#ui/base/ways'
import { type EveningTask, evening_awards, evening_standing, is_stage, parts_of } from '../state/evenings/rules'

const stages = (stage_type: fb_mode): Way => scene('FubenScreen', { stage_type })
/**
 * Returns a function, so that building WAYS does not jump anywhere; the jump happens when the way
 * is taken.
 */
const at = (place: scene_type, page?: unknown) => () => Tools.jump(place, page)

/** Where each kind of task is done. */
const WAYS: Readonly<Record<number, Way | (() => void)>> = {
  [acty_jindu.level]: at(scene_type.ljing1),
  [acty_jindu.stage1]: stages(fb_mode.easy),
  [acty_jindu.stage2]: within(MODULE_NAME.jyfben, stages(fb_mode.hard)),
  [acty_jindu.quality]: at(scene_type.heropy, training.equipment),
  [acty_jindu.star]: at(scene_type.heropy, training.star),
  [acty_jindu.paiming]: at(scene_type.jjc),
  [acty_jindu.challenge]: at(scene_type.jjc),
  [acty_jindu.hz]: scene('YXDianScreen'),
  [acty_jindu.mn]: scene('CXGongScreen'),
  [acty_jindu.heart]: scene('NHZhuangBanScreen'),
  [acty_jindu.nichang]: at(scene_type.pickcloth),
}

/** What the second part of a task means to her. */
function word_of(task: EveningTask, part: number): string | number {
  // The part of a stage task is a stage id and reads as the name of its chapter; an id that the
  // table lacks is shown as it is.
  if (is_stage(task)) return ApiTool.getStageNode({ id: part })?.ChapterName ?? part
  // Qualities count from 1 and their words from 0, so part 3 reads Lang.j0025[2]. Other kinds show
  // the bare number.
  return task.type === acty_jindu.quality ? (Lang.j0025[part - 1] ?? part) : part
}

export class FYJCTaskRender extends ClaimRender<EveningTask> {
  protected override look(task: EveningTask): Claimable {
    const { jindu, huyao_lq } = retrv('ActyProxy')
    // A task with fewer than two parts gets 0 for what is missing.
    const [first = 0, second = 0] = parts_of(task)
    // The standing is spread first, so a field named below it would win over one of the same name.
    // A place of 0, or none at all, reads as Lang.wsb. A type without an entry in WAYS has no way.
    return {
      ...evening_standing(task, jindu, huyao_lq),
      text: Tools.format(ApiTool.getAPINode('ACTHUYAO', { id: task.type })?.sm ?? '', first, word_of(task, second)),
      // A bar would say that more is better.
      note:
        task.type === acty_jindu.paiming ? Tools.format(Lang.evening_place, jindu[task.type] || Lang.wsb) : undefined,
      award: evening_awards(task),
      way: WAYS[task.type],
      claim: { t: OZ_NETS.CS_HUYAO_DAY_AWARD, act_id: task.id },
    }
  }
}
