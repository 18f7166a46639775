import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { highest_level } from '#core/growth/levelling'
import { call_external } from '#core/host/external'
import { TapDbTool } from '#core/host/TapDbTool'
import { Main } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Told } from '#core/names/messages'
import { open_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { nsf_user_data } from '#core/names/palace'
import { acty_jindu } from '#core/names/player'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { player_dots } from '../dots'

export interface LevelGain {
  oldlv: number
  newlv: number
  oldtl: number
  newtl: number
  jump_mainscreen?: boolean
}

/** Experience that a battle gave a hero. */
interface HeroShare {
  id: number
  add: number
  exp: number
  level: number
}

/** The first stages of the guide: nothing is looked at after them. */
const PROLOGUE = 4
const HARD = 10_000
/** The first draw of consorts begins after this hard stage. */
const BEFORE_DRAW = 10_051
/** At this level the story dungeons open. */
const STORY_LEVEL = 40
const GARDEN = 'yhy'
const FIRST_HARVEST = 300

/** Levels gained and functions opened that the player has not seen yet. */
export class LevelUp {
  /** At most one: further levels raise it until it is shown. */
  lvup_info: LevelGain[] = []
  /** Rows of OPEN whose opening the home screen still has to show, oldest first. */
  kaiqi: number[] = []
  /** The scene whose guide starts after a won stage. */
  can_open_module = ''
  /** False while a store's own purchase is open. */
  can_show = true
  hero_share_exp: HeroShare[] = []

  /** Experience gained, and levels. What a new level opens is shown when its battle is over. */
  exp_up({ exp, level, tili }: Told<'SC_USER_EXP_UP'>): void {
    const data = retrv('DataProxy')
    const before = retrv('GameProxy').user_lv
    const reached = Math.min(Number(level), highest_level())
    const risen = reached > before
    if (risen) this.#note_level(reached, tili)
    data.set_totals({ [itemtype.NWJY]: exp, ...(risen && { [itemtype.TILI]: tili }) })
    if (risen) this.#report_level(before)
  }

  /** Keeps what the levels brought: whatever she spends before it is shown is no part of it. */
  #note_level(level: number, stamina: unknown): void {
    const data = retrv('DataProxy')
    const player = retrv('GameProxy')
    const waiting = this.lvup_info[0]
    const oldtl = data.ud_tili ?? 0
    const newtl = Number(stamina) || oldtl
    if (waiting) {
      waiting.newlv = level
      waiting.newtl = waiting.newtl + newtl - oldtl
    } else this.lvup_info.push({ oldlv: player.user_lv, newlv: level, oldtl, newtl })
    player.user_lv = level
  }

  #report_level(before: number): void {
    const player = retrv('GameProxy')
    const { user_lv: level, user_name: username, user_vip: vip } = player
    if (before < STORY_LEVEL && level >= STORY_LEVEL) fronts.cs_data({ t: OZ_NETS.CS_JQ_FUBEN })
    const server = { serverid: Number(Main.SER_ID), servername: Main.SER_NAME }
    const coin = Math.trunc(retrv('DataProxy').ud_dia ?? 0)
    const record = { userid: Main.USER_ID, username, level, ...server, coin, vip }
    call_external('sdk_level_log', record)
    TapDbTool.sdkUploadData(record)
    find_proxy('NSFProxy')?.change_user_nsf_data(nsf_user_data.user_level, level, 'cover')
    player.reportUserInfo()
    fronts.notice(OZ_NOTICE.USER_LV_CHANGE)
    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.level, value: level })
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'UpQueenLevel', num: 1 })
    this.check_lv_tishi()
  }

  /** The dots that depend on the level. */
  check_lv_tishi(): void {
    const player = retrv('GameProxy')
    player.check_hbang_red()
    player.check_task_lq()
    player.check_fund()
  }

  /** After a battle: what the won stage has opened, then the levels gained. FIGHT_OVER follows once all is shown. */
  check_module_open(stage = 0): void {
    if (stage === PROLOGUE) {
      fronts.notice(OZ_NOTICE.FIGHT_OVER)
      return
    }
    const { jying_fb_stage, normal_fb_stage } = retrv('GameProxy')
    const newest = stage >= HARD ? jying_fb_stage : normal_fb_stage
    if (stage > 0 && newest <= stage + 1) this.#open_by_stage(stage)
    this.check_lv_up()
  }

  #open_by_stage(stage: number): void {
    const type = stage >= HARD ? open_type.diff_stage : open_type.stage
    const guide = ApiTool.getAPINode('GUIDEINFO', { condition: `stage|${stage + 1}` })
    const taught = guide && find_proxy('GuideProxy')?.moduleGuide_is_finish?.(guide.id)
    for (const row of ApiTool.getAPINodes('OPEN', { type, param: stage }) ?? []) this.#announce(row, !taught)
    this.can_open_module = this.check_module_guide('stage', stage + 1)
    const drawn = find_proxy('XXiuProxy')?.hero_id
    if (stage + 1 === BEFORE_DRAW && this.can_open_module && !drawn)
      fronts.cs_data({ t: OZ_NETS.CS_XXIU_INFO, skip: true })
  }

  /** A function has opened: the home screen shows it, the unlock board has a reward for it. */
  #announce({ id, fun, unlock_display }: Row<'OPEN'>, show = true): void {
    if (Number(unlock_display) === 1 && show) this.kaiqi.push(Number(id))
    const reward = ApiTool.getAPINode('HBANG', { fun })
    if (reward && !retrv('GameProxy').hbang_log.includes(Number(reward.id))) light(player_dots.notice_board, true)
  }

  /** The scene of the module guide that starts there, or "". One at home that she may skip waits until she comes by herself. */
  check_module_guide(kind: 'level' | 'stage', value: number): string {
    const guide = ApiTool.getAPINode('GUIDEINFO', { condition: `${kind}|${value}` })
    if (!guide || OZ_MARK.IN_GUIDE || !find_proxy('GuideProxy')) return ''
    const waits = guide.scene === 'MainScreen' && !!guide.can_skip
    return waits || find_proxy('GuideProxy')?.moduleGuide_is_finish?.(guide.id) ? '' : guide.scene
  }

  /** Shows the levels gained, or ends the chain that follows a battle. */
  check_lv_up(): void {
    const gain = this.lvup_info.shift()
    const scene = this.can_open_module
    this.can_open_module = ''
    const elsewhere = Boolean(scene) && AppConfig.CURR_SCENE_ID !== scene
    if (!gain) {
      if (elsewhere) fronts.scene_change('MainScreen')
      fronts.notice(OZ_NOTICE.FIGHT_OVER)
      return
    }
    retrv('GameProxy').check_normal_fb_stage()
    for (let level = gain.oldlv + 1; level <= gain.newlv; level++) this.#open_by_level(level, gain)
    if (scene) gain.jump_mainscreen = elsewhere
    fronts.notice(OZ_NOTICE.FRESH_RIGHT)
    if (OZ_MARK.IN_GUIDE) fronts.notice(OZ_NOTICE.SET_GUIDE_SHOW, false)
    fronts.pop_view('UserLVUpAlert', gain)
  }

  #open_by_level(level: number, gain: LevelGain): void {
    for (const row of ApiTool.getAPINodes('OPEN', { type: open_type.level, param: level }) ?? []) {
      this.#announce(row)
      if (!row.fun.includes(GARDEN)) continue
      const garden = { level: 1, exp: 0, award_num: 0, award_time: server_clock.s_time + FIRST_HARVEST }
      find_proxy('YhyProxy')?.set_gardon_by_type(row.fun.split(GARDEN)[1], garden)
    }
    if (this.check_module_guide('level', level)) gain.jump_mainscreen = true
    find_proxy('Acty2Proxy')?.check_jijin_ts()
  }
}
