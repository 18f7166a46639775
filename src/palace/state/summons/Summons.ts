/*
 * Carries out the server's answers about consorts: summons, changes of state and shortened rest. A
 * summon's reply goes through `told`, which evens out the racial skills, and then result by result
 * through `#take_result`, which writes favour and bonds to the palace's records. A result with a
 * child puts the whole reply into `_cur_zj_data`, and its scene waits until `show_birth_avg` is
 * called with the child. Without a child, a single summon can play its scene at once, while a
 * batch opens the list of results. The notices to the tasks go out last.
 */
import { jiacheng_arr } from '#core/battle/derived'
import { chance } from '#core/chance'
import { build } from '#core/config/build'
import { find_proxy, retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import type { SentSummon, SummonResult } from '#core/names/messages/palace'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fz_skill, fz_zt } from '#core/names/palace'
import { task_newtype, weekly_type } from '#core/names/player'
import { OZ_AVG } from '#core/names/stage'
import { LOAD_DG } from '#core/names/views'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { is_systemFZ, pictures } from '#core/tools/pictures'
import { server_clock } from '#core/tools/server_clock'
import type { SkillDetails, SkillResult } from '#stage/state/scripts/param'
import { type ChildRecord, type ConsortRecord, check_fz_sbing, people_in } from '../records'
import { bond_unlocking, rest_speeding, summoning } from './outcomes'

type Summon = Omit<Replies['SC_YXD_SHIQIN'], 'data'> & { data: SummonResult[] }

interface Scene {
  fz: ConsortRecord
  type?: OZ_AVG
  data?: SummonResult | undefined
  /** The favour that it brought. */
  pet?: number
  /** The newborn of which it tells. */
  child?: ChildRecord
}

const FIRST_GUEST = 900
const SUMMON_TASKS = [23, 40, 41, 42, 43, 44]
/**
 * The order counts: `children_of` takes the place in this list plus one as the number of children.
 */
const EXPECTING = [fz_zt.yun1, fz_zt.yun2, fz_zt.yun3]
/** The hero with two voices, and the last line of her first. */
const TWO_VOICES = 30
const FIRST_VOICE_ENDS = 3050
const COUNTERS = { daoju1: weekly_type.sc_jtyn, daoju2: weekly_type.sc_jxy } as const

/** The bonds that it has unlocked by itself. */
const bonds_in = ({ up }: SummonResult) => (up?.jinfeng ?? []).filter(({ state }) => state === bond_unlocking.done)

/**
 * mytx gives one point and dc takes one, whatever the result holds. hxbd brings its own number as
 * the second entry of a list: [7, 5] gives 5, while a bare 7 has no second entry and gives 0,
 * which changes nothing.
 */
const FAVOUR: Record<number, (result: SkillResult) => number> = {
  [fz_skill.mytx]: () => 1,
  [fz_skill.dc]: () => -1,
  [fz_skill.hxbd]: (result) => Number([result[fz_skill.hxbd]].flat()[1]) || 0,
}

const is_award = (value: unknown): value is Award => typeof value === 'object' && value !== null && 'shuliang' in value

/** What a racial skill has done; sometimes the server tells only its awards. A list of them may come as a map. */
function details_in(sent: SkillDetails | Award[]): SkillDetails {
  // An award is known by its `shuliang`. In { 0: award, 1: award } both values pass and become the
  // list; if no value passes, the object is taken for details as it came. The test for an array
  // keeps an empty list from being taken for details too.
  const alone = Object.values(sent).filter(is_award)
  const { awards, ...details }: SkillDetails = alone.length || Array.isArray(sent) ? { awards: alone } : sent
  const as_award = ({ type, id, shuliang }: Award): Award => ({
    type: Number(type),
    id: Number(id),
    shuliang: Number(shuliang),
  })
  return awards ? { ...details, awards: Object.values(awards).map(as_award) } : details
}

function told({ racial_skill, ...result }: SentSummon): SummonResult {
  if (!racial_skill) return result
  const skills = Object.entries(racial_skill).map(([id, sent]) => [id, details_in(sent)] as const)
  return { ...result, racial_skill: Object.fromEntries(skills) }
}

/** How many children a summon has brought. */
function children_of({ up }: SummonResult): number {
  // The status may hold several codes joined by `|`. Without `up` the text is "undefined", which
  // turns into NaN, matches nothing and gives -1 + 1 = 0. A status with yun2 but not yun1 gives 1
  // + 1 = 2.
  const reached = String(up?.status).split('|').map(Number)
  return EXPECTING.findIndex((status) => reached.includes(status)) + 1
}

/** A consort is called to the empress, and rests after a birth. */
export class Summons {
  /** The first scene since the page was loaded has an opening. */
  zhaojian_flag = true
  /** The summon whose child is still to be shown, with the favour that its last result brought. */
  _cur_zj_data: (Summon & { gained: number }) | undefined = undefined

