/*
 * Keeps what the client knows of the New Year's beast and handles the server's answers about it.
 * For most of them a function of ./den makes a new den from the old one and the reply, and `#take`
 * stores it, passes on the deadline and sets the dot. Counts of tasks then go to Acty146Proxy,
 * rankings to the season of the edition, and blows or healing to the open screen. The edition in
 * `act_nian_id` decides heroes, run and dot, so it has to be set before anything else is worked
 * out.
 */
import { FULL_BOON, general_name } from '#core/battle/boons'
import { hero_name } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { read_lists, season } from '#pvp/state/seasons'
import {
  beast_blow,
  beast_boon,
  beast_entry,
  beast_like,
  beast_ranking,
  beast_revival,
  beast_skill,
  event_award,
} from '../outcomes'
import { healer_of, striker_of } from './acts'
import { awake, blessed, blow_of, type Den, entered, helped, NOTHING, revived, struck, triggered } from './den'
import { beast_task, blows_a_day, boon } from './rules'

/** Of `activityStatus`. */
const RESULTS = 5
/**
 * The type of a like that belongs to the ranking of players; others go to that of guilds.
 */
const PLAYERS = 1

const owns = (hero: number): boolean => !!retrv('HeroProxy').get_hero_by_mid(hero)

/** The New Year's beast, of which one edition is open at a time. */
export class Beast {
  /**
   * A default until an entry names the edition.
   */
  act_nian_id: number = OZ_COMMON.NIAN
  den: Den = NOTHING

  get has_striker(): boolean {
    return owns(striker_of(this.act_nian_id))
  }

  get has_healer(): boolean {
    return owns(healer_of(this.act_nian_id))
  }

  hero_names(): [striker: string, healer: string] {
    return [hero_name(striker_of(this.act_nian_id)), hero_name(healer_of(this.act_nian_id))]
  }

  /** How often she may strike it today. */
  get beast_blows(): number {
    const hero = striker_of(this.act_nian_id)
    // Without a keepsake entry for the striker the blows are counted with star 0.
    return blows_a_day(this.act_nian_id, hero, retrv('XinWuProxy').get_hero_xinwu_info(hero)?.star ?? 0)
  }

