import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { cycle_days, hero_info } from './fate'

/** Each time that fate brings the featured consort, there is something to claim. */
export class XXiuNewYFCJAlert extends ClaimListAlert {
  static override readonly S_NAME = 'XXiuNewYFCJAlert'
  static override readonly oz_support = () => ['api.YUANFEN_ACHIEVEMENT', 'api.SYSFZINFO', 'api.XUETONG']

  protected readonly title = Lang.xx_claims

  protected tabs(): ClaimTab[] {
    const { hero_id, cur_chengjiu_n: waiting } = retrv('XXiuProxy')
    const { award = '' } = ApiTool.getAPINode('YUANFEN_ACHIEVEMENT', { system_feizi_id: hero_id }) ?? {}
    const claim = {
      text: `${Lang.hd131}${waiting}${Lang.ci}`,
      award,
      reached: waiting > 0,
      done: false,
      claim: { t: OZ_NETS.CS_XXIU_CHENGJIU },
      too_early: Lang.acty11317,
      label: waiting ? Lang.tyviewbtn4[2] : undefined,
    }
    return [{ note: Tools.setStrColor(Lang.xx031, [...cycle_days(), hero_info(hero_id).name]), rows: [claim] }]
  }
}
