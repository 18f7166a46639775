/*
 * Carries the server's answers about healing, reviving and raising a talent into the Wounded
 * record of one event. Event and fighter are taken from the request being answered, not from the
 * reply. Healing and revival share one path on success, restore, and their other states only
 * choose a text to show.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { healing, heals_gods, revival, talent_lesson } from './wounded'

type Patient = Asked<{ act_id?: Num; god_id?: Num }>

const wounded_of = ({ request }: Patient) => retrv('JingJiProxy').wounded(Number(request.act_id))

/** The server tells her money by itself; things leave the bag here. */
function restore({ up, need = [] }: Pick<Replies['SC_KFJJC_JHT_REHP'], 'up' | 'need'>, to: Patient): void {
  if (!up) return
  // An entry without a type counts as a thing of the bag; those of any other type are dropped
  // before the bag is changed.
  const things = need.filter(({ type = itemtype.ITEM }) => type === itemtype.ITEM)
  // A request without god_id gives NaN, which falls back to 0, the number of who fights alone.
  wounded_of(to).set_hp(Number(to.request.god_id) || 0, up.hp)
  wounded_of(to).take({ revived: up.revive })
  retrv('PackProxy').change_item(things.map(({ id, shuliang }) => ({ item_id: id, num: shuliang })))
}

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_KFJJC_JHT_REHP]: answer<'SC_KFJJC_JHT_REHP'>({
      [healing.done]: restore,
      other: (reply, { request }) => entry_by_state(heals_gods(request.act_id) ? 'nwsjjc31' : 'nwsjjc28')(reply),
    }),
    [OZ_NETS.SC_KFJJC_JHT_FUHUO]: answer<'SC_KFJJC_JHT_FUHUO'>({
      [revival.done]: restore,
      other: entry_by_state('nwsjjc27'),
    }),
    [OZ_NETS.SC_KFJJC_JHTSKILL_LVUP]: answer<'SC_KFJJC_JHTSKILL_LVUP'>({
      [talent_lesson.done]: (reply, to) => {
        const { skill_type, god_id } = to.request
        // A level of 0 or none changes nothing: no talent rises, no point is spent and no text
        // appears.
        if (!reply.num) return
        wounded_of(to).raise(Number(god_id) || 0, Number(skill_type), reply.num)
        entry_by_state('nwsjjc24')(reply)
      },
      other: entry_by_state('nwsjjc24'),
    }),
  },
}
