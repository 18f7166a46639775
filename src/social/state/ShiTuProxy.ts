/*
 * Keeps the bonds between master and apprentices: the player's role, the people tied to her, the
 * pleas that wait for an answer, and the one bond looked at, in `shitu_main_info`. SC_SHITU_DATA
 * sets the role and the lists, and then checks that the bond on screen still exists. Answers to
 * pleas take entries out of list5 to list8, and the dot goes out once these are empty. Replies
 * about a bond either load it again or leave its screen, with #looks_at guarding against answers
 * that come after she has moved on. Sparring sends one request twice, and `team_info` tells the
 * rounds apart.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { still_here } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { lingyao_team_type } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { Num, Row } from '#core/names/messages/fields'
import type { Apprentice, MasterEntry, PlayerCard, Schoolmate, SchoolPlea } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { always, asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { face_of, known } from './face'
import { Homework } from './Homework'
import {
  forced_parting,
  graduating,
  school_answer,
  school_bond_look,
  school_parting,
  school_requests_look,
  sparring,
  teaching,
} from './outcomes'
import { is_open, tell } from './SchoolBoards'
import { ASK_SCHOOL, FEAST_PRICE, find_mode, graduation, school_role } from './schools'

const PLEAS = 'risk_gzjian_shenqing'

/** Whose plea the answer is about; nobody's if she has accepted a whole list. */
const asked_about = (): number => Number(asked().apply_id ?? asked().id ?? 0)

/** An answer about a graduate does not tell what her feast has cost. */
function pay_feast(grade: graduation): void {
  // The price is taken from the currency held here; any other grade costs nothing.
  if (grade === graduation.feast) retrv('DataProxy').change_currency(itemtype.YBAO, -FEAST_PRICE)
}

/** Lists may tell only the numbers of these players. */
const meet = (people: readonly { id: number; name?: string }[]): void => {
  // Players whose names came with the list are left out, so the chat is asked just about those
  // with a missing or empty name.
  const nameless = people.filter(({ name }) => !name)
  retrv('ChatProxy').meet_all(nameless.map(({ id }) => id))
}

/** Masters and apprentices. */
export class ShiTuProxy extends Homework {
  /** A master's apprentices; an apprentice's fellows, her place among them, and their master. */
  list1: (Apprentice & PlayerCard)[] = []
  list2: Schoolmate[] = []
  /**
   * Her own rank among the fellows; 0 when her entry is not in the list.
   */
  rank_id = 0
  shifu_info: MasterEntry | undefined
  /** Who would teach her, who would learn from her, who wants to graduate, and who wants to part. */
  list5: SchoolPlea[] = []
  list6: SchoolPlea[] = []
  list7: SchoolPlea[] = []
  list8: SchoolPlea[] = []
  /** The master's homework is proposed again the next day. */
  remember = false
  /** The lineup of the sparring partner, until she confirms. */
  team_info: Row | undefined

