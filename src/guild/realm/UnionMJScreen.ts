/*
 * Shows the bosses of the realm in a list and, for the chosen one, its figure, its life, what can
 * be done and the tools that belong to it. The state comes from UnionProxy; the screen itself
 * keeps only the hero id of the choice. Taps and messages lead back to fresh_cview, which rebuilds
 * the list, then draw_boss and draw_tools. A boss's state decides its fight buttons, and whether
 * it is special decides its tools. The main message is asked for again at an interval and when the
 * countdown ends.
 */
import type { BossFight } from '#battle/common/BossUI'
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { unionmj_state } from '#core/names/social'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { TransferTagTools } from '#core/tools/transfer'
import { buy_tries } from '#core/tools/tries'
import { rules_around } from '#ui/alerts/TYwordShuoMingAlert'
import { view } from '#ui/base/view'
import { set_count } from '#ui/buttons/count'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { BossHeadRender } from '../common/BossHeadRender'
import { address_of, REALM_GIFTS } from '../state/gifts/channels'
import { is_manager } from '../state/offices'
import { claim_dot, type RealmEntry } from '../state/realm/Realm'
import { check_special_mj, group_of, MORNING, STARS_OF_HERO, support_of } from '../state/realm/rules'
import skin from './UnionMJScreen.skin.xml'

const union = () => retrv('UnionProxy')
/** How often she sees what the others have done, in ms. */
const OTHERS = 30_000
/** The keepers are low and wide. */
const LARGE = 1.5
/** The row of the rule that speaks of the keys. */
const KEYS_RULE = 9
/**
 * The lineup request, the team window and the challenge share this id, so the team she arranges is
 * the one that fights.
 */
const TEAM = lingyao_team.ghsecret
const lineup = { t: OZ_NETS.CS_QUEUE_INFO, team_id: TEAM, skip: true } as const

/** What her own heroes add to each fight against a special boss, by their stars. */
function star_gains(stage: number): string[] {
  // A stage that has no stars of its own is looked up as type -1, and when no rows are found the
  // result is an empty list without a heading.
  const rows = ApiTool.getAPINodes('KFJJCCSJJ', { type: STARS_OF_HERO[stage] ?? -1 }) ?? []
  const lines = rows.map((row) => {
    const keys = row.point ? [{ type: itemtype.ITEM, id: row.point, num: row.num }] : []
    return { star: row.star, text: name_things([...keys, ...awards.get_award(row.extra_item)]) }
  })
  // Only stars that change the text are kept, each compared with the row just before it. If stars
  // 1 and 2 give the same and 3 gives more, the lines tell of 1 and 3.
  const changed = lines.filter(({ text }, place) => text !== lines[place - 1]?.text)
  return changed.length
    ? [Lang.mjsf34, ...changed.map(({ star, text }) => Tools.format(Lang.realm_star_gain, star, text))]
    : []
}

