import { debugging } from '#core/config/options'
import { oz_log } from '#core/log'
import { LOAD_DG } from '#core/names/views'
import type { Overlay } from '#core/preload/PreloadTool'
import type { LoadAni } from '#core/preload/view_order'
import { views } from '#core/views/registry'
import { widget } from '#ui/base/view'
import { EffectUI } from './EffectUI'
import type { LoadingUI } from './LoadingUI'
import skin from './PopLoading.skin.xml'

/** Battle loading views by the order's `loadui`. They are a download of their own. */
const BATTLE: Readonly<Record<string, string>> = { [LOAD_DG.PVE]: 'PVELoading', [LOAD_DG.PVP]: 'ZDLoadingUI' }

/** An end that takes longer, in ms, is cut off. */
const LONGEST_END = 3000

/** Lies over the pop-ups for as long as the page lives, and takes all touches while a view is loading. */
export class PopLoading extends widget(skin) implements Overlay {
  private loadui: LoadingUI | null = null
  private busy = false
  private limit = 0

  /** Another order begins. An animation that is playing its end for the one before goes on. */
  fresh_view(option: LoadAni & { res: string }): void {
    this.busy = true
    this.visible = true
    if (debugging('loadinfo')) this.name_t.text = option.res
    if (!this.limit || option.loadAni || option.loadui) this.open(option)
  }

  hide_self(): void {
    this.busy = false
    if (this.limit) return
    if (!this.loadui || this.loadui.hide_self() === 3) this.over()
    else this.limit = this.oz_time(this.over, this, LONGEST_END)
  }

  setProgress(done: number, total: number): void {
    this.loadui?.setProgress(done, total)
  }

  private open(option: LoadAni): void {
    this.close()
    const name = BATTLE[option.loadui ?? '']
    const Battle = views.get(name ?? '') as (new () => LoadingUI) | undefined
    const loadui = Battle ? new Battle() : new EffectUI(option)
    this.loadui = this.view_g.addChild(loadui)
    loadui.on('over', this.over, this)
    if (!name || Battle) return
    const take_over = (made: unknown): void => {
      if (made && this.busy && this.loadui === loadui) this.open(option)
    }
    views.load(name).then(take_over, oz_log)
  }

  /** The loading view has nothing more to show. */
  private over(): void {
    this.close()
    if (this.busy) this.open({})
    else this.visible = false
  }

  private close(): void {
    this.oz_remove_time(this.limit)
    this.limit = 0
    this.loadui?.removeSelf()
    this.loadui = null
  }
}
