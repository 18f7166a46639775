/** Camps of the battle scene. */
export enum fcamp {
  atk = 1, // attacking side
  def = 2, // defending side
}

/** Kinds of the wave counter. */
export enum zdcj_ef {
  boshu = 0, // wave counter
}

/** Frame of a banner's colour by the name of its buff. */
export const aura_color = {
  all: 0,
  AD_Armor: 2,
  AD: 5,
  AD_Prc: 1,
  baoji: 3,
  CRT_Rdc: 1,
} as const

/** Frame of a banner's caption by the name of its buff. */
export const aura_text = {
  CRT_Rdc: 7,
} as const

/** Sections of the view that shows a battle's result. */
export enum fight_result_type {
  njs = 'njs', // panel of rows
  jzjiesuan = 'jzjiesuan', // damage settlement
  jiesuan = 'jiesuan', // settlement of the raid modes
  replay = 'replay', // replay panel
}

/** Kinds of the battle's information bar. */
export enum info_type {
  jjc = 0, // arena
  lueduo = 1, // plunder
  zl = 2, // power
  kfjjc = 3, // cross-server arena
  huifang = 4, // replay
  xlz = 5, // asura
}

/** Ways in which a figure attacks. */
export enum atk_state {
  atk = 'atk', // plain attack
  skill = 'skill', // skill
  big = 'big', // big skill with a cut-in
  jq = 'jq', // "jq" action without damage
  jqg = 'jqg', // "jq" action with damage
  dragon = 'dragon', // dragon attack of a transformed figure
}

/** Animations of a figure that have a name. */
export enum role_ani {
  attack = 'attack', // attack
  cx = 'cx', // appear
  xs = 'xs', // disappear
}