  /**
   * Every change of the den in this class goes through here, so deadline and dot can't fall behind
   * it. The same object coming back means that nothing has changed, and the rest is skipped.
   */
  #take(den: Den): void {
    if (den === this.den) return
    this.den = den
    retrv('GameProxy').nian_deadline = den.beast.deadline
    this.check_nian_red()
  }

  /** Its icon is lit while she can strike. */
  check_nian_red(): void {
    const { beast, hero, struck: blows } = this.den
    const running = retrv('Acty2Proxy').check_act_open_by_type(this.act_nian_id, 2)
    // All must hold: the event runs, the den has a hero, she owns the striker, blows are left and
    // the beast has rested. A deadline equal to the present second counts as rested; with 5 blows
    // struck of 5 it stays dark.
    const ready =
      running && !!hero && this.has_striker && blows < this.beast_blows && beast.deadline <= server_clock.s_time
    light(`acty${this.act_nian_id}_nian`, ready)
  }

  /** It has rested. */
  beast_awakes(): void {
    this.#take(awake(this.den, this.act_nian_id, server_clock.s_time))
  }

  get #run(): string {
    return retrv('Acty2Proxy').check_acty_by_type(this.act_nian_id)
  }

  /**
   * The counts are read from the den, so this must follow `#take`, or the tasks would show the
   * standing before the reply.
   */
  #count_tasks(claimed: readonly number[]): void {
    const { beast, best, guild_blows } = this.den
    retrv('Acty146Proxy').keep_tasks(this.#run, {
      task_award_data: [...claimed],
      task_info: [
        { type: beast_task.falls, num: beast.inc_id },
        { type: beast_task.best, num: best },
        { type: beast_task.guild, num: guild_blows },
      ],
    })
  }

  on_danianshou_main = answer<'SC_DNS_MAIN'>({
    [beast_entry.open]: (reply, { request }) => {
      const { activityStatus, war_list, getTaskId = [], giftData, userRankList, ghRankList, likeNum } = reply
      // Comes first, since `#take`, `#run` and the season below depend on it. A missing or zero id
      // leaves the edition as it was.
      this.act_nian_id = Number(reply.act_id ?? request.act_id) || this.act_nian_id
      if (giftData) retrv('Acty146Proxy').format_libao(giftData, this.act_nian_id)
      this.#take(entered(reply))
      this.#count_tasks(getTaskId)
      const podium = season(this.act_nian_id)
      if (war_list) podium.enter({ servers: war_list })
      const { user_rank, gh_rank } = read_lists({ user_rank: userRankList, gh_rank: ghRankList })
      // A list or number that the reply leaves out keeps its former value.
      podium.user_rank = user_rank ?? podium.user_rank
      podium.gh_rank = gh_rank ?? podium.gh_rank
      podium.likes = likeNum ?? podium.likes
      // In the results phase she goes to the ranking instead of the beast.
      fronts.scene_change(activityStatus === RESULTS ? 'Acty264RankEnterAlert' : 'Acty264Screen')
    },
    other: entry_by_state('dxwj02'),
  })

  /**
   * The state picks the text, which may name the striker and the beast.
   */
  #refused({ state }: { state: number }): void {
    fronts.float(texts.format(Lang.dns20[state], this.hero_names()[0], Lang.nian_name))
  }

  on_danianshou_fight = answer<'SC_DNS_FIGHT'>({
    [beast_blow.done]: (reply, { request }) => {
      // An id of 0 or none at all means that she struck for herself; any other is the friend whom
      // she helped.
      const friend = Number(reply.to_id ?? request.to_id)
      if (friend) this.#helped(reply, friend)
      else this.#struck(reply)
    },
    [beast_blow.resting]: () => {
      fronts.float(texts.format(Lang.dns20[3], Lang.nian_name))
      // Others have felled it since she looked.
      this.renew_beast()
    },
    other: (reply) => this.#refused(reply),
  })

  #struck(reply: Replies['SC_DNS_FIGHT']): void {
    if (!reply.personalUpdate) return
    // Kept because `#take` replaces the den, while `blow_of` needs the standing on both sides of
    // the blow.
    const before = this.den
    this.#take(struck(before, reply))
    // A blow claims nothing, so the claimed tasks known so far are handed back along with the new
    // counts.
    this.#count_tasks(retrv('Acty146Proxy').event_tasks[this.#run]?.claimed ?? [])
    const blow = blow_of(before, this.den, reply)
    fronts.fresh_view(blow, 'Acty264Screen')
    // The blow is also sent by the chat's connection, with her name and the edition.
    const content = { hurt: reply.damage, user_name: retrv('GameProxy').user_name, act_id: this.act_nian_id }
    WebTool.web_msg(content, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
  }

  #helped(reply: Replies['SC_DNS_FIGHT'], friend: number): void {
    // A blow for a friend changes the den too, but shows no blow on the screen and leaves the task
    // counts alone.
    this.#take(helped(this.den, reply))
    retrv('Acty2Proxy').event_friend_helped(friend)
    fronts.float(Lang.dns61)
  }

  /** Whether the boon that she has chosen is new, has grown, or can grow no more. */
  #tell_boon(type: number, before: Den['boons']): void {
    const level = this.den.boons[type] ?? 0
    const known = before[type] ?? 0
    // No news without a rise. From 0 to 1 it is gained, from 1 to 2 grown; whoever reaches
    // FULL_BOON is told so, even if the boon is new.
    if (level <= known) return
    const [gained, grown, full] = Lang.dns75
    const news = level >= FULL_BOON ? full : known ? grown : gained
    fronts.float(texts.format(news, general_name(type)))
  }

  on_danianshou_zy = answer<'SC_DNS_ZY'>({
    [beast_boon.done]: (reply) => {
      // Taken before the den is replaced: read afterwards, old and new level would be the same and
      // `#tell_boon` would stay silent.
      const { boons } = this.den
      this.#take(blessed(this.den, reply))
      this.#tell_boon(reply.type, boons)
      retrv('PackProxy').change_item(reply.cost_arr ?? [])
      const { hero_blood = 0, SelfHealing = 0 } = this.den.hero ?? {}
      // The flag doubles the healing: 50 becomes 100.
      const healed = SelfHealing * (reply.flag ? 2 : 1)
      // Only the remedy heals at once, and only a hero who still has blood; other boons show
      // nothing here.
      if (Number(reply.type) === boon.remedy && hero_blood > 0) fronts.fresh_view({ healed }, 'Acty264Screen')
    },
    other: ({ state }) => fronts.float(texts.format(Lang.dns21[state], this.hero_names()[0])),
  })

  on_danianshou_fh = answer<'SC_DNS_FUHUO'>({
    [beast_revival.done]: (reply) => {
      this.#take(revived(this.den, reply))
      // After a revival all the blood that the hero now has is shown as healed.
      fronts.fresh_view({ healed: this.den.hero?.hero_blood ?? 0 }, 'Acty264Screen')
      // The server tells her money by itself; things leave the bag here.
      const things = (reply.cost ?? []).filter(({ type = itemtype.ITEM }) => type === itemtype.ITEM)
      // An entry without a type counts as a thing. The bag wants other field names than the reply
      // uses.
      retrv('PackProxy').change_item(things.map(({ id, shuliang }) => ({ item_id: id, num: shuliang })))
    },
    other: entry_by_state('dns22'),
  })

  on_dns_chufa = answer<'SC_DNS_CFSKILL'>({
    [beast_skill.done]: (reply) => {
      this.#take(triggered(this.den, reply))
      // Closed on success alone; after a refusal the choice stays open.
      fronts.close_pop('Acty264SkillAlert')
    },
    other: entry_by_state('dns72'),
  })

  on_dns_rank_like = answer<'SC_DNS_LIKE'>({
    [beast_like.done]: [
      'xscb18',
      (like, { request }) => {
        // The reply may leave out whom or what she liked; the request then tells it.
        const type = Number(like.type ?? request.type)
        const target_id = like.target_id ?? request.target_id
        // The season is that of the request, so the like lands in the ranking it was given in,
        // whatever edition is current.
        season(Number(request.act_id)).liked(type === PLAYERS ? 'user_rank' : 'gh_rank', type, { ...like, target_id })
      },
    ],
    other: entry_by_state('dns60'),
  })

  on_dns_rank = answer<'SC_DNS_RANK'>({
    [beast_ranking.done]: ({ personalListMsg, familyListMsg, own, likeNum }, { request }) => {
      // Brought to the names that `read_lists` takes, as on entry, so both ways fill the same
      // rankings.
      const sent = { user_rank: personalListMsg, gh_rank: familyListMsg, own, likeNum }
      season(Number(request.act_id)).kfjjc_rank(read_lists(sent), own?.rank)
    },
    other: (reply) => this.#refused(reply),
  })

  on_dns_award = answer<'SC_DNS_AWARD'>({
    // The reply's content is not used: the request names the task, and it is marked under the
    // current run.
    [event_award.done]: (_, { request }) => retrv('Acty146Proxy').task_claimed(this.#run, [Number(request.task_id)]),
    other: entry_by_state('dns62'),
  })

  /** A new day has new blows: what she has looked at is asked for again. */
  renew_beast(): void {
    const runs = retrv('Acty2Proxy').check_act_open_by_type(this.act_nian_id, 2)
    // A den without a hero has not been entered, so there is nothing to renew.
    if (this.den.hero && runs) fronts.cs_data({ t: OZ_NETS.CS_DNS_MAIN, act_id: this.act_nian_id })
  }
}
