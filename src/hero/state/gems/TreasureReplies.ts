/*
 * Turns the server's replies about treasures into changes of the shared `HeroProxy` state and into
 * what the player sees of them. Each handler is built by `answer` from a table of outcomes: a
 * refusal has only the key of a text, while the success entry holds the code that books the
 * change. Changes to a treasure inside a gem run through `reseat`, which compares power and master
 * rank before and after; free stacks are changed directly. Both refining replies share `refined`,
 * and both ways of merging tell their news through `gem_cjiu`.
 */
import { master_attr } from '#core/battle/power/sources/gems'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { paid, spend_items } from '#core/growth/spending'
import { MSG_TYPE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { qualities_in } from './merging'
import {
  merging_of_all,
  seat_opening,
  treasure_inlaying,
  treasure_melting,
  treasure_merging,
  treasure_refining,
  treasure_removal,
} from './outcomes'
import type { GemRecord } from './record'
import { kind_id, top_quality } from './treasure'

/** The achievements for treasures, the quality from which everybody hears of one, and the kind of that announcement. */
const GATHERED = 73
const ANNOUNCED = 17
const ANNOUNCEMENT = 22

/** She has won a treasure of that kind. */
function gem_cjiu(id: number, { cj = true, lt = true } = {}): void {
  // A kind without a row counts as quality 0, which is below `ANNOUNCED`, so the chat stays quiet
  // about it.
  const { quality = 0, name = '' } = ApiTool.getAPINode('EQUIPINLAY', { id }) ?? {}
  // The second part of `target` is the quality and has to match exactly: "1|17" answers to quality
  // 17, not to 18.
  for (const feat of cj ? (ApiTool.getAPINodes('CHENGJIU', { type: GATHERED }) ?? []) : [])
    if (Number(String(feat.target).split('|')[1]) === quality) fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { id: feat.id })
  if (lt && quality >= ANNOUNCED) WebTool.web_msg({ type: ANNOUNCEMENT, name, quality }, MSG_TYPE.system)
}

function get_gem_master_lv(mid: number): number {
  const heroes = retrv('HeroProxy')
  const hero = heroes.get_hero_by_mid(mid)
  // Rank 0 stands for no hero, or one outside the team, and keeps `reseat` from floating a rank
  // text.
  return hero && heroes.check_in_team(hero.id) ? master_attr(heroes.get_gem_byid(hero.equip_gem), mid).num : 0
}

/** What sits in a gem has changed: she sees her new power, and a new rank of gem master. */
function reseat(gem: GemRecord, change: () => void): void {
  const heroes = retrv('HeroProxy')
  // Power and rank must be read before `change` runs, because the callbacks alter the records in
  // place and the old values are lost.
  const power = heroes.teamzl
  const master = get_gem_master_lv(gem.mid)
  change()
  heroes.check_zl_tishi(power, heroes.teamzl)
  const now = get_gem_master_lv(gem.mid)
  // Ranks count from 1 but the texts from 0, so rank 3 takes `Lang.master10[2]`.
  if (now && now !== master) fronts.float(texts.format(Lang.master09, Lang.master10[now - 1]))
  heroes.gem_info_change('equip')
}

/** A treasure was refined. One that came from a stack of several is a stack of its own now. */
function refined(reply: Replies['SC_ZHENBAO_JL']): void {
  const heroes = retrv('HeroProxy')
  const { j_inc_id, j_id, gem_id, newLevel, totalExp, j_inc_id_new } = reply
  const key = `${j_inc_id}_${j_id}`
  const treasure = heroes.get_zhenbao_by_id(key, gem_id)
  if (!treasure) return
  const grown = { refine_level: newLevel || 0, refine_exp: totalExp || 0 }
  const gem = heroes.gem_info[gem_id]
  // Only a free treasure can split off; for one inside a known gem, a new id in the reply is
  // ignored.
  const split = !gem && j_inc_id_new
  spend_items(paid(reply))
  if (gem) reseat(gem, () => Object.assign(treasure, grown))
  else if (split) {
    // One piece leaves the old stack and comes back under its new id. With key 12_305 and new id
    // 40, 12_305 loses one and 40_305 starts with one piece. Writing the growth to the old record
    // would refine the whole stack.
    heroes.del_zhenbao_by_id(key)
    heroes.set_my_zhenbao({ id: split, j_id, num: 1, ...grown })
  } else Object.assign(treasure, grown)
  state_changed()
  if (!split) return
  // She goes on with the one that she is refining, not with the rest of the stack.
  const moved = { was: key, now: `${split}_${j_id}` }
  for (const name of ['ZhenBaoJLALert', 'ZhenBaoScreen'] as const) fronts.fresh_view(moved, name)
}

