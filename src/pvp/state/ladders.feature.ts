/*
 * Ties the two daily ladders and the contest to the rest of the client. After a battle, `reports`
 * says which request to send and with which fields; the reply comes in through `command`, which
 * hands it to a method of the joined JingJiProxy or changes one ladder by `take`. Where the
 * ladders share a request, `ladder_of` first finds the one meant, mostly from what was asked and
 * not from the reply. All handlers work on the one proxy that `state` builds here from three
 * objects.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { acty_jindu } from '#core/names/player'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import { Classic } from './arena/Classic'
import { Contest } from './arena/Contest'
import { Empress } from './arena/Empress'
import { count_fights } from './arena/fights'
import { type Ladder, rest_unpaid } from './arena/Ladder'
import { CONTEST } from './contest_rules'
import { CHANCES_PER_ITEM } from './ladder_rules'
import { arena_sweep, chances_use, place_prize, rest_end } from './outcomes'
import { season } from './seasons'

/**
 * For the type checker alone: it merges the methods of the three classes into the proxy's
 * interface and creates nothing. A class added here must also be joined in `state` below, or its
 * methods pass the checker and are missing when called.
 */
declare module './JingJiProxy' {
  interface JingJiProxy extends Classic, Contest, Empress {}
}

/**
 * Looked up at each call, because the tables below are built before their own `state` can have
 * run.
 */
const arenas = () => retrv('JingJiProxy')

/** Requests that both ladders share name one by its number or by its thing. */
function ladder_of(name: Num | undefined): Ladder {
  const { classic, empress } = arenas()
  // Only the empress's number or thing leads to her ladder; everything else falls to the classic
  // one. With EMPRESS as her rules, 2 gives empress and 1 gives classic, and a missing name
  // becomes NaN, which matches neither and so gives classic too.
  return [empress.rules.arena, empress.rules.item].includes(Number(name)) ? empress : classic
}

/** Achievements that she has claimed: all that she has claimed by now. */
const claim_achievements = {
  [place_prize.failed]: 'jjc93',
  // The reply does not say which ladder it is for, so the `type` of the request decides. The list
  // replaces the old one whole; without a list nothing changes.
  [place_prize.done]: ({ arr_chi }: { arr_chi?: number[] }, { request }: { request: { type?: Num } }) => {
    if (arr_chi) ladder_of(request.type).take({ claimed: arr_chi })
  },
  [place_prize.early]: 'jjc96',
} as const

/**
 * A function, so that the opponent is read when the report is made and not when the table is
 * built.
 */
const against = () => ({ to_id: arenas().cur_enemy.user_id })

function to_arena(): void {
  // Set before the scene changes, so that whatever runs during the change already finds it true.
  arenas().jj_flag = true
  const net = [{ t: OZ_NETS.CS_QUEUE_INFO, team_id: 11, skip: true }, { t: OZ_NETS.CS_JJCKF_RANK }]
  fronts.scene_change('JJCNewMainScreen', { net })
}

