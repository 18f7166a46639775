/*
 * Shows how a battle ended and leads on from there. Opening it sets the stamp, the people and the
 * sound, and starts a reveal that brings the verdict and then the lines of the panel that suits
 * the mode. A tap first completes a running reveal; after that `go_on` takes over, as it does by
 * timer in a series. It may show the supporter's card once, then closes and either starts the next
 * battle or leaves the scene.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { close_fight_view } from '#core/battle/scene'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { hold_news } from '#palace/state/hall/hold_news'
import { popup } from '#ui/base/view'
import { half_of } from '../cutins/subjects'
import { type BattleResult, leave_result, stamp, won } from '../state/battle_result'
import { last_battle, watch_again } from '../state/reports'
import skin from './FightResult2View.skin.xml'
import { FightZZUI } from './FightZZUI'
import { lay_out } from './lines'
import { by_damage, panel_of } from './panels'
import { arrive, Reveal } from './Reveal'

/** ms for which a result of a series stays. */
const IN_SERIES = 1500
/** Room for the people above the sheet, and what the sheet and the buttons need of the height. */
const LEAST_ROOM = 280
const MOST_ROOM = 560
const BELOW = 760
const BAND_RISE = 76

/** Lies over the battle's scene, and takes it along when it goes. */
export class FightResult2View extends popup(skin)<BattleResult> {
  static override oz_support(result?: BattleResult): readonly string[] {
    return ['api.STAGE', 'api.LEVEL', ...(result?.mode === battle_mode.kfjjc ? ['api.KFJJCBUILD'] : [])]
  }

  override eject = 0
  private reveal: Reveal | undefined
  private thanked = false

  override init_view_by_type(): void {
    const result = this.adata
    const battle = last_battle()
    const { auto_tz_info } = retrv('FubenProxy')
    // Held for as long as the view stands; `on_remove` lets the news go again, whichever way it
    // closes.
    hold_news(true)
    // A stage of fuben without a battle on record counts as peaceful, and is stamped as cleared
    // and not as a victory. Defeat is tested first, so it overrides this.
    const peaceful = result.is_jqing || (!battle && result.mode === battle_mode.fuben)
    const usual = !won(result) ? stamp.defeat : peaceful ? stamp.cleared : stamp.victory
    if (!won(result)) this.currentState = 'lost'
    // A `res` in the result goes before the usual stamp. Its characters are set apart by spaces.
    this.stamp_t.text = [...(Lang.result_stamps[result.res ?? usual] ?? '')].join(' ')
    this.oz_fit((height) => this.fit(height))
    this.draw_people()
    this.again_b.present = !!battle
    const sound = { name: won(result) ? 'victory' : 'defeat', type: SOUND_TYPE.ef }
    if (battle) Tools.notice(OZ_NOTICE.PLAY_MUSIC, sound)
    // In a series nobody needs to tap: the foot is hidden, and the timer below calls `go_on` after
    // 1500 ms.
    this.foot_g.visible = !auto_tz_info
    this.oz_evter(this.again_b, 'touchTap', this.watch_again)
    this.oz_evter(this.sheet_g, 'touchTap', () => this.reveal?.finish())
    const verdict = arrive(this, this.band_g, { alpha: 0, scaleX: 2, scaleY: 2 })
    this.reveal = new Reveal(this, [verdict, ...lay_out(this, this.lines_g, panel_of(result)(result, battle))])
    if (auto_tz_info) this.oz_time(this.go_on, this, IN_SERIES)
  }

  override on_remove(): void {
    hold_news(false)
  }

  /**
   * Only the background completes a running reveal; any other button that comes here goes on at
   * once.
   */
  override btn_click({ currentTarget }: TouchEvent): void {
    if (currentTarget === this.bg_rect && this.reveal?.running) this.reveal.finish()
    else this.go_on()
  }

  readonly by_name = true

  /**
   * Reached from outside by the view's name: the supporter's card refreshes it after a friend
   * request, and so moves on.
   */
  override fresh_cview(): void {
    this.go_on()
  }

  /**
   * Gives the people what height the sheet leaves, from 280 to 560, and shrinks them when it is
   * little. A height of 1136 leaves 376: the scale is 476 / 560 = 0.85, the band stands at 300 and
   * the people at 364.6. From a room of 460 on they keep their full size.
   */
  private fit(height: number): void {
    const room = Math.min(Math.max(height - BELOW, LEAST_ROOM), MOST_ROOM)
    const scale = Math.min(1, (room + 100) / MOST_ROOM)
    this.head_g.height = room
    this.band_g.y = room - BAND_RISE
    this.cast_g.y = room - (1 - scale) * BAND_RISE
    this.cast_g.scaleX = scale
    this.cast_g.scaleY = scale
  }

  private draw_people(): void {
    // Spirits deal damage too but have no place among the three pictures.
    const best = by_damage(last_battle()).filter(({ record }) => record.roletype !== role_type.yao)
    for (const [place, picture] of [this.first_p, this.second_p, this.third_p].entries()) {
      const hero = best[place]?.record
      if (!hero) continue
      const person = half_of(hero)
      // The mood is added as an option: after `?` if the source has none yet, after `|` if it has.
      picture.source = won(this.adata) ? person : `${person}${person.includes('?') ? '|' : '?'}mood:sad`
    }
  }

  private watch_again(): void {
    this.close_self()
    watch_again(this.adata)
  }

  /** To her supporter, to the next battle of a series, or out. */
  private go_on(): void {
    const { sup, sup_data } = this.adata
    if (sup_data && won(this.adata) && !this.thanked) {
      // Marked before the card is shown, so that the next call passes this branch and leaves.
      this.thanked = true
      // The old reveal has to be complete before another one starts to add to the same lines.
      this.reveal?.finish()
      const card = new FightZZUI({ ...sup_data, friend: sup?.split('|')[1] === '2' })
      this.reveal = new Reveal(this, lay_out(this, this.lines_g, [card]))
      return
    }
    this.close_self()
    // When another battle of the series follows, its scene must stay, so neither of the next two
    // calls may run.
    if (retrv('FubenProxy').continue_auto_tz()) return
    close_fight_view()
    leave_result(this.adata)
  }
}
