import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'

const ON_PAPER = [colors.ink, colors.green, colors.red]
export const ON_DARK = [colors.gold, colors.green, colors.rose]

/** How many duels she has fought in a season, won and lost. */
export const duel_record = (won: number, lost: number, shades: number[] = ON_PAPER) =>
  Tools.setKeywordColor2(Tools.format(Lang.kfjjc323, won + lost, won, lost), shades)
