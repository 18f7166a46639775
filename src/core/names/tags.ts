/** Distribution channels, server groups, login kinds and languages of a build. */
export const OZ_TAG = {
  BAIDU_WD: 'baidu_wd', // channel 22
  BILIBILI_WD: 'bilibili_wd', // channel 28
  BINGHU_WD: 'binghu_wd',
  CHANGWEI_WD: 'changwei_wd',
  DY_WD: 'dy_wd', // channel 47
  GT_LAN_CN: 'zh-cn', // language: simplified Chinese
  GT_LAN_K: 'ko',
  GT_LAN_TW: 'zh-tw', // language: traditional Chinese
  HONOR_WD: 'honor_wd', // channel 48
  HUAWEI_H5: 'huawei_h5',
  HUAWEI_WD: 'huawei_wd', // channel 14
  HULUXIA_WD: 'huluxia_wd', // channel 66
  HelloBike: 'hellobike', // channel 50
  IMGO_WD: 'imgo_wd',
  JL: 'jl',
  JIU_PIN: 'jiu_pin',
  KB_H5: 'kb_h5', // channel 52
  KYW_H5: 'kyw_h5',
  LENOVO_WD: 'lenovo_wd', // channel 24
  LIZHI_WD: 'lizhi_wd',
  META_WD: 'meta_wd', // channel 27
  LY_H5_PAY: 'ly_h5_pay',
  LY_IOSH5: 'ly_iosh5',
  MGTV_H5: 'mgtv_h5',
  MIGU_H5: 'migu_h5', // channel 16
  MI_WD: 'mi_wd', // channel 15
  MLWX_H5: 'mlwx_h5',
  MLW_WD: 'mlw_wd',
  MMY_WD: 'mmy_wd', // channel 41
  MZ_WD: 'mz_wd', // channel 25
  OPPO_WD: 'oppo_wd', // channel 13
  OZHL_H5: 'ozhl_h5',
  PF_123: 'pf_123',
  PF_1758: 'pf_1758',
  PF_2144: 'pf_2144',
  PF_4399: '4399',
  PF_7724: 'pf_7724',
  PF_7K: 'pf_7k',
  PF_BATU_GAME: 'pf_batu_game',
  PF_BD_GAME: 'pf_bd_game',
  PF_BL_GAME: 'pf_bl_game', // channel 18
  PF_HUAREN: 'pf_huaren',
  PF_HYKB_GAME: 'pf_hykb_game', // channel 161
  PF_KS_GAME: 'ksgame', // channel 34
  PF_KUNYOU: 'pf_kunyou',
  PF_LIZHI2: 'pf_lizhi2', // channel 88
  PF_MI_GAME: 'pf_mi_game',
  PF_MTWD: 'pf_mtwd',
  PF_MT_GAME: 'pf_mt_game',
  PF_MZ_GAME: 'pf_mz_game',
  PF_OL: 'pf_ol',
  PF_OP_GAME: 'pf_op_game',
  PF_PPZY: 'pf_ppzy',
  PF_QQG2_GAME: 'pf_qqg2_game', // channel 150
  PF_QQ_GAME: 'pf_qq_game',
  PF_SHANYI: 'pf_shanyi',
  PF_SIMO: 'pf_simo',
  PF_VV_GAME: 'pf_vv_game',
  PF_WANBA: 'pf_wanba',
  PF_WANBAG2: 'pf_wanbag2', // channel 150
  PF_WXG2_GAME: 'pf_wxg2_game', // channel 148
  PF_WX_GAME: 'wx',
  PF_XMH5: 'pf_xmh5',
  PF_YOUXI123: 'pf_youxi123',
  PF_YYB_AS: 'pf_yyb_as', // channel 10
  PF_YZX: 'pf_yzx',
  PF_ZIWAN: 'pf_ziwan',
  PF_ZJ_GAME: 'pf_zj_game',
  PF_ZW: 'pf_zw',
  PF_ZW2: 'pf_zw2',
  PF_nebula: 'pf_nebula',
  PF_qunhei: 'pf_qunhei',
  PF_tovan: 'pf_tovan', // channel 57
  PF_xiao7: 'pf_xiao7',
  PF_youxigou: 'pf_youxigou',
  PF_yuewen: 'pf_yuewen',
  QIHOO_WD: 'qihoo_wd', // channel 23
  QV_IOS_GUEST: 101, // login kind: guest on the iOS package
  QV_IOS_PHONE: 102, // login kind: phone on the iOS package
  QV_WD: 'qv_wd', // channel 9
  QvBaiDu_WD: 'qvbaidu_wd', // channel 31
  SLYY_WD: 'slyy_wd',
  SY_WD: 'sy_wd', // channel 146
  S_DEV: 201, // server group: development
  S_QD_ZF: 206, // server group
  S_TOVAN: 207, // server group
  S_WX_AND: 203, // server group: Android
  S_WX_IOS: 202, // server group: iOS
  S_WX_ZQ_AND: 205, // server group: second Android group
  S_WX_ZQ_IOS: 204, // server group: second iOS group
  TAP_H5: 'tap_h5', // channel 21
  TAP_WD: 'tap_wd', // channel 21
  TIKTOK_SWD: 'tiktok_swd', // channel 21
  UC_WD: 'uc_wd', // channel 12
  UC_XYX: 'uc_xyx',
  VIVO_WD: 'vivo_wd', // channel 11
  WANBA_WD: 'wanba_wd',
  WIDERSUN_SWD: 'widersun_swd', // channel 21
  WX_UNION: 'wx_union', // channel 30
  WX_UNION_N: 'wx_union_n', // channel 30
  WX_ZQ: 'wx_zq',
  XPlatform: 'xplatform',
  shandianwan: 'shandianwan',
} as const