  /**
   * What `data` holds depends on the role: a collection of apprentices for a master, one master
   * for an apprentice.
   */
  init_shitu_data({ state: role, data, data_bro = [] }: Replies['SC_SHITU_DATA']): void {
    // Wrapping and flattening accepts a bare record as well as an array of one, and gives
    // undefined for an empty array. The result is used in the apprentice branch, where it has to
    // exist.
    const [master] = [data].flat() as readonly (MasterEntry | undefined)[]
    if (role === school_role.master) {
      // Who has none left is still a master.
      const students = Object.values((data ?? []) as readonly Apprentice[])
      // Object.values takes an array or a keyed object. Each student is copied with her stu_id as
      // user_id too, so that she can be used as a player card.
      this.list1 = students.map((student) => ({ ...student, user_id: student.stu_id }))
      // The flag comes with each student, but the first one's stands for all; without students it
      // is false.
      this.remember = Number(students[0]?.is_remember) === 1
      meet(students.map(({ stu_id: id, name }) => ({ id, name })))
    } else if (role === school_role.apprentice && master) {
      const is_own = ({ user_id }: Schoolmate): boolean => Number(user_id) === Number(Main.USER_ID)
      // Her own entry gives the rank and is then left out of list2, so that she is not listed as
      // her own fellow.
      this.rank_id = data_bro.find(is_own)?.rank_id ?? 0
      this.list2 = data_bro.filter((mate) => !is_own(mate))
      this.shifu_info = master
      const ask = { t: OZ_NETS.CS_SHITU_ZUOYE, type: school_role.apprentice, to_id: master.master_id, skip: true }
      fronts.cs_data(ask)
    } else if (role === school_role.none) {
      this.list1 = []
      this.shifu_info = undefined
    } else return
    // Reached for a known role with the data it needs; an apprentice without a master has returned
    // with her old state intact. The role is set before the check of the open bond, because
    // #teaches_or_learns_from picks its people by it.
    this.shitu_type = role
    // Only an apprentice has homework, whatever the server has lit.
    if (role !== school_role.apprentice) this.check_task_tishi()
    const other = this.shitu_main_info?.id
    if (!this.#looks_at(other)) return
    // The bond on screen may have changed or ended with this data: it is asked for again if it
    // still exists, and left with a message if not. During a fight the ended bond is left alone,
    // so the scene does not change under it.
    if (this.#teaches_or_learns_from(other)) this.#look_again()
    else if (!checks.check_view_state('FightView', 'alert')) {
      this.#gone(other)
      fronts.float(Lang.shitu90)
    }
  }

  #teaches_or_learns_from(id: Num | undefined): boolean {
    // A master is compared with all her apprentices, anyone else with her one master. Without a
    // master the id turns into NaN, which matches nobody.
    const others =
      this.shitu_type === school_role.master ? this.list1.map(({ stu_id }) => stu_id) : [this.shifu_info?.master_id]
    return others.some((other) => Number(other) === Number(id))
  }

  /** Answers come late: she may have gone on to something else. */
  #looks_at(id: Num | undefined): boolean {
    return !!id && is_open('ShiTuInfoScreen') && Number(this.shitu_main_info?.id) === Number(id)
  }

