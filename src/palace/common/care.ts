/** What the empress does with a consort as with a child. */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { go } from '#ui/base/ways'
import { address_of, gift_address } from '../state/address'
import { full_name, type Person } from '../state/records'
import { attendants_of } from './links'

export function cultivate(who: Person): void {
  const param = { c_mn: who, xmgl_arr: attendants_of(who) ?? null, is_hougong: true }
  go({ to: 'HZhiTrainScreen', enter: () => Tools.scene_change('HZhiTrainScreen', param) })
}

export function show_descendants(who: Person): void {
  const request = { t: OZ_NETS.CS_YXD_CHILDREN, ...gift_address(who), mn_name: full_name(who) }
  go({ to: 'HzCFXQAlert', enter: () => Tools.cs_data(request) })
}

/** Her treasure has a word for the empress, and the day's thanks. */
export function hear_treasure(who: Person): void {
  const { type, id: zinv_id } = address_of(who, 'treasure')
  retrv('PalaceProxy').bj_tw_info = who
  Tools.cs_data({ t: OZ_NETS.CS_BAOJU_TW, type, zinv_id })
}
