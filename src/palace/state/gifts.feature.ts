/*
 * Turns the server's answer to a gift into its results on screen and in the records. Refusals
 * become texts; a gift that was taken goes to `given`, which finds the person by the ids in the
 * request. The answer brings no new values for her fields, so `bestowed` works out cost and
 * changes from the request and her record. Those are read before `change` writes to her, and the
 * scene is opened last, with her state before and after.
 */
import { cal_fight_power } from '#core/battle/power/fight_power'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fz_zt, hz_zt } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { change } from './address'
import { BUSY } from './busy'
import { bestowed, MEDICINES } from './gifts'
import { person_gift } from './outcomes'
import { is_child, type Person } from './records'

/** What the gift scene tells of a medicine: what she suffers from, and the state that has ended. */
function cure(item: number, before: Person, after: Person) {
  // An ailment is counted from 1, starting at `oyfhan`: that state gives 1 and the next gives 2.
  // Children and consorts keep their state in different fields with different first values.
  const [state, first] = is_child(before) ? [before.zhuangtai, hz_zt.oyfhan] : [before.status, fz_zt.oyfhan]
  const ailment = state - first + 1
  return {
    liaoxiao: BUSY.ill(after) ? ailment : `${ailment}|${state}`,
    liaoxiao_info: { item, old_value: before.ill_value, now_value: after.ill_value, true_liaoxiao: ailment },
  }
}

/** The scene of a gift that has come at the right time. */
const WELCOME = 'fz_cg'

function given({ sctype = WELCOME }: Replies['SC_FZ_SCDJ'], { request }: Asked<Question<'SC_FZ_SCDJ'>>): void {
  const palace = retrv('PalaceProxy')
  const { id = 0, zinv_id, item_id = 0 } = request
  const who = Number(zinv_id) ? palace.get_hz1_by_id(zinv_id ?? 0) : palace.get_curr_mn(id)
  if (!who) return
  // `change` writes into `who` itself, so the views can compare before and after only with a copy
  // taken here.
  const fz = structuredClone(who)
  // Must run before `change`, since the cost of charm depends on the charm she has now.
  const { cost, changed } = bestowed(who, { ...request, item_id }, server_clock.s_time)
  // Power is also read before the change, and only when charm grows, as no other scene shows it.
  const old_zl = 'meili' in changed ? cal_fight_power(retrv('HeroProxy').get_chero_info()) : 0
  change(who, changed)
  if ('zyz_time' in changed) palace.fz_need_zyz(who.id)
  awards.check_xh([...cost])
  fronts.close_pop('PackUseItemView')
  fronts.notice(OZ_NOTICE.SCDJ_OVER)
  // This is false for anything but a medicine, and spreading false below adds no fields to the
  // scene.
  const medicine = MEDICINES.includes(Number(item_id)) && cure(Number(item_id), fz, who)
  if ('meili' in changed) fronts.pop_view('MeiliUpAlert', { fz, new_fz: who, old_zl })
  else fronts.pop_view('AVGView', { type: OZ_AVG.SCDJ, cd: who, item_id, sctype, ...medicine })
}

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_FZ_SCDJ]: answer<'SC_FZ_SCDJ'>({
      [person_gift.bad]: 'err01',
      [person_gift.done]: given,
      [person_gift.too_many]: 'p0017',
      [person_gift.short]: 'p0018',
      [person_gift.needless]: 'scdju02',
      other: 'p0007',
    }),
  },
}
