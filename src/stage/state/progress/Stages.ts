import { battle_mode } from '#core/battle/battle_mode'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype } from '#core/names/player'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { check_isILL, refused, refused_otherwise } from '../settling'
import { chapter_of, is_elite, line_of, report_runs } from '../stage_lines'
import { stage_end, stage_start } from './outcomes'

type Settlement = Replies['SC_FUBEN_GET_AWARD']

const MAP = 'FubenScreen'
const WON = 1

/** The stage of a challenge that is answered: by now she may look at another. */
const challenged = (): number => Number(asked().stage) || retrv('FubenProxy').cur_stage

function report_win(row: Row<'STAGE'>): void {
  retrv('GuideProxy').check_lj_special_guide()
  report_runs(row, 1)
  const type = is_elite(row.id) ? task_newtype.fuben2 : task_newtype.fuben
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type, cid: row.id })
}

function train_heroes({ hero_share_exp = [], elf_exp_add }: Settlement): void {
  find_proxy('LingYaoProxy')?.share_exp(elf_exp_add)
  retrv('DataProxy').hero_share_exp = hero_share_exp
  const heroes = retrv('HeroProxy')
  for (const share of hero_share_exp) heroes.set_level(share)
  if (hero_share_exp.length) heroes.report_zl()
}

/** Raises her progress. Answers what the map has to show: 1 that nothing further is open, 2 that the next chapter begins. */
function advance(stage: number, next: number): 0 | 1 | 2 {
  const player = retrv('GameProxy')
  const { cleared, reached } = line_of(stage)
  player[cleared] = Math.max(player[cleared], stage)
  player[reached] = Math.max(player[reached], next)
  retrv('Acty2Proxy').check_jijin_ts()
  retrv('FubenProxy').check_cj_red()
  if (stage === next) return 0
  if (player[cleared] === player[reached]) return 1
  return chapter_of(player[cleared]) === chapter_of(player[reached]) ? 0 : 2
}

const ends_chapter = (stage: number): boolean => chapter_of(stage + 1) !== chapter_of(stage)

/** Challenges of the main story's stages, and what comes of them. */
export class Stages {
  /** The task that opens the stage last asked about. */
  fb_task: Replies['SC_FUBEN_TASK'] = { parameter_lq: 0, params: 0 }
  /** What the last win has brought, until the map has shown it: 1 that a chapter ends, 2 that the next begins as well. */
  chapter_news: 0 | 1 | 2 = 0
  /** The stage of the last battle, if she has lost it. */
  lost_stage = 0
  /** How the last battle ended: 1 won, 2 lost. */
  _result = 0

  setResult(result: number): void {
    this._result = result
  }

  init_chapter_info({ normal_fb_stage, jying_fb_stage, jq_info }: Replies['SC_FUBEN_CHAPTER_OPEN']): void {
    if (!jq_info) return
    retrv('GameProxy').normal_fb_stage = normal_fb_stage
    retrv('GameProxy').jying_fb_stage = jying_fb_stage
    retrv('FubenProxy').jq_info = jq_info
    retrv('FubenProxy').check_cj_red()
    fronts.notice(OZ_NOTICE.FRESH_FUBEN, 0)
  }

  fb_task_info({ parameter_lq, params }: Replies['SC_FUBEN_TASK']): void {
    if (parameter_lq || params !== undefined) this.fb_task = { parameter_lq, params }
  }

  init_fuben_chuzhan = answer<'SC_FUBEN_CHUZHAN'>({
    [stage_start.bad]: 'fb008',
    [stage_start.locked]: 'fb203',
    [stage_start.nothing]: () => {},
    [stage_start.no_stamina]: jumps.offer_stamina,
    [stage_start.done]: () => {
      retrv('FubenProxy').cur_stage = challenged()
      retrv('FubenProxy').start_pve_fight({ mode: battle_mode.fuben })
    },
    [stage_start.cleared]: 'fb207',
    [stage_start.told]: () => this.#win_without_battle(),
    [stage_start.bad_7]: 'err01',
    other: 'p0007',
  })

  #win_without_battle(): void {
    this.setResult(WON)
    fronts.cs_data({ t: OZ_NETS.CS_FUBEN_GET_AWARD, sl: 'succ', stage: challenged() })
  }

  init_award_info = answer<'SC_FUBEN_GET_AWARD'>({
    [stage_end.refused]: refused('p0034'),
    [stage_end.done]: (reply) => this.#settle(reply),
    [stage_end.uncleared]: refused('fb015'),
    [stage_end.full]: refused('gem059'),
    [stage_end.used_up]: refused('fb205'),
    other: refused_otherwise,
  })

  #settle(reply: Settlement): void {
    const on_map = AppConfig.CURR_SCENE_ID === MAP
    const won = reply.sl ? ApiTool.getStageNode({ id: reply.stage }) : undefined
    this.lost_stage = won ? 0 : reply.stage || 0
    train_heroes(reply)
    if (won && on_map) report_win(won)
    const news = won ? advance(won.id, reply.newStage || 0) : 0
    if (won && ends_chapter(won.id)) this.chapter_news ||= news
    if (on_map) fronts.notice(OZ_NOTICE.FRESH_FUBEN, news)
    const way_back = !on_map && { notice: OZ_NOTICE.SCENE_CHANGE, sdata: MAP }
    const helper = retrv('FubenProxy').dismiss_supporter()
    fronts.pop_view('FightResult2View', { ...reply, ...way_back, ...helper, mode: battle_mode.fuben })
    check_isILL(reply.ill_id)
  }
}