  /**
   * Tells whether the held summon was a batch, whose `type` is above 0. With nothing held,
   * Number(undefined) is NaN and the answer is false.
   */
  get _cur_is_yjzj(): boolean {
    return Number(this._cur_zj_data?.type) > 0
  }

  shiqin_succ = answer<'SC_YXD_SHIQIN'>({
    // The reply to this request comes back through `change_fz_status`.
    [summoning.changed]: () => fronts.cs_data({ t: OZ_NETS.CS_CFZ_INFO, id: retrv('PalaceProxy').curr_mn }),
    [summoning.bad]: 'hg014',
    [summoning.short]: 'ltpts01',
    [summoning.done]: (reply) => this.#summoned(reply),
    [summoning.resting]: 'err1703_9',
    [summoning.ill]: 'hg0034',
    [summoning.on_visit]: 'hg0039',
    [summoning.full]: 'hg0040',
  })

  /** Without `play` only the opening is used up. */
  show_fz_dia({ fz, type = OZ_AVG.SHQ, data = {}, pet = 0, child }: Scene, play = true): void {
    // A mid of 899 can pass, 900 cannot. With a child her status is not looked at.
    const shicong = fz.mid < FIRST_GUEST && !is_systemFZ(fz.mid) && (fz.status === fz_zt.well || !!child)
    const is_up = fz.status !== fz_zt.zyz && !check_fz_sbing(fz.status)
    // If one of these conditions fails, the flag stays up and a later scene can still have the
    // opening.
    const opening = this.zhaojian_flag && is_up && type === OZ_AVG.SHQ && build.CURR_SCENE_ID !== 'HzHudongScreen'
    if (opening) this.zhaojian_flag = false
    if (!play) return
    fronts.close_pop('AVGView')
    // The result is spread first, so that the consort, type and favour given here win over its
    // fields of the same name.
    fronts.pop_view('AVGView', {
      ...data,
      cd: fz,
      type,
      pet,
      shicong,
      ...(child && { child, new_yun: true }),
      ...(opening && { loadAni: { loadAni: LOAD_DG.ZHAOJIAN, wait: true } }),
    })
  }

  /** The scene that the summon held back. */
  show_birth_avg(id: Id, child: ChildRecord): void {
    const fz = retrv('PalaceProxy').get_curr_mn(id)
    const summon = this._cur_zj_data
    if (fz && summon) this.show_fz_dia({ fz, data: summon.data.at(-1), pet: summon.gained, child }, !is_guided())
  }

  /** What skills do to her favour, and to the player's battles. */
  check_skill_to_other(consort: ConsortRecord, { skill = [], xm_skill = [], racial_skill = {} }: SummonResult): void {
    const plunder = find_proxy('LueDuoProxy')
    for (const result of [...skill, ...xm_skill]) {
      const id = Number(result.id)
      const favour = FAVOUR[id]?.(result)
      if (favour) retrv('PalaceProxy').set_fzs_data(consort.id, 'pet', favour, true)
      // `in` asks for a key of `jiacheng_arr`, not for a value.
      if (Number(ApiTool.getAPINode('ZINVSKILL', { id })?.effectType) in jiacheng_arr)
        plunder?.change_fight_buff(id, 'skill', { id, skill: result[id] })
    }
    for (const [id, { type, is_reset }] of Object.entries(racial_skill)) {
      if (is_reset && plunder) fronts.cs_data({ t: OZ_NETS.CS_GET_FIGHT_BUFF, type: 2 })
      if (Number(type) in jiacheng_arr) plunder?.change_fight_buff(id, 'racial', type)
    }
  }

  /** One of the lines that the hero has for the player; any, while she knows none. */
  random_sy_id(mid: Id): Row<'HEROSY'> | undefined {
    const known = Object.keys(retrv('PalaceProxy').hero_sy_info[mid] ?? {}).map(Number)
    const all = ApiTool.getAPINodes('HEROSY', { hero_id: mid }) ?? []
    const lines = known.length ? all.filter(({ id }) => known.includes(id)) : all
    if (Number(mid) !== TWO_VOICES) return chance.pick(lines)
    const second = !!pictures.get_pf_res(mid, 'lh', 1)
    return chance.pick(lines.filter(({ id }) => id > FIRST_VOICE_ENDS === second))
  }