/** What the server says of the changes to treasures. */
export class TreasureReplies {
  /** Two of a kind have become one of the next. */
  zhenbao_sjie = answer<'SC_ZHENBAO_SJIE'>({
    [treasure_merging.bad]: 'err01',
    [treasure_merging.top]: 'jz221',
    [treasure_merging.short]: 'znqh5',
    [treasure_merging.done]: ({ num, before_inc_id, j_id }) => {
      if (!num) return
      // Each merge uses up two, so 3 merges take 6 from the stack, which is deleted once nothing
      // is left. The merged treasures themselves are not added here.
      retrv('HeroProxy').del_zhenbao_by_id(`${before_inc_id}_${j_id}`, 2 * num)
      gem_cjiu(j_id + 1)
      fronts.close_pop('ZhenBaoHeChengAlert')
    },
  })

  /** All of some types were merged as far as it goes. The server says what there is of them now. */
  zhenbao_hc = answer<'SC_ZHENBAO_HC'>({
    [merging_of_all.short]: 'zbaohc05',
    [merging_of_all.too_poor]: 'p0036',
    [merging_of_all.done]: ({ type: merged }) => {
      const heroes = retrv('HeroProxy')
      // Empty parts are dropped before the conversion, since `Number('')` is 0 and would pass for
      // a type.
      const types = String(merged ?? '')
        .split('|')
        .filter(Boolean)
        .map(Number)
      // Every plan has to be worked out before the deletions below, because `zhenbao_yjhc` counts
      // the free stacks.
      for (const type of types) {
        const { made, gained } = heroes.zhenbao_yjhc(type)
        for (const quality of qualities_in(made)) gem_cjiu(kind_id(type, quality), { lt: false })
        for (const quality of qualities_in(gained)) gem_cjiu(kind_id(type, quality), { cj: false })
      }
      // Only the types are read from the reply, not the new counts. So the free stacks below top
      // quality are cleared, refined ones included, and the stock is requested again.
      for (const [key, { type, quality }] of Object.entries(heroes.zhenbao_info))
        if (types.includes(type) && quality < top_quality(type)) delete heroes.zhenbao_info[key]
      fronts.cs_data({ t: OZ_NETS.CS_ZHENBAO_INFO, skip: true })
      fronts.close_pop('ZhenBaoHCAlert')
    },
  })

  zhenbao_xqian = answer<'SC_ZHBAO_XQIAN'>({
    [treasure_inlaying.bad]: 'err01',
    [treasure_inlaying.unknown]: 'zhenbao002',
    [treasure_inlaying.no_seat]: 'zhenbao003',
    [treasure_inlaying.twice]: 'zhenbao004',
    [treasure_inlaying.unfit]: 'zhenbao005',
    [treasure_inlaying.done]: ({ gem_id, j_id, j_inc_id, seat, j_inlay, refine_exp, refine_level }) => {
      const heroes = retrv('HeroProxy')
      const gem = heroes.gem_info[gem_id]
      if (!gem || !Array.isArray(j_inlay)) return
      // A filled seat reads "id_kind": with `j_id` 305, the seat "88_305" gives the inlaid
      // treasure the id 88. An empty seat, 0, has no second part and never matches.
      const [id] = j_inlay.map((held: Cell) => String(held).split('_')).find(([, kind]) => Number(kind) === j_id) ?? []
      reseat(gem, () => {
        gem.j_inlay = j_inlay
        // The inlaid piece gets a record of its own under the id from the seat, while the free
        // stack is still known by `j_inc_id` and loses one.
        heroes.set_my_zhenbao({ id: Number(id), j_id, gem_id, num: 1, refine_exp, refine_level })
        heroes.del_zhenbao_by_id(`${j_inc_id}_${j_id}`)
      })
      fronts.fresh_view({ anim: seat }, 'ZhenBaoXQianScreen')
    },
  })

