import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import type { DuelRival, DuelTrial } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import type { Asked } from '#core/net/dispatch'
import { answer, entry_by_state } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { leave_battle } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import type { DamageSweep } from '../damage_sweeps'
import { BOON_DUE, boss_award, boss_bonus, DUEL_HERO, duellist_life, TRIAL_SUPPORT } from '../duel_trial_rules'
import { boon_choice, trial_boss, trial_duel, trial_entry } from '../outcomes'
import { season_result, star_bonus } from '../season_rules'
import type { Wounded } from '../wounded'
import { count_fights, show_enemy } from './fights'

const ACT = arena_act.duels
const { dxwj, dxxjx } = battle_mode

const NOTHING: DuelTrial = {
  power: 0,
  anger: 0,
  revive: 0,
  num: 0,
  boon: 0,
  boons: {},
  offer: [],
  rivals: [],
  best: 0,
  fought: 0,
}

const stars = (): number => retrv('HeroProxy').get_hero_csstar(DUEL_HERO)
const total = (list: readonly number[]): number => list.reduce((sum, each) => sum + each, 0)

/** The trial of the duel season, in which one hero fights for her. */
export class LoneDuels {
  dx_info: DuelTrial = NOTHING

  get duellist(): Wounded {
    return retrv('JingJiProxy').wounded(ACT)
  }

  /** Battles against the boss that she still has today. */
  get boss_fights(): number {
    return Math.max(0, players.get_vip_limit('xj_challenge_limit') - this.dx_info.fought)
  }

  #take({ trial }: { trial?: DuelTrial | undefined }): void {
    if (!trial) return
    this.dx_info = trial
    this.duellist.take({ fighters: trial.hero ? { 0: trial.hero } : {}, revived: trial.revive })
  }

  dx_main = answer<'SC_DX_MAIN'>({
    [trial_entry.open]: (reply) => this.#take(reply),
    other: entry_by_state('dxwj02'),
  })

  dx_buff = answer<'SC_DX_BUFF'>({
    [boon_choice.done]: (reply) => {
      this.#take(reply)
      fronts.close_pop('ActySelectZY')
    },
    other: entry_by_state('dns21'),
  })

  /** Why he may not fight now; a boss is fought with his full life. */
  lone_refusal(boss = false): string | undefined {
    const fighter = this.duellist.fighters[0]
    if (!fighter) return Lang.dxwj19
    if (!boss && fighter.hp <= 0) return Lang.dxwj18
    if (this.dx_info.boon >= BOON_DUE) return Lang.dxwj11[5]
    return boss && !this.boss_fights ? Lang.dxwj26 : undefined
  }

  get #side() {
    const { power: zhanli, anger, boons: add_data } = this.dx_info
    const { hp, max } = this.duellist.fighters[0] ?? { hp: 0, max: 1 }
    return { zhanli, hp: (100 * hp) / max, anger, add_data }
  }

  /** Whom he meets. */
  #rival = 0

  get duel_report(): { act_id: number; to_id: number } {
    return { act_id: ACT, to_id: this.#rival }
  }

  duel_alone(rival: DuelRival): void {
    const { to_id, zhanli, state, anger, boons: add_data, forms } = rival
    this.#rival = to_id
    show_enemy({ ...rival, rank: 0, combatData: { zl: zhanli } })
    retrv('FubenProxy').start_dxwj_battle({
      act_id: ACT,
      my_zd_info: this.#side,
      zhanli,
      state,
      anger,
      add_data,
      ...Object.fromEntries(forms.map((stars_of_form, place) => [`hero_form${place + 1}`, stars_of_form])),
    })
  }

  dx_js = answer<'SC_DX_JS'>({
    [trial_duel.done]: (reply, to) => this.#dueled(reply, to),
    other: (reply) => {
      leave_battle()
      entry_by_state('dxwj11')(reply)
    },
  })

  #dueled(reply: Replies['SC_DX_JS'], { request }: Asked<Question<'SC_DX_JS'>>): void {
    if (!reply.trial) return
    const before = this.dx_info
    const rival = before.rivals.find(({ to_id }) => to_id === Number(request.to_id))
    const left = Number(request.other)
    this.#take(reply)
    const name = get_hero(DUEL_HERO)?.hero_name ?? ''
    const own = this.duellist.fighters[0]
    const max = rival ? duellist_life(rival.zhanli, total(rival.forms)) : 0
    const result = season_result({
      mode: dxwj,
      won: !left,
      blv: left ? undefined : rival?.bx_level,
      points: [[Lang.kfjjc514, reply.trial.num - before.num]],
      awards: reply.awards,
      extra: { title: texts.format(Lang.dxwj21, stars()), item: star_bonus(TRIAL_SUPPORT, stars())?.extra_item ?? '' },
      ...(own && { own: [{ name, ...own }] }),
      theirs: [{ name, hp: Math.round((max * left) / 100), max }],
    })
    fronts.pop_view('FightResult2View', result)
    count_fights(1, Number(!left))
  }

  fight_trial_boss(): void {
    retrv('FubenProxy').start_dxwj2_battle({ stage_id: 1, act_id: ACT, my_zd_info: this.#side })
  }

  /** What each repetition of her best battle against the boss brings. */
  boss_sweep(damage = this.dx_info.best): DamageSweep {
    return {
      damage,
      awards: boss_award(damage),
      extra: { title: texts.format(Lang.dxwj28, stars()), awards: boss_bonus(stars()) },
    }
  }

  dx_xjfight = answer<'SC_DX_XJFIGHT'>({
    [trial_boss.done]: (reply, to) => this.#boss_fought(reply, to),
    other: (reply) => {
      leave_battle()
      entry_by_state('dxwj27')(reply)
    },
  })

  #boss_fought(reply: Replies['SC_DX_XJFIGHT'], { request }: Asked<Question<'SC_DX_XJFIGHT'>>): void {
    const { trial, damage, num, awards } = reply
    if (!trial) return
    const record = damage > this.dx_info.best
    this.#take(reply)
    if (Number(request.type)) fronts.pop_view('JJCKuaFuSLYJ2Alert', { ...this.boss_sweep(damage), num })
    else
      fronts.pop_view('FightResult2View', {
        mode: dxxjx,
        need_arr: [fight_result_type.njs],
        sl: true,
        awards,
        damage,
        max_damage: record,
        name: Lang.dxwj23[1],
      })
    const content = { hurt: damage, user_name: retrv('GameProxy').user_name, act_id: ACT }
    for (let time = 0; time < num; time++) WebTool.web_msg(content, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
  }

  /** A new day has new opponents and battles: what she has looked at is asked for again. */
  renew_duels(): void {
    if (this.dx_info.power) fronts.cs_data({ t: OZ_NETS.CS_DX_MAIN, act_id: ACT })
  }
}
