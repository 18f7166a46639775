/** Clothes of space have ids above it. */
export const SPACE_CLOTH = 100_000

/** It brings its own music. */
export const CHRISTMAS_CLOTH = 5070

/** Kinds of dress-up. */
export enum zhuangban_type {
  zb = 1, // base
  spacezb = 2, // space
}

/** Cloth slots. */
export enum cloth_type {
  fx = 1, // base tier
  ts = 2, // base tier
  ss = 3, // base tier
  fs = 4, // base tier
  sc = 5, // base tier
  zr = 6, // base tier
  mj = 7, // base tier
  tz = 8, // base tier
  spacefx = 11, // space tier
  spacets = 12, // space tier
  spacess = 13, // space tier
  spacefs = 14, // space tier
  spacesc = 15, // space tier
  spacezr = 16, // space tier
  spacejs = 17, // space tier
  spacewt = 18, // space tier
  spacetz = 19, // space tier
}

/** Statuses of the figure's pet. */
export enum pet_rang {
  jingzhi = -1, // still
  move = 1, // being moved
}

/** Wardrobe screen modes. */
export enum cloth_mode {
  normal = 0, // dressing
  color = 1, // dyeing
}

/** State of the selected dye. */
export enum color_mode {
  lock = 1, // not unlocked
  unlock = 2, // unlocked, not in use
  using = 3, // in use
}

/** Tabs of the space-suit growth pop-up. */
export const spaceskill_ui_name = {
  sj: 'sj', // level
  jj: 'jj', // advance
  effect: 'effect', // advance effects
} as const

/** Modes of the space-weapon screen. */
export enum spaceweapon_mode {
  zlan = 1, // overview
  fjie = 2, // decompose
  jding = 3, // identify
  jyi = 4, // trade
  dzao = 5, // forge
  fmo = 6, // enchant
  gm = 7, // resonance
  shengqi = 8, // hallows tab
}
