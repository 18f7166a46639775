/*
 * Shows a sample of each named font under its name, in two columns; fonts.ts is imported because
 * loading it defines the fonts.
 */
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import { Label } from '#engine/text/Label'
import './fonts'

/**
 * A letter such as p or g in a sample tells the kind of hit and is drawn as a word. unknown_fnt is
 * not among the defined fonts, so its sample shows what a label does with such a name.
 */
const TEXTS = {
  b30: '确定',
  b302: '取消',
  b32: '立即前往',
  'tybai38-38screen': '确定',
  jjc_19_24_fnt: '×128',
  red23_31_fnt: '×5',
  guardhit_fnt: 'x3',
  zhenbaohit_fnt: 'x5',
  damage_fnt: '-2,115万',
  baoji_fnt: '-8,420',
  fjjie_fnt: 'p1,960',
  ljjie_fnt: 'g+350',
  shenwei_fnt: 's1.28亿',
  dotdamage_fnt: 'c-660',
  heal_fnt: 'x+5,500',
  mpdown_fnt: 's20',
  unknown_fnt: '123万',
}

export const states: States = {
  all() {
    const group = new Group()
    Object.entries(TEXTS).forEach(([font, text], index) => {
      const place = { x: 40 + (index % 2) * 340, y: 40 + Math.floor(index / 2) * 110 }
      group.addChild(Object.assign(new Label(), { ...place, text: font, size: 18 }))
      group.addChild(Object.assign(new Label(), { ...place, y: place.y + 26, font, text }))
    })
    return group
  },
}
