/*
 * Sets up fixed states of the gift and proposal popups and of a few palace parts, so that they can
 * be shown without playing up to them.
 */
import { hz_zt } from '#core/names/palace'
import { Tools } from '#core/tools/Tools'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import { HdBtnList } from '../common/HdBtnList'
import { PalaceTip } from '../common/PalaceTip'
import { as_child, as_consort } from '../state/records'

/**
 * `peerless` lifts her from 99 to 100, the step at which MeiliUpAlert adds its note; from 100
 * upwards the note would stay empty.
 */
const fz = as_consort({ id: 1, mid: 1005, avatar: 31_102, name: '闻人望舒', meili: 99, strengthen_level: 13 })
/**
 * YiQingView reads the outcome from the sign of the first award: 8000 shows success, -500 a
 * refusal that cost 500.
 */
const proposal = (shuliang: number) => ({
  name: '裴照晚',
  mli: 100,
  awards: [
    { type: 1, id: 0, shuliang },
    { type: 4, id: 7004, shuliang: 2 },
  ],
})

export const states: States = {
  peerless: member('MeiliUpAlert', { param: { fz, new_fz: { ...fz, meili: 100 }, old_zl: 0 } }),
  accepted: member('YiQingView', { param: proposal(8000) }),
  declined: member('YiQingView', { param: proposal(-500) }),
  linked: member('PalaceScreen', {
    async walk(game) {
      Tools.pop_view('ZNGLAniView', { type: 2, zinv_id: 201, hero_id: 128, flag: 1 })
      await game.settle()
    },
  }),
  born: () => new PalaceTip({ data: as_child({ avatar: 21_102, zhuangtai: hz_zt.baby, meili: 84 }) }),
  buttons() {
    const list = new HdBtnList()
    list.set_data([{ bt: '交谈' }, { bt: '教养' }, { bt: '教养三次', gray: true }])
    return list
  },
}
