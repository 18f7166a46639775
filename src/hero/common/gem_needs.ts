import { OZ_NETS } from '#core/names/nets'

/** What every view of gems loads. */
export const GEM_NEEDS: readonly string[] = [
  ...['gem_cig', 'equip_gem_cig', 'WINGSKILL', 'GEMATTSPECIALSHOW'].map((name) => `api.${name}`),
  ...[OZ_NETS.CS_GEM_INFO, OZ_NETS.CS_ZHENBAO_INFO].map((id) => `data.${id}`),
]
