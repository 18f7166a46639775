/*
 * Opens the gem tip over the hero training screen in two states: a gem known only by its id, and
 * one that is worn.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * Takes a function so that the worn gem is looked up during the walk, not on import.
 */
const tip = (about: () => object) =>
  member('HeroTrainScreen', {
    who: 'top1',
    walk(game) {
      Tools.show_tip(undefined, { type: itemtype.GEM, showType: 'gem', x: 360, y: 500, ...about() })
      return game.settle()
    },
  })

export const states: States = {
  kind: tip(() => ({ id: 40404 })),
  worn: tip(() => ({ gem: Object.values(retrv('HeroProxy').gem_info).find(({ mid, type }) => mid && type === 1) })),
}
