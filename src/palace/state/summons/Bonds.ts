/*
 * Brings the palace, hero and pack state up to date when the server answers about bonds,
 * promotions and granted names, and tells tasks and pop-ups of it. Unlocking one bond and
 * unlocking all of them share reward for lasting gains and promote for ranks. A bond that waits
 * for a name is held in jinfeng_jiesuo: once the name is granted, its unlocking is requested, and
 * that answer comes back through jiesuo_jiban_cb.
 */
import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { jiban_type } from '#core/names/palace'
import { acty_jindu, task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { palace as titles } from '#core/tools/palace'
import { type Bond, get_jiban_bymn, TAKEN_AWAY, unlocked_ids } from '../bonds'
import type { ConsortRecord } from '../records'
import { bond_unlocking, name_granting, unlocking_of_all_bonds } from './outcomes'

/** Marks a voice line that a bond has brought. */
const BY_BOND = 2
const PROMOTION_TASK = 33

const palace = () => retrv('PalaceProxy')
/**
 * Takes a mid, while get_curr_mn takes an id; the two must not be mixed up. Without a mid it falls
 * back to the consort who is current now.
 */
const consort_of = (mid?: Id) => (mid ? palace().get_curr_mn_bymid(mid) : palace().get_curr_mn())

/** What a bond changes for good. Things come by themselves, and ranks through `promote`. */
function reward({ mid }: ConsortRecord, { type_one, reward }: Bond): void {
  const hero = retrv('HeroProxy').get_hero_by_mid(mid)
  if (type_one === jiban_type.SKIN) retrv('HeroProxy').addHeroSkin(reward)
  // The set keeps a blood line from being listed twice when the same reward comes again. Without a
  // hero for this mid nothing is added.
  if (type_one === jiban_type.XUEMAI && hero) hero.wenhua_add = [...new Set(hero.wenhua_add).add(Number(reward))]
  if (type_one === jiban_type.GIFT)
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jinfeng_kuizeng, add: 1 })
  if (type_one === jiban_type.YUYIN) {
    const lines = String(reward).split('|')
    // The lines already there are kept and the new ones laid over them: a reward of "3|5" sets the
    // keys 3 and 5 to BY_BOND.
    palace().hero_sy_info[mid] = keyed({
      ...palace().hero_sy_info[mid],
      ...Object.fromEntries(lines.map((line) => [line, BY_BOND])),
    })
  }
}

/** Raises her rank; the decree leads on to what waits to be shown, and that to her new title. Tasks count `num` promotions. */
function promote(consort: ConsortRecord, weifen: number, num: number): void {
  // Has to be read before up_fz_info: both titles are taken from the same consort, so read later
  // this one would already show the new rank. The notice below needs the old weifen for the same
  // reason.
  const old_wf = titles.get_mn_wf(consort)
  fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.weifen, value: [consort.weifen, weifen] })
  palace().up_fz_info(consort.id, { weifen })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jinfeng, add: 1 })
  fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: PROMOTION_TASK, num })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.h_jiban, num })
  const change = { old_wf, new_wf: titles.get_mn_wf(consort) }
  const sdata = { name: 'JFengGiftAlert', param: { type: jiban_type.JINJIE, ...change, mn: consort } }
  fronts.pop_view('ShengZhiAlert', {
    type: 12,
    name: consort.name,
    ...change,
    after: () => fronts.notice(OZ_NOTICE.SHOW_AWARD, { notice: OZ_NOTICE.POP_VIEW, sdata }),
  })
}

/**
 * Each num is the amount that is left, not the amount spent, so applying the same list twice does
 * no harm. A missing list changes nothing.
 */
function set_counts(left: readonly { id: Id; num: number }[] = []): void {
  for (const { id, num } of left) retrv('PackProxy').set_item_num(id, num)
}

/** Bonds, promotions and granted names. */
export class Bonds {
  /** The bond that is unlocked once her name is granted. */
  jinfeng_jiesuo: { mid: number; jinfeng_id: number } | undefined = undefined

  jiesuo_jiban_cb = answer<'SC_JIBAN_JIESUO'>({
    [bond_unlocking.bad]: 'err01',
    [bond_unlocking.twice]: 'jf030',
    [bond_unlocking.earlier_first]: 'jf015',
    [bond_unlocking.low_favour]: 'jf016',
    [bond_unlocking.early]: 'jf029',
    [bond_unlocking.short]: 'jf017',
    // The mid comes from the request that is being answered, so the reward reaches the consort it
    // was asked for.
    [bond_unlocking.done]: (reply, { request }) => this.bond_unlocked(reply, request.mid),
    [bond_unlocking.bad_7]: 'err01',
  })

  yj_jf = answer<'SC_FZ_YJJF'>({
    [unlocking_of_all_bonds.bad]: 'err01',
    [unlocking_of_all_bonds.nothing]: 'yjian011',
    [unlocking_of_all_bonds.done]: (reply, { request }) => this.#all_unlocked(reply, request.mid),
  })

  cizi_end(reply: Replies['SC_YXD_PF_CIZI']): void {
    // Must run before the field is cleared, since #named reads the waiting bond from it. The
    // clearing follows any answer, so a refused name drops the waiting bond too.
    this.#name_answered(reply)
    this.jinfeng_jiesuo = undefined
  }

