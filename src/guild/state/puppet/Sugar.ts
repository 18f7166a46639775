import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { error_code } from '#core/names/outcomes'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { ranking_look } from '../outcomes'
import { feeding, pot_of, type SugarWare } from './rules'

/** The sugar pot that all members fill for the puppet. */
export class Sugar {
  sugar_data = { level: 0, exp: 0 }
  /** What sugar buys this week. */
  sugar_wares: (SugarWare & { id: number })[] = []

  set_sugar_data(exp: number): void {
    this.sugar_data = { exp, level: pot_of(ApiTool.getAPI('GHTLSUPPLYBUFF'), exp).level }
  }

  union_trial_sugarjx = answer<'SC_UNIONTL_SUGAR_JX'>({
    [feeding.bad]: 'sugar26',
    [feeding.too_few]: 'znzban010',
    [feeding.joined_today]: 'sugar18',
    [feeding.done]: ({ item_id, num, jiazubi }) => {
      const row = ApiTool.getAPINode('GHTLSUPPLY', { equip_id: Number(item_id) })
      if (!row || !num) return
      const exp = row.exp * Number(num)
      retrv('PackProxy').change_item([{ item_id: row.equip_id, num: Number(num) }])
      this.set_sugar_data(this.sugar_data.exp + exp)
      WebTool.web_msg('', MSG_TYPE.union, { type: 'sugarjx', exp })
      fronts.close_pop('SugarBJAlert')
      fronts.float(texts.format(Lang.sugar27, jiazubi, exp))
    },
  })

  union_trial_sugar_exchange_index = answer<'SC_UNIONTL_SUGAR_DHINFO'>({
    [error_code.done]: ({ datas }) => {
      if (!datas) return
      this.sugar_wares = datas.map((ware, id) => ({ ...ware, id, damage: ware.damage * OZ_COMMON.WLM_DMG }))
    },
    [error_code.refused]: 'sugar28',
  })

  union_trial_sugar_exchange = answer<'SC_UNIONTL_SUGAR_DH'>({
    [error_code.done]: ({ id, num }) => {
      const ware = this.sugar_wares[Number(id)]
      if (!ware) return
      ware.has_exchange_num += Number(num)
      for (const cost of awards.get_award(ware.cost))
        if (cost.type === itemtype.ITEM)
          retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num * Number(num) }])
    },
    [error_code.refused]: 'actyxl08',
  })

  union_trial_sugarph = answer<'SC_UNIONTL_SUGAR_PH'>({
    [ranking_look.no_member]: 'err01',
    [ranking_look.told]: ({ data }) => fronts.fresh_view(data ?? [], 'UnionPPBFPH'),
  })
}
