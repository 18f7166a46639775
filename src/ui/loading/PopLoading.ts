import { debugging } from '#core/config/options'
import { LOAD_DG } from '#core/names/views'
import type { LoadAni } from '#core/preload/order'
import type { Overlay } from '#core/preload/PreloadTool'
import { views } from '#core/views/registry'
import { widget } from '#ui/base/view'
import { EffectUI } from './EffectUI'
import type { LoadingUI } from './LoadingUI'
import skin from './PopLoading.skin.xml'

/** Battle loading views by the order's `loadui`. They come with the battle's own classes. */
const BATTLE: Readonly<Record<string, string>> = { [LOAD_DG.PVE]: 'ZDLoadingUI', [LOAD_DG.PVP]: 'ZDLoadingUI' }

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
    const Battle = views.get(BATTLE[option.loadui ?? ''] ?? '') as (new () => LoadingUI) | undefined
    this.loadui = Battle ? new Battle() : new EffectUI(option)
    this.loadui.on('over', this.over, this)
    this.view_g.addChild(this.loadui)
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