export const feature: Feature = {
  reports: {
    [battle_mode.jjc]: { t: OZ_NETS.CS_JJC_FIGHT_CHECK, kept: true, fields: against },
    [battle_mode.nhjjc]: { t: OZ_NETS.CS_NHJJC_FIGHT_JS, kept: true, fields: against },
    [battle_mode.kfjj]: {
      t: OZ_NETS.CS_JJCKF_FIGHT_JS,
      kept: true,
      fields: () => ({ pvp_id: retrv('FubenProxy').pvp_id }),
    },
  },
  state: {
    JingJiProxy: () => join({}, new Classic(), new Contest(), new Empress()),
  },
  command: {
    [OZ_NETS.SC_JJC_FRESH]: (reply) => arenas().fresh_enemy_cb(reply),
    [OZ_NETS.SC_JJC_FRESH2]: (reply) => arenas().fresh_enemy2_cb(reply),
    [OZ_NETS.SC_JJC_INFO]: (reply, to) => arenas().jjc_info_cb(reply, to),
    [OZ_NETS.SC_JJC_FIGHT]: (reply) => arenas().init_jjc_fight(reply),
    [OZ_NETS.SC_JJC_FIGHT_CHECK]: (reply) => arenas().check_jjc_fight(reply),
    [OZ_NETS.SC_JJC_ZAN]: (reply) => arenas().jjc_zan_cb(reply),
    [OZ_NETS.SC_JJC_XUANYAN]: (reply) => arenas().declared(reply),
    [OZ_NETS.SC_JJC_LOG]: ({ list }, { request }) => {
      // One request serves two logs, and only `is_cross` in the request tells them apart. A
      // missing list empties the log.
      const log = request.is_cross ? season(CONTEST) : arenas().classic
      log.fights = list ?? []
    },
    [OZ_NETS.SC_JJC_PAIHANG]: ({ list }) => fronts.fresh_view(list, 'JJCPaiHangAlert'),

    [OZ_NETS.SC_JJCKF_MAIN]: (reply) => arenas().contest_entered(reply),
    [OZ_NETS.SC_JJCKF_RANK]: (reply) => arenas().jjckf_rank_cb(reply),
    [OZ_NETS.SC_JJCKF_FIGHT]: (reply) => arenas().contest_begun(reply),
    [OZ_NETS.SC_JJCKF_FIGHT_JS]: (reply) => arenas().jjckf_fight_cb(reply),

    [OZ_NETS.SC_NHJJC_MAIN]: (reply) => arenas().init_nhjjc(reply),
    [OZ_NETS.SC_NHJJC_LIST]: (reply) => arenas().fresh_nhjjc_list(reply),
    [OZ_NETS.SC_NHJJC_LQ]: (reply) => arenas().store_emptied(reply),
    [OZ_NETS.SC_NHJJC_ENEMY]: (reply, to) => arenas().get_nhjjc_enemy(reply, to),
    [OZ_NETS.SC_NHJJC_FIGHT]: (reply) => arenas().nhjjc_fight(reply),
    [OZ_NETS.SC_NHJJC_FIGHT_JS]: (reply) => arenas().nhjjc_fight_res(reply),
    [OZ_NETS.SC_NHJJC_LOG]: ({ list }) => {
      arenas().empress.fights = list ?? []
    },
    [OZ_NETS.SC_NHJJC_PH]: ({ list }) => fronts.fresh_view(list, 'JJCPaiHangAlert'),

    [OZ_NETS.SC_JJC_CLEAR_CD]: answer<'SC_JJC_CLEAR_CD'>({
      [rest_end.needless]: 'jjc02',
      // Here `type` does not name the ladder as it does in the claims and the sweep: `arena` does
      // that, and `type` is handed on to `rest_unpaid` and `rest_ended`.
      [rest_end.too_poor]: (_, { request }) => rest_unpaid(request.type),
      [rest_end.done]: ['jjc58', (_, { request }) => ladder_of(request.arena).rest_ended(request.type)],
    }),
    [OZ_NETS.SC_JJC_USE]: answer<'SC_JJC_USE'>({
      [chances_use.faulty]: 'err01',
      [chances_use.done]: ({ item_id, num, total }) => {
        // Without a total, or with zero, nothing is touched, neither ladder nor pack.
        if (!total) return
        const ladder = ladder_of(item_id)
        ladder.take({ chances: total })
        retrv('PackProxy').change_item([{ item_id, num }])
        fronts.notice(OZ_NOTICE.JJC_CISHU_CHANGED)
        fronts.close_pop('PackUseItemView')
        // Ladders count from 1 and the names from 0, so arena 2 takes name 1. For `num` 3 the text
        // ends in 5 * 3 = 15.
        fronts.float(`${Lang.nhjjc016[ladder.rules.arena - 1]}${Lang.jjc82}${CHANCES_PER_ITEM * num}`)
      },
      [chances_use.short]: 'jjc81',
    }),
    [OZ_NETS.SC_JJC_YJTZ]: answer<'SC_JJC_YJTZ'>({
      [arena_sweep.faulty]: 'err01',
      [arena_sweep.done]: ({ awards }, { request }) => {
        if (!awards) return
        const ladder = ladder_of(request.type)
        const count = awards.length
        // A sweep uses up what is left, so the chances become 0 instead of being lowered by the
        // count. Each award stands for one fight: with 12 fought and 5 awards, `fought` becomes
        // 17.
        ladder.take({ chances: 0, fought: ladder.fought + count })
        fronts.notice(OZ_NOTICE.JJC_CISHU_CHANGED)
        fronts.pop_view('JJCYJTZView', awards)
        fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.challenge, value: count })
        count_fights(count, count)
      },
      [arena_sweep.spent]: 'jjc07',
      [arena_sweep.no_place]: 'jjc84',
    }),
    [OZ_NETS.SC_JJC_CJLQ]: answer<'SC_JJC_CJLQ'>(claim_achievements),
    [OZ_NETS.SC_JJC_CJYJLQ]: answer<'SC_JJC_CJYJLQ'>(claim_achievements),
    [OZ_NETS.SC_JJC_PMLQ]: answer<'SC_JJC_PMLQ'>({
      [place_prize.failed]: 'jjc93',
      [place_prize.done]: ({ prizes }) => arenas().classic.take({ prizes }),
      [place_prize.early]: 'jjc96',
    }),
  },
  at_home: () => arenas().recall_store(),
  places: {
    [scene_type.jjc]: { module: MODULE_NAME.jjchang, enter: to_arena },
    [scene_type.jjc2]: to_scene('NHJJCMainScreen', MODULE_NAME.pjjc),
  },
  ways: {
    [get_way.nhjq]: in_place(scene_type.jjc2),
  },
}
