/*
 * Keeps the client's picture of the siege and turns the server's answers into changes of it, texts
 * and screens. on_jg_main comes first: it sets the activity by which the hero, life, talents and
 * towers are looked up, and fills the records. fight_siege then hands a tower to the battle,
 * siege_report names the allies for its report, and the answer is merged into the same records
 * before the result is shown. Life and towers are worked out afresh on each read, so a method has
 * to write the records before it reads those getters.
 */
import { has_begun } from '#activity/state/entry'
import { battle_mode } from '#core/battle/battle_mode'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { SIEGES } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { Question, Replies, Told } from '#core/names/messages'
import type { EventAlly, SentTower, SiegeRecord } from '#core/names/messages/festival'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { refill_price } from '#core/prices'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { awards } from '#core/tools/awards'
import { MOST_ENERGY } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { buy_tries } from '#core/tools/tries'
import { state_changed } from '#core/views/changed'
import { talents_of } from '#pvp/state/arena/sent_gods'
import { type GodStage, stage_lives, stage_row } from '#pvp/state/god_stages'
import { season_result } from '#pvp/state/season_rules'
import { season } from '#pvp/state/seasons'
import type { Fighter, Wounded } from '#pvp/state/wounded'
import { leave_battle, refused, refused_otherwise } from '#stage/state/settling'
import { event_help, siege_fight, siege_like, siege_remedy } from '../outcomes'
import { ALLIES, defender_life, SIEGE_RUNS, siege_aid, siege_task } from './rules'
import { highest_beaten, tower_of, was_beaten } from './towers'

/**
 * The type of a like that goes to the ranking of players; any other type goes to gh_rank.
 */
const PLAYERS = 1

/** What she has of the siege, of which one edition is open at a time. */
export class Siege {
  /**
   * Every lookup by activity below goes through this. It holds the first of SIEGES until an answer
   * of the server names another.
   */
  swjg_act_id = SIEGES[0] ?? 0
  /** Absent until she has entered. */
  swjg_personData?: SiegeRecord
  /**
   * Towers as the server sent them, by stage. Changes replace the whole object; siege_towers gives
   * the form that battles and views can use.
   */
  swjg_stage_data: Readonly<Record<string, SentTower>> = {}
  /**
   * Energy left, and below it how often she has bought more. Change the energy through
   * #set_energy, or nobody is told of it.
   */
  gcl_numl = 0
  gcl_buy_num = 0
  /** Friends whom she can help in an event, or who can fight beside her. */
  dns_help_list: readonly EventAlly[] = []
  /** Whom she has helped there. */
  dns_help_log: Replies['SC_DNS_HELP_LOG']['data'] = []
  /** Who fights beside her in the next battle. */
  swjg_friend_sel: readonly EventAlly[] = []

  /** Her talents, and those of her companion. */
  get defender(): Wounded {
    // The record belongs to the activity, so it changes as soon as swjg_act_id does.
    return retrv('JingJiProxy').wounded(this.swjg_act_id)
  }

  get siege_hero(): number {
    // Becomes 0 when the text table has no number for this activity.
    return Number(Lang.dns30[this.swjg_act_id]) || 0
  }

  get siege_hero_name(): string {
    return hero_name(this.siege_hero)
  }

  get swjg_power(): number {
    return this.swjg_personData?.zhanli ?? 0
  }

  get has_siege_hero(): boolean {
    return !!retrv('HeroProxy').get_hero_by_mid(this.siege_hero)
  }

  /** What life she has; nothing without the event's hero. */
  get siege_life(): Fighter | undefined {
    const own = this.swjg_personData
    if (!own || !this.has_siege_hero) return undefined
    const max = defender_life(this.swjg_act_id, own.zhanli, retrv('HeroProxy').get_hero_csstar(this.siege_hero))
    // The server may send more life than her power and stars allow, so it is cut to the maximum
    // here: 9000000 after a healing reads as full life.
    return { hp: Math.min(own.hp, max), max }
  }

  get swjg_skill() {
    return this.defender.talents
  }

  get siege_towers(): Record<string, GodStage> {
    const towers = Object.entries(this.swjg_stage_data)
    return Object.fromEntries(towers.map(([stage, sent]) => [stage, tower_of(this.swjg_act_id, sent)]))
  }

