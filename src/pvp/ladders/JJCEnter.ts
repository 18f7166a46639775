import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert } from '#ui/cells/DoorsAlert'

/** A season's answer opens its place. */
interface Season {
  act: number
  module: string
  picture: string
  dot?: string
  ask: readonly [Request, ...Request[]]
}

const SEASONS: readonly Season[] = [
  {
    act: 148,
    module: MODULE_NAME.gonghuijjc,
    picture: 'banner-palace_png?time:day',
    dot: 'risk_kfjjc',
    ask: [{ t: OZ_NETS.CS_KFJJC_MAIN }],
  },
  {
    act: 177,
    module: MODULE_NAME.asura,
    picture: 'banner-arena_png?time:night',
    dot: 'risk_kfjjc2',
    ask: [{ t: OZ_NETS.CS_ASURA_MAIN }],
  },
  {
    act: 181,
    module: MODULE_NAME.dayandnight,
    picture: 'banner-arena_png?time:dusk',
    dot: 'risk_kfjjc3',
    ask: [{ t: OZ_NETS.CS_KFJJC3_MAIN }],
  },
  {
    act: 189,
    module: MODULE_NAME.ptxq,
    picture: 'banner-camp_png',
    dot: 'risk_kfjjc4',
    ask: [{ t: OZ_NETS.CS_KFJJC4_MAIN }],
  },
  {
    act: 249,
    module: MODULE_NAME.ssjj,
    picture: 'banner-arena_png?time:dawn',
    dot: 'risk_kfjjc5',
    ask: [{ t: OZ_NETS.CS_KFJJC5_MAIN, act_id: 249 }],
  },
]

/** Leads to every arena. */
export class JJCEnter extends DoorsAlert {
  static override readonly S_NAME = 'JJCEnter'
  protected readonly title = Lang.nhjjc030

  protected doors(): readonly Door[] {
    return [...this.ladders, ...this.seasons]
  }

  private get ladders(): Door[] {
    const [classic = {}, empress = {}] = Lang.arena_doors
    return [
      {
        ...classic,
        picture: 'banner-arena_png',
        dot: 'risk_jjc',
        to: 'JJCNewMainScreen',
        enter: () => Tools.jump(scene_type.jjc),
      },
      {
        ...empress,
        picture: 'banner-hall_png',
        dot: 'risk_nhjjc',
        module: MODULE_NAME.pjjc,
        to: 'NHJJCMainScreen',
        enter: () => Tools.jump(scene_type.jjc2),
      },
    ]
  }

  private get seasons(): Door[] {
    return SEASONS.map(({ act, ask, ...door }, place) => {
      const run = retrv('Acty2Proxy').get_acty(act)
      return {
        ...Lang.arena_doors[place + 2],
        ...door,
        time: run && countdown_of(run, () => this.fresh_cview()),
        to: ask[0].t,
        enter: () => Tools.enter_by(...ask),
      }
    })
  }
}
