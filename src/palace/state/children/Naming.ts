/*
 * Stores the names and titles that the server grants, singly or for many children at once, and
 * sends what follows from them. A name starts the childhood through `grow_until`; a title comes
 * after growing up and may count for the event of a blood line. New values go into the child's
 * record first, because the later steps look the child up again and judge it by that record.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { RED } from '#core/names/colours'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { palace as kin } from '#core/tools/palace'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { can_bring_points, next_need, RENAME_CARD } from '../childhood'
import { type ChildRecord, people_in } from '../records'
import { child_naming, child_renaming, child_title, naming_of_all } from './outcomes'
import { grow_until } from './Upbringing'

const RENAMED = 18

const palace = () => retrv('PalaceProxy')

/**
 * `can_bring_points` asks for a title, a charm of at least 100 and a generation of at most 2. A
 * child with charm 99 is left out even if the event favours its line.
 */
const counts_for_event = (child: ChildRecord): boolean =>
  !kin.check_sisheng(child) && can_bring_points(child) && retrv('Acty2Proxy').favours_line(kin.blood_line(child).wenhua)

function titled({ id, fenghao }: Replies['SC_HZ_CEFENG']): void {
  if (!palace().up_hz_data({ id, fenghao })) return
  fronts.close_pop('HzEditPop')
  // The title must be in the record by now: `add_act_point` fetches the child by id and drops one
  // without a title.
  palace().add_act_point([id])
  palace().check_hzs_tishi()
  retrv('HeroProxy').check_paiqian()
}

/** Names and titles. */
export class Naming {
  hz_cm_cb = answer<'SC_HZ_CM'>({
    [child_naming.bad]: 'err01',
    [child_naming.done]: [
      'hzs25',
      ({ id, name }) => {
        if (!name) return
        fronts.close_pop('HzEditPop')
        // Childhood lasts its full length from the moment the answer arrives, and the name is
        // stored in the same update.
        grow_until(id, server_clock.s_time + OZ_COMMON.TIME_QN2CN, { name })
        if (!palace().get_hz1_by_id(id)) fronts.notice(OZ_NOTICE.NAME_CIMING, name, String(id))
        palace().check_hzs_tishi()
      },
    ],
    [child_naming.twice]: 'hzs26',
    [child_naming.early]: 'hzs34',
    [child_naming.empty]: 'hzs47',
    [child_naming.taken]: 'st006',
    [child_naming.bad_words]: 'st018',
  })

  hz_yjcm_cb = answer<'SC_HZ_YJCM'>({
    [naming_of_all.nobody]: 'hzs116',
    [naming_of_all.done]: [
      'hzs117',
      ({ all_child }) => {
        if (!all_child) return
        // Here the server sends each child's own end of childhood, so it is taken over and not
        // counted from now.
        for (const { id, name, res_time } of people_in(all_child)) grow_until(id, Number(res_time), { name })
        palace().check_hzs_tishi()
      },
    ],
  })

  cefeng_cb = answer<'SC_HZ_CEFENG'>({
    [child_title.bad]: 'err01',
    [child_title.done]: titled,
    [child_title.done_2]: titled,
    [child_title.early]: 'hzs40',
    [child_title.twice]: 'hzs41',
    [child_title.taken]: 'st006',
    [child_title.bad_words]: 'hzs92',
  })

  /** Asks whether all grown-ups of this palace shall get their titles. */
  yj_cefeng(): void {
    const { hzs_list1, palace_id } = palace()
    // Children of other palaces do not count, nor do those that still lack a name or are small,
    // since `next_need` gives 'name' or 'time' for them.
    if (!hzs_list1.some((child) => child.palace_id === palace_id && next_need(child) === 'title'))
      return void fronts.float(Lang.yjian003)
    fronts.ask_first(
      texts.setKeywordColor2(Lang.yjian004, [RED]),
      { t: OZ_NETS.CS_HZS_YJCF, palace_id },
      { setquxiao: Lang.yjian008, setqueding: Lang.yjian001 },
    )
  }

  yj_cf = answer<'SC_HZS_YJCF'>({
    [naming_of_all.nobody]: 'yjian003',
    [naming_of_all.done]: ({ fenghao_up }) => {
      // A child for which no record comes back is dropped by the empty array, so the list holds
      // updated records alone.
      const hz = people_in(fenghao_up).flatMap((sent) => palace().up_hz_data({ ...sent, id: sent.id }) ?? [])
      if (!hz.length) return
      // This sorts `hz` itself, so the ids passed on below also run by falling charm.
      fronts.pop_view('HzCFXQAlert', { hz: hz.sort((a, b) => b.meili - a.meili) })
      palace().check_hzs_tishi()
      this.add_act_point(hz.map(({ id }) => id))
    },
  })

  /** Reports those of the newly titled who count for the event of a blood line. */
  add_act_point(ids: readonly Id[]): void {
    const counted = ids.flatMap((id) => palace().get_hz1_by_id(id) ?? []).filter(counts_for_event)
    // Reversing puts the last id first: ids 8 and 5 are sent as '5|8'. After `yj_cf` that means
    // the least charming leads.
    const zinv_id = counted.map(({ id }) => id).reverse()
    if (counted.length) fronts.cs_data({ t: OZ_NETS.CS_ACTY75_POINT, zinv_id: zinv_id.join('|') })
  }

  /** The heroes' links read her name from this record. */
  hz_rename = answer<'SC_HZ_RENAME'>({
    [child_renaming.done]: ({ zinv_id: id, name, change_name_time }) => {
      // If the child is not found, the pop-ups stay open and no card is booked.
      if (!palace().up_hz_data({ id, name, change_name_time })) return
      for (const view of ['XGSRenamePop', 'HzsZNSkillView'] as const) fronts.close_pop(view)
      retrv('PackProxy').change_item([{ item_id: RENAME_CARD, num: 1 }])
      fronts.pop_view('ShengZhiAlert', { type: RENAMED, name })
    },
    other: entry_by_state('xgs48'),
  })
}
