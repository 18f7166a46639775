import { AttrTools } from '#core/battle/AttrTools'
import { event_attributes } from '#core/battle/attr/points'
import { Lang } from '#core/tables/Lang'

const SPREAD = 0.1

/** What a fighter of the brawl has by that power: its blows, its speed and its energy, and a puppet's life. */
export function attribute_texts(act_id: number, zl: number, energy: number) {
  const { AD = 0, HP = 0, AttactSpeed = 0 } = event_attributes(act_id, zl)
  const blow = [1 - SPREAD, 1 + SPREAD].map((factor) => AttrTools.attrshow('AD', Math.floor(factor * AD))).join('-')
  return {
    blow: `${AttrTools.getAttrName('AD')} ${blow}`,
    life: `${AttrTools.getAttrName('HP')} ${AttrTools.attrshow('HP', Math.round(HP))}`,
    speed: `${AttrTools.getAttrName('AttactSpeed')} ${Math.round(AttactSpeed)}`,
    energy: `${Lang.fight002} ${energy}`,
  }
}
