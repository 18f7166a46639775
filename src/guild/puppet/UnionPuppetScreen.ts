/*
 * Shows the guild's puppet with its points and two ways to fight it, one by battle and one by
 * repeating the best result, and opens the popups around it. `init_view` wires the buttons, asks
 * for fresh data every 30 seconds, draws once and then may open the sugar popup. `fresh_cview`
 * redraws from the proxy, with `challenge` and `sweep` giving the fight buttons their costs,
 * refusals and actions. The functions above the class decide whether she may feed the pot and
 * whether she is to be reminded, which is noted by player in the device's storage.
 */
import type { BossFight } from '#battle/common/BossUI'
import { open_challenge } from '#battle/state/open_challenge'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { read_json } from '#core/json'
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { POT_BONUS, PUPPET, TRIES } from '../state/puppet/rules'
import { pot_calls_since } from '../state/trials/hours'
import { DAWN } from '../state/trials/rules'
import skin from './UnionPuppetScreen.skin.xml'

const union = () => retrv('UnionProxy')
/** How often she sees what the others have done, in ms. */
const OTHERS = 30_000
const HOURS = 24
const ALL = 2
const TEAM = lingyao_team.jgsl
const lineup = { t: OZ_NETS.CS_QUEUE_INFO, team_id: TEAM, skip: true } as const

/** Why she feeds nothing yet: whoever has joined does so from the next morning on. */
function why_no_feeding(): string | undefined {
  const { no_battle, first_enter, my_enter } = union()
  if (no_battle && !first_enter) return Lang.sugar18
  // Adding a day's hours to `DAWN` points to the morning after she joined.
  return Tools.s_time < Tools.get_hour_time(my_enter, HOURS + DAWN) ? Lang.sugar37 : undefined
}

/** By player: when she was last reminded of the pot on this device, in ms. */
const REMINDED = 'SUGARJX'

/** Nothing where the device cannot tell: then nobody is reminded. */
function reminders(): Record<string, number> | undefined {
  if (!storage.usable) return undefined
  try {
    // A device without the entry yields an empty record, so the first visit can still remind.
    return keyed(read_json(storage.get(REMINDED) ?? '{}'))
  } catch (error) {
    // Unreadable text counts like a missing store: `pot_waits` then returns early and leaves the
    // entry as it is.
    oz_log(`${REMINDED}: ${error}`, 'error')
    return undefined
  }
}

/** The blood line that feeds the pot. */
const COOKS = 29

/** Where there are no cooks, whoever has sugar feeds it. */
const may_feed = (): boolean =>
  ApiTool.getAPINode('XUETONG', { wh: COOKS })
    ? retrv('HeroProxy').check_scxt_has(COOKS)
    : ApiTool.getAPI('GHTLSUPPLY').some(({ equip_id }) => Tools.get_item_num(equip_id) > 0)

/** Has nothing reminded her of the pot this week, though it waits for her? */
function pot_waits(): boolean {
  // Asking also notes the reminder, so a second call in the same week returns false; call it only
  // where the popup follows.
  const shown = reminders()
  if (!may_feed() || why_no_feeding() || !shown) return false
  const own = String(Main.USER_ID)
  // `pot_calls_since` is in seconds, the notes are in ms. A player with no note gives `NaN`, which
  // is not greater or equal, so she is reminded.
  if (Number(shown[own]) >= pot_calls_since() * 1000) return false
  // The spread keeps the notes of other players on this device.
  storage.set(REMINDED, JSON.stringify({ ...shown, [own]: Tools.s_time * 1000 }))
  return true
}

function open_pot(): void {
  const refusal = why_no_feeding()
  if (refusal) Tools.float(refusal)
  else Tools.pop_view('SugarBJAlert')
}

/** A puppet that plays chess. The guild fights it for points; sugar makes everybody's fights better. */
export class UnionPuppetScreen extends view(skin) {
  static override readonly oz_support = () =>
    [
      'WL_BUFF',
      'GHTRIALPUPPET',
      'GHTRIALPUPPETACHIEVE',
      'GHTRIALPUPPETDROP',
      'GHTLSUPPLY',
      'GHTLSUPPLYBUFF',
      'FUNCTIONDESC',
    ].map((table) => `api.${table}`)