  /**
   * Takes over what the server says of consorts the page already has; others are skipped. The old
   * counts must be compared before `up_fz_info` overwrites them. A fall from 3 to 2 adds one to
   * the weekly task, and so does a fall from 3 to 1; a field that was not sent becomes NaN and
   * adds nothing.
   */
  change_fz_status({ feizi }: Replies['SC_YXD_STATE']): void {
    if (!feizi) return
    const palace = retrv('PalaceProxy')
    for (const sent of people_in(feizi)) {
      const before = palace.get_curr_mn(sent.id)
      if (!before) continue
      for (const field of ['daoju1', 'daoju2'] as const)
        if (Number(sent[field]) < before[field])
          fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: COUNTERS[field], add: 1 })
      palace.up_fz_info(sent.id, sent)
      palace.fz_need_zyz(sent.id)
    }
  }

  yxd_speed_cb = answer<'SC_YXD_SPEED'>({
    [rest_speeding.bad]: 'err01',
    [rest_speeding.needless]: 'js07',
    [rest_speeding.used_up]: 'js08',
    [rest_speeding.done]: ['xq047', (reply) => this.#rest_shortened(reply)],
  })

  /**
   * The server sends the seconds or ticks that are left, while the record keeps the moment of the
   * end: at clock 1000 with 600 left, `zyz_time` becomes 1600. `fz_need_zyz` comes after that, so
   * that it finds the new time.
   */
  #rest_shortened({ mid, num, res_time }: Replies['SC_YXD_SPEED']): void {
    const palace = retrv('PalaceProxy')
    const consort = palace.get_curr_mn_bymid(mid)
    if (!consort) return
    palace.yxd_jiasu_num = num
    palace.up_fz_info(consort.id, { zyz_time: server_clock.s_time + res_time })
    palace.fz_need_zyz(consort.id)
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.taiguo_jiasu })
  }

  /**
   * Nothing is changed if the consort is unknown or the reply has no results.
   */
  #summoned(reply: Replies['SC_YXD_SHIQIN']): void {
    const { id, type, ltp, sihaizi } = reply
    const palace = retrv('PalaceProxy')
    const fz = palace.get_curr_mn(id)
    if (!fz || !reply.data) return
    const data = reply.data.map(told)
    retrv('PackProxy').set_item_num(OZ_ITEM.ltp, ltp)
    if (sihaizi !== undefined) fz.sihaizi = sihaizi
    const one_key = type > 0
    // Whatever an earlier summon held back is dropped here, so that the tests below speak of this
    // reply alone.
    this._cur_zj_data = undefined
    for (const result of data) {
      const gained = this.#take_result(fz, result)
      // While her `res_time` still lies ahead, a child in the result is not counted.
      const children = fz.res_time > server_clock.s_time ? 0 : children_of(result)
      if (children) {
        // No more places are taken than the palace has left: three children with two places take
        // two.
        palace.free_places(fz.palace_id, -Math.min(children, palace.res_hzs[fz.palace_id] ?? 0))
        this._cur_zj_data = { ...reply, data, gained }
      }
      // Once a child is held, this result and the later ones play no scene. In a batch the call
      // still uses up the opening.
      if (!this._cur_zj_data) this.show_fz_dia({ fz, data: result, pet: gained }, !one_key && !is_guided())
    }
    const bonds = data.flatMap(bonds_in).map(({ jinfeng_id }) => jinfeng_id)
    palace.cal_tujian_jf(bonds, fz.mid)
    const birth = !!this._cur_zj_data
    const count = one_key ? data.length : 1
    // A batch costs one for each result, but the rest does not fall below 0: 8 left and 10 results
    // leave 0.
    fz.dew_num = Math.max(0, fz.dew_num - count)
    if (one_key && !birth) palace.show_summons({ fzid: id, petInfo: data, type })
    tell_tasks(count, birth)
  }

  /** The favour that the summon itself has brought. */
  #take_result(fz: ConsortRecord, result: SummonResult): number {
    const palace = retrv('PalaceProxy')
    const { up, new_favorite } = result
    // Read before `up_fz_info`, which sets the new favour on the record.
    const before = fz.pet
    if (up) {
      for (const bond of bonds_in(result)) palace.bond_unlocked(bond, fz.mid)
      palace.up_fz_info(fz.id, { pet: up.pet, ...(new_favorite && { new_favorite }) })
    }
    // From 100 to 130 with an `f_add` of 10, the summon itself brought 20. Without `up` the favour
    // has not moved and this is 0.
    const gained = fz.pet - before - (Number(up?.f_add) || 0)
    // Skills may change her favour as well, so they come after `gained` is worked out and do not
    // count towards it.
    this.check_skill_to_other(fz, result)
    return gained
  }

  /** The results of several summons take the place of the last ones. */
  show_summons(results: SummonResults): void {
    fronts.close_pop('YXDYjzjAlert')
    fronts.pop_view('YXDYjzjAlert', results)
  }
}

export interface SummonResults {
  fzid: Id
  petInfo: readonly SummonResult[]
  /** 1 ten, 2 a hundred. */
  type: number
  /** Born of the last one. */
  child?: ChildRecord
}

/**
 * Most of these notices carry the number of summons, so a batch of ten counts as ten. The
 * SHITU_TASK notice and the one for a birth count once a reply.
 */
function tell_tasks(num: number, birth: boolean): void {
  fronts.notice(OZ_NOTICE.FRESH_FZ_LIST, 'reset')
  fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: 1, num })
  for (const id of SUMMON_TASKS) fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id, num })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.fz_sq, add: num })
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'visitation', num: 1 })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.zhaojian, num })
  if (birth) fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.taiguo })
}
