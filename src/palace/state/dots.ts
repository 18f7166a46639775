/**
 * Keeps the palace's dot keys together, as fixed strings or as prefixes completed by ids.
 */
export const palace_dots = {
  treasures: 'baoju',
  treasure: (type: number | undefined, id: number): string => `baoju_${type}_${id}`,
  relics: 'palace_cjg_lg_dq',
  consort: (id: number | string): string => `palace_yxd_feizi_${id}`,
  children: (palace: number | string): string => `palace_hzs_${palace}`,
  hive: 'yhy_fchao_red',
} as const
