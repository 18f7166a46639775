/*
 * Gives a shared alert its title and the text of its rules. The text names the heroes, the sure
 * draw, the points, what she may buy of each token and her VIP level. The amounts bought come from
 * whoever opens the alert; the rest is looked up by activity and VIP level when the rules are
 * built.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Entry } from '#ui/text/ExplainUI'
import { heroes_of, is_rerun, token_limits, tokens_of } from '../state/blood/acts'
import { draw_terms } from '../state/blood/prizes'
import { Acty75SHMing, type BloodPool } from './Acty75SHMing'

/**
 * `bought` is indexed by pool, from 0.
 */
interface Param extends BloodPool {
  /** How many tokens of each pool she has bought today. */
  bought: readonly number[]
}

/** The rules of a draw of the blood lines, then what can be drawn and how likely. */
export class BloodRulesAlert extends Acty75SHMing<Param> {
  static override readonly S_NAME = 'BloodRulesAlert'

  protected override readonly title = Lang.acty_ty001

  protected override rules(): Entry[] {
    const { act_id, bought } = this.adata
    const { user_vip } = retrv('GameProxy')
    // A hero who is not found gives undefined, which `join` writes as nothing: a gap between two
    // separators, not a word.
    const names = heroes_of(act_id).map((hero) => get_hero(hero)?.hero_name)
    const { every, integral } = draw_terms(act_id, 0)
    const limits = token_limits(act_id, user_vip)
    // Tokens, amounts bought and limits are three lists in the same order of pools: the second
    // token is told with `bought[1]` and `limits[1]`. A list in another order would pair a token
    // with the wrong numbers.
    const tokens = tokens_of(act_id).map((token, pool) => {
      const name = Tools.get_item_name(itemtype.ITEM, token)
      return Tools.format(Lang.blood_rule_token, name, bought[pool], limits[pool])
    })
    // A rerun leaves out the rule about charging, just as entries.ts hides the entry `charge` for
    // it.
    const lines = [
      Tools.format(Lang.blood_rule_heroes, names.join('、')),
      Tools.format(Lang.blood_rule_sure, every),
      Tools.format(Lang.blood_rule_points, integral),
      ...tokens,
      Tools.format(Lang.blood_rule_vip, user_vip),
      ...(is_rerun(act_id) ? [] : [Lang.blood_rule_charge]),
    ]
    // All rules form one entry; the break at its end parts them from what follows.
    return [{ text: `${lines.join('\n')}\n` }]
  }
}
