import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { OZ_AVG } from '#core/names/stage'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light, light_below } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'
import { adopt } from '../adopt'
import { recall_gift, return_gift } from './outcomes'
import { RECALL } from './recall'

/** By the type of a row: the word of its red dot, and where its claims are kept. */
const KINDS: Record<number, { dot: string; claimed: `${'login' | 'pay' | 'active' | 'task'}_get` }> = {
  1: { dot: 'login', claimed: 'login_get' },
  2: { dot: 'pay', claimed: 'pay_get' },
  3: { dot: 'hye', claimed: 'active_get' },
  4: { dot: 'task', claimed: 'task_get' },
}
const BOX = 3
const DOTS = 'shouqi_hzgl'

/** The programme for a player who has come back, and the rewards for calling friends back. */
export class Returning {
  begin_time = 0
  /** 1 once the welcome gift is taken. */
  get_flag = 0
  login_day = 0
  pay_num = 0
  active_num = 0
  userTask: Record<string, number> = keyed()
  login_get: number[] = []
  pay_get: number[] = []
  active_get: number[] = []
  task_get: number[] = []
  zhaohui_num = 0
  zhaohui_arr: number[] = []

  hzgl_main(reply: Replies['SC_HZGL_MAIN']): void {
    // The programme has ended while her page was open: it is neither shown at home any more, nor does it call her.
    if (reply.state === plain_outcome.refused) {
      retrv('GameProxy').hzgl_time = 0
      light_below(DOTS, {})
    }
    if (!reply.state || !reply.begin_time) return
    adopt(this, reply)
    this.userTask = keyed(reply.userTask)
    for (const { claimed } of Object.values(KINDS)) this[claimed] = (reply[claimed] ?? []).map(Number)
    this.check_hzgl_tishi()
  }

  hzgl_lq = answer<'SC_HZGL_LQ'>({
    [return_gift.over]: 'bhhd028',
    [return_gift.early]: 'hgui07',
    [return_gift.twice]: 'hd009',
    [return_gift.bad]: 't0015',
    [return_gift.done]: ({ type, id, active_num }) => {
      if (type === undefined) return
      const kind = KINDS[type]
      if (kind) this[kind.claimed].push(id)
      else this.get_flag = 1
      if (kind && type !== BOX) this.active_num = active_num
      this.check_hzgl_tishi()
    },
  })

  check_hzgl_tishi(): void {
    light(`${DOTS}_award`, !this.get_flag)
    for (const { id, type, num } of ApiTool.getAPI('ACTRETURNTASK')) {
      const kind = KINDS[type]
      const now = [this.login_day, this.pay_num, this.active_num, this.userTask[id]][type - 1]
      if (kind) light(`${DOTS}_${kind.dot}_${id}`, Number(now) >= num && !this[kind.claimed].includes(id))
    }
  }

  /** The first time a role is greeted. */
  async enter_regression(): Promise<void> {
    const success = () => fronts.scene_change('RegressionScreen')
    if (await store.local_key_isExist('REGRESSION')) fronts.pop_view('AVGView', { type: OZ_AVG.HZGLAI, success })
    else success()
  }

  zhaohui_main({ state, num = 0, lq = [] }: Replies['SC_ZHAOHUI_MAIN']): void {
    if (!state) return
    this.zhaohui_num = num
    this.zhaohui_arr = lq
    retrv('Acty2Proxy').check_act(RECALL)
  }

  zhaohui_lq = answer<'SC_ZHAOHUI_LQ'>({
    [recall_gift.over]: 'bhhd028',
    [recall_gift.bad]: 'err01',
    [recall_gift.twice]: 'zhaohui009',
    [recall_gift.early]: 'hd026',
    [recall_gift.done]: () => fronts.cs_data({ t: OZ_NETS.CS_ZHAOHUI_MAIN }),
  })
}
