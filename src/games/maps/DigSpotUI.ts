/*
 * Shows where one treasure map leads and lets her dig there by tapping a cross. set_data puts in
 * the map and the callback, dig counts the taps, and draw shows the count as the opacity of the
 * spot. After the last stroke there is a short pause, then the count goes back to nought and the
 * callback is called.
 */
import type { TreasureMap } from '#core/names/messages/games'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { play_sound } from '#team/common/play_sound'
import { widget } from '#ui/base/view'
import { site_of } from '../state/maps/rules'
import skin from './DigSpotUI.skin.xml'
import { scene_of } from './pictures'

/** So many strokes lay it bare. */
const STROKES = 3
const FIRST = 1

const text_of = (id: number): string => ApiTool.getAPINode('CB_TEXT', { id })?.text ?? ''

/** The place of a treasure map. A few taps on the cross dig there. */
export class DigSpotUI extends widget(skin) {
  private map: TreasureMap | undefined
  private strokes = 0
  private found = (): void => {}

  override pre_init(): void {
    this.oz_evter(this.spot_b, 'touchTap', this.dig)
  }

  /** `found` hears when she has reached what lies there. */
  set_data(map: TreasureMap | undefined, found: () => void): void {
    this.found = found
    this.when_ready(() => {
      // Only a different id starts the count afresh, so handing in the same map again keeps the
      // strokes already made.
      if (map?.id !== this.map?.id) this.strokes = 0
      this.map = map
      // Without a map the first site stands in, so there is still a scene and a name, while cross
      // and text stay hidden.
      const site = map ? site_of(map.address_id) : FIRST
      this.place_p.source = scene_of(site)
      this.text_g.visible = this.spot_b.visible = !!map
      this.place_t.text = text_of(100 + site)
      this.spot_t.text = map ? text_of(map.address_id) : ''
      // Each map has its cross elsewhere.
      this.spot_b.x = 90 + (((map?.id ?? 0) * 137) % 390)
      // The id alone decides the spot, so a map keeps its cross: id 5 gives 355 % 90 = 85 below
      // half the height.
      this.spot_b.y = this.height * 0.5 + (((map?.id ?? 0) * 71) % 90)
      this.draw()
    })
  }

  private draw(): void {
    const { strokes, spot_p, cross_t, hint_t } = this
    spot_p.alpha = strokes / STROKES
    cross_t.visible = !strokes
    hint_t.text = this.map ? Lang.map_dig : Lang.map_choose
  }

  private dig(): void {
    // Further taps during the pause after the last stroke end here, so one dig calls `found` once.
    if (this.strokes >= STROKES) return
    this.strokes++
    play_sound('hit')
    const dust = this.oz_dragon('fasj')
    if (dust) this.spot_b.addChild(Object.assign(dust, { x: 75, y: 60 }).play(undefined, 1))
    this.draw()
    if (this.strokes < STROKES) return
    this.oz_time(
      () => {
        // Set back before `found` is called, so whatever it does meets a fresh count.
        this.strokes = 0
        this.draw()
        this.found()
      },
      this,
      300,
    )
  }
}
