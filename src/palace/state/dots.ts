export const palace_dots = {
  treasures: 'baoju',
  treasure: (type: number | undefined, id: number): string => `baoju_${type}_${id}`,
  relics: 'palace_cjg_lg_dq',
  children: (palace: number | string): string => `palace_hzs_${palace}`,
  hive: 'yhy_fchao_red',
} as const
