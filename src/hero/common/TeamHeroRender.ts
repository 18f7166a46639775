import { hero_name } from '#core/battle/lookup'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Color } from '#engine/text/look'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { HeroHeadData } from '#ui/cells/HeroBaseRender'
import { colors } from '#ui/theme/colors'
import skin from './TeamHeroRender.skin.xml'

export interface HeroCardData extends HeroHeadData {
  mid: number
  star?: number
  talent_star?: number
  /** Of the head; the whole card follows. */
  width?: number
  /** Ticked; with 2 at the left. */
  team_xz?: boolean | number
  /** The number of another team in which she stands. */
  team_has?: number
  /** Her state, a key of `card_states`. */
  stateres?: string
  /** Without her type, and the marks of the arena. */
  notype?: boolean
  /** She fights in the arena, or is ready to. */
  jjc_cz?: boolean
  ready_battle?: boolean
  /** Stands in the place of her name. */
  di_txtttt?: string
  di_cor?: Color
}

export const SUBSTITUTE = 'statedz_png'
export const RESONATING = 'gmzhong_png'
/** States that leave the head bright. */
const BRIGHT = [SUBSTITUTE, RESONATING, 'statecz_png', 'helpFight_png']

const HEAD = 120
const WIDTH = 132
const SIZE = 22
const TICK_LEFT = -6
const TICK_RIGHT = 82
const BEYOND_TIERS = 99

/** Her name, and how far she has come in the tier of her quality. */
export function name_with_plus(mid: number, quality = 0): string {
  const plus = quality > 0 && quality < BEYOND_TIERS ? `+${Tools.cal_quality_cornow(quality)[1]}` : ''
  return `${hero_name(mid)}${plus}`
}

/** The card of pick lists and lineups: a hero, or the substitute who stands in for her. */
export class TeamHeroRender<T extends HeroCardData = HeroCardData> extends row(skin)<T> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { chicun = HEAD, width = chicun, ...card } = this.data
    const { dzhero, hide, notype, star, quality } = card
    const mid = Number(dzhero?.mid ?? card.mid)
    this.scaleX = this.scaleY = width / HEAD
    this.hero.data = card
    this.htype.source = Tools.get_hero_type_res(mid)
    this.htype.visible = !hide && !notype
    this.hero_xingji.visible = !hide && !!star
    if (star) this.hero_xingji.init_multiui(Tools.get_hero_star({ ...card, ...dzhero }))
    const grey = quality === 0 || (!notype && !!card.hui)
    for (const part of [this.htype, this.hero_xingji]) oz_grayfy(part, !grey)
    this.draw_marks(this.data)
    this.draw_name(this.data, mid)
  }

  private draw_marks({ team_xz, team_has = 0, stateres = '', notype, jjc_cz, ready_battle }: HeroCardData): void {
    const arena = jjc_cz && !notype ? (ready_battle ? 'jjcxzczhan_png' : 'xzscxzhong_png') : ''
    const elsewhere = !team_xz && team_has > 0
    this.xz_p.visible = !!team_xz
    this.xz_p.x = team_xz === 2 ? TICK_LEFT : TICK_RIGHT
    this.team_t.text = elsewhere && !notype ? (Lang.nhjjc027[team_has] ?? '') : ''
    this.state_t.text = this.team_t.text
      ? ''
      : (text_of(`card_states.${(arena || stateres).replace('_png', '')}`) ?? '')
    this.xzdi_p.visible = !!team_xz || elsewhere || (!!stateres && !BRIGHT.includes(stateres))
  }

  private draw_name({ hide, notype, quality, di_txtttt, di_cor = colors.softInk }: HeroCardData, mid: number): void {
    const own = notype ? undefined : di_txtttt
    const text = own ?? (hide ? '' : name_with_plus(mid, quality))
    const textColor = own ? di_cor : Tools.cal_quality_cor(quality || 1)
    this.hero_qlv.text = text
    this.hero_qlv.textColor = textColor
    this.hero_qlv.size = SIZE
    this.hero_qlv.size = Math.min(SIZE, Math.floor((SIZE * WIDTH) / this.hero_qlv.textWidth))
  }
}
