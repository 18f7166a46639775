/*
 * Shows a boss of the wild domain with the life it has left, and offers a fight or a repeat of her
 * best damage. init_view fills in what stays the same, then fresh_cview draws the rest from
 * HYProxy and can run again whenever that changes. The buttons lead to fight, which starts a
 * battle through FubenProxy, or to repeat, which opens an alert and gives it the CS_HY_FIGHT
 * request to ask with.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { MANY } from '#pvp/state/damage_sweeps'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { attack, battle_name, battle_row, last_won, type RouteBattle } from '../state/wilds/route_rules'
import skin from './HYBossSScreen.skin.xml'

const domain = () => retrv('HYProxy')
const to_map = (): void => Tools.scene_change('HYMainScreen')

/** A boss whose wounds stay, so that she can come again. */
export class HYBossSScreen extends view(skin)<{ stage_id: number }> {
  static override readonly oz_support = () => ['api.HY_DISTRICT', 'api.HY_BATTLE']

  private get row(): RouteBattle | undefined {
    return battle_row(this.adata.stage_id)
  }

  override init_view(): void {
    const { title_ui, boss, row } = this
    const mid = row?.monster_id1 ?? 0
    title_ui.btitle = battle_name(this.adata.stage_id)
    boss.set_boss({ figure: { mid }, name: hero_name(mid) })
    this.oz_evter(title_ui.back_b, 'touchTap', to_map)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { row } = this
    if (!row) return
    const { progress, max_damage, boss_tries, next } = domain()
    const total = `${Lang.hystage09}${boss_tries}`
    // Relies on battle ids rising along the road: an id at or below the last one won means that
    // this boss is beaten, so its life is drawn as 0 and the one button leads back to the map.
    if (last_won(progress) >= row.id) {
      this.boss.set_data({
        total,
        life: { now: 0, max: row.hp },
        fights: [{ label: Lang.wild_back, cost: Lang.wild_won, action: to_map }],
      })
      return
    }
    const short = Tools.get_item_num(0, itemtype.GY) < row.monster_gy ? Lang.hyassign15 : undefined
    // Missing tries are named before missing GY when both apply; undefined means that neither
    // stops her.
    const spent = boss_tries < 1 ? Lang.kfjjc320 : short
    this.boss.set_data({
      total,
      best: `${Lang.kfjjc328}：${amount_text(max_damage)}（${domain().share_of(row.id, max_damage)}）`,
      life: { now: next?.left ?? 0, max: row.hp },
      item: `${itemtype.GY}|0`,
      fights: [
        {
          label: Lang.jjc91,
          cost: Tools.format(Lang.wild_price, row.monster_gy),
          // Only the battle's end is told to the server: it would be fought for nothing.
          refusal: spent,
          action: () => this.fight(row),
        },
        {
          label: Lang.kfjjc332,
          cost: Tools.format(Lang.wild_price, row.monster_gy),
          refusal: max_damage ? undefined : Lang.kfjjc359,
          dimmed: !!spent,
          // A repeat is refused for want of a best damage; missing tries or GY are passed on as
          // dimmed alone.
          action: () => this.repeat(row),
        },
      ],
    })
  }

  /** It begins at once: what it has cost comes with its result. */
  private fight({ id: stage_id }: RouteBattle): void {
    retrv('FubenProxy').start_pve_fight({ stage_id, mode: battle_mode.huangyu, boss_hp: domain().next?.left })
  }

  private repeat({ id: stage, hp, monster_gy: num }: RouteBattle): void {
    // The share is a percentage of the boss's full life: 250 damage on 1000 hp gives 25.
    const { max_damage: damage, boss_tries: left } = domain()
    Tools.pop_view('JJCKuaFu3KSAlert', {
      damage,
      share: (100 * damage) / hp,
      left,
      as_one: MANY,
      ticket: { type: itemtype.GY, id: 0, num },
      // A count of 1 goes out as attack.once and a greater one as attack.ten; the count itself
      // isn't in the request.
      ask: (count) => ({ t: OZ_NETS.CS_HY_FIGHT, stage, type: count > 1 ? attack.ten : attack.once }),
    })
  }
}
