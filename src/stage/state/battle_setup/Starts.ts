import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { why_refused } from '#core/battle/check'
import { check_mode, check_pvp } from '#core/battle/modes'
import type { LaunchRecord, WaveRecord } from '#core/battle/record'
import { still_here } from '#core/cause'
import { senders } from '#core/chat/send'
import { find_proxy, retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { MSG_TYPE } from '#core/names/chat'
import type { Row } from '#core/names/messages/fields'
import { FBTYPE } from '#core/names/stage'
import { LOAD_DG } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { BEAST_SUPPORT, support_count } from '#core/tools/support'
import type { SentHero } from './enemies'
import { launch, refuse } from './launch'
import type { Progress } from './progress'
import { next_in_series } from './series'
import { enemy_team, own_team } from './sides'
import { plain, pve_record, pvp_record, replay_record } from './start'
import type { HeroChanges } from './teams'
import type { StartRequest } from './waves'

interface PveRequest extends StartRequest {
  /** So many battles follow each other without a tap. */
  auto_num?: number
  /** Heroes that fight in place of the stage's monsters. */
  monster_info?: readonly SentHero[]
}

const STAGE_TYPES: Partial<Record<battle_mode, FBTYPE>> = {
  [battle_mode.fuben]: FBTYPE.lijing,
  [battle_mode.jiuwu]: FBTYPE.jiuwu,
}

function progress(): Progress {
  const guild = find_proxy('UnionProxy')
  return {
    playerLevel: retrv('GameProxy').user_lv,
    tower: find_proxy('PickStarProxy')?.monster_data,
    trialBossHp: guild?.uniontl_cd.boss_hp,
    secretBossHp: guild?.curmj_boss?.hp,
  }
}

function announce_trial(): void {
  const guild = find_proxy('UnionProxy')
  const stage_id = guild?.uniontl_cd.stage_id
  const boss_name = stage_id && ApiTool.getAPINode('GHTLSTAGE', { id: stage_id })?.trial_name
  const news = { type: 'uniontlttz', stage_id, zhiwu: guild?.my_zhiwu, boss_name }
  senders.web_msg({ filter_zlb: true }, MSG_TYPE.union, news)
}

/** The record of the battle that is asked for, on the stage that it makes the current one. */
function stage_battle({ monster_info: monsters, ...request }: PveRequest): LaunchRecord | undefined {
  const stages = retrv('FubenProxy')
  const { mode = battle_mode.fuben, stage_id } = request
  stages.stage_type = STAGE_TYPES[mode] ?? stages.stage_type
  if (stage_id) stages.set_stage_id(stage_id)
  const supporter = stages.cur_sup_data?.heroCombatData
  return pve_record({
    request,
    stage_id: stages.stage_id,
    team: own_team(mode),
    supporter,
    monsters,
    progress: progress(),
  })
}

/** Every battle begins here. */
export class Starts {
  /** The last record that was made. */
  loadinfo: LaunchRecord | undefined = undefined
  /** The request of the running series, with the battles still to come in `auto_num`. */
  auto_tz_info: PveRequest | undefined = undefined
  hero_change: HeroChanges = {}

  /** Its stage becomes the current one, unless she has gone elsewhere: then no battle begins. */
  start_pve_fight(request: PveRequest = {}): void {
    if (!still_here()) return
    const record = Number(request.auto_num) > 0 ? this.auto_tz(request) : stage_battle(request)
    if (!record) {
      if (!request.auto_num) refuse(`stage ${retrv('FubenProxy').stage_id} has no enemies`)
      return
    }
    if (record.mode === battle_mode.ghDungoen && !request.testf) announce_trial()
    launch(record, is_guided() ? { loadAni: LOAD_DG.ZHOUYU, wait: true } : { loadui: LOAD_DG.PVE })
    fronts.close_pop('FBTZhanAlert')
    fronts.close_pop('TMTZhanAlert')
  }

  /** The next battle of a series; none when the series ends here. */
  auto_tz(request: PveRequest): LaunchRecord | undefined {
    const left = request.auto_num ?? 0
    const next = left > 0 ? next_in_series(request) : undefined
    const record = next && stage_battle({ ...next, auto_num: 0 })
    if (record) this.auto_tz_info = { ...next, auto_num: left - 1 }
    else this.end_auto_tz()
    return record
  }

  /** A result of the series has been seen: the open scene gets the next battle. Answers whether there is one. */
  continue_auto_tz(): boolean {
    const record = this.auto_tz_info && this.auto_tz(this.auto_tz_info)
    if (!record) return false
    this.loadinfo = record
    fronts.fresh_view(record, 'FightView')
    return true
  }

  end_auto_tz(): void {
    this.auto_tz_info = undefined
    retrv('FubenProxy').show_result_info()
  }

  /** A battle against another player, whose card was handed to `Combat.save_enemy_info`. */
  init_pvp_fight(data: Row, mode: battle_mode): void {
    const { combatData = data, ...others } = data
    const card = Combat.enemy_info
    const reckoned = check_mode(mode, 'kfjjc|asurapvp|nhjjc')
      ? undefined
      : find_proxy('JingJiProxy')?.cal_jjc_zl?.(combatData)
    const combat = { ...combatData, zl: card?.zl ?? reckoned ?? combatData.zl }
    const fights = (mode === battle_mode.nhjjc ? [1, 2, 3] : [undefined]).map((fight) => ({
      ours: own_team(mode, fight),
      theirs: enemy_team(combat, mode, fight),
    }))
    const held = fights.filter(({ ours, theirs }) => Object.keys({ ...ours.heroes, ...theirs.heroes }).length)
    // The record is stored and sent: it has her team already, and keeps only what names the battle.
    const named = Object.entries({ ...combatData, ...others }).filter(([, value]) => typeof value !== 'object')
    const record = pvp_record(mode, held.length ? held : fights, Object.fromEntries(named))
    const beast = mode === battle_mode.hysz && this.get_mode2()
    const ls = mode === battle_mode.asurapvp ? find_proxy('JingJiProxy')?.asurajjc.duels.total_success : undefined
    const whole = record && plain({ ...record, ls, ...(beast && { waves_info: [beast] }) })
    const refused = why_refused(whole)
    if (whole && !refused) launch(whole, { loadui: LOAD_DG.PVP })
    else refuse(refused)
  }

  /** The second fight of a guild battle: against the other guild's beast. */
  get_mode2(mode = battle_mode.hysz2): WaveRecord {
    const guilds = retrv('UnionProxy')
    const { name, logo, frame_id, sid, beast_exp, beast_skill_exp, gh_awake_data } = guilds.pvp_gh_info
    const awake = support_count(gh_awake_data, BEAST_SUPPORT)
    const beast_lv = guilds.get_beast_lv(beast_exp)
    const beast_skill_lv = guilds.get_pvp_lv(beast_skill_exp, 1).lv
    const beast = guilds.get_beast_info(beast_lv, awake)
    const ser_name = retrv('GameProxy').get_serd_name(sid)
    const gh_info = { name, logo, frame_id, ser_name, beast_lv, beast_skill_lv }
    const ours = own_team(mode)
    return {
      hero_data: { 1: ours.heroes, 2: { '-1': { ...beast, beast_skill_lv } } },
      yao_data: { 1: ours.elves, 2: [] },
      zdinfo: { 1: ours.info, 2: { player_info: { name, level: 1, value: 0, gh_info } } },
    }
  }

  /** Shows a stored battle again; with `huifang` 2 as its defender saw it. */
  init_huifang_fight(stored: unknown, { loadui, huifang }: { loadui?: string; huifang?: number } = {}): void {
    if (!still_here()) return
    const { record, refused } = replay_record(stored, huifang)
    if (!record) {
      refuse(refused)
      return
    }
    const { mode, stage_data } = record
    if (!check_pvp(mode) && stage_data?.stage_id) retrv('FubenProxy').set_stage_id(stage_data.stage_id)
    const usual = check_pvp(mode) ? LOAD_DG.PVP : LOAD_DG.PVE
    launch(record, { loadui: mode === battle_mode.cmpvp ? LOAD_DG.PVE : (loadui ?? usual) })
  }
}
