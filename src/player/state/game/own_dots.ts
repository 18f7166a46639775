/** The first words of the keys, and what may follow: both as in a regular expression. */
const KEYS: Readonly<Record<string, string>> = {
  // An event puts out what it has lit, at the latest when it ends.
  'acty\\d*': '.+',
  baoju: '.+',
  bbu: 'duihuan|hj_(hc|zp)|support(_unlock(person|team))?|(battle|lingyao)_.+',
  cloth: 'custom_.+|new|pet_.+|pick_buy|space_((beast|hero)_.+|(team)?wing|weapon_dzao)|zhizuo',
  fuben: 'cj|hbang',
  huangyu: 'army|unlock',
  jiazu: 'awake_.+|jzjj_(award_.+|shop_zl_sq)|jzjx|jzsl_(lxdl_.+|stage)|(gxsz|hzsz|xzjj)_zl_.+|pvp_sszf_sslz_sqkz',
  jiazu_assembly: 'first|hb|lq',
  jiazu_jgsl: 'award_.+|bfph|jzrank',
  jiazu_jzmj: 'mjcj(_.+)?|sfzl_11|task',
  '(ldxren|hzyc)': '.+',
  palace: 'hzs_.+|nsf_.+|palatialgarden_.+|smc|xyd_(award_.+|buy_lhe)|yhy1|yhyopen_fchao|yxd_feizi_.+',
  palace_cjg: 'cj|lg|lg_dq|ly|xm|xw',
  risk: 'gzjian_(guanxi|shenqing)|story_(fw_.+|redpoint(_.+)?)|tower_(cjiu|day|map_lxing|map_xxiu)|wlm_tz',
  'risk_(nh)?jjc': 'award|cj|mrt|zhanbao',
  risk_kfjjc: 'first|gifts|lxdl',
  risk_kfjjc2: 'first|lxdl',
  risk_kfjjc3: 'days|first|gifts|lxdl_.+',
  risk_kfjjc4: 'first|stage|task|zl_sq',
  risk_kfjjc5: 'award|cj|dx_zl|dz|first',
  risk_tm: 'fb.+|guard_.+|jibai|khe',
  risk_xbskh: 'award|cj|dz|first|shop(_zl_sq)?',
  shouqi: 'hzgl_.+|item_spian_khc|qdao|xzshop_[12]',
  shouqi_hyou: 'jia|lingtu|shenqing|shouli|tpao.*',
  specialtj: '.+',
  task: 'bzmw_(hc_.+|mibao)|day',
  xuxiu: 'ybao|ybi|yuanfen_(cj|pick)|zjin',
  yhy: 'fchao_(red|skill_up)|xyc_(energy|jinli)',
}
const SINGLE = 'bieyuan_award|bzmw_avg|gsyj|mail|wjgzong_zan'

const families = Object.entries(KEYS).map(([words, rest]) => `${words}_(${rest})`)
const OWN = new RegExp(`^(${[SINGLE, ...families].join('|')})$`)

/**
 * Is that a red dot which the game reckons by itself, or puts out where it is answered? Those that go out as soon as a view
 * opens are `seen` rows of the feature files. A server may light both at login, before their features have come; any other
 * would never go out.
 */
export const is_own_dot = (key: string): boolean => OWN.test(key)