  zhenbao_down = answer<'SC_ZHBAO_DOWN'>({
    [treasure_removal.bad]: 'err01',
    [treasure_removal.empty]: 'zhenbao011',
    [treasure_removal.done]: ({ gem_id, j_id, xq_inc_id, j_inlay, other }) => {
      const heroes = retrv('HeroProxy')
      const gem = heroes.gem_info[gem_id]
      if (!gem || !Array.isArray(j_inlay)) return
      reseat(gem, () => {
        gem.j_inlay = j_inlay
        // Keys of inlaid treasures end with the gem's id, unlike those of free stacks.
        delete heroes.inlay_zhenbao_info[`${xq_inc_id}_${j_id}_${gem_id}`]
      })
      if (other) fronts.float(texts.format(Lang.zhenbao018, ...String(other).split(',')))
    },
  })

  zhenbao_jl = answer<'SC_ZHENBAO_JL'>({
    [treasure_refining.unknown]: 'zhenbaojl04',
    [treasure_refining.top]: 'zhenbaojl05',
    [treasure_refining.nothing_chosen]: 'zhenbaojl06',
    [treasure_refining.short]: 'zhenbaojl07',
    [treasure_refining.too_poor]: 'zhenbaojl08',
    [treasure_refining.done]: (reply) => {
      refined(reply)
      // `flag` picks the text here, whereas `zhenbao_yjjl` has the same one for each success.
      fronts.float(reply.flag ? Lang.zhenbaojl14 : Lang.zhenbaojl18)
    },
  })

  zhenbao_yjjl = answer<'SC_ZHENBAO_YJJL'>({
    [treasure_refining.unknown]: 'zhenbaojl04',
    [treasure_refining.top]: 'zhenbaojl05',
    [treasure_refining.nothing_chosen]: 'zhenbaojl06',
    [treasure_refining.short]: 'zhenbaojl22',
    [treasure_refining.too_poor]: 'zhenbaojl23',
    [treasure_refining.done]: ['zhenbaojl14', refined],
  })

  baochen_fj = answer<'SC_BAOCHEN_FJ'>({
    [treasure_melting.bad]: 'err01',
    [treasure_melting.nothing_chosen]: 'zhenbaojl24',
    [treasure_melting.unfit]: 'zhenbaojl25',
    [treasure_melting.short]: 'zhenbaojl26',
    [treasure_melting.done]: [
      'zhenbaojl27',
      ({ equip_data }) => {
        const heroes = retrv('HeroProxy')
        // `equip_data` goes by stack id alone, but the stock's keys also hold the kind, so the
        // stacks are searched. An entry of 3 for stack 12 leaves 2 of its 5 pieces.
        for (const [key, { id }] of Object.entries(heroes.zhenbao_info))
          if (equip_data?.[id]) heroes.del_zhenbao_by_id(key, equip_data[id])
        fronts.fresh_view({ type: 'rongjie' }, 'ZhenBaoJLALert')
      },
    ],
  })

  /** A gem has one more open seat. */
  gem_kong = answer<'SC_GEM_KONG'>({
    [seat_opening.bad]: 'err01',
    [seat_opening.full]: 'gem076',
    [seat_opening.short]: 'gem075',
    [seat_opening.unfit]: 'gem077',
    [seat_opening.done]: ({ gem_id, item_n }) => {
      const gem = retrv('HeroProxy').gem_info[gem_id]
      if (!gem) return
      // Raised first, so that the view below animates the new seat: from 2 open seats, it is told
      // 3.
      gem.kong_num++
      awards.set_item_num(OZ_ITEM.liulichu, item_n)
      fronts.fresh_view({ anim: gem.kong_num }, 'ZhenBaoXQianScreen')
    },
  })
}