/** The secret realm: one of its bosses is fought by the whole guild. */
export class UnionMJScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    `data.${OZ_NETS.CS_UNIONMJ_ACHIVE}`,
    ...['GHSECRETSTAGE', 'GHSECRETACHIEVEMENT', 'GHSECRETAWARDDPS', 'FUNCTIONDESC', 'KFJJCCSJJ'].map(
      (table) => `api.${table}`,
    ),
  ]

  /** The boss that she has chosen, by its hero. */
  private chosen = 0

  override init_view(): void {
    // Another view may have left the name of a boss in TransferTagTools; if several entries bear
    // it, the last one is taken.
    const named = union()
      .union_mijing_stage.filter(({ name }) => name === TransferTagTools.jz_mj_select_name)
      .at(-1)
    // The name is used up here, so that the next visit does not jump to the same boss again.
    TransferTagTools.jz_mj_select_name = ''
    this.chosen = named?.hero_id ?? 0
    this.list.renderer = BossHeadRender
    this.title_ui.add_sm_btn('secret')
    // Wrapped in an arrow function so that explain keeps this screen as its this.
    this.title_ui.on_explain = () => this.explain()
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('UnionMainScreen'))
    this.oz_evter(this.list, 'change', this.choose)
    this.oz_evter(this.tasks_b, 'touchTap', () =>
      Tools.pop_view('UnionTaskAlert', { net: [{ t: OZ_NETS.CS_UNIONTL_ACHIEVEMENT, skip: true }] }),
    )
    // The entry is read at the tap, not at the binding, so the window opens for the boss chosen by
    // then.
    this.oz_evter(this.feats_b, 'touchTap', () => Tools.pop_view('UnionMJAchieveAlet', this.entry.id))
    this.oz_evter(this.gifts_b, 'touchTap', this.open_gifts)
    this.oz_evter(this.ranks_b, 'touchTap', () => Tools.pop_view('UnionMJPHEnter'))
    this.oz_evter(this.support_b, 'touchTap', this.open_support)
    this.oz_evter(this.bonus_b, 'touchTap', () => Tools.pop_view('UnionMJJJAlert', this.entry.id))
    this.oz_evter(this.team_b, 'touchTap', () =>
      Tools.pop_view('LYaoTeamAlert', { net: [lineup], type: 1, team_type: TEAM }),
    )
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_UNIONMJ_MAIN }), this, OTHERS)
    // Somebody may have given her something since the login.
    Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(REALM_GIFTS), skip: true })
    // The list has to be filled before it can be scrolled to the chosen boss.
    this.fresh_cview()
    const place = this.entries.indexOf(this.entry)
    // Two bosses stay in view above the chosen one: place 5 scrolls to 3, and places 0 to 2 to the
    // top.
    this.list.scrollTo(Math.max(0, place - 2))
  }

  override fresh_cview(): void {
    const { entries, entry } = this
    // The copies for the list replace the numeric state with its text, which is empty for bosses
    // still out of reach. Code that needs the number must read entries, not the list's data.
    this.list.data = entries.map((each) => {
      const far = each.state === unionmj_state.lack
      return { ...each, far, state: far ? '' : Lang.realm_states[each.state], ts: this.is_lit(each) }
    })
    // New data comes first and the selection after it, as the index refers to the rows just set.
    this.list.selectedIndex = entries.indexOf(entry)
    this.draw_boss(entry)
    this.draw_tools(entry.id)
  }

  private get entries(): RealmEntry[] {
    return union().union_mijing_stage
  }

  /** Without a choice of hers it is the first, which can be fought. */
  private get entry(): RealmEntry {
    // The choice is found again by hero at each call, so it survives a refresh that brings new
    // entry objects. If it matches none, the first entry serves.
    const { entries } = this
    const entry = entries.find(({ hero_id }) => hero_id === this.chosen) ?? entries[0]
    if (!entry) throw new Error('The realm has no bosses')
    return entry
  }

  private choose(): void {
    // The list has the same order as entries, so its index can be used there. No selection gives
    // 0, which falls back to the first boss.
    this.chosen = this.entries[this.list.selectedIndex]?.hero_id ?? 0
    this.fresh_cview()
  }

  /**
   * The special bosses share the dot of the gifts, so they light up together; each other boss has
   * a dot for its own achievements.
   */
  private is_lit = ({ id }: RealmEntry): boolean =>
    !!Tools.get_tishi(check_special_mj(id) ? REALM_GIFTS.dot : claim_dot(id))

  private draw_boss(entry: RealmEntry): void {
    const { id, hero_id, state } = entry
    const stage = ApiTool.getAPINode('GHSECRETSTAGE', { id })
    // The running fight is kept by the group of the stage, not by its id, and is missing when
    // nothing is known of one.
    const boss = union().unionmj_stage[group_of(id)]
    const hero = get_hero(hero_id)
    // Without a row in the table the boss is left as drawn before, while fresh_cview still goes on
    // to the tools.
    if (!stage) return
    // Without a running fight the bar is full, as HP of the stage stands for both numbers.
    const life = { now: boss?.hp ?? stage.HP, max: stage.HP }
    this.boss.set_boss({
      figure: { mid: hero_id, scal: LARGE },
      name: state === unionmj_state.lack || state === unionmj_state.lock ? entry.name : stage.boss_name,
      sayings: hero ? [hero.text] : [],
    })
    // A special boss gets no life at all, since spreading false adds no key. The countdown exists
    // only while the boss is open, and at its end the main message is asked for again, which
    // brings the new state.
    this.boss.set_data({
      total: Tools.format(Lang.realm_best_of_all, amount_text(union().unionmj_maxdam)),
      best: Tools.format(Lang.realm_best, amount_text(union().secret_damage_max[id] ?? 0)),
      ...(!check_special_mj(id) && { life }),
      item: `${itemtype.ITEM}|${OZ_ITEM.mjys}`,
      more_items: () => this.buy_keys(),
      countdown:
        boss && state === unionmj_state.open
          ? { until: boss.end_time, text: Lang.home_rest, done: () => Tools.cs_data({ t: OZ_NETS.CS_UNIONMJ_MAIN }) }
          : undefined,
      fights: this.fights(entry, stage),
    })
  }

  /** What can be done about it now. */
  private fights({ id, hero_id, state }: RealmEntry, stage: Row<'GHSECRETSTAGE'>): readonly [BossFight, BossFight?] {
    const feats = {
      label: Lang.realm_states_done,
      lit: Tools.get_tishi(claim_dot(id)),
      action: () => Tools.pop_view('UnionMJAchieveAlet', id),
    }
    // The first entry of the result is the main button, and only an open boss has a second one,
    // for repeating. A refusal that is undefined leaves the button usable.
    switch (state) {
      case unionmj_state.open:
        return [this.challenge(stage), this.sweep(stage)]
      case unionmj_state.lock: {
        // True as soon as the time that get_hour_time gives for MORNING has been reached, that
        // very second included.
        const late = Tools.get_hour_time(Tools.s_time, MORNING) <= Tools.s_time
        const mayOpen = is_manager(union().my_zhiwu)
        // Her office is tested before the hour, so a member who may not open a boss is told that
        // at any time of day. A manager is refused only until the morning hour.
        const refusal = mayOpen ? (late ? undefined : Lang.mijing025) : Lang.mijing009
        const action = () => Tools.pop_view('UnionMJSelectAlert', hero_id)
        return [{ label: Lang.realm_open, cost: Lang.realm_openers, refusal, action }]
      }
      case unionmj_state.lack:
        // The refusal tells what is still needed to unlock the boss, so the action has nothing to
        // do.
        return [{ label: Lang.realm_states[state], refusal: union().check_unlock_info(id), action: () => {} }]
      case unionmj_state.end:
        return [{ label: Lang.realm_tools[3], action: () => Tools.pop_view('UnionMJPHEnter') }]
      default:
        return [feats]
    }
  }

  private challenge(stage: Row<'GHSECRETSTAGE'>): BossFight {
    return {
      label: Lang.boss_fight,
      cost: name_things(awards.get_award(stage.cost_equip)),
      refusal: union().why_no_fight(stage.id),
      action: () => {
        open_challenge({ team_id: TEAM, id: stage.id })
      },
    }
  }

  /** Repeats her best fight. */
  private sweep(stage: Row<'GHSECRETSTAGE'>): BossFight {
    // A stage without a recorded best counts as 0, and 0 refuses the button, as there is no fight
    // to repeat.
    const damage = union().secret_damage_max[stage.id] ?? 0
    const costs = awards.get_award(stage.cost_equip)
    // The scarcest cost sets the number of runs: 7 of a thing that costs 2 and 5 of one that costs
    // 1 allow 3 and 5, so 3 are left. The stage must have a cost, because the minimum of nothing
    // is Infinity.
    const left = Math.min(...costs.map(({ type, id, num }) => Math.floor(Tools.get_item_num(id, type) / num)))
    return {
      label: Lang.jjc86,
      refusal: damage ? undefined : Lang.jfs20,
      action: () =>
        Tools.pop_view('JJCKuaFuSLYJAlert', {
          damage,
          awards: union().realm_spoils(stage.id, damage),
          left,
          note: Tools.format(Lang.mjtz01, name_things(awards.get_award(stage.cost_equip))),
          // It is the same message as for a fight, but with saodang and the number of runs in
          // place of the damage.
          ask: (cishu) => ({ t: OZ_NETS.CS_UNIONMJ_FIGHT_JS, stage_id: stage.id, saodang: 1, cishu }),
        }),
    }
  }

  /** The special bosses have gifts and rankings, the others achievements. */
  private draw_tools(id: number): void {
    // Gifts, rankings and bonus go together and exclude the achievements. Support is decided
    // separately, by whether the stage has a support type above 0.
    const special = check_special_mj(id)
    this.feats_b.present = !special
    for (const button of [this.gifts_b, this.ranks_b, this.bonus_b]) button.present = special
    this.support_b.present = support_of(id) > 0
    set_count(this.bonus_b, union().realm_helps(id))
    set_tishi(this.tasks_b, Tools.get_tishi('jiazu_jzmj_task'))
    set_tishi(this.feats_b, Tools.get_tishi(claim_dot(id)))
    set_tishi(this.gifts_b, Tools.get_tishi(REALM_GIFTS.dot))
  }

  private open_gifts(): void {
    const net = [{ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(REALM_GIFTS) }]
    Tools.pop_view('UnionMJSFZLScreen', { id: this.entry.id, net })
  }

  private open_support(): void {
    // The same type goes to the window and into the request, so that the window counts the support
    // it has asked for.
    const stype = support_of(this.entry.id)
    Tools.pop_view('UnionMJSupportAlert', { stype, net: [{ t: OZ_NETS.CS_KFJJC_SUPPORT, secret: stype }] })
  }

  private buy_keys(): void {
    // Only the first part of the cost is used as the price. If the table has no row, both price
    // keys are left out.
    const [price] = awards.get_award(ApiTool.getAPINode('GHSECRETEQUIP', { equip_id: OZ_ITEM.mjys })?.cost)
    buy_tries({
      item: OZ_ITEM.mjys,
      limit: Tools.get_vip_limit('secret_key'),
      // A function, so that the number is read when it is needed and counts keys bought in the
      // meantime.
      bought: () => union().hasbuy_mjys,
      ask: { t: OZ_NETS.CS_UNIONMJ_BUYMJYS, num: 1 },
      ...(price && { price: price.num, ccy_type: price.type }),
    })
  }

  /** The rules, what her VIP level allows, and what damage brings. */
  private explain(): void {
    const { id } = this.entry
    // Two stages have rules of their own and every other id falls back to the common text.
    const kind = { 1101: 'secret_sfbl', 1201: 'secret_yfxj' }[id] ?? 'secret'
    const tiers = ApiTool.getAPINodes('GHSECRETAWARDDPS', { gonghui_secret_id: id }) ?? []
    const { hasbuy_mjys } = union()
    const keys = Tools.format(Lang.mijing027, hasbuy_mjys, Tools.get_vip_limit('secret_key'))
    // Asks for the limit one VIP level above hers; if that gives 0 or nothing, the sentence about
    // more keys is dropped.
    const next_limit = Tools.get_vip_limit('secret_key', retrv('GameProxy').user_vip + 1)
    const more_keys = next_limit ? Tools.format(Lang.mijing028, next_limit) : ''
    // The text of the awards separates with signs, which become a wide space for | and a new line
    // for &, so a|b&c is shown as two lines.
    const lines = tiers.length
      ? Tools.award2sm(tiers, battle_mode.ghsecret).replaceAll('|', '　').replaceAll('&', '\n')
      : ''
    const rules = rules_around(kind, KEYS_RULE, [{ text: `${keys}${more_keys}\n` }])
    // The gains by stars stand before the damage tiers; a boss without such gains adds no lines
    // here.
    Tools.pop_view('GeneralExplainAlert', { textFlow: [...rules, { text: [...star_gains(id), lines].join('\n') }] })
  }
}