  xiaozi_end = answer<'SC_YXD_PF_XIAOZI'>({
    [plain_outcome.refused]: 'p0034',
    [plain_outcome.done]: ['name_taken_away', ({ id }, { request }) => this.#unnamed(Number(id ?? request.id))],
  })

  #name_answered = answer<'SC_YXD_PF_CIZI'>({
    [name_granting.bad]: 'p0034',
    // Instead of a mere text, offers to buy one of the missing thing.
    [name_granting.short]: () =>
      fronts.pop_view('BuyAlertView', {
        param: { item: OZ_ITEM.czbd, c_n: 1 },
        request: { t: OZ_NETS.CS_BUY_ITEM, item_id: OZ_ITEM.czbd, num: 1 },
      }),
    [name_granting.done]: (reply, { request }) => this.#named(reply, request.id),
    [name_granting.taken]: 'st006',
  })

  /** She may look at another consort by now. */
  bond_unlocked({ jinfeng_id, up, item_change }: Replies['SC_JIBAN_JIESUO'], mid?: Id): void {
    const consort = consort_of(mid)
    const bond = ApiTool.getAPINode('JFENGAWARD', { id: jinfeng_id })
    // Nothing has been changed up to here, so an unknown consort or bond leaves even the item
    // counts as they were.
    if (!consort || !bond) return
    if (up) palace().up_fz_info(consort.id, { jinfeng: up.cefeng })
    set_counts(item_change)
    reward(consort, bond)
    const kind = bond.type_one
    // Each kind ends in its own display. A promotion leaves it to the decree, JUQING goes straight
    // on to what waits, a gift opens its own window, and CIZI adds nothing here; the others float
    // a short text.
    if (kind === jiban_type.JINJIE) promote(consort, Number(bond.reward), 1)
    else if (kind === jiban_type.JUQING) fronts.notice(OZ_NOTICE.SHOW_AWARD)
    else if (kind === jiban_type.GIFT) fronts.pop_view('JFengGiftAlert', { type: kind, mn: consort, gift: bond.reward })
    else if (kind !== jiban_type.CIZI) fronts.float(Lang.jf044)
  }

  #all_unlocked({ cefeng }: Replies['SC_FZ_YJJF'], mid?: Id): void {
    const consort = consort_of(mid)
    if (!consort || !cefeng) return
    // Must be taken before up_fz_info below puts in the new bonds, or nothing would look fresh.
    const before = unlocked_ids(consort)
    const now = unlocked_ids(palace().up_fz_info(consort.id, { jinfeng: cefeng }))
    // The reply tells all that is unlocked, not what is new: with 1 and 2 before and 1 to 4 now,
    // only 3 and 4 are rewarded and paid for.
    const fresh = get_jiban_bymn(consort).filter(({ id }) => now.includes(id) && !before.includes(id))
    // The costs are worked out here from the fresh bonds, whereas bond_unlocked sets the counts
    // that its reply names.
    spend_items(fresh.flatMap(({ cost_item }) => awards.get_award(cost_item)))
    for (const bond of fresh) reward(consort, bond)
    // A lower weifen is a higher rank, so the best of several promotions is the smallest. Without
    // any, Math.min gives Infinity, and the test below takes the other branch.
    const rank = Math.min(...fresh.flatMap((bond) => (bond.type_one === jiban_type.JINJIE ? Number(bond.reward) : [])))
    // From 6 with fresh ranks 5 and 4, she goes to 4 at once: one decree, while the tasks count 2
    // promotions.
    if (rank < consort.weifen) promote(consort, rank, consort.weifen - rank)
    else {
      fronts.float(Lang.jf044)
      // Here no decree stands in the way, so what waits is shown at once; promote sends this
      // notice only after its window.
      fronts.notice(OZ_NOTICE.SHOW_AWARD)
    }
  }

  #named({ content: cizi, num }: Replies['SC_YXD_PF_CIZI'], id?: Id): void {
    // Unlike consort_of, this has no fallback: without an id nobody is named.
    const consort = id && palace().get_curr_mn(id)
    if (!consort) return
    retrv('PackProxy').set_item_num(OZ_ITEM.czbd, num)
    palace().up_fz_info(id, { cizi })
    palace().set_cizi_arr(cizi, 1)
    for (const name of ['CiziPop', 'JFengJiesuoAlert'] as const) fronts.close_pop(name)
    fronts.pop_view('ShengZhiAlert', { type: 3, name: consort.name, weifen: titles.get_mn_wf(consort), cizi })
    // The waiting bond goes out only if it belongs to the consort just named, so a name given to
    // another does not unlock it.
    if (this.jinfeng_jiesuo?.mid === consort.mid) fronts.cs_data({ t: OZ_NETS.CS_JIBAN_JIESUO, ...this.jinfeng_jiesuo })
  }

  #unnamed(id: number): void {
    const consort = palace().get_curr_mn(id)
    if (!consort) return
    // The old name is read from her record, so this has to come before TAKEN_AWAY replaces it.
    palace().set_cizi_arr(consort.cizi, 0)
    palace().up_fz_info(id, { cizi: TAKEN_AWAY })
  }
}
