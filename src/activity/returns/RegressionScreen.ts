/*
 * Lays out the screen for a returned player: a bar of activity boxes, a one-time gift and a page
 * for each of three kinds of tasks. Rows come from ACTRETURNTASK by type, progress from GameProxy,
 * and RegressionRender draws the tasks. Boxes and gift are claimed with the same message and
 * differ in its id.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type TasksScene, TasksScreen } from '../common/TasksScreen'
import { RegressionRender, returning } from './RegressionRender'

type Task = Row<'ACTRETURNTASK'>

const tasks_of = (type: returning): readonly Task[] => ApiTool.getAPINodes('ACTRETURNTASK', { type }) ?? []

/** Welcomes who has come back after a long time. */
export class RegressionScreen extends TasksScreen<Task> {
  static override readonly S_NAME = 'RegressionScreen'
  static override readonly oz_support = () => ['api.ACTRETURNTASK']

  protected override readonly renderer = RegressionRender

  protected scene(): TasksScene<Task> {
    // Once `get_flag` is set, `other` is undefined and the gift is no longer offered. Its claim
    // carries id 0 in place of a row's id.
    const { active_num, active_get, get_flag } = retrv('GameProxy')
    const tabs: string[] = Lang.return_tabs
    // The order matters: a kind takes its tab's text from `Lang.return_tabs` by place, so
    // reordering one without the other mislabels the pages. Boxes are left out because the bar
    // holds them.
    const kinds = [returning.login, returning.payment, returning.task]
    return {
      title: Lang.return_title,
      note: Lang.return_note,
      bar: {
        points: active_num,
        boxes: tasks_of(returning.box).map(({ id, num, award }) => ({
          need: num,
          award,
          done: active_get.includes(id),
          claim: { t: OZ_NETS.CS_HZGL_LQ, id },
        })),
      },
      other: get_flag ? undefined : { label: Lang.return_gift, action: { t: OZ_NETS.CS_HZGL_LQ, id: 0 } },
      pages: kinds.map((kind, place) => ({ txt: tabs[place] ?? '', rows: tasks_of(kind) })),
    }
  }
}
