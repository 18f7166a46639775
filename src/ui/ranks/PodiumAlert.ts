import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import skin from './PodiumAlert.skin.xml'
import type { PodiumEntry } from './PodiumPlaceUI'

interface PodiumTab {
  /** Its caption, where there are several. */
  txt?: string
  /** Without it the poster leaves by itself. */
  list: readonly PodiumEntry[] | undefined
  guilds?: boolean
}

/** Greets the player with the best three of a season. A subclass names the season, its rankings and the way there. */
export abstract class PodiumAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  /** A place, for the ground. */
  protected readonly ground: string = 'scene-arena_jpg?time:night'
  /** How one gets among them. */
  protected readonly tip: string = ''

  protected abstract tabs(): PodiumTab[]
  /** From when until when it runs. */
  protected abstract get run(): { startTime: number; endTime: number } | undefined
  /** What its button does. */
  protected abstract enter(): void

  override init_view_by_type(): void {
    const { run, tab_ui } = this
    const dates = run && [run.startTime, run.endTime].map((time) => date_text(time))
    this.alert_title_t.text = this.title
    this.bg_p.source = this.ground
    this.ok_b.label = Lang.xlsl15
    write_line(this.tip_t, this.tip)
    this.time_t.text = dates ? Tools.format(Lang.xscb01, ...dates) : ''
    const data = this.tabs().map(({ txt = '' }, type) => ({ txt, type }))
    tab_ui.present = data.length > 1
    tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  override btn_click(event: TouchEvent): void {
    super.btn_click(event)
    if (event.currentTarget === this.ok_b) this.enter()
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  private draw(): void {
    const { list, guilds } = this.tabs()[this.tab_ui.selectedIndex] ?? {}
    if (list) this.podium.set_data(list, { guilds })
    else this.oz_time(this.close_self, this, 0)
  }
}
