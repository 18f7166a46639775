/** Gem kinds: `type` of EQUIPGEM, and the slot it fits. */
export enum gem_type {
  wing = 5, // wing gem
  bangle = 1,
  earrings = 2,
  necklace = 3,
}

/** Modes of the gem screen. */
export enum gem_show {
  look = 1, // look at gems, the default
  fenjie = 2, // decompose
  equip = 3, // pick a gem for a hero
  reborn = 4, // rebirth
  yjqh = 5, // one-key strengthen
}

/** Sub-panel names of gem, HJ and treasure pop-ups. */
export const gem_ui_name = {
  sj: 'sj', // level
  wsj: 'wsj', // wing level
  sx: 'sx', // star
  sm: 'sm', // effects
  wsm: 'wsm', // wing effects
  xq: 'xq', // treasure slots
  xl: 'xl', // wash
  jl: 'jl', // refine
  szgy: 'szgy', // stamp level
  szgysm: 'szgysm', // stamp effects
  jx: 'jx', // bonds
  hl: 'hl',
  gz: 'gz',
  yl: 'yl', // preview
  ef: 'ef', // effect
} as const

/** Sublimation check results. */
export enum sh_status {
  ybi_buzu = -1, // silver short
  cailiao_buzu = -2, // no fitting gem
  ok = 1, // possible
}

/** Panels of the sublimation screen. */
export const sh_ui_name = {
  sh_baoyu: 'sh_baoyu', // jade list
  sh_zhenpin: 'sh_zhenpin', // gem choice
} as const

/** Seal kinds. */
export enum fyin_type {
  rjue = 0, // soul seals
  hshi = 1, // soul beasts
  bs = 2, // ice-frost seals
  holy = 3, // holy seals (a fourth value)
}

/** Resonance slot states of JQ gear. */
export enum jqgz_state {
  equiped = 0, // slot holds a gear
  can_equiped_directly = 1, // empty; a free gear of allowed quality exists
  can_equiped = 2, // empty; allowed gear exist, all in use
  no_choose = 3, // empty; no gear of allowed quality
  closed = 4, // slot not opened yet
}

/** Resonance slot states of ZF gear, same values as jqgz_state. */
export enum zfgz_state {
  equiped = 0, // slot holds a gear
  can_equiped_directly = 1, // empty; a free gear of allowed quality exists
  can_equiped = 2, // empty; allowed gear exist, all in use
  no_choose = 3, // empty; no gear of allowed quality
  closed = 4, // slot not opened yet
}

/** Modes of the JQ gear pop-up. */
export enum jqpy {
  py = 0, // cultivate
  yl = 1, // preview
  xq = 2, // detail
}

/** Modes of the ZF gear pop-up, same as jqpy. */
export enum zfpy {
  py = 0, // cultivate
  yl = 1, // preview
  xq = 2, // detail
}

/** Modes of the JQ equip screen. */
export enum jqeq {
  zb = 0, // equip
  yl = 1, // preview
  gh = 2, // swap
}

/** Modes of the ZF equip screen, same as jqeq. */
export enum zfeq {
  zb = 0, // equip
  yl = 1, // preview
  gh = 2, // swap
}

/** Tabs of the HJ star panel. */
export enum sx_type {
  star = 0,
  tf = 1, // talent
}

/** Equipment sub-tabs of the training screen. */
export enum zb_type {
  zb = 0, // equipment advance
  fl = 1, // FL gear
  ld = 2, // six-path gear
}

/** Mode of the equipment panel's main button. */
export enum zb_mode {
  to_equip = 0, // wear or craft pieces
  to_upgrade = 1, // advance the hero
  to_saodang = 2, // sweep stages for missing pieces
}

/** Text colours that the gear's screens share. */
export const shuxing_color = { orange: 0xc67f27, red: 0xa32416 } as const
