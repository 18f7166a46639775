/*
 * Builds the coloured message that names the royal cards which have run out and marks it as told,
 * or answers '' when there is nothing to tell.
 */
import { find_proxy } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'

/** Tells the player, once, that royal cards of hers have run out. */
export function check_zzhk_tishi(): TextRun[] | '' {
  const activities = find_proxy('Acty2Proxy')
  const cards = activities?.time_out_list ?? []
  if (!activities || activities.zzhk_notice || !cards.length) return ''
  // Cards count from 1: card 1 reads entry 0. Of three cards the message names the first two.
  const [first = '', second = ''] = cards.map((card) => `【${Lang.royal_card_type_list[card - 1]}】`)
  const names = second ? first + Lang.scxxi006 + second : first
  const count = Lang.royal_card_timeout_count[Number(cards.length > 1)]
  activities.hk_noticed?.()
  return Tools.setKeywordColor2(Tools.format(Lang.royal_card_timeout_nocice, names, count), [colors.red])
}
