import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { as_row, is_child, is_small, type Person } from '../state/records'
import { type BasicBgTXEntry, BasicBgTXRender } from './BasicBgTXRender'
import skin from './BasicBgUI.skin.xml'
import type { Card } from './FeiziRender'
import type { IntroMode } from './facts'
import { STRIPS, type Strip, with_dot } from './strips'

interface BasicBgParam {
  bg_src: string
  /** The owner: it says whose heads stand in the strip, and is refreshed when one is chosen. */
  classname: ViewName
  c_mn: Person & { use_skin?: number }
  isbottom: boolean
  jjtype: IntroMode
  /** She stands lower by the height of what hangs above her head. */
  above?: number
}

type Step = readonly [x: number, bottom: number, ms: number]

// biome-ignore format: a row a movement
const TREMBLE: Step[] = [[-5, 3, 100], [0, -3, 100], [-5, 3, 100], [0, -3, 100], [-5, 3, 100], [0, 0, 50]]
// biome-ignore format: a row a movement
const SHAKE: Step[] = [[-10, 0, 50], [10, 0, 100], [-10, 0, 100], [10, 0, 100], [-10, 0, 100], [0, 0, 50]]
/** By the item that is used on a captive. */
// biome-ignore format: a row a movement
const MOVES: Readonly<Record<string, Step[]>> = {
  '2014': [...TREMBLE, ...TREMBLE, ...TREMBLE],
  '2015': [[0, -5, 50], [0, 0, 50], [0, -5, 50]],
  '2015_1': [[0, -10, 50], [0, -5, 50], [0, -10, 50], [0, -5, 50], [0, 0, 50]],
  '2016': [[0, 5, 50], [0, 0, 100], [0, 5, 100]],
}

const SLIDE = 500
/** On a higher screen she stands further up, clear of the intro panel. */
const LOW_SCREEN = 1000
const HIGHEST_FLOOR = 200
/** A small child stands higher, or the panel would hide all but its head. */
const STOOL = 260
/** So many heads are seen without scrolling. */
const IN_SIGHT = 5

const has_voice = (who: Person): boolean => !is_child(who) && !!ApiTool.getAPINode('HEROSY', { hero_id: who.mid })

const entry_of = (c_mn: Card): BasicBgTXEntry => ({ c_mn, bq: retrv('PalaceProxy').cur_hzs_type === 1 })

/** The stage of one consort or child: her scene, her figure, her facts, and the heads of the others. */
export class BasicBgUI extends widget(skin) implements Mediator {
  static readonly TABLES =
    'JINJI XUETONG MEILIMAIN SYSFZINFO HEROHOUGONG XINGGE ZINVSKILL RACIALSKILL HEROSY ZHAOJIANSCENE'
      .split(' ')
      .map((table) => `api.${table}`)

  /** Only the scene and the figure are seen. */
  is_viewing = false
  private c_data: BasicBgParam | undefined
  private stage_height = 0

  /** The place of the chosen head, from 1. */
  get basic_sel(): number {
    return this.mn_list.selectedIndex + 1
  }

  private get strip(): Strip | undefined {
    return this.c_data?.isbottom ? STRIPS[this.c_data.classname] : undefined
  }

  override pre_init(): void {
    this.mn_list.renderer = BasicBgTXRender
    this.oz_fit((height) => {
      this.stage_height = height
    })
    this.intro_g.visible = !Tools.shh
    this.oz_evter(this.mn_list, 'itemTap', this.mn_click)
    this.oz_evter(this.mn_scroll, 'changeEnd', () => this.strip?.more?.())
    for (const part of [this.guanshang_b, this.top_rect]) this.oz_evter(part, 'touchTap', () => this.switch_info())
    this.oz_mediator(this)
  }

  listNotificationInterests(): string[] {
    return [OZ_NOTICE.PLAY_QFGEF, OZ_NOTICE.UPDATE_HZS]
  }

  handleNotification({ name, body }: Notification): void {
    if (name === OZ_NOTICE.PLAY_QFGEF) this.chuzhi_avatar(String(Object(body).id))
    else if (this.strip?.more) this.fresh_list()
  }

  /** The strip is built once; later only the shown one's head is drawn again. */
  set_data(param: BasicBgParam): void {
    this.c_data = param
    this.when_ready(() => {
      const { bg_src, c_mn, isbottom, jjtype, above = 0 } = param
      this.currentState = isbottom ? '' : 'alone'
      this.bg_p.source = bg_src
      const floor = Math.min(HIGHEST_FLOOR, (this.stage_height - LOW_SCREEN) / 2 - above)
      this.floor_g.bottom = is_small(c_mn) ? floor + STOOL : floor
      this.guanshang_t.text = has_voice(c_mn) ? Lang.stage_whisper : Lang.stage_view
      this.mn_p.change_data(c_mn, { skin: c_mn.use_skin })
      this.jianjie.set_data(c_mn, jjtype)
      if (this.mn_list.data.length) this.fresh_s_hz(c_mn)
      else this.open_strip()
    })
  }

  fresh_list(): void {
    const { strip, mn_list, c_data } = this
    if (!strip || !c_data) return
    const people = strip.people()
    const shown = people.findIndex(({ id }) => id === c_data.c_mn.id)
    mn_list.data = people.map(entry_of)
    mn_list.selectedIndex = Math.max(0, shown)
    this.mn_num.text = `${text_of(`basicbg03.${c_data.classname}`)}\n${strip.total?.() ?? people.length}`
  }

  fresh_s_hz(who: Person): void {
    const place = this.mn_list.data.findIndex((entry) => (entry as BasicBgTXEntry).c_mn.id === who.id)
    if (place < 0) return
    this.mn_list.replace(place, entry_of(is_child(who) ? who : with_dot(as_row(who))))
    this.mn_list.selectedIndex = place
  }

  /** Hides all but the figure, or brings it back. With `tell` the owner does the same. */
  switch_info(tell = true): void {
    const { bottom_g } = this
    const viewing = !this.is_viewing
    this.is_viewing = this.top_rect.visible = viewing
    this.intro_g.visible = !viewing && !Tools.shh
    bottom_g.touchChildren = !viewing
    this.oz_remove_tween(bottom_g)
    this.oz_tween(bottom_g).to({ alpha: viewing ? 0 : 1, bottom: viewing ? -bottom_g.height : 0 }, SLIDE)
    if (tell) Tools.notice(OZ_NOTICE.HIDE_SCREEN)
  }

  private chuzhi_avatar(kind: string): void {
    this.oz_remove_tween(this.mn_p)
    const tween = this.oz_tween(this.mn_p)
    for (const [horizontalCenter, bottom, ms] of MOVES[kind] ?? SHAKE) tween.to({ horizontalCenter, bottom }, ms)
  }

  private open_strip(): void {
    const { mn_list } = this
    this.fresh_list()
    this.strip?.more?.()
    if (this.basic_sel > IN_SIGHT) mn_list.onceShown(() => mn_list.scrollTo(mn_list.selectedIndex))
  }

  private mn_click({ item }: ListEvent<BasicBgTXEntry>): void {
    if (item && this.c_data) Tools.fresh_view(this.strip?.choose(item.c_mn), this.c_data.classname)
  }
}
