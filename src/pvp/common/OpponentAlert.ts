/*
 * Fills a popup from one opponent's record: her portrait and badges, her name, server and level,
 * and her heroes in the row below. A subclass supplies the record as `enemy` and may supply a
 * `revenge` handler, without which the revenge group stays hidden. `init_view_by_type` reads all
 * of these and fetches nothing itself.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { half } from '#spirit/state/draft'
import { popup } from '#ui/base/view'
import skin from './OpponentAlert.skin.xml'

/** An opponent and her lineup. A subclass says who she is. */
export abstract class OpponentAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly enemy: Row
  /** Without it she cannot be challenged from here. */
  protected readonly revenge: (() => void) | undefined = undefined

  protected get lineup(): Row | undefined {
    return this.enemy.query
  }

  override init_view_by_type(): void {
    const { enemy, revenge } = this
    // The server name is looked up by `sid` only when the record brings no `sid_name`.
    const { name = '', level = 1, sid, sid_name = retrv('GameProxy').get_serd_name(sid) } = enemy
    // Under `pay_limit` the portrait gets no badges, not even the level; the level text below
    // still shows it.
    const badges = Tools.pay_limit() ? {} : { vip_bg: enemy.noble_id, vip: enemy.vip, grade_id: enemy.grade_id, level }
    this.tx_ui.show({ avatar: enemy.avatar, frame_id: enemy.frame_id, ...badges })
    this.name_t.text = name
    this.server_t.text = `${Lang.kfjjc349}${sid_name}`
    this.level_t.text = `${Lang.dji}【${level}】`
    const { combatData: combat = {} } = enemy
    this.revenge_g.present = !!revenge
    this.oz_evter(this.revenge_b, 'touchTap', () => revenge?.())
    this.hero_row.show_opposed(half.heroes, {
      heroes: Object.values(this.lineup ?? {}),
      spirits: [],
      combat,
      hide: false,
    })
  }
}
