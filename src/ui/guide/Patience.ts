import { build } from '#core/config/build'
import type { GuideProxy } from '#core/guide/GuideProxy'
import type { GuideStep } from '#core/guide/steps'
import { NetLoader } from '#core/net/NetLoader'
import { touch } from '#core/touch'
import { LayerManager } from '#core/views/LayerManager'
import { layers } from '#core/views/layers'
import { view_queue } from '#core/views/view_queue'
import { clock } from '#engine/clock'
import { view_name, view_of } from './targets'

/** ms of rest after which a control, a pop-up or an answer will not come any more; and what a view was to say. */
const SOON = 800
const LATE = 8000
/** An answer is not waited for any longer, unless it may bring the pop-up that a step waits for. */
const LONGEST = 10_000
/** Between two steps the player's taps are caught for so long. */
const SHIELD = 2500
/** So often it is tried again. */
const TRIES = 2

/** In these scenes the player does something of her own. */
const FREE: readonly string[] = ['GuideNewAniScreen', 'GuideSelectScreen', 'HzHudongScreen', 'NHZhuangBanScreen']
const is_free = (): boolean => FREE.includes(build.CURR_SCENE_ID)

const top_popup = (): string =>
  LayerManager._pop_g.children.findLast(({ name }) => LayerManager.popedView.has(name))?.name ?? ''

/** A view is loading, or the player reads why something failed. */
const is_loading = (): boolean => view_queue.loadScreen !== '' || layers().alert_g.numChildren > 0
const is_asking = (): boolean => NetLoader.busy.size > 0 || !touch.free

/** Waits for what the guide needs, as long as anything goes on in the game; then the guide goes on without it. */
export class Patience {
  /** The mask is not to be seen until the game has come to rest. */
  hidden = false
  private rest_since = clock.now()
  private asking_since = clock.now()
  /** When the player last had something else before her than a scene that waits for the guide. */
  private seen = clock.now()
  /** How often something was tried again, by what it was. Nothing is forgotten: two that fail in turn come to an end, too. */
  private readonly tries = new Map<string, number>()

  /** Can the player turn to the step now, with nothing else before its view? */
  may_show(step: GuideStep): boolean {
    const top = top_popup()
    return !this.hidden && !is_loading() && (!top || top === view_name(step))
  }

  /** Are the player's taps to be caught although nothing is shown? */
  get shields(): boolean {
    return !top_popup() && !is_free() && clock.now() - this.seen < SHIELD
  }

  /** Called again and again, with whether the mask is to be seen. */
  check(guide: GuideProxy, shown: boolean): void {
    const now = clock.now()
    if (shown || top_popup() || is_free() || is_loading()) this.seen = now
    if (!is_asking()) this.asking_since = now
    const for_view = !!guide.wait_obj?.wait.startsWith('view|') && NetLoader.busy.size > 0
    const asks = for_view || (is_asking() && now - this.asking_since < LONGEST)
    if (shown || asks || is_loading() || this.is_elsewhere(guide)) this.rest_since = now
    else if (now - this.rest_since >= this.patience(guide)) this.go_on(guide)
  }

  /** The player reads or does something else than what the guide is about. */
  private is_elsewhere({ c_step, wait_obj, c_steps }: GuideProxy): boolean {
    const next = c_step ?? (wait_obj ? undefined : c_steps?.[0])
    const top = top_popup()
    return top ? top !== (next && view_name(next)) : !c_step && is_free()
  }

  private patience({ wait_obj }: GuideProxy): number {
    return wait_obj && !/^(?:view|api)\|/.test(wait_obj.wait) ? LATE : SOON
  }

  private go_on(guide: GuideProxy): void {
    const { c_step, wait_obj } = guide
    if (this.hidden) this.hidden = false
    else if (c_step) this.go_past(c_step, guide)
    else {
      this.rest_since = clock.now()
      if (wait_obj) this.end_wait(guide)
      else if (this.may_try_step(guide)) guide.get_guide()
      else guide.next_guide()
    }
  }

  /** Who has gone elsewhere before she saw the step is led back to it. */
  private go_past(step: GuideStep, guide: GuideProxy): void {
    const is_away = !view_of(view_name(step))
    if (is_away && this.may_try(`row ${guide.c_guide_id}`)) {
      this.rest_since = clock.now()
      guide.repeat_row()
    } else guide.pass_step()
  }

  private end_wait(guide: GuideProxy): void {
    if (this.patience(guide) !== SOON || !this.may_try_step(guide)) guide.end_wait()
    else if (view_of(guide.wait_obj?.scene ?? '')) guide.repeat_step()
    else guide.repeat_row()
  }

  private may_try_step({ c_guide_id, left_guide_step }: GuideProxy): boolean {
    return this.may_try(`step ${c_guide_id} ${left_guide_step}`)
  }

  private may_try(subject: string): boolean {
    const tries = this.tries.get(subject) ?? 0
    this.tries.set(subject, tries + 1)
    return tries < TRIES
  }
}
