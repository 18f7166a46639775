import { find_proxy } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { address_of } from '../state/address'
import { HZhiTrainScreen, kept } from './HZhiTrainScreen'

/** The same over the map of the wild domain, for the officers of a district. */
export class HZhiTrainScreen2 extends HZhiTrainScreen {
  static override readonly S_NAME = 'HZhiTrainScreen2'

  override fullcover = true

  /** The last is followed by the first. */
  protected override beside(place: number, by: number): number {
    const { length } = this.people
    return (place + by + length) % length
  }

  /** What they have grown makes the district yield more. */
  protected override leave(): void {
    const domain = find_proxy('HYProxy')
    const district = domain?.cur_district ?? 0
    const officers = (this.adata.xmgl_arr ?? []).map((who) => {
      const { type, id: zinv_id } = address_of(who, 'shine')
      return { type, zinv_id, rate: domain?.calculate_coef?.(kept(who) ?? who) ?? 0 }
    })
    if (officers.length) {
      domain?.set_bind_zn?.(district, officers)
      domain?.change_hystage_data?.(district, { rate: officers.reduce((sum, { rate }) => sum + rate, 1) })
      Tools.notice(OZ_NOTICE.FRESH_ASSIGN_LIST)
    }
    this.close_self()
  }
}
