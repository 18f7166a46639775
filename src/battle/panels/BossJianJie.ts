/*
 * Shows a boss's picture, name, kind and text, which fade in one after another, and then leaves by
 * itself or on a tap. The timer and the tap share `close`, and `closable` decides whether it may
 * run. The fight view is told on removal, not in `close`, so it hears of it only when the fade has
 * ended.
 */
import { get_hero, get_wenhua } from '#core/battle/lookup'
import { pace } from '#core/battle/pace'
import { tell_fight_view } from '#core/battle/scene'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './BossJianJie.skin.xml'

/** ms for each of its three parts to appear, and for all to fade. */
const STEP = 100
const FADE = 500
/** Ticks. */
const STAY = 30

/** Introduces a boss; the battle goes on when it has left. */
export class BossJianJie extends widget(skin)<{ mid: number; use_skin: number }> {
  private closable = false

  override pre_init(): void {
    const { mid, use_skin } = this.adata
    const { hero_name = '', HeroType = '', Talent = 0, text = '' } = get_hero(mid) ?? {}
    const kinds: Record<string, string> = Lang.fight006
    this.boss_p.source = Tools.get_mn_res(mid, 'lh', use_skin)
    this.name_t.text = hero_name
    this.kind_t.text = [Tools.get_wh_name(get_wenhua(mid) || 1), kinds[HeroType], Lang.fight007[Talent]]
      .filter(Boolean)
      .join(' · ')
    this.desc_t.text = text
    // The parts start at 0, 100 and 200 ms and take 100 each, so all of them stand at 300 ms,
    // which is when `closable` turns true.
    for (const [place, part] of [this, this.words_g, this.desc_t].entries()) {
      part.alpha = 0
      this.oz_tween(part)
        .wait(place * STEP)
        .to({ alpha: 1 }, STEP)
    }
    this.oz_time(() => Object.assign(this, { closable: true }), this, 3 * STEP)
    this.oz_time(this.close, this, 3 * STEP + pace.ms(STAY))
    this.oz_evter(this, 'touchTap', this.close)
  }

  override on_remove(): void {
    tell_fight_view('bossjianjie')
  }

  private close(): void {
    if (!this.closable) return
    // Cleared before the fade starts, or a tap and the timer falling within the same 500 ms would
    // each start a tween.
    this.closable = false
    this.oz_tween(this)
      .to({ alpha: 0 }, FADE)
      .call(() => this.removeSelf())
  }
}
