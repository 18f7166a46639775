import { pace } from '#core/battle/pace'
import { AppConfig } from '#core/config/AppConfig'
import { notice } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { SOUND_TYPE } from '#core/names/views'
import type { Group } from '#engine/display/Group'
import { BasicUI } from '#ui/base/BasicUI'
import { play_effect } from '../scene/play_effect'
import type { Figure } from '../sim/picture'
import type { BattleFigure, Place, Point } from '../state/show'
import { CHEST, special_of, TALL } from './effects'
import { size_of } from './looks'

/** Ticks that a missile is under way. */
export const FLIGHT = 5
/** How far from her target a melee fighter stops, and how far nearer to the watcher. */
const REACH = 125
const IN_FRONT = 26

export function sound(name: string, type: string = SOUND_TYPE.ef): void {
  if (name && AppConfig.OZTag !== OZ_TAG.PF_VV_GAME) notice(OZ_NOTICE.PLAY_MUSIC, { name, type })
}

/** An effect in a layer of the scene, where it belongs on somebody who stands at that place. */
export function play_at(layer: Group, name: string, { x, y, height }: Place, dir: 1 | -1): void {
  const { up, clips } = special_of(name)
  const scale = height / TALL
  play_effect(layer, name, { x, y: y - up * scale, scale, dir, ...(clips && { clips }) })
}

/** Sends a missile from chest to chest, its head first. */
export function shoot(layer: Group, name: string, from: Place, to: Place): void {
  const scale = from.height / TALL
  const start = from.y - CHEST * scale
  const end = to.y - CHEST * scale
  const rotation = (Math.atan2(end - start, to.x - from.x) * 180) / Math.PI
  const missile = layer.addChild(Object.assign(new BasicUI(), { x: from.x, y: start, rotation }))
  play_effect(missile, name, { scale, times: 0 })
  missile.oz_tween(missile).to({ x: to.x, y: end }, pace.ms(FLIGHT)).call(missile.remove_self, missile)
}

/** Where a melee fighter stops to strike that target. */
export function before({ home, shown }: BattleFigure, fighter: Figure, dir: 1 | -1): Point {
  const reach = (REACH * (size_of(shown) + size_of(fighter)) * home.height) / (2 * TALL)
  return { x: home.x - dir * reach, y: home.y + IN_FRONT }
}
