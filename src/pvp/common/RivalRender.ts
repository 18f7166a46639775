import { OZ_MATRIX } from '#core/names/matrices'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import type { SuitShow } from '#wardrobe/common/SuitFigure'
import { masked_power } from './masked_power'
import skin from './RivalRender.skin.xml'
import { draw_suit } from './rival_suit'

/** Somebody whom she may challenge. */
export interface Opponent {
  name: string
  gh_name?: string | undefined
  sid: number | string
  zhanli: number
  clothes: Parameters<typeof read_dress>[0]
  /** What she wears in place of her clothes. */
  suit?: SuitShow | undefined
  /** Over her head, such as the multiplier of her points. */
  flag?: string | undefined
  beaten?: boolean | undefined
  /** How she stands, in place of her server. */
  note?: string | undefined
  /** Who she is shows only once she has been challenged. */
  masked?: boolean | undefined
}

/** An opponent's card. A subclass says in `look` what its records mean, and what a challenge does. */
export abstract class RivalRender<T extends object> extends row(skin)<T> {
  protected abstract look(record: T): Opponent
  /** A toast, when she may not challenge anybody. */
  protected abstract refusal(): string | undefined
  /** She has been chosen: until the challenge has ended nobody else can be. */
  protected abstract hold(): void
  protected abstract challenge(record: T): void

  override init_render(): void {
    this.oz_evter(this.tz_b, 'touchTap', this.btn_click)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const opponent = this.look(this.data)
    this.flag.set_data(opponent.flag)
    this.tz_b.visible = !opponent.beaten
    this.done_t.visible = !!opponent.beaten
    this.figure.alpha = opponent.beaten ? 0.5 : 1
    this.draw_face(opponent, !!opponent.masked)
  }

  private draw_face({ name, gh_name, sid, zhanli, clothes, suit, note }: Opponent, masked: boolean): void {
    this.mask_t.visible = masked
    oz_grayfy(this.figure, !masked, OZ_MATRIX.SHAPE)
    this.name_t.text = masked ? Lang.rival_masked : name
    this.guild_t.text = masked ? '。。。。。' : gh_name || Lang.jz216
    this.sid_t.text = note ?? `${Lang.kfjjc349}${sid}`
    this.zl_t.text = masked ? masked_power(zhanli) : amount_text(zhanli)
    const { ids, dyes } = read_dress(masked ? [] : clothes)
    this.figure.set_clothes_ids(ids, {}, dyes)
    draw_suit(this.suit_g, this.figure, masked ? undefined : suit)
  }

  private btn_click(): void {
    const { data } = this
    if (!data) return
    const refusal = this.refusal()
    if (refusal) {
      Tools.float(refusal)
      return
    }
    this.hold()
    const opponent = this.look(data)
    if (!opponent.masked) this.challenge(data)
    else
      play_then(this, 'dysq', () => {
        this.draw_face(opponent, false)
        this.challenge(data)
      })
  }
}
