import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Scene } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import { CardPicker, type Picking } from '../common/CardPicker'
import { type Card, FeiziRender } from '../common/FeiziRender'
import { addressed } from '../state/address'
import { why_busy } from '../state/busy'
import { CONSORTS, seats_moved } from '../state/moving'
import type { Person } from '../state/records'
import { YiXiSelRender } from './YiXiSelRender'

/** The target palace `sel`, its taken seats and all its seats. */
interface Move {
  curNum: number
  totalNum: number
  type: number
  sel: number
}

const HEEDED = ['offer', 'linked', 'district'] as const

const link_of = (who: Person): number => who.is_associated[1] ?? 0

/** What keeps somebody where she is, and how far back it puts her in the list. */
const KEPT = {
  offer: () => ({ text: Lang.yhy025, weight: 200_000 }),
  linked: (who) => ({
    text: (Lang.gltxtlist[link_of(who)] ?? '') + Lang.yhy061,
    weight: 410_000 + 10_000 * link_of(who),
  }),
  district: ({ hy_state: id }) => ({
    text: Tools.format(Lang.yxd34, ApiTool.getAPINode('HY_DISTRICT', { id })?.stage_name2 ?? Lang.hy_main_title),
    weight: 600_000 + 1000 * id,
  }),
} satisfies Record<string, (who: Person) => { text: string; weight: number }>

function kept(who?: Person) {
  const reason = who && why_busy(who, HEEDED)
  return who && reason ? KEPT[reason](who) : undefined
}

const place_of = (who: Person): number => who.meili + (kept(who)?.weight ?? 0)

/** Who moves to the other palace. */
export class YiXiSelAlert extends CardPicker<Move> {
  static override readonly S_NAME = 'YiXiSelAlert'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.HY_DISTRICT']

  private get of_consorts(): boolean {
    return this.adata.type === CONSORTS
  }

  private get kind_word(): string {
    return Lang.hg128[this.of_consorts ? 2 : 1]
  }

  protected picking(): Picking {
    const { curNum, totalNum, type, sel } = this.adata
    return {
      title: Lang.yxd27,
      hint: Tools.format(Lang.move_target, Lang[seats_moved(type).names][sel]),
      filter: { scene: Sx_Scene.yixi, busy: HEEDED, start: this.of_consorts ? null : Tools.pproxy.hzs_shaixuan },
      renderer: YiXiSelRender,
      most: totalNum - curNum,
      full: Lang.yxd28,
      empty: Lang.yxd31,
      none: Tools.format(Lang.yxd29, this.kind_word),
    }
  }

  protected people(): Person[] {
    const { pproxy } = Tools
    const all: Person[] = this.of_consorts ? pproxy.get_mn_list('no_hero') : pproxy.get_zn_list('onlyAdult')
    return all.filter(({ palace_id }) => palace_id === pproxy.palace_id).sort((a, b) => place_of(a) - place_of(b))
  }

  protected reason({ id }: Card): string | undefined {
    return kept(addressed({ type: Number(this.of_consorts), id }, 'move'))?.text
  }

  protected confirm(picked: Card[]): void {
    const { type, sel } = this.adata
    const names = Lang[seats_moved(type).names]
    const question = Tools.format(Lang.yxd35, picked.length, this.kind_word, names[Tools.pproxy.palace_id], names[sel])
    const ids = picked.map(({ id }) => id).join('|')
    Tools.pop_view('AlertView', {
      param: Tools.setKeywordColor2(question, [colors.vermilion]),
      setquxiao: Lang.yhy011,
      notice_ok: OZ_NOTICE.CS_GET_DATA,
      sdata_ok: { t: OZ_NETS.CS_YXD_YIXI, ids, type: Number(this.of_consorts), palace_id: sel },
    })
  }

  protected override leave(): void {
    router.check_screen(seats_moved(this.adata.type).scene)
  }
}
