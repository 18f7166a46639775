/*
 * Runs a room's battle from the owner's start to the result view, and keeps what is brought to it.
 * The owner's client computes a record, asks the server, and plays it either at once or after the
 * server agrees, sending the packed record to the room. When the report of the battle is answered,
 * the awards are asked for, and their answer takes the energy, uses up items, counts the victory
 * and shows the result. The shared state, such as energy and items, is reached through the joined
 * ActyTeamProxy.
 */
import { type ResultRow, stamp } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { hero_name } from '#core/battle/lookup'
import type { LaunchRecord } from '#core/battle/record'
import { Binary } from '#core/chat/Binary'
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { LOAD_DG } from '#core/names/views'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { get_item_info } from '#core/tools/things'
import { leave_battle, refused } from '#stage/state/settling'
import { battle_report, challenge_prize, hero_choice, item_choice, room_start } from '../outcomes'
import { SIXTH_FORM } from '../rooms/adds'
import { use_brought } from './brought'
import { result_rows } from './results'
import { stage_of } from './stages'
import { variant_of } from './variants'

const challenge = () => retrv('ActyTeamProxy')
const pack = (record: LaunchRecord): string => Binary.lzw_compress(JSON.stringify(record))

/**
 * A record that can't be decompressed or parsed gives undefined instead of throwing.
 */
function unpack(detail: string): unknown {
  try {
    return JSON.parse(Binary.lzw_decompress(detail))
  } catch {
    return undefined
  }
}

/** Every battle with that boss also counts for the events of its like: by its type, what they count of it. */
const PROGRESS: Readonly<Record<number, { any: number; stages: Readonly<Record<number, number>> }>> = {
  1: { any: 4, stages: { 4: 5, 5: 6 } },
  4: { any: 19, stages: { 4: 20, 5: 21 } },
}

/** The battles of a challenge's room, and what is brought to them. */
export class Battles {
  /** The owner's battle until the server has agreed to it. */
  fight_detail: LaunchRecord | undefined = undefined

