import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { EventTool } from '../common/EventToolRender'
import { DIGS, TOWERS } from '../state/digs/rules'
import { Acty533Screen } from './Acty533Screen'

/** Points of an exorcism without a keepsake's help. */
const USUAL = 5
/** The row of KAOGUAWARDADD that names the hero whose keepsake helps. */
const EXORCISM = 2

/** The dig below the towers, at night. */
export class Acty543Screen extends Acty533Screen {
  static override readonly S_NAME = 'Acty543Screen'

  protected override readonly act_id = TOWERS
  protected override readonly title = Lang.dig_titles[1]
  protected override readonly lens = 'ckan'
  protected override readonly demon = 'tjtmi_ddlyao'

  protected override get site(): string {
    return 'dig-site_jpg?time:night'
  }

  protected override hammer(): string {
    const place = DIGS[TOWERS]?.tools.indexOf(retrv('Acty533Proxy').cur_equip_id) ?? 0
    return `sjian_${Math.max(0, place) + 1}`
  }

  /** Whoever has the keepsake of the hero who knows demons is told what it brings. */
  protected override question(demons: number): string {
    const helper = ApiTool.getAPINode('KAOGUAWARDADD', { type: EXORCISM })
    const star = helper && retrv('XinWuProxy').get_hero_xinwu_info(helper.hero_id)?.star
    const added = ApiTool.getAPINode('KAOGUAWARDADD', { type: EXORCISM, star: Number(star) })?.num
    const note =
      added === undefined
        ? Tools.format(Lang.tj041, hero_name(helper?.hero_id ?? 0))
        : Tools.format(Lang.tj032, star, USUAL + added)
    return super.question(demons) + note
  }

  protected override doors(): EventTool[] {
    const supply = {
      picture: 'thing-gift_png',
      label: Lang.dig_supply,
      action: () =>
        Tools.scene_change('Acty543BJScreen', {
          net: [{ t: OZ_NETS.CS_146_MAIN, act_id: retrv('Acty533Proxy').act_open_id }],
        }),
      ts: Tools.get_tishi(event_dot(TOWERS, 'gift')),
    }
    return [supply, ...super.doors()]
  }
}