  override init_view(): void {
    this.title_ui.add_sm_btn('puppet')
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('UnionMainScreen'))
    this.oz_evter(this.pot_b, 'touchTap', open_pot)
    this.oz_evter(this.trade_b, 'touchTap', () =>
      Tools.pop_view('SugarDHAlert', { net: [{ t: OZ_NETS.CS_UNIONTL_SUGAR_DHINFO }] }),
    )
    this.oz_evter(this.awards_b, 'touchTap', () => Tools.pop_view('UnionPPAwardAlert'))
    this.oz_evter(this.day_b, 'touchTap', () => Tools.pop_view('UnionPPJZPH'))
    this.oz_evter(this.week_b, 'touchTap', () => Tools.pop_view('UnionPPBFPH'))
    this.oz_evter(this.team_b, 'touchTap', () =>
      Tools.pop_view('LYaoTeamAlert', { net: [lineup], type: 1, team_type: TEAM }),
    )
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_UNIONPP_MAIN }), this, OTHERS)
    this.fresh_cview()
    // Comes after the first drawing, so that the popup opens over the screen and not before it.
    if (pot_waits()) Tools.pop_view('SugarBJAlert')
  }

  override fresh_cview(): void {
    const { union_puppet_info: info, sugar_data: pot } = union()
    const puppet = ApiTool.getAPINode('GHTRIALPUPPET', { id: PUPPET })
    // Until both the data and the table row are there, the screen stays as it is; a later refresh
    // tries again.
    if (!info || !puppet) return
    // Ids whose buff or hero is not found add an empty list, which `flatMap` drops, so no gap
    // appears between the names.
    const helpers = info.buff_id.flatMap(
      (id) => get_hero(ApiTool.getAPINode('WL_BUFF', { id })?.hero_id ?? 0)?.hero_name ?? [],
    )
    this.boss.set_boss({
      figure: { mid: puppet.hero_id },
      name: puppet.name,
      special: Tools.format(Lang.puppet_helpers, helpers.join('、')),
      sayings: [puppet.bubble, Tools.format(Lang.sugar_pot, pot.level, pot.level * POT_BONUS)],
    })
    this.boss.set_data({
      total: Tools.format(Lang.puppet_points, amount_text(info.gh_damage)),
      best: [
        Tools.format(Lang.puppet_own_points, amount_text(info.personal_damage)),
        Tools.format(Lang.realm_best, amount_text(info.max_damage)),
      ].join('　'),
      fights: [this.challenge(), this.sweep()],
    })
    set_tishi(this.awards_b, Tools.get_tishi('jiazu_jgsl'))
  }

  private challenge(): BossFight {
    const { union_puppet_info: info } = union()
    return {
      label: Lang.boss_fight,
      cost: Tools.format(Lang.uniontrail140, info?.num_res ?? 0, TRIES),
      refusal: union().why_no_puppet(),
      action: () => {
        open_challenge({ team_id: TEAM, id: PUPPET, tip_tf: Tools.buff2flow(info?.buff_id ?? []) })
      },
    }
  }

  /** Repeats her best fight as often as she can. */
  private sweep(): BossFight {
    // Before the data has come, zeros stand in: no repeats, and no best fight to repeat, which is
    // itself a refusal.
    const { num_res = 0, gh_res = 0, max_damage: damage = 0 } = union().union_puppet_info ?? {}
    // Her own tries and the guild's both limit the repeats: 3 and 60 give 3, 3 and 2 give 2.
    const times = Math.min(num_res, gh_res)
    const told = (text: string) => Tools.setKeywordColor2(Tools.format(text, times), [colors.red, colors.jade])
    return {
      label: Lang.jjc86,
      cost: Tools.format(Lang.puppet_guild_tries, gh_res, OZ_COMMON.UNIONPP_ALLTRIALNUM),
      refusal: union().why_no_puppet() ?? (damage ? undefined : Lang.jiguan51),
      action: () =>
        Tools.pop_view('UnionTrialFightTipAlert', {
          request: { t: OZ_NETS.CS_UNIONPP_FIGHT, type: ALL },
          param: { damage, txt1: told(Lang.jiguan49), txt2: told(Lang.jiguan50) },
        }),
    }
  }
}