  /** The owner begins, once everybody is ready. */
  start_room_fight(): void {
    const { zudui_room, room_cd, cur_room_id, act_id } = challenge()
    // The flag is turned into a number first, so '1' counts as ready just as 1 does.
    if (!room_cd || !zudui_room.every(({ readystate }) => Number(readystate) === 1)) {
      fronts.float(Lang.zdtz32)
      return
    }
    const record = retrv('FubenProxy').start_zudui_fight({ stage_id: room_cd.stage, waitpop: true })
    if (!record) return
    // The text table decides the order. With 1 the record waits in fight_detail for
    // on_fight_tz_cb; otherwise the battle begins at once and fight_detail isn't set, so the later
    // answer doesn't begin it a second time.
    const waits = Number(Lang.zdwait) === 1
    const detail = pack(record)
    if (waits) this.fight_detail = record
    else this.#begin(record)
    fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_FIGHT_TZ, room_id: cur_room_id, detail, act_id })
  }

  /**
   * Plays the record on the owner's own screen and sends the same one to the room, so the others
   * watch the same battle.
   */
  #begin(record: LaunchRecord): void {
    retrv('FubenProxy').init_huifang_fight(record, { huifang: 0, loadui: LOAD_DG.PVE })
    senders.web_zdtz(OZ_WEB_CONST.OZ_WEB_FIGHT_TEAM, { other: pack(record) })
  }

  on_fight_tz_cb({ state }: Replies['SC_ZDTZ_FIGHT_TZ']): void {
    const record = this.fight_detail
    // Cleared whatever the state is, so a battle that was refused can't be begun by a later
    // answer.
    this.fight_detail = undefined
    if (record && state === room_start.begun) this.#begin(record)
  }

  /** Shows a battle that is over, from its packed record. */
  watch_battle(detail: string): void {
    retrv('FubenProxy').init_huifang_fight(unpack(detail))
  }

  readonly on_fight_up_cb = answer<'SC_ZDTZ_FIGHT_UP'>({
    // The three states lead to the same request: whether the report is new or was settled before,
    // the awards still have to be fetched.
    [battle_report.done]: (reply) => this.#ask_awards(reply),
    [battle_report.done_before]: (reply) => this.#ask_awards(reply),
    [battle_report.settled]: (reply) => this.#ask_awards(reply),
    [battle_report.unready]: refused('zdtz32'),
    [battle_report.void]: refused('fight010'),
    [battle_report.unknown]: refused('zdtzd01'),
    other: leave_battle,
  })

  /** What the answer leaves out, the battle that has just ended knows. */
  #ask_awards({ stage_id, room_id, act_id }: Told<'SC_ZDTZ_FIGHT_UP'>): void {
    // Each field is taken from the reply first and then from the stage data of the battle last
    // loaded. If neither has it, the ids become 0, and the act is the challenge she is in.
    const fought = retrv('FubenProxy').loadinfo?.stage_data
    fronts.cs_data({
      t: OZ_NETS.CS_ZDTZ_FIGHT_AWARD,
      stage_id: stage_id ?? fought?.stage_id ?? 0,
      room_id: room_id ?? Number(fought?.room_id ?? 0),
      act_id: act_id ?? fought?.act_id ?? challenge().act_id,
    })
  }

  readonly on_fight_award_cb = answer<'SC_ZDTZ_FIGHT_AWARD'>({
    [challenge_prize.void]: refused('zdtzd01'),
    [challenge_prize.tired]: refused('xy00005'),
    // The reply's stage id may be missing or 0; then the one that was asked with is used.
    [challenge_prize.done]: (reply, { request }) =>
      this.#show_result(reply, stage_of(reply.stage_id || Number(request.stage_id))),
    other: leave_battle,
  })

  #show_result(reply: Replies['SC_ZDTZ_FIGHT_AWARD'], stage: Row<'ACTZUDUISTAGE'> | undefined): void {
    if (!stage) {
      leave_battle()
      return
    }
    const variant = variant_of(stage.act_id)
    const won = reply.is_kill === 1
    // Each challenge has its own energy field, chosen by the variant. A use_energy of 0 is kept
    // and takes nothing; the stage's cost stands in only when the field is missing. This comes
    // before check_jli_red, which reads the new energy.
    challenge()[variant.energy_field] -= reply.use_energy ?? stage.cost
    this.#use_items()
    challenge().check_jli_red()
    if (won) this.#tell_victory(stage, reply.userState === 1)
    fronts.pop_view('FightResult2View', {
      res: won ? stamp.victory : stamp.not_cleared,
      mode: battle_mode.zudui,
      need_arr: [fight_result_type.njs],
      awards: reply.awards,
      showarr: result_rows(reply, stage),
      showarr2: this.#further_awards(reply),
    })
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, variant.energy_item)
  }

  #use_items(): void {
    const brought = challenge().item_chose
    // use_brought changes item_chose itself, so the object sent to the room below already has the
    // things for one battle put away.
    const used = use_brought(brought)
    // Whoever begins the next battle reckons with what she still brings.
    if (used.length) challenge().update_teaminfo('item_chose', brought)
    // Things brought for one battle are at 0 by now and are passed over. With 7 at 1 and 8 at 2,
    // only 8 can run out here, and it does when none is left in the bag.
    for (const id of used) {
      if (brought[id] && !get_item_num(id)) this.#run_out(id)
    }
  }

  /** She has brought the last one: it is put away. */
  #run_out(item_id: number): void {
    const name = get_item_info(itemtype.ITEM, item_id)?.name ?? ''
    challenge().item_chose[item_id] = 0
    // Type 0 tells the server that the thing is no longer brought. The done answer comes back
    // through on_fight_item.
    fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_ITEM, item_id, type: 0, act_id: challenge().act_id })
    fronts.float(texts.format(Lang.actyteam01, name))
  }

  /**
   * Counts a victory twice where the stage has a number of its own: boss 4 at stage 5 adds one to
   * 19 and one to 21. Boss 1 at stage 3 adds only to 4, and a boss that PROGRESS doesn't list adds
   * nothing. The message goes out only from the one who leads, so that one victory isn't announced
   * by each member.
   */
  #tell_victory({ boss, stage, boss_name }: { boss: number; stage: number; boss_name: string }, leads: boolean): void {
    if (leads) senders.web_msg({ boss_name, difficult: stage }, MSG_TYPE.fightarea, 'fight_tg')
    const counts = PROGRESS[boss]
    if (!counts) return
    retrv('Acty2Proxy').add_ylzl_jd(counts.any, 1)
    const more = counts.stages[stage]
    if (more) retrv('Acty2Proxy').add_ylzl_jd(more, 1)
  }

  /**
   * Each list of awards becomes two rows, a title and the awards under it; a missing or empty list
   * gives neither. The hero's name is followed by her path when the text table has one for her.
   */
  #further_awards({ ex_awards, supply_award }: Replies['SC_ZDTZ_FIGHT_AWARD']): ResultRow[] {
    const mid = challenge().cur_cz_mid
    const hero = hero_name(mid)
    const path = Lang.ldteam06[mid]
    const name = path ? `${hero}·${path}` : hero
    const stars = retrv('HeroProxy').get_hero_csstar(mid, SIXTH_FORM)
    return [
      ...(ex_awards?.length ? [{ title: texts.format(Lang.ldteam12, name, stars) }, { awards: ex_awards }] : []),
      ...(supply_award?.length ? [{ title: Lang.cmwd007 }, { awards: supply_award }] : []),
    ]
  }

  readonly on_fight_item = answer<'SC_ZDTZ_ITEM'>({
    [item_choice.done]: ({ item_id, type }) => {
      if (!item_id) return
      // Things of battle_type 1 go into item_chose, which the room is told of. All others go into
      // item_chose2 and stay with her.
      const is_room_item = ApiTool.getAPINode('ACTZUDUIEQUIP', { item_id })?.battle_type === 1
      const brought = is_room_item ? challenge().item_chose : challenge().item_chose2
      brought[item_id] = type
      if (is_room_item) challenge().update_teaminfo('item_chose', brought)
      fronts.close_pop('ActyTeamItemAlert')
    },
    [item_choice.used_up]: 'zdtz19.0',
    [item_choice.ready]: 'actyteam02',
    // The item is named from the request, since the reply isn't read here.
    [item_choice.short]: (_, { request }) => {
      const name = get_item_info(itemtype.ITEM, Number(request.item_id))?.name ?? ''
      fronts.float(texts.format(Lang.actyteam01, name))
    },
    other: ({ state }) => fronts.float(`${Lang.err01}${state ?? ''}`),
  })

  readonly on_zdtz_sel_hero = answer<'SC_ZDTZ_SEL_HERO'>({
    // The hero is also taken from the request, so the choice takes effect only once the server has
    // agreed to it.
    [hero_choice.done]: (_, { request }) => {
      challenge().bring_hero(Number(request.mid))
      fronts.close_pop('ActyTeamCZSelect')
      fronts.close_pop('ActyTeamLDCZSelect')
    },
    other: ({ state }) => fronts.float(Lang.zdtz31[state]),
  })
}
