import type { StarRowUI } from '#ui/controls/StarRowUI'
import { colors } from '#ui/theme/colors'

const ROW = 7

/** The stars of a show; no row without any. Those beyond a row begin it again in another colour. */
export function show_stars(row: StarRowUI, star = 0, talent_star = 0): void {
  const tier = Math.max(0, Math.ceil(star / ROW) - 1)
  const num = star - ROW * tier
  const cor = tier && (tier === 1 ? colors.lilac : colors.sky)
  row.present = star > 0
  row.init_multiui({ num, cor, mc_arr: Array(tier ? num : Math.min(talent_star, num)).fill('scsxing') })
}