  /** Only the server knows how often she may. */
  buy_siege_energy(): void {
    const { gcl_buy_num: bought } = this
    const act_id = retrv('Acty2Proxy').check_acty_by_type(this.swjg_act_id)
    const ask = { t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.gcl, num: 1, act_id }
    // With no limit on this side, the count of earlier purchases still has to go along, because
    // the price is reckoned from it.
    buy_tries({ item: OZ_ITEM.gcl, limit: Infinity, bought, price: refill_price, question: Lang.siege_refill, ask })
  }

  /**
   * One purchase may cover several refills: with 2, the counter rises by 2 and the energy by twice
   * MOST_ENERGY, on top of what is left.
   */
  siege_refilled(times: number): void {
    this.gcl_buy_num += times
    this.#set_energy(this.gcl_numl + times * MOST_ENERGY)
  }

  /**
   * The number is stored before the notice goes out, so whoever listens reads the new one.
   */
  #set_energy(num: number): void {
    this.gcl_numl = num
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.gcl)
  }

  /**
   * Takes in the full state and picks the screen: the siege itself while it runs and she has a
   * record, otherwise the ranking.
   */
  on_jg_main(reply: Replies['SC_JG_MAIN'], { request }: Asked<Question<'SC_JG_MAIN'>>): void {
    const { activityStatus, skill, skill_res = 0, energy = 0, buy_num = 0, war_list, personData, likeNum } = reply
    const run = retrv('Acty2Proxy').get_acty(request.act_id ?? 0)
    // Stands before the check for an empty answer, since a siege that has not begun may answer
    // with nothing and she should still be told.
    if (run && !has_begun(run)) fronts.float(Lang.acty_ty004)
    if (activityStatus === undefined && !skill) return
    // Has to be settled before the lines below, which use it to choose the season, the talents and
    // the run whose tasks are kept.
    this.swjg_act_id = Number(reply.act_id ?? request.act_id) || this.swjg_act_id
    if (likeNum) season(this.swjg_act_id).likes = likeNum
    // Outside the running phase only the activity and the likes are taken over; towers, energy and
    // her own record stay as they were.
    if (activityStatus !== SIEGE_RUNS || !personData) {
      fronts.scene_change('ActySWJGPHScreen')
      return
    }
    this.swjg_personData = personData
    this.swjg_stage_data = reply.userStageData ?? {}
    this.gcl_buy_num = buy_num
    this.#set_energy(energy)
    this.defender.take({ talents: talents_of(skill), points: skill_res })
    // Reads the towers, so it has to follow the assignment of swjg_stage_data.
    this.#count_siege_tasks(reply)
    if (war_list) season(this.swjg_act_id).enter({ servers: war_list })
    fronts.scene_change('ActySWJGMainScreen')
  }

  #count_siege_tasks({ task_note_data = [], task_award_data = [] }: Told<'SC_JG_MAIN'>): void {
    // The level is worked out here from the towers and put in front of the counts that the server
    // sends for the other tasks.
    const level = { type: siege_task.level, num: highest_beaten(Object.values(this.siege_towers)) }
    const run = retrv('Acty2Proxy').check_acty_by_type(this.swjg_act_id)
    retrv('Acty146Proxy').keep_tasks(run, { task_award_data, task_info: [level, ...task_note_data] })
  }

  /** Why she may not fight for that tower now. */
  siege_refusal({ cost }: Rows['ACTYSWJGSTAGE']): string | undefined {
    const own = this.siege_life
    // Only the first thing in the cost is checked; a tower without a cost is never refused for
    // want of energy.
    const [energy] = awards.get_award(cost)
    if (!own) return texts.format(Lang.swjg038, this.siege_hero_name)
    if (own.hp <= 0) return Lang.kfjjc055
    return energy && get_item_num(energy.id) < energy.num ? Lang.swjg039 : undefined
  }

  /** Somebody who fights beside her, or no longer does. */
  choose_ally(ally: EventAlly): void {
    const others = this.swjg_friend_sel.filter(({ user_id }) => user_id !== ally.user_id)
    const leaves = others.length < this.swjg_friend_sel.length
    // Choosing someone a second time removes them. Otherwise the newest ALLIES stay: with A and B
    // chosen, C gives B and C, and choosing B again leaves C alone.
    this.swjg_friend_sel = leaves ? others : [...others, ally].slice(-ALLIES)
    state_changed()
  }

  fight_siege(stage: number): void {
    // A tower for which nothing has been sent starts at step 1 with no lives given. The list is
    // copied below, so the battle does not get the tower's own array.
    const { step_id = 1, blood = [] } = this.siege_towers[stage] ?? {}
    retrv('FubenProxy').start_swjg_fight({
      act_id: this.swjg_act_id,
      stage_id: stage,
      step_id,
      blood: [...blood],
    })
  }

  get siege_report(): { act_id: number; allies: string } {
    // Allies travel as one string, such as 9|12, or an empty one when she fights alone. It has to
    // be read before the answer arrives, because #fought clears the choice.
    return { act_id: this.swjg_act_id, allies: this.swjg_friend_sel.map(({ user_id }) => user_id).join('|') }
  }

  /**
   * Only done changes the records. The refusals leave the towers, energy and chosen allies
   * untouched, so she can try again with the same choice.
   */
  on_jg_fight = answer<'SC_JG_FIGHT'>({
    [siege_fight.bad]: refused('err01'),
    [siege_fight.closed]: refused('xscb15'),
    [siege_fight.over]: refused('xscb16'),
    // Written out because its text needs the hero's name filled in.
    [siege_fight.no_hero]: () => {
      fronts.float(texts.format(Lang.swjg038, this.siege_hero_name))
      leave_battle()
    },
    [siege_fight.busy]: refused('swjg040'),
    [siege_fight.changed]: refused('swjg040'),
    [siege_fight.resting]: refused('swjg040'),
    [siege_fight.fallen]: refused('kfjjc055'),
    [siege_fight.short]: refused('swjg039'),
    [siege_fight.cleared]: refused('swjg041'),
    [siege_fight.no_ally]: refused('swjg042'),
    [siege_fight.done]: (reply, to) => this.#fought(reply, to),
    other: refused_otherwise,
  })

  /**
   * Merges the outcome into the records, then builds the result view from the merged state. An
   * answer without an update or her record changes nothing.
   */
  #fought(reply: Replies['SC_JG_FIGHT'], { request }: Asked<Question<'SC_JG_FIGHT'>>): void {
    const { update, personData, costNum = 0, talentNum = 0, userTalentData, point = 0, awards: prizes = [] } = reply
    if (!update || !personData) return
    const stage = Number(reply.stage_id ?? request.stage_id)
    // Stands in for a tower that had no record before this fight.
    const before = this.swjg_stage_data[stage] ?? {
      stage_id: stage,
      step_id: 1,
      blood: {},
      revive_flag: 0,
      revive_time: 0,
    }
    // The update may hold only some fields: a lost fight can leave out step_id, and the tower then
    // keeps its old step. Spreading in the other order would undo the update.
    this.swjg_stage_data = { ...this.swjg_stage_data, [stage]: { ...before, ...update } }
    this.swjg_personData = personData
    this.swjg_friend_sel = []
    // With 60 left and a cost of 10, she now has 50.
    this.#set_energy(this.gcl_numl - costNum)
    awards.check_xh([{ id: OZ_ITEM.gcl, num: costNum }])
    if (userTalentData) this.defender.take({ points: userTalentData.num })
    // Read after the merge, so that it shows the tower as this fight left it.
    const after = this.siege_towers[stage]
    const won = !!after && was_beaten(update, after)
    // Names stand in the same order as the lives: the name of the stage first, then the guards.
    const names = [
      stage_row(this.swjg_act_id, stage)?.name,
      ...Lang.swjg045.map((guard: string) => Lang.swjg046 + guard),
    ]
    // Full lives of the step that the tower is on now. Where one is missing, the life that is left
    // serves as the maximum below.
    const full = stage_lives(this.swjg_act_id, stage, after?.step_id ?? 1)
    // Uses the record stored above, so the view shows her life after the fight. It is absent
    // without the hero, and her line is then left out.
    const own = this.siege_life
    const result = season_result({
      mode: battle_mode.swjg,
      won,
      title: Lang.swjg043,
      points: [
        [Lang.swjg011, point],
        [Lang.swjg044, talentNum],
      ],
      awards: prizes,
      ...(own && { own: [{ name: this.siege_hero_name, ...own }] }),
      theirs: (won ? [] : (after?.blood ?? [])).map((hp, place) => ({
        name: names[place] ?? '',
        hp,
        max: full[place] ?? hp,
      })),
    })
    fronts.pop_view('FightResult2View', result)
  }

  on_jg_fh = answer<'SC_JG_RECOVER'>({
    // Stores the life as sent; siege_life cuts it to the maximum when it is read. A missing
    // revive_num keeps the old count.
    [siege_remedy.done]: ({ type, need = [], revive_num, update }, { request }) => {
      const own = this.swjg_personData
      if (!own || !update) return
      this.swjg_personData = { ...own, hp: update.hp, revive_num: revive_num ?? own.revive_num }
      // Healing costs money, which the server tells by itself.
      const revived = Number(type ?? request.type) === siege_aid.revive
      // An entry without a type counts as an item; other kinds are dropped, as the bag does not
      // hold them.
      const things = revived ? need.filter(({ type: kind = itemtype.ITEM }) => kind === itemtype.ITEM) : []
      // The number is what is taken away: of 5 held with 2 needed, 3 remain.
      retrv('PackProxy').change_item(things.map(({ id, shuliang }) => ({ item_id: id, num: shuliang })))
    },
    [siege_remedy.too_poor]: ({ type }, { request }) =>
      fronts.float(Number(type ?? request.type) === siege_aid.heal ? Lang.nwsjjc28[3] : Lang.nwsjjc27[2]),
    other: entry_by_state('swjg07'),
  })

  on_jg_dzan = answer<'SC_JG_ZAN'>({
    [siege_like.over]: 'xscb16',
    [siege_like.nobody]: 'xscb17',
    [siege_like.used_up]: 'xscb14',
    [siege_like.closed]: 'xscb15',
    [siege_like.done]: [
      'xscb18',
      (like, { request }) => {
        // What the reply says goes before what was asked. The same rule holds for the target,
        // which is put back into the like so that the ranking can find its row.
        const type = Number(like.type ?? request.type)
        const target_id = like.target_id ?? request.target_id
        season(Number(request.act_id)).liked(type === PLAYERS ? 'user_rank' : 'gh_rank', type, { ...like, target_id })
      },
    ],
  })

  event_friends_told({ data }: Told<'SC_DNS_HELP_LIST'>): void {
    // Ids become numbers here because event_friend_helped compares them strictly. An answer
    // without a list keeps the old one.
    if (data) this.dns_help_list = data.map((friend) => ({ ...friend, user_id: Number(friend.user_id) }))
  }

  event_friend_helped(friend: number): void {
    // Builds a new list and leaves the others as they are; an id that is not in it changes
    // nothing.
    this.dns_help_list = this.dns_help_list.map((each) =>
      each.user_id === friend ? { ...each, today_assist: 1 } : each,
    )
  }

  on_jg_friend_select = answer<'SC_JG_FRIEND_SELECT'>({
    [event_help.bad]: 'err01',
    [event_help.closed]: 'xscb15',
    [event_help.over]: 'xscb16',
    [event_help.no_hero]: () => fronts.float(texts.format(Lang.swjg018, this.siege_hero_name)),
    [event_help.twice]: 'swjg020',
    [event_help.used_up]: 'swjg019',
    [event_help.done]: [
      'dns61',
      ({ friend_id, personData }, { request }) => {
        const own = this.swjg_personData
        // The server's count wins; without one, this help is added to her own count, so 0 becomes
        // 1.
        if (own) this.swjg_personData = { ...own, assist_num: personData?.assist_num ?? own.assist_num + 1 }
        this.event_friend_helped(Number(friend_id ?? request.friend_id))
      },
    ],
  })

  /** A new day has other helpers, and heals nobody: what she has looked at is asked for again. */
  renew_siege(): void {
    // Before she has entered there is no record, and nothing is asked.
    if (this.swjg_personData) fronts.cs_data({ t: OZ_NETS.CS_JG_MAIN, act_id: this.swjg_act_id })
  }
}
