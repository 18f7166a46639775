import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { give_back } from '#core/net/throttle'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { to_popup } from '#core/tools/places'
import { clock } from '#engine/clock'
import { Tasks } from './game/Tasks'

/** ms between two questions. What is done in between is heard of at home, or in the list itself. */
const PAUSE = 2000

const player = () => retrv('GameProxy')

/** The server counts what she does: it is asked when she has worked at a task that is still open. */
function follow_tasks(): void {
  let asked = -Infinity
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.DAYTASK_FINISH],
    handleNotification({ body }) {
      if (!player().is_task_open((body as { id: number }).id)) return
      give_back(OZ_NETS.CS_DAYTASK_INFO)
      if (clock.now() < asked + PAUSE) return
      asked = clock.now()
      jumps.fresh_day_task()
    },
  })
}

export const feature: Feature = {
  later: true,
  state: { GameProxy: () => new Tasks() },
  command: {
    [OZ_NETS.SC_DAYTASK_INFO]: (reply) => player().init_daytask(reply),
    [OZ_NETS.SC_DAYTASK_LQ]: (reply) => player().daytask_lq_cb(reply),
    [OZ_NETS.SC_DAYTASK_YJLQ]: (reply) => player().daytask_yjlq_cb(reply),
    [OZ_NETS.SC_HYDU_LQ]: (reply) => player().hydu_lq_cb(reply),
  },
  start: follow_tasks,
  once: { [OZ_NETS.CS_DAYTASK_INFO]: 'midnight' },
  look: () => player().check_task_lq(),
  places: {
    [scene_type.maintask]: to_popup('TaskView'),
    [scene_type.daytask]: to_popup('TaskView'),
    [scene_type.bzmw]: { enter: () => fronts.pop_view('TaskView', { type: 1 }) },
  },
}
