/*
 * Makes the state of a new battle and turns a battle into text and back. save leaves out ix and
 * show, and load rebuilds the indexes from the order, roles, buffs and triggers in the text.
 * Whatever a battle must remember therefore has to live outside those two fields, in a form that
 * JSON keeps: a Map, a function or an undefined value would be lost.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { fight_state } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { Camp, LaunchRecord } from '#core/battle/record'
import { index } from './buffs/live'
import { indexTrigger } from './events'
import { newIndexes } from './indexes'
import type { Battle, BattleState, Side } from './state'

export function newSide(): Side {
  return {
    die_info: {},
    nofuhuo: [],
    diecount: 0,
    kill_num: 0,
    teamhp: 0,
    shield: 0,
    mianctrl: 0,
    miandbf: 0,
    ssww: 0,
    diemian: 0,
    shengyu: 0,
    teyin: 0,
    hlinfo: { num: 0, gailv: 0, shenwei: 0 },
    hero_arr: {},
    auras: [],
    own: {},
  }
}

/**
 * make runs once for each camp, so the two sides do not share the object it builds; with one ready
 * value for both, a change on side 1 would show up on side 2.
 */
const bySide = <T>(make: (camp: Camp) => T): Record<Camp, T> => ({ 1: make(1), 2: make(2) })

/** A battle before its first step. The record is only read; `now` is the seed when it brings none. */
export function newBattle(rec: LaunchRecord, now = 0): Battle {
  // inputs is a copy, so adding to it leaves the record's own list alone. For startTime a nonzero
  // force_rnd wins, then the record's value, even 0, and only then now.
  return {
    rec,
    inputs: (rec.inputs ?? []).slice(),
    need: null,
    at: 'open',
    steps: 0,
    rng: 0,
    version: 0,
    mode: rec.mode ?? battle_mode.fuben,
    state: fight_state.rchang,
    startTime: fconfig.force_rnd || (rec.startTime ?? now),
    isPVP: false,
    stage_id: 0,
    xtype: 0,
    win_type: 0,
    stage_info: { name: '' },
    wave_num: 1,
    wave_max: 1,
    round_num: 0,
    round_max: 0,
    round_basic: 0,
    basic_wave: true,
    sets: bySide(() => ({})),
    yao: bySide(() => []),
    zdinfo: bySide(() => ({})),
    scene: '',
    order: [],
    roles: {},
    side: bySide(newSide),
    buffs: [],
    triggers: [],
    seq: 0,
    effect_arr: [],
    round_atk: [],
    temp_atk: [],
    attack: null,
    die_fuhuo: [],
    round_show: [],
    round_check_list: [],
    jj_buff: [],
    stage_rule: [],
    wave_rule: [],
    fight_result: -1,
    wanjian_num: 0,
    boss_damage: 0,
    last_dmg: 0,
    round_dmg: {},
    dmg_log: [],
    _dmg_info: {},
    _dmg_info2: [],
    mj_cjiu: { die_num: 0, baoji_num: 0, bechaos_num: 0, monster_die_num: 0, yao_die_num: 0 },
    log_info: [],
    waves_result: [],
    next_id: { 1: 1, 2: 1 },
    atk_id: 0,
    round_count: 0,
    atk_count: 0,
    effort: 0,
    sx: { sxadd: 2, sx_limit: 0, hpj: 0, adstart: 0, admul: 1, adadd: 0 },
    own: {},
    ix: newIndexes(),
    show: null,
  }
}

/** The battle as text, between any two steps. */
export function save(b: Battle): string {
  const { ix: _ix, show: _show, ...state } = b
  return JSON.stringify(state)
}

/** Continues a saved battle. */
export function load(text: string): Battle {
  const state = JSON.parse(text) as BattleState
  // show starts as null, so a loaded battle gathers no orders until takeOrders is called.
  const b: Battle = { ...state, ix: newIndexes(), show: null }
  // An emptied slot is still in order but holds null, so it keeps its place and gets no index
  // entry, just as emptySlot leaves it.
  for (const id of b.order) {
    const role = b.roles[id]
    if (role) b.ix.roles.set(id, role)
  }
  for (const buff of b.buffs) index(b, buff)
  for (const trigger of b.triggers) indexTrigger(b, trigger)
  return b
}
