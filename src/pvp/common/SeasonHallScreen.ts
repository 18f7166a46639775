import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { MsjPhRender } from '#ui/cells/MsjPhRender'
import { place_rows } from '#ui/ranks/places'
import skin from './SeasonHallScreen.skin.xml'
import { origin, row_look, type SeasonEntry, season_tabs } from './season_tabs'

const BEST = 3
/** On a stage below that height the steps are smaller, and stand deeper behind the sheet. */
const LOW = { height: 1210, scale: 0.76, bottom: 516 }

/** Taps on others show who they are. */
function look_up({ user_id }: SeasonEntry): void {
  if (Number(user_id) !== Main.USER_ID)
    retrv('ChatProxy').open_chat_pop({ user_id: Number(user_id), type: MSG_TYPE.world })
}

/** The best players and guilds of a season that is over. A subclass says of which. */
export abstract class SeasonHallScreen extends view(skin)<void> {
  override screen_all = true

  /** Its act, which `season_view` sets. */
  declare protected readonly actid: number
  protected abstract readonly title: string
  /** The whole ranking, and the rules that it explains. */
  protected abstract readonly ranking: ViewName
  protected abstract readonly rules: string
  protected readonly ground: string = 'scene-arena_jpg?time:night'

  override init_view(): void {
    const { back_ui, guild_list, bg_p, podium } = this
    if (this.height < LOW.height) {
      podium.scaleX = podium.scaleY = LOW.scale
      podium.bottom = LOW.bottom
    }
    bg_p.source = this.ground
    back_ui.btitle = this.title
    back_ui.add_sm_btn(this.rules)
    guild_list.renderer = MsjPhRender
    this.oz_evter(back_ui, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    this.oz_evter(this.ph_b, 'touchTap', () => Tools.pop_view(this.ranking))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const tabs = season_tabs(this.actid)
    const players = tabs.find(({ guilds }) => !guilds)?.list ?? []
    const guilds = tabs.find((tab) => tab.guilds)?.list ?? []
    this.podium.set_data(players, {
      score: ({ point }) => `${Lang.kfjjc121}${amount_text(point ?? 0)}`,
      note: origin,
      tap: look_up,
    })
    this.guild_list.data = place_rows({ rows: guilds.slice(0, BEST), places: BEST, look: row_look })
  }
}
