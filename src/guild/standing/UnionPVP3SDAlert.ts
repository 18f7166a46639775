/*
 * Works out what repeating a boss battle would bring and hands it to the sweep window as an offer.
 * The caller passes the war and the damage; the beast's experience, the battles already fought and
 * the stars come from UnionProxy, and boss_prize turns them into awards.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { players } from '#core/tools/players'
import { Tools } from '#core/tools/Tools'
import { DamageSweepAlert, type SweepOffer } from '#pvp/common/DamageSweepAlert'
import { boss_prize } from '../state/seasons/beasts'
import { GUILD_WARS, guild_war } from '../state/seasons/wars'

/** Repeats her best battle against the boss of a season between guilds. */
export class UnionPVP3SDAlert extends DamageSweepAlert<{ act_id: guild_war; damage: number }> {
  static override readonly S_NAME = 'UnionPVP3SDAlert'
  static override readonly oz_support = () => [
    'api.SSZFPVEAWARD',
    'api.SSZFGUAIDIAN',
    'api.GXSZGUAIDIAN',
    'api.KFJJCCSJJ',
  ]

  /**
   * What is left is the limit for her VIP level less the boss battles fought: a limit of 3 with 1
   * fought leaves 2. A war without a boss leaves 0.
   */
  protected get offer(): SweepOffer {
    const { act_id, damage } = this.adata
    const { own, boss } = retrv('UnionProxy').guild_war(act_id)
    const war = GUILD_WARS.get(act_id)
    const { fights } = war?.boss ?? {}
    const left = fights ? players.get_vip_limit(fights) - boss : 0
    const stars = retrv('UnionProxy').war_stars(act_id)
    const { point, awards, gifts, of_guild, of_hero } = boss_prize(act_id, damage, own.beast_exp, stars)
    return {
      damage,
      awards,
      extra: { title: Tools.format(Lang.uniontrail502, stars), awards: gifts },
      left,
      // The server repeats all that are left, and no fewer.
      sizes: [left, left],
      note: Tools.format(Lang.uniontrail210, point, of_guild, of_hero),
      // Only sszf sends can_sd; for other wars the spread of false adds no field.
      ask: () => ({
        t: OZ_NETS.CS_UNIONPVP_FIGHTJS,
        act_id,
        saodang: 1,
        ...(act_id === guild_war.sszf && { can_sd: 1 }),
      }),
    }
  }
}
