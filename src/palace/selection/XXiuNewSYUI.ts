import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { type DrawKind, kind_of_box, STAR_SEA } from '../state/draws'
import { XXiuNewSYBoxRender } from './XXiuNewSYBoxRender'
import skin from './XXiuNewSYUI.skin.xml'

const WINNERS = 4

/** The locked boxes of an event, its key, and who has won a great prize lately. */
export class XXiuNewSYUI extends widget(skin) {
  override pre_init(): void {
    this.list.renderer = XXiuNewSYBoxRender
  }

  set_data({ type, boxes: { act_id } = { act_id: 0 } }: DrawKind): void {
    this.when_ready(() => {
      const hers = ApiTool.getAPI('PICKAWARDSLOCKKEYCOST').filter(
        ({ pool_type }) => kind_of_box(pool_type)?.type === type,
      )
      this.list.data = hers.map(({ pool_type: id }) => ({ id, act_id: act_id === STAR_SEA ? act_id : undefined }))
      this.draw_prizes()
      const key = Tools.get_cost(hers[0]?.cost)
      this.key_ui.set_data(`${key.type}|${key.id}`)
      this.time_t.set_data({ until: retrv('Acty2Proxy').current_run([act_id])?.endTime ?? 0, text: Lang.home_rest })
      const line = act_id === STAR_SEA ? Lang.xxiusy10 : Lang.xxiusy08
      const winners = retrv('XXiuProxy').xxiu_sy_rank.filter((each) => each.act_id === act_id)
      const lines = winners.map(({ name, item_id }) =>
        Tools.format(line, name, Tools.get_item_name(itemtype.ITEM, item_id)),
      )
      this.winners_t.text = lines.slice(0, WINNERS).join('\n') || Lang.xx_no_winner
    })
  }

  /** Great prizes of which no box tells that it holds them. */
  private draw_prizes(): void {
    const told = ApiTool.getAPI('PICKAWARDSLOCKKEYCOST').map(({ big_award }) => Tools.get_cost(big_award).id)
    const selection = retrv('XXiuProxy')
    const prizes = selection.big_award.filter(({ id }) => !told.includes(id))
    this.great_g.present = prizes.length > 0
    this.great.set_data(prizes.map((prize) => ({ ...prize, str: `${selection.great_left(prize)}/${prize.limit}` })))
  }
}
