/*
 * Sorts the wares of an edition onto shelves by type and shows the box of waiting coins beside
 * them. The rows and shelves are made at once, and what touches the skin waits in when_ready.
 * Buying is left to ActyZhenXingShopRender.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { BUILDING } from '../state/building/rules'
import { ActyZhenXingShopRender } from './ActyZhenXingShopRender'
import skin from './BuildShopUI.skin.xml'

/** Types of ACTBUILDSHOP by shelf: clothes of space, where there are any, and then the captions of `acty_czxh015`. */
const SPACE = 10
/**
 * The order is that of the shelves, and it pairs them with the captions: type 9 takes captions[0]
 * and type 5 takes captions[4].
 */
const SHELVES = [9, 8, 7, 6, 5]

/** What the coins of the tower buy, and the box in which they wait. */
export class BuildShopUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this.box_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ZHENXING_MONEY }))
    // The first page of the records is requested along with the opening; the window asks for later
    // pages itself.
    this.oz_evter(this.log_b, 'touchTap', () =>
      Tools.pop_view('ActyZhenXingJLAlert', { net: [{ t: OZ_NETS.CS_ZHENXING_JILU, page: 1 }] }),
    )
  }

  set_data(edition: number): void {
    const { zhenxin_lq_num: waiting } = retrv('Acty2Proxy')
    // Wares that open later are left out. The time is compared only here, so a ware that opens
    // meanwhile appears at the next set_data.
    const wares = (ApiTool.getAPINodes('ACTBUILDSHOP', { act_id: edition }) ?? []).filter(
      ({ open_time }) => open_time <= Tools.s_time,
    )
    const captions: string[] = Lang.acty_czxh015
    const shelf = (kind: number, txt = '') => ({ txt, rows: wares.filter(({ type }) => type === kind) })
    const space = shelf(SPACE, Lang.space00)
    const others = SHELVES.map((kind, place) => shelf(kind, captions[place]))
    this.when_ready(() => {
      this.box_t.text = Tools.format(Lang.build_box, waiting)
      this.box_b.dimmed = !waiting
      set_tishi(this.box_b, Tools.get_tishi(event_dot(BUILDING, 'lingqu')))
      // The shelf of space stands first, and only if it has wares. The others stay even when
      // empty.
      this.shop.set_data(space.rows.length ? [space, ...others] : others, ActyZhenXingShopRender)
    })
  }
}
