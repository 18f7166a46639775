import type { Id } from '#core/Main'
import type { Num } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { event_tab } from '../state/bag_tabs'
import { BagUI } from './BagUI'
import skin from './ZXSYPackageScreen.skin.xml'

/** Items that belong to an event itself; the others are its prizes of all kinds. */
const OWN = 1
/** These events have the same rules for what is left in the end. */
const ALIKE = [177, 237, 249, 273, 515, 516]
const FIRST_RULES = [181, 234]
const SERIES = 247

export interface Opened {
  act_id?: Id
  /** It lies over a scene, and closes. */
  pop?: unknown
  /** What she has had already and gets only once. */
  get_arr?: readonly Num[]
  /** Rows with its items, where the event has a table of its own. */
  apis?: readonly { equip: number }[]
  title?: string
  tips?: string
  /** What she has stands first. */
  owned_first?: boolean
  /** Its things go by their numbers, in place of the order of its rows. */
  by_number?: boolean
  /** It explains nothing. */
  nosm?: unknown
}

function rules_of(act: number): string {
  if (ALIKE.includes(act)) return sm_type.acty_pack
  if (FIRST_RULES.includes(act)) return 'act_zxsy_equip'
  return `act_zxsy_equip${act in Lang.ylzl01 ? SERIES : act}`
}

/** The bag of an event. */
export class ZXSYPackageScreen extends view(skin)<Opened> {
  static override readonly S_NAME: string = 'ZXSYPackageScreen'
  static override readonly oz_support = () => [...BagUI.TABLES, 'api.ZXSYEQUIP']

  override init_view(): void {
    const {
      act_id,
      pop,
      get_arr = [],
      apis,
      title = Lang.zxsy071,
      tips = Lang.zxsy072,
      owned_first = false,
      by_number = false,
      nosm,
    } = this.adata
    const act = Number(act_id)
    const rows = apis ?? ApiTool.getAPINodes('ZXSYEQUIP', { type: OWN, act_id: act }) ?? []
    this.title_t.text = title
    this.tips_t.text = tips
    this.sm_b.visible = !nosm
    this.oz_evter(this.back_b, 'touchTap', () => (pop ? this.close_self() : Tools.notice(OZ_NOTICE.SCENE_BACK)))
    this.oz_evter(this.sm_b, 'touchTap', this.explain)
    const items = rows.map(({ equip }) => Number(equip))
    if (by_number) items.sort((one, other) => one - other)
    this.bag.show(event_tab({ items, had: get_arr.map(Number), owned_first }), false)
  }

  override fresh_cview(): void {
    this.bag.fresh()
  }

  protected explain(): void {
    Tools.pop_view('TYwordShuoMingAlert', { type: rules_of(Number(this.adata.act_id)) })
  }
}
