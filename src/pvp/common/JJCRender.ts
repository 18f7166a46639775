import type { LadderPlace } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import skin from './JJCRender.skin.xml'

/** Somebody on a ladder, who can be challenged or liked. */
export interface LadderCard {
  place: LadderPlace
  challenge?: Action | undefined
  like?: Action | undefined
  may_like?: boolean | undefined
}

/** What a card leaves free of the stage's height, and the figure of the card's. */
const AROUND = 528
const BESIDE = 302
const TALLEST = 440

export class JJCRender extends row(skin)<LadderCard> {
  override init_render(): void {
    const { figure, figure_g } = this
    this.height = Tools.screen_height - AROUND
    figure.tall = Math.min(TALLEST, this.height - BESIDE)
    figure_g.clip = { x: 0, y: 0, width: figure_g.width, height: this.height }
    this.oz_evter(this.tz_b, 'touchTap', () => act(this.data?.challenge))
  }

  override oz_dataChanged(): void {
    const { data, figure, likes } = this
    if (!data) return
    const { user_id, rank, name, gh_name, zhanli, declare, clothes, like_num } = data.place
    const { ids, dyes } = read_dress(clothes)
    figure.set_clothes_ids(ids, {}, dyes)
    this.rank_t.text = Tools.format(Lang.rank_tier, rank)
    this.name_t.text = name
    this.guild_t.text = gh_name || Lang.swkf
    write_line(this.zl_t, zhanli === undefined ? '' : amount_text(zhanli))
    this.words_t.text = declare ?? ''
    this.words_g.visible = !!declare
    this.tz_b.visible = !!data.challenge
    likes.visible = !data.challenge
    likes.set_data({ count: like_num ?? 0, of: user_id, like: data.like, may: data.may_like })
  }
}
