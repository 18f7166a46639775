/*
 * Lets the player pick who moves to the palace chosen before, and sends the move once she has
 * confirmed it. The inherited CardPicker is given its texts, limit and filter by `picking`, its
 * cards by `people`, the ground for a refusal by `reason`, and what to do with the picked cards by
 * `confirm`. Consorts and children share all of this, with `type` choosing the words and the
 * source of the list.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene } from '#core/names/views'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import { CardPicker, type Picking } from '../common/CardPicker'
import { type Card, FeiziRender } from '../common/FeiziRender'
import { by_freedom, kept } from '../common/kept'
import { addressed } from '../state/address'
import type { Reason } from '../state/busy'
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

/**
 * Shared by the filter, the sorting and the refusal of a card, so that the three agree on who is
 * busy.
 */
const HEEDED: readonly Reason[] = ['offer', 'linked', 'district']

/** Who moves to the other palace. */
export class YiXiSelAlert extends CardPicker<Move> {
  static override readonly S_NAME = 'YiXiSelAlert'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.HY_DISTRICT']

  private get of_consorts(): boolean {
    return this.adata.type === CONSORTS
  }

  private get kind_word(): string {
    // The place in Lang.hg128 is not the `type`: consorts take 2 and children 1.
    return Lang.hg128[this.of_consorts ? 2 : 1]
  }

  /**
   * The limit is the number of free seats: 10 in all with 8 taken allows 2 picks. Children start
   * with the filter kept in PalaceProxy, consorts with none.
   */
  protected picking(): Picking {
    const { curNum, totalNum, type, sel } = this.adata
    return {
      title: Lang.yxd27,
      hint: Tools.format(Lang.move_target, Lang[seats_moved(type).names][sel]),
      filter: {
        scene: Sx_Scene.yixi,
        busy: HEEDED,
        start: this.of_consorts ? null : retrv('PalaceProxy').hzs_shaixuan,
      },
      renderer: YiXiSelRender,
      most: totalNum - curNum,
      full: Lang.yxd28,
      empty: Lang.yxd31,
      none: Tools.format(Lang.yxd29, this.kind_word),
    }
  }

  protected people(): Person[] {
    const pproxy = retrv('PalaceProxy')
    const all: Person[] = this.of_consorts ? pproxy.get_mn_list('no_hero') : pproxy.get_zn_list('onlyAdult')
    // Only people of the present palace are offered. Busy ones stay in the list, and `reason`
    // explains them.
    return by_freedom(
      all.filter(({ palace_id }) => palace_id === pproxy.palace_id),
      HEEDED,
    )
  }

  protected reason({ id }: Card): string | undefined {
    // Here and in the request, consorts are 1 and children 0, whereas in adata children are 2.
    return kept(addressed({ type: Number(this.of_consorts), id }, 'move'), HEEDED).text
  }

  protected confirm(picked: Card[]): void {
    const { type, sel } = this.adata
    // One list names both palaces in the question, the one they leave and the one they go to.
    const names = Lang[seats_moved(type).names]
    const question = Tools.format(
      Lang.yxd35,
      picked.length,
      this.kind_word,
      names[retrv('PalaceProxy').palace_id],
      names[sel],
    )
    // The server takes the ids as one text, such as 12|15 for two people.
    const ids = picked.map(({ id }) => id).join('|')
    // The request is handed over with the question and goes out when she agrees.
    Tools.ask_first(
      Tools.setKeywordColor2(question, [colors.vermilion]),
      { t: OZ_NETS.CS_YXD_YIXI, ids, type: Number(this.of_consorts), palace_id: sel },
      { setquxiao: Lang.yhy011 },
    )
  }

  protected override leave(): void {
    // The screen to return to depends on whether consorts or children were moved.
    router.check_screen(seats_moved(this.adata.type).scene)
  }
}
