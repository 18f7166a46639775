import { AppConfig } from '#core/config/AppConfig'
import { holds_here } from '#core/config/tags'
import { find_proxy } from '#core/facade/proxies'
import { callNative } from '#core/host/external'
import { Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { storage } from '#core/storage'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'

/** The role that is being played. */
export class Profile {
  user_name = ''
  /** 1 or 2. */
  user_sex = 1
  user_lv = 0
  user_vip = 0
  /** Gold paid for so far. */
  user_payall = 0
  /** The last rise of gold or paid coins. */
  recharge_yb = 0
  /** Rank in the temple. */
  user_xlv = 0
  /** Days since the role was created, the first included. */
  day_num = 1
  /** May not write to others. */
  isJinyan = false
  /** The figure that shows the player: 0 the animated empress, 1 the dressed figure, 2 the space clothes. */
  cloth_flag = 0
  /** Gifts fill the stamina up to here. */
  max_tili = 4000

  /** The newest stage reached, and the last one won, of the story and of its hard side (ids from 10001). */
  normal_fb_stage = 0
  jying_fb_stage = 0
  tg_stage_id = 0
  tg_jying_stage = 0

  /** Layout of the villa on the home screen. */
  by_detail = ''
  /** Blood lines picked in the shared filter. */
  spec_xt: number[] = []
  /** Collected blood lines, until the collection hall has its own data. */
  userXtNum = 0
  roseheart_time = 0
  /** Her own figure's record, for the battle of one event. */
  player_info: Record<string, unknown> | undefined = undefined
  /** The evening with the maker of lamps: 0 there is none, 1 to 7, 8 after the last. */
  huyao = 0
  /** Until then the New Year's beast sleeps. */
  nian_deadline = 0
  /** The gift of the first week: 0 not begun, 1 running, 2 over; its day and its time. */
  user_sc: readonly number[] = [2, 0, 0]
  /** Start of the programme for returning players; 0 for all others. */
  hzgl_time = 0
  /** 1: she has come back after a long time. */
  goback = 0

  /** Does the villa stand on the home screen? */
  async check_local(): Promise<void> {
    const key = `${OZ_COMMON.OZ_BY_SHOW}${Main.USER_ID}`
    OZ_MARK.BY_SHOW = storage.get(key) === 'open'
    if (!OZ_MARK.BY_SHOW) storage.set(key, 'close')
  }

  /** Tells the shells of some stores who is playing. */
  reportUserInfo(): void {
    if (!holds_here('shell_hears_levels')) return
    const { USER_ID: userID, SER_ID: serverID, SER_NAME } = Main
    if (AppConfig.OZTag === OZ_TAG.HULUXIA_WD)
      callNative('submitRoleData', [userID, this.user_name, this.user_lv, serverID, SER_NAME || 'test'].join('&'))
    const registerTime = find_proxy('Acty2Proxy')?.t_register_time
    const role = { level: this.user_lv, name: this.user_name, serverName: SER_NAME, serverID, userID, registerTime }
    callNative('infoReport', JSON.stringify(role))
  }

  /** Can a stage be played now? Of one that has a task of its own the server is asked; its answer comes to the story. */
  can_challenge_fuben(): boolean | undefined {
    if (OZ_MARK.IN_GUIDE) return false
    if (open.check_fun_open(MODULE_NAME.jyfben, false) && this.#can_reach(this.#next_hard_stage())) return true
    const stage = this.#next_stage()
    if (!stage || !this.#can_reach(stage)) return false
    if (!stage.Stage_Unlock) return true
    fronts.cs_data({ t: OZ_NETS.CS_FUBEN_TASK, stage: stage.id })
    return undefined
  }

  /** A new level may reach the stage after the last one won. */
  check_normal_fb_stage(): void {
    const next = this.#next_stage()
    if (next && next.id > this.normal_fb_stage && this.#can_reach(next)) this.normal_fb_stage = next.id
  }

  #next_stage(): Row<'STAGE'> | undefined {
    const won = this.normal_fb_stage === this.tg_stage_id
    return ApiTool.getStageNode({ id: this.normal_fb_stage + Number(won) })
  }

  #next_hard_stage(): Row<'STAGE'> | undefined {
    const won = this.jying_fb_stage === this.tg_jying_stage
    const stage = ApiTool.getStageNode({ id: this.jying_fb_stage + Number(won) })
    return stage && (won || this.tg_jying_stage >= stage.RequireStage) ? stage : undefined
  }

  #can_reach(stage?: Row<'STAGE'>): boolean {
    if (!stage) return false
    const collected = find_proxy('CangJingGeProxy')?.collect_xt_num ?? this.userXtNum
    return this.user_lv >= stage.UnlockLevel && collected >= stage.xuetong_unlock
  }
}
