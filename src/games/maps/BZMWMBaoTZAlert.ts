/*
 * Prepares a fight against the toad for one secret map, named by its id and by to_id, which is 0
 * for her own maps and a friend's number otherwise. Each refresh reads the fights left, the best
 * damage and the deadline from CbtuProxy and hands them to the boss panel with two actions: a real
 * fight, or a repeat of the best one. When the countdown runs out the refresh runs again.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import type { SecretMap } from '#core/names/messages/games'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { secret_awards } from '../state/maps/rules'
import skin from './BZMWMBaoTZAlert.skin.xml'

const TOAD = 9249
/** It sits, and its head is so much lower than a person's. */
const SITTING = 180

const maps = () => retrv('CbtuProxy')

/** Each fight against the toad makes the map open sooner: hers or that of a friend. */
export class BZMWMBaoTZAlert extends popup(skin)<{ id: number; to_id: number }> {
  static override readonly oz_support = () => ['api.TREASUREMIBAODPS']

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    this.boss.shorter = SITTING
    this.boss.set_boss({
      figure: { mid: TOAD },
      name: Lang.map_guard,
      special: Lang.map_secret_note,
      sayings: Lang.map_boss_says,
    })
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { to_id } = this.adata
    const { max_damage } = maps().treasure_tz
    // Her own maps and those of friends have separate counts of fights.
    const left = to_id ? maps().help_left : maps().fights_left
    // open_challenge() is told neither the map nor its owner, so this is where the popup leaves
    // them for the fight. It is a copy, and later changes to target do not reach adata.
    maps().target = { ...this.adata }
    const refusal = maps().why_no_fight()
    this.boss.set_data({
      total: `${Lang.mbcbt02[to_id ? 1 : 0]}${left}`,
      best: `${Lang.map_best}：${amount_text(max_damage)}`,
      countdown: {
        until: this.map?.deadline ?? 0,
        text: (seconds) => `${Lang.mbcbt11} ${Tools.format_second(seconds, { full: 2 })}`,
        over: Lang.map_open,
        done: () => this.fresh_cview(),
      },
      fights: [
        { label: Lang.boss_fight, refusal, action: () => this.fight() },
        {
          label: Lang.map_again,
          refusal: max_damage ? refusal : Lang.mbcbt09[7],
          // A repeat uses the damage and the count from the last refresh, not those at the time of
          // the tap.
          action: () => this.repeat(max_damage, left),
        },
      ],
    })
  }

  /**
   * Looked up anew each time, since the list may change. A map that is no longer in it gives
   * undefined, and the countdown then gets 0 as its end.
   */
  private get map(): SecretMap | undefined {
    const { id, to_id } = this.adata
    return maps()
      .maps_of(to_id)
      .find((each) => each.id === id)
  }

  private fight(): void {
    const team_id = lingyao_team.cbtmb
    open_challenge({ id: 1, team_id, mode: battle_mode.cbtmb })
  }

  private repeat(damage: number, left: number): void {
    Tools.pop_view('JJCKuaFuSLYJAlert', {
      damage,
      awards: Tools.get_award(secret_awards(damage)?.award),
      left,
      note: Lang.map_secret_note,
      // The spread puts id and to_id into the request, so the repeats count for this very map.
      ask: (num) => ({ t: OZ_NETS.CS_MIBAOCBT_ZD, ...this.adata, num, type: 1 }),
    })
  }
}