  /** What the other has changed in the bond that is looked at. */
  #look_again(): void {
    const id = this.shitu_main_info?.id
    // `skip` marks a request that she has not made herself. shitu_main reads it back to keep
    // quiet, and to drop the answer if she has left the bond.
    if (id) fronts.cs_data({ t: OZ_NETS.CS_SHITU_SHITUMAIN, type: this.shitu_type, id, skip: true })
  }

  /** Also the bond that she looks at begins a new day. */
  override clear_task(): void {
    super.clear_task()
    fronts.close_pop('ShiTuTaskAlert')
    if (this.#looks_at(this.shitu_main_info?.id)) this.#look_again()
  }

  // Pleas

  shenqing({ state, result_apply = [], result_relieve = [] }: Replies['SC_SHITU_SHENGQIN']): void {
    // A flag of 1 goes to the second list, anything else to the first: flags 1, 0, 1 give one plea
    // to list5 and two to list6. No plea is lost or listed twice.
    const split = (all: SchoolPlea[], second: boolean) => all.filter(({ flag }) => (flag === 1) === second)
    this.list5 = split(result_apply, false)
    this.list6 = split(result_apply, true)
    this.list7 = split(result_relieve, false)
    this.list8 = split(result_relieve, true)
    meet([...result_apply, ...result_relieve].map(({ apply_id: id, name }) => ({ id, name })))
    if (state === school_requests_look.told) light(PLEAS, true)
    else this.#clear_dot()
  }

  #clear_dot(): void {
    if (fronts.get_tishi(PLEAS)) light(PLEAS, false, { kept: true })
  }

  /** Takes the answered plea out of these lists. */
  fresh_shenqing_list(...lists: (5 | 6 | 7 | 8)[]): void {
    // The id is taken from the request being answered, so this has to run while its reply is
    // handled. An answer for a whole list gives 0, which leaves pleas with a real id in place.
    for (const list of lists)
      this[`list${list}`] = this[`list${list}`].filter(({ apply_id }) => apply_id !== asked_about())
  }

  /**
   * Most failures also remove the plea, since it can no longer be granted; those that give just a
   * text leave it in its list. In each pair the text comes with the handler.
   */
  readonly #answered = answer<'SC_SHITU_SHENGQINEND'>({
    [school_answer.taken]: ['shitu19', () => this.fresh_shenqing_list(6)],
    [school_answer.bad]: 'shitu43',
    [school_answer.has_master]: () => this.#joined(0),
    [school_answer.low_level]: ['shitu45', () => this.fresh_shenqing_list(6)],
    [school_answer.learner_declined]: () => this.fresh_shenqing_list(6),
    [school_answer.bad_5]: 'shitu43',
    [school_answer.own_full]: 'shitu48',
    [school_answer.full]: ['shitu49', () => this.fresh_shenqing_list(5)],
    [school_answer.teacher_declined]: () => this.fresh_shenqing_list(5),
    [school_answer.teacher_gone]: 'shitu51',
    [school_answer.parted]: ['shitu52', () => this.#settled(7, 8)],
    [school_answer.graduated]: [
      'shitu53',
      ({ grade }) => {
        // The cost is booked here because the reply tells just the grade. #settled then tells the
        // student, drops the plea and asks for the new state of the school.
        pay_feast(grade)
        this.#settled(7)
      },
    ],
    [school_answer.parting_gone]: ['hy031', () => this.fresh_shenqing_list(8)],
    [school_answer.too_poor]: () => {
      this.fresh_shenqing_list(7)
      jumps.offer_gold()
    },
    [school_answer.learner_parted]: () => {
      this.fresh_shenqing_list(6)
      fronts.float(texts.format(Lang.shitu17, Lang.shitu01))
    },
    [school_answer.learner_gone]: ['shitu09', () => this.fresh_shenqing_list(6)],
    [school_answer.own_master]: ['shitu46', () => this.fresh_shenqing_list(5)],
    [school_answer.own_parted]: () => {
      this.fresh_shenqing_list(5)
      fronts.float(texts.format(Lang.shitu15, Lang.shitu89[1]))
    },
    [school_answer.no_bond]: ['shitu90', () => this.fresh_shenqing_list(7, 8)],
    // A refusal is settled like a consent: the other player is told, and the school's data is
    // loaded again.
    [school_answer.graduation_declined]: () => this.#settled(7),
    [school_answer.parting_declined]: () => this.#settled(8),
    [school_answer.graduation_gone]: ['hy031', () => this.fresh_shenqing_list(7)],
    [school_answer.no_learners]: () => {
      this.list6 = []
    },
    [school_answer.no_teachers]: () => {
      this.list5 = []
    },
    [school_answer.has_apprentice]: () => this.#joined(1),
    [school_answer.own_low_level]: 'shitu113',
    [school_answer.low_level_26]: 'shitu112',
    [school_answer.nobody]: 'err04',
    [school_answer.own_full_28]: 'shitu13_1',
  })

  /** She has a master, or apprentices: one whom she has accepted, or as many of a list as there was room for. */
  #joined(role: 0 | 1): void {
    // Role 1 means new apprentices and works on list6, role 0 a new master and list5.
    const list = role ? 'list6' : 'list5'
    const one = asked_about()
    // The players are told before the list is cut, since the loop reads their ids from it. With
    // pleas of 7 and 9 and an answer about 9, 9 is told and 7 stays; with 0 both are told and the
    // list ends up empty.
    for (const { apply_id } of this[list]) if (!one || apply_id === one) tell(apply_id)
    this[list] = one ? this[list].filter(({ apply_id }) => apply_id !== one) : []
    for (const request of ASK_SCHOOL) fronts.cs_data(request)
    fronts.float(Lang.shitu44_0[role] + Lang.shitu44)
  }

  #settled(...lists: (7 | 8)[]): void {
    tell(asked_about())
    this.fresh_shenqing_list(...lists)
    fronts.cs_data({ t: OZ_NETS.CS_SHITU_DATA })
  }

  shenqing_end(reply: Replies['SC_SHITU_SHENGQINEND']): void {
    // The answer has to be handled first: the dot depends on what it leaves in the four lists.
    this.#answered(reply)
    if (![this.list5, this.list6, this.list7, this.list8].some(({ length }) => length)) this.#clear_dot()
  }

  // One bond

  shitu_main = answer<'SC_SHITU_SHITUMAIN'>({
    // A request of her own gets a text in any case, a silent one just if the bond is still on
    // screen. #gone then leaves that screen, or does nothing if she is elsewhere.
    [school_bond_look.no_bond]: (_, { request }) => {
      // Whoever was on screen has ended the bond meanwhile.
      if (request.skip && this.#looks_at(Number(request.id))) fronts.float(Lang.shitu90)
      else if (!request.skip) fronts.float(Lang.shitu23)
      this.#gone()
    },
    [school_bond_look.told]: ({ data }, { request }) => {
      // A silent refresh of a bond that she has left is dropped; otherwise the lines below would
      // pull her back to its screen.
      if (!data || (request.skip && !this.#looks_at(data.id))) return
      // Turns the seconds left into a point in time: 300 left at 1000 gives 1300. With 0 or less
      // it stays 0, for no deadline.
      const due_time = data.remain_time > 0 ? data.remain_time + server_clock.s_time : 0
      this.shitu_main_info = { ...data, user_id: data.id, due_time }
      if (!is_open('ShiTuInfoScreen')) fronts.scene_change('ShiTuInfoScreen')
    },
  })

  shitu_jiechu = answer<'SC_SHITU_JIECHU'>({
    [school_parting.done]: ['shitu29', () => this.#part()],
    [school_parting.twice]: 'shitu30',
    [school_parting.asked]: [
      'shitu31',
      ({ id }) => {
        tell(id)
        // The bond goes on until the other agrees, so it is loaded again rather than left.
        this.#look_again()
      },
    ],
    [school_parting.no_bond]: ['shitu90', () => this.#gone()],
  })

  shitu_qzjiechu = answer<'SC_SHITU_QIANGZHIJIECHU'>({
    [forced_parting.no_bond]: ['shitu90', () => this.#gone()],
    [forced_parting.too_poor]: jumps.offer_gold,
    [forced_parting.done]: ['shitu52', () => this.#part()],
    [forced_parting.present]: 'shitu91',
    [forced_parting.no_bond_4]: ['shitu90', () => this.#gone()],
  })

  shitu_chushi = answer<'SC_SHITU_CHUSHI'>({
    [graduating.no_bond]: [
      'shitu90',
      () => {
        fronts.close_pop('ShiTuChuShiView')
        // Outside the screen of pleas the bond itself is left; on it, just the plea that can no
        // longer be granted is removed.
        if (!is_open('ShiTuShenQingScreen')) return this.#gone()
        this.fresh_shenqing_list(7)
      },
    ],
    [graduating.early]: 'shitu25',
    [graduating.done]: [
      'shitu27',
      ({ grade }, { request: { id } }) => {
        tell(id)
        pay_feast(grade)
        // Has to be read before the pop-up is closed. An open pop-up means that she waits for this
        // result, so #leave may change the scene even if the bond's screen is not the current one.
        const awaited = !!checks.check_view_state('ShiTuChuShiView', 'alert')
        fronts.close_pop('ShiTuChuShiView')
        if (is_open('ShiTuShenQingScreen')) this.fresh_shenqing_list(7)
        this.#leave(id, awaited)
      },
    ],
    [graduating.asked]: ['shitu26', ({ to_id }) => tell(to_id)],
    [graduating.too_poor]: jumps.offer_gold,
    [graduating.twice]: 'shitu20',
  })

  /** Nothing is left to see of that bond; by default the one that was asked about. */
  #gone(other: Num | undefined = Number(asked().id)): void {
    // The default also applies when undefined is passed. If another bond or screen is showing,
    // nothing is cleared.
    if (!this.#looks_at(other)) return
    this.shitu_main_info = undefined
    always(() => fronts.scene_change('ShiTuScreen'))
  }

  #part(): void {
    const other = Number(asked().id)
    tell(other)
    // A master may have other apprentices and goes to the list of them; an apprentice had one
    // master and goes back to the school's main scene.
    if (this.shitu_type === school_role.master) this.#leave(other)
    else this.#gone()
  }

  /** A master sees who is left to her, unless she has gone on to something else. */
  #leave(student: Num | undefined, awaited = false): void {
    // The student is removed even if the screen is then left alone, so list1 is right before the
    // server sends it again. An undefined student becomes NaN and removes nobody.
    this.list1 = this.list1.filter(({ stu_id }) => stu_id !== Number(student))
    if (!awaited && !this.#looks_at(student)) return
    this.shitu_main_info = undefined
    // Set before the scene changes, so that the find screen opens on her own apprentices.
    this.shitufind_type = find_mode.own_apprentices
    always(() => fronts.scene_change('ShiTuFindScreen'))
  }

  shitu_chuansou = answer<'SC_SHITU_CHUANSOU'>({
    [teaching.no_bond]: ['shitu90', () => this.#gone()],
    [teaching.twice]: 'school_taught',
    [teaching.done]: [
      'school_teaches',
      () => {
        if (this.shitu_main_info) this.shitu_main_info.taught = 1
      },
    ],
  })

  // Sparring

  /** Asks for the partner's lineup. */
  spar(): void {
    // An old lineup would make the next reply count as the confirmation and start the fight
    // without showing the partner.
    this.team_info = undefined
    this.#ask_to_spar()
  }

  #ask_to_spar(): void {
    const id = this.shitu_main_info?.id
    if (id) fronts.cs_data({ t: OZ_NETS.CS_SHITU_QIECUO, id })
  }

  shitu_qiecuo = answer<'SC_SHITU_QIECUO'>({
    // The first reply finds no lineup, stores it and opens a pop-up whose challenge sends the same
    // request again. The second finds one and starts the fight. A reply without combat data,
    // without a bond or after she has gone on is ignored in either round.
    [sparring.done]: (reply, to) => {
      const bond = this.shitu_main_info
      if (!reply.combatData || !bond || !still_here(to)) return
      if (!this.team_info) {
        this.team_info = reply.combatData
        fronts.pop_view('JJCQueAlert', { team_type: lingyao_team_type.shitu, challenge: () => this.#ask_to_spar() })
        return
      }
      // Cleared before the fight, so that the next sparring begins with the lineup again.
      this.team_info = undefined
      const { name, level, vip, avatar } = face_of(known(bond))
      fronts.close_pop('JJCQueAlert')
      const zl = retrv('JingJiProxy').cal_jjc_zl(reply.combatData)
      // The opponent's card is put together from the bond, as the name and face are not taken from
      // the combat data. It is saved before the fight is set up.
      Combat.save_enemy_info({ name, level, vip, avatar, value: 0, dress: bond.dress, zl })
      retrv('FubenProxy').init_pvp_fight(reply, battle_mode.shitu)
      fronts.cs_data({ t: OZ_NETS.CS_SHITU_QIECUOEND, to_id: bond.id, type: this.shitu_type })
      fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'MasterBattle', num: 1 })
    },
    [sparring.elsewhere]: 'hefu04',
    [sparring.no_bond]: null,
  })

  /** The sparring has been counted: nothing changes here. */
  shitu_qiecuo_end(): void {}
}
