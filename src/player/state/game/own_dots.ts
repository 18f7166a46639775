/**
 * The red dots that a server may light at login, but for the `seen` rows of feature files. They are listed in one place, since
 * they are needed before the features have come. What nobody would put out stays dark, and the log tells of it.
 */

/** An event puts out what it has lit, at the latest when it ends. */
const OF_EVENT = /^acty\d*_./

/** All others, by topic. A "*" stands for whatever follows. */
const KEYS = `
  baoju_*
  bbu_battle_* bbu_duihuan bbu_hj_hc bbu_hj_zp bbu_lingyao_* bbu_support bbu_support_unlockperson
  bbu_support_unlockteam
  bieyuan_award bzmw_avg gsyj mail wjgzong_zan
  cloth_custom_* cloth_new cloth_pet_* cloth_pick_buy cloth_zhizuo
  cloth_space_beast_* cloth_space_hero_* cloth_space_teamwing cloth_space_weapon_dzao cloth_space_wing
  fuben_cj fuben_hbang
  huangyu_army huangyu_unlock
  hzyc_* ldxren_* specialtj_*
  jiazu_assembly_first jiazu_assembly_hb jiazu_assembly_lq jiazu_awake_* jiazu_jzjx
  jiazu_jgsl_award_* jiazu_jgsl_bfph jiazu_jgsl_jzrank
  jiazu_jzjj_award_* jiazu_jzjj_shop_zl_sq jiazu_jzsl_lxdl_* jiazu_jzsl_stage
  jiazu_jzmj_mjcj jiazu_jzmj_mjcj_* jiazu_jzmj_sfzl_11 jiazu_jzmj_task
  jiazu_gxsz_zl_* jiazu_hzsz_zl_* jiazu_xzjj_zl_* jiazu_pvp_sszf_sslz_sqkz
  palace_cjg_cj palace_cjg_lg palace_cjg_lg_dq palace_cjg_ly palace_cjg_xm palace_cjg_xw
  palace_hzs_* palace_nsf_* palace_palatialgarden_* palace_smc palace_yhy1 palace_yhyopen_fchao
  palace_xyd_award_* palace_xyd_buy_lhe palace_yxd_feizi_*
  py_yx_hc_*
  risk_gzjian_guanxi risk_gzjian_shenqing risk_story_fw_* risk_story_redpoint
  risk_story_redpoint_* risk_wlm_tz
  risk_jjc_award risk_jjc_cj risk_jjc_mrt risk_jjc_zhanbao
  risk_nhjjc_award risk_nhjjc_cj risk_nhjjc_mrt risk_nhjjc_zhanbao
  risk_kfjjc_first risk_kfjjc_gifts risk_kfjjc_lxdl
  risk_kfjjc2_first risk_kfjjc2_lxdl
  risk_kfjjc3_days risk_kfjjc3_first risk_kfjjc3_gifts risk_kfjjc3_lxdl_*
  risk_kfjjc4_first risk_kfjjc4_stage risk_kfjjc4_task risk_kfjjc4_zl_sq
  risk_kfjjc5_award risk_kfjjc5_cj risk_kfjjc5_dx_zl_sq risk_kfjjc5_dz risk_kfjjc5_first
  risk_xbskh_award risk_xbskh_cj risk_xbskh_dz risk_xbskh_first risk_xbskh_shop risk_xbskh_shop_zl_sq
  risk_tm_fb* risk_tm_guard_* risk_tm_jibai risk_tm_khe
  risk_tower_cjiu risk_tower_day risk_tower_map_lxing risk_tower_map_xxiu
  shouqi_hyou_jia shouqi_hyou_lingtu shouqi_hyou_shenqing shouqi_hyou_shouli shouqi_hyou_tpao*
  shouqi_hzgl_* shouqi_item_spian_khc shouqi_qdao shouqi_xzshop_1 shouqi_xzshop_2
  task_bzmw_hc_* task_bzmw_mibao task_day
  xuxiu_ybao xuxiu_ybi xuxiu_yuanfen_cj xuxiu_yuanfen_pick xuxiu_zjin
  yhy_fchao_red yhy_fchao_skill_up yhy_xyc_energy yhy_xyc_jinli
`
  .trim()
  .split(/\s+/)

const is_meant = (own: string, key: string): boolean =>
  own.endsWith('*') ? key.startsWith(own.slice(0, -1)) : key === own

/**
 * Is that a red dot which the game reckons by itself, or puts out where it is answered? Those that go out as soon as a view
 * opens are `seen` rows of the feature files. A server may light both at login, before their features have come; any other
 * would never go out, such as a general key with nothing behind it.
 */
export const is_own_dot = (key: string): boolean => OF_EVENT.test(key) || KEYS.some((own) => is_meant(own, key))
