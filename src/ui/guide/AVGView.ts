import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { AVGProxy, Line, Option } from '#core/guide/AVGProxy'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import type { ScenePreloadParam } from '#core/preload/order'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Group } from '#engine/display/Group'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import { Picture } from '#engine/pictures/Picture'
import type { AlertActions } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './AVGView.skin.xml'
import { OptionRender } from './OptionRender'

/** Which dialogue, as AVGProxy reads it, and what its end says. */
export interface DialogueParam extends Omit<AlertActions, 'type_ok'>, ScenePreloadParam {
  stype_ok?: unknown
}

const FADE = 300
const SCENE = 1560
const WORDS = { size: 30, lineSpacing: 16 }
/** Half figures stand behind what they say, as high as they are on the design stage or as there is room. */
const FIGURE = 880
const RATIO = 484 / 620
const FOOT = 190
const HEAD = 215

/** What the numbered slots of the texts mean. */
const slots = (param: DialogueParam): Record<number, () => unknown> => ({
  6: () => (retrv('GameProxy').user_sex === 1 ? Lang.hg006 : Lang.hg005),
  8: () => retrv('GameProxy').user_name,
  10: () => param.role_name ?? find_proxy('GuideProxy')?.slt_info.name,
  15: () => param.role_rname ?? find_proxy('GuideProxy')?.slt_info.rname,
})

/** A dialogue: its lines are written one after the other, with who speaks and where. */
export class AVGView extends popup(skin)<DialogueParam> implements Mediator {
  override fullcover = true
  override eject = 0

  /** The line that is shown, and its words while they are written. */
  private api: Line | undefined
  private wait_txt = ''

  override init_view_by_type(): void {
    this.opt_list.renderer = OptionRender
    this.oz_evter(this.opt_list, 'itemTap', this.opt_click)
    this.oz_evter(this.tap_r, 'touchTap', this.tapped)
    this.oz_mediator(this)
    this.ok_b.visible = this.script.avg_jqs[0]?.skip !== 0
    // A dialogue without a line ends like any other, once it is open.
    if (this.script.avg_jqs.length) this.show_next()
    else this.oz_time(this.show_next, this, 0)
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.TYPEWRITER_OVER]
  }

  handleNotification({ body }: Notification): void {
    if (body !== this.wait_txt) return
    this.wait_txt = ''
    this.opt_list.data = this.api?.opt ?? []
    this.more_p.visible = !this.opt_list.data.length
  }

  private get script(): AVGProxy {
    return retrv('AVGProxy')
  }

  show_next(): void {
    const line = this.script.avg_jqs.shift()
    this.api = line
    if (!line) {
      this.end()
      return
    }
    this.opt_list.data = []
    this.more_p.visible = false
    if (line.scene_p) this.change(this.bg_g, line.scene_p, { bottom: 0, horizontalCenter: 0, height: SCENE })
    this.change(this.role_g, line.role_p, this.figure_place)
    this.speaker_t.text = this.format_cw(line.uname)
    this.speaker_g.visible = !!line.uname
    this.wait_txt = this.format_cw(line.content)
    const textColor = line.uname ? colors.ivory : colors.softIvory
    this.word_ui.set_data({ ...WORDS, text: this.wait_txt, textColor, stopPro: true })
    if (line.yuyin) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: line.yuyin, type: SOUND_TYPE.yuyin })
  }

  private get figure_place(): Partial<DisplayNode> {
    const height = Math.min(FIGURE, this.height - FOOT - HEAD)
    return { height, width: height * RATIO, bottom: FOOT, horizontalCenter: 0 }
  }

  /** One picture gives way to another. */
  private change(group: Group, source: string, place: Partial<DisplayNode>): void {
    const old = group.children.at(-1) as Picture | undefined
    if (source === (old?.source ?? '')) return
    // who only changes her face stays until the new one covers her
    const alpha = String(old?.source).split('?')[0] === source.split('?')[0] ? 1 : 0
    if (old) this.oz_tween(old).to({ alpha }, FADE).call(old.removeSelf, old)
    const picture = group.addChild(Object.assign(new Picture(source), place, { alpha: 0 }))
    this.oz_tween(picture).to({ alpha: 1 }, FADE)
  }

  /** Fills the text's numbered slots; one that means nothing here stays empty. */
  private format_cw(text: string): string {
    const values = slots(this.adata ?? {})
    return text.replace(/\{(\d+)\}/g, (_, slot) => String(values[slot]?.() ?? ''))
  }

  private tapped(): void {
    if (this.wait_txt) this.word_ui.show_all()
    else if (!this.opt_list.data.length) this.show_next()
  }

  private opt_click({ item }: ListEvent<Option>): void {
    if (item?.next_type) this.script.push_apis(item.next_type)
    this.show_next()
  }

  /** The button leaves the dialogue, which then ends as if it had been read. */
  override btn_click(_event: TouchEvent): void {
    this.end()
  }

  private end(): void {
    const { notice_ok, sdata_ok, stype_ok, type } = this.adata ?? {}
    this.script.avg_jqs = []
    this.close_self()
    if (notice_ok) Tools.notice(notice_ok as 'FRESH_VIEW', sdata_ok, stype_ok)
    Tools.notice(OZ_NOTICE.AVG_END, this.adata, type)
  }
}
