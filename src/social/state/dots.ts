/**
 * Ties short names of social matters to their dot keys.
 */
export const social_dots = {
  mail: 'mail',
  stamina: 'shouqi_hyou_shouli',
  companion: 'shouqi_hyou_jia',
  homework: 'risk_gzjian_guanxi',
} as const
