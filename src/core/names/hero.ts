/** Equipment slot states of heroes. */
export enum zhb_zht {
  zhdzhb = -1, // no slot row for the hero
  yzhb = 0, // worn
  clbz = 1, // craftable, materials lacking
  kzhb = 2, // owned, can be worn
  khch = 3, // can be crafted now
  wu = 4, // neither owned nor craftable
  jx = 7,
}

/** Formation operations, sent as refresh body. */
export enum way_type {
  hecheng = 0, // compose a formation
  shengji = 1, // level up
  jinglian = 2, // refine
  eyesj = 3, // eye level-up
  chongzhi = 4, // reset (refine or eyes)
  zjjs = 5, // formation art activated
  zjsj = 6, // formation art levelled
  zjcz = 7, // formation art reset
}

/** Refining (wash) kinds of consorts and children. */
export enum xl_type {
  mengjing = 1, // costs 10 tianerong
  shengjie = 2, // costs a sjjing and 20 tianerong
  anying = 3, // costs an ajjing and 20 tianerong
  leiming = 4, // costs two ltzs
}

/** Relation types between a hero and her attendants. */
export enum GuanLianType {
  xuemai = 0, // blood relation
  xuanbin = 1,
}

/** The relations in their order, and the one culture that may attend in a relation that is not of blood. */
export const xmt_arr = [GuanLianType.xuemai, GuanLianType.xuanbin] as const
export const gl2wh: Readonly<Partial<Record<GuanLianType, number>>> = { [GuanLianType.xuanbin]: 8 }

/** Sub-tabs of the level-up panel. */
export enum lv_type {
  lvcy = 1, // level exceed
  lv = 2, // level
  sunvo = 3, // companions
}

/** Tabs of star panels of heroes, keepsakes and gems. */
export enum star_type {
  sx = 1, // star
  xy = 2, // star glow
  tf = 3, // talent star
}

/** Growth lines of the two-step preview. */
export enum yl_type {
  wings = 0, // wing gem levels
  starxy = 1, // star glow
  space = 2, // space line (default branch)
  stamp = 3, // gem stamp levels
}

/** Buttons of the lineup tool bar. */
export enum tz_type {
  hero = 0, // heroes
  elf = 1, // spirits
  zf = 2, // formations
  speed = 3, // speed training
  wq = 4, // space weapons
  zy = 5, // assist teams
}

/** State of an embodiment for the scene's hero: the index in its list of texts. */
export enum HsfzState {
  hsing = 0, // bound to this hero
  yhc = 1, // composed, bound to nobody
  hsOther = 2, // bound to another hero
  whc = 3, // not composed
}

/** Sides of the embodiment wash-save pop-up. */
export enum savetype {
  hs_shan = 0, // good side
  hs_e = 1, // evil side
}

/** Keepsake star-up state. */
export enum xw_sx_status {
  ksxing = 1, // possible; the only member above 0
  max_star = 0, // top star reached
  short_items = -1, // pieces short
  short_ybi = -2, // silver short
  no_xinwu = -3, // no keepsake
}

/** Keepsake crafting state. */
export enum xw_hc_status {
  khcheng = 1, // possible; the only member above 0
  yhecheng = 0, // already crafted
  short_item = -1, // pieces short
  short_ybi = -2, // silver short
  no_xinwu = -3, // no keepsake
}

/** Panels of the keepsake screen. */
export const xw_ui_name = {
  xinwu_sj: 'xinwu_sj', // level
  xinwu_sx: 'xinwu_sx', // stars
  xinwu_cl: 'xinwu_cl', // refine seats
  xinwu_jl: 'xinwu_jl', // refining level
} as const

/** Lineup ids of every game mode, for heroes and spirits. */
export enum lingyao_team {
  default = 1, // main lineup
  zxl = 9, // star tower
  jjc = 11, // classic arena defence
  lueduo = 12, // plunder defence
  jgsl = 13, // guild puppet trial
  jiumie = 14, // blood-line boss ladder
  ghsecret = 15, // guild secret realm
  nhjjcg1 = 16, // empress arena attack 1
  nhjjcg2 = 17, // empress arena attack 2
  nhjjcg3 = 18, // empress arena attack 3
  nhjjcs1 = 19, // empress arena defence 1
  nhjjcs2 = 20, // empress arena defence 2
  nhjjcs3 = 21, // empress arena defence 3
  fwp = 22, // side story
  wlm = 23, // wulin contest
  shilian = 24, // guild trial
  kfjjc = 25, // cross-server arena defence
  kfjjc2 = 26, // cross-server arena attack
  kfjjc3 = 27, // cross-server kind edited as kfjjc2
  nianshou = 28, // activity boss
  asurapve = 29, // asura arena, boss
  asurapvp = 30, // asura arena, versus
  dnpve = 31, // day-and-night arena, boss
  dnpvp = 32, // day-and-night arena, versus
  xbs = 33, // patrol division
  rebellious_raid = 34, // counter-insurgency arena
  wsf = 35, // boss-stage challenge
  xbsl = 36, // patrol conquest
  huangyu = 37, // wild domain
  union_pvp = 38, // guild season 206
  union_pvp2 = 39, // guild season 208
  union_pvp3 = 40, // guild season 229
  kfjjcpve = 41, // cross-server arena trial
  cbtmb = 42, // secret treasure map
  jzjj = 43, // clan contest
  zudui = 44, // team challenge
  kfjjc5jg = 45, // duel-season attack
  kfjjc5fy = 46, // duel-season defence
  union_pvp4 = 47, // guild season 255
  union_pve4 = 48, // guild season 255, boss
  shty = 49, // ACTPEACHSTAGE event
  zuduitz = 50, // team room
  xbskhjg = 51, // patrol assessment attack
  xbskhfy = 52, // patrol assessment defence
  dytz = 53, // fishing challenge
  qswd = 54, // boss-stage sub-mode
  ghDungoen = 55, // guild dungeon
  towerjj = 56, // tower arena
}
/** As the lineup of a request: all of them. */
export const ALL_LINEUPS = 999

/** Lineup kinds of the shared lineup editor. None but the first four may equal a lingyao_team. */
export enum lingyao_team_type {
  ld_def = 1, // plunder defence
  jjc_def = 2, // arena defence
  jjc_att = 3, // arena attack
  shitu = 4, // master-and-apprentice challenge
  union = 101, // guild trial
  jmwj = 102, // blood-line boss ladder
  fwp = 103, // side story
  wlm = 104, // wulin contest
  zxl = 105, // star tower
  jgsl = 106, // the lineup named by team_id
  jjckf_att = 107, // cross-server tab, attack
  jjckf_def = 108, // cross-server tab, defence
}

/** Quality groups of the spirit filter. */
export enum ly_state {
  yihua = 1,
  shaoyao = 2,
  putong = 3, // ordinary
}
