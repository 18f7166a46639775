import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import type { Action } from '#ui/base/act'
import { widget } from '#ui/base/view'
import type { Head } from '#ui/people/TXUI'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './PodiumPlaceUI.skin.xml'

/** A player or a guild among the first three, as rankings send them. */
export interface PodiumEntry extends Head {
  user_id?: Id | undefined
  name?: string | undefined
  noble_id?: Id | undefined
  gh_id?: Id | undefined
  gh_name?: string | undefined
  gh_sid_name?: string | undefined
  gh_logo?: Id | undefined
  like_num?: Id | undefined
  /** What she wears; without it only her head is seen. */
  clothes?: Parameters<typeof read_dress>[0] | undefined
}

export interface PodiumLook<T = PodiumEntry> {
  /** The entries are guilds. */
  guilds?: boolean | undefined
  /** A like for that entry; without it the hearts only count. */
  like?: ((entry: T) => Action) | undefined
  may?: boolean | undefined
  /** The event is over. */
  closed?: boolean | undefined
  /** Her score in words, in place of the hearts. */
  score?: ((entry: T) => string) | undefined
  /** Of a player, in place of her guild. */
  note?: ((entry: T) => string) | undefined
  /** What a tap on her does. */
  tap?: ((entry: T) => void) | undefined
}

const STEPS = [246, 220, 204]
const FIRST = 1

export class PodiumPlaceUI extends widget(skin) {
  /** From 1. */
  place = FIRST
  private tap = (): void => {}

  override pre_init(): void {
    this.step_g.height = STEPS[this.place - 1] ?? 0
    this.step_r.color = this.place === FIRST ? colors.red : colors.wine
    this.medal_p.source = `medal-${this.place}_png`
    this.figure.bottom = this.head_g.bottom = this.step_g.height
    for (const part of [this.figure, this.head_g, this.step_g]) this.oz_evter(part, 'touchTap', () => this.tap())
  }

  set_data<T extends PodiumEntry>(entry: T | undefined, look: PodiumLook<T>): void {
    const { guilds, like, may, closed, score, tap, note = ({ gh_name }) => gh_name ?? '' } = look
    this.tap = () => entry && tap?.(entry)
    this.when_ready(() => {
      const { figure, tx_ui, badge_p, likes } = this
      const dress = !guilds && entry?.clothes?.length ? read_dress(entry.clothes) : undefined
      figure.visible = !!dress
      if (dress) figure.set_clothes_ids(dress.ids, {}, dress.dyes)
      tx_ui.visible = !!entry && !guilds && !dress
      if (entry && tx_ui.visible) tx_ui.show({ ...entry, vip_bg: entry.noble_id })
      badge_p.source = entry && guilds ? Tools.get_item_res(itemtype.HUIZHANG, entry.gh_logo ?? FIRST) : ''
      this.name_t.text = entry ? ((guilds ? entry.gh_name : entry.name) ?? '') : Lang.rank_empty
      write_line(this.note_t, entry && (guilds ? entry.gh_sid_name : note(entry) || Lang.swkf))
      likes.present = !!entry && !score
      write_line(this.score_t, entry && score?.(entry))
      const of = guilds ? entry?.gh_id : entry?.user_id
      if (entry) likes.set_data({ count: entry.like_num ?? 0, of, like: like?.(entry), may, closed })
    })
  }
}
