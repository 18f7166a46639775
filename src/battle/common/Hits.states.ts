/*
 * Lays sample hits of several types over a scene picture, losses below 0 and gains above, each
 * drawn by show_hit.
 */
import { hit_type } from '#core/battle/enums'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { type Hit, show_hit } from './Acty264PZObj'

const HITS: Hit[] = [
  { type: hit_type.damage, value: -21_150 },
  { type: hit_type.baoji, value: -842_000 },
  { type: hit_type.heal, value: 5500 },
  { type: hit_type.SelfHealing, value: 350 },
  { type: hit_type.gedang, value: 120 },
  { type: hit_type.pojie, value: -9000, picture: 'thing-orb_png' },
]

export const states: States = {
  async all() {
    await open_content()
    const page = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    page.addChild(Object.assign(new Picture('scene-peak_jpg'), { left: 0, right: 0, top: 0, bottom: 0, fit: 'cover' }))
    // Two columns, 300 apart, with rows 200 apart: place 3 lands at x 500, y 500. The scene is
    // added before the loop so that the numbers lie above it.
    for (const [place, hit] of HITS.entries())
      show_hit(page, hit, { x: 200 + (place % 2) * 300, y: 300 + Math.floor(place / 2) * 200 })
    return page
  },
}
