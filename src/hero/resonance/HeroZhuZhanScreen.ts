/*
 * Shows one main hero with her partner places and lets the player seat others there, each passing
 * on a share of their attributes. Choices stay in `mine_team` while the screen is open; `new_hero`
 * lays them over the record from HeroProxy, and `look` draws slots, power and candidates from that
 * preview. Leaving sends the whole arrangement if it differs from the record. Opening a place,
 * strengthening and resetting are requested at once instead, and `fresh_cview` redraws when news
 * of a change arrives.
 */
import { hero_name } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { get_hero_zhuzhan } from '#core/battle/power/hero_attributes'
import type { Side } from '#core/battle/power/records'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { reach } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { type HeroCardData, RESONATING, TeamHeroRender } from '#hero/common/TeamHeroRender'
import type { HeroRecord } from '#hero/state/record'
import {
  LOCKED,
  leads,
  PARTNER_SLOTS,
  partners_in,
  resonance_ladder,
  seated,
  share_text,
  slot_with,
} from '#hero/state/resonance_rules'
import { type PartnersLook, PartnersScreen } from '#spirit/common/PartnersScreen'
import { play_then } from '#ui/base/play_then'
import { colors } from '#ui/theme/colors'
import { HeroZhuZhanRender, type PartnerSlotItem } from './HeroZhuZhanRender'
import { StrengthenUI } from './StrengthenUI'

type Candidate = HeroRecord & HeroCardData

/** Those who are chosen come first, then those who could be, who serve another, and who fight. */
function rank({ team_xz, stateres }: HeroCardData): number {
  // Being chosen is tested first, so a chosen hero ranks 4 whatever else her state says; idle is
  // 3, serving another 2, fighting 1.
  if (team_xz) return 4
  if (!stateres) return 3
  return stateres === RESONATING ? 2 : 1
}

const ONE_LEVEL = 1
const ALL_LEVELS = 2
const FIGHTING = 'szstate_png'
/** The effects of an opened place and of a strengthened one. */
const EFFECTS: Record<string, string> = { js: 'gm_jiesuo', qh: 'gm_qianghua' }

/** The lineups in which a hero fights. */
const lineups_of = (id: number): number[] =>
  Object.keys(retrv('HeroProxy').teams).flatMap((team) =>
    retrv('HeroProxy').get_team(team).includes(id) ? Number(team) : [],
  )

/** Lesser heroes pass a share of their attributes to a great one. */
export class HeroZhuZhanScreen extends PartnersScreen<{ mid?: Id } | undefined, PartnerSlotItem, Candidate> {
  static override readonly S_NAME: string = 'HeroZhuZhanScreen'
  static override readonly music = 'fight'
  static override readonly oz_dragon = () => Object.values(EFFECTS)

  private readonly bar = new StrengthenUI()
  /**
   * Looked up once, when the screen is built. `fresh_cview` and `leave` read this same object
   * later, so they rely on the proxy changing the record in place rather than replacing it.
   */
  private readonly cur_hero = this.adata?.mid
    ? retrv('HeroProxy').get_hero_by_mid(this.adata.mid)
    : retrv('HeroProxy').get_chero_info()
  /** The place that has just been opened. */
  private risen = 0

  override init_view(): void {
    const { cur_hero, action_g, bar, back_ui } = this
    if (cur_hero) retrv('HeroProxy').set_chid(cur_hero)
    // The choice starts from the partners already seated, so leaving without a tap finds no
    // difference.
    this.mine_team = partners_in(cur_hero?.resonance_field ?? {})
    this.select_list.renderer = HeroZhuZhanRender
    this.team_list.renderer = TeamHeroRender
    this.attr_title_t.text = Lang.herogm04
    this.tishi_t.textFlow = Tools.setKeywordColor2(Lang.herogm03, [colors.green, colors.red])
    back_ui.add_sm_btn(sm_type.resonance)
    action_g.addChild(bar)
    // The button is reached only inside `when_ready`, as in `draw_bar`, because it belongs to the
    // bar's own skin.
    bar.when_ready(() => this.oz_evter(bar.cz_b, 'touchTap', () => this.reset()))
    super.init_view()
  }

  /** With `seated`, the server has said who the partners of that hero are. */
  override fresh_cview({ type = '', seated: mid }: { type?: string; seated?: number } = {}): void {
    // News about another hero is ignored. A refresh without `seated` keeps the choice as it
    // stands, so partners not yet sent are not lost to an unrelated redraw.
    if (mid && mid === this.cur_hero?.mid) this.mine_team = partners_in(this.cur_hero.resonance_field)
    const effect = EFFECTS[type]
    if (!effect) {
      this.draw()
      return
    }
    // Places open in order, so the one just opened lies before the first that is still locked.
    // With 1 to 3 open and 4 locked, `next` is 4 and `risen` 3; with none locked, the last place
    // is meant.
    const next = slot_with(this.cur_hero?.resonance_field ?? {}, LOCKED)
    this.risen = type === 'js' ? (next || PARTNER_SLOTS.length + 1) - 1 : 0
    // The redraw waits for the effect, so the place still looks locked while it plays.
    play_then(this, { name: effect, on: this.select_list }, () => {
      if (type === 'js') Tools.float(Lang.herogm14)
      this.draw()
      // Cleared only after the redraw, which needs it for `show_qh`; left standing, it would make
      // the place flash at each later redraw.
      this.risen = 0
    })
  }

  /** The hero as it would be with the partners that are chosen now. */
  private get new_hero(): HeroRecord | undefined {
    // A shallow copy with its own field, so that unsent choices do not show up in the proxy's
    // record.
    const { cur_hero, mine_team } = this
    return cur_hero && { ...cur_hero, resonance_field: seated(cur_hero.resonance_field, mine_team) }
  }

  /**
   * Everything is computed from the preview, so power and attributes answer each tap before the
   * server hears of it. It also refreshes the strengthen bar.
   */
  protected look(): PartnersLook<PartnerSlotItem, Candidate> | undefined {
    const hero = this.new_hero
    if (!hero) return undefined
    const { mid, resonance_field: field, resonance_level: level } = hero
    this.draw_bar(hero)
    const team_info = get_team_info()
    return {
      title: Lang.herogm01,
      name: hero_name(mid),
      picture: Tools.get_mn_res(mid, 'lh', hero.use_skin),
      power: cal_fight_power(hero, { team_info }),
      adds: get_hero_zhuzhan(hero, { fate_arr: partners_in(field), team_info }),
      none: Lang.herogm22,
      slots: PARTNER_SLOTS.map((position) => {
        // A place holds a partner's mid, 0 when empty, or LOCKED. Only the first should find a
        // hero; the others leave `partner` undefined.
        const partner = retrv('HeroProxy').get_hero_by_mid(field[position] ?? 0)
        return {
          position,
          lock: field[position] === LOCKED,
          qh: share_text(level),
          show_qh: position === this.risen,
          hero: partner && { ...partner, di_txtttt: ' ' },
        }
      }),
      candidates: this.candidates(mid, team_info),
    }
  }

  private draw_bar({ mid, resonance_level: level, resonance_field }: HeroRecord): void {
    const ladder = resonance_ladder()
    // Gives a function that builds the message, so the bar can keep it until the player acts.
    const request = (type: number) => () => ({ t: OZ_NETS.CS_HERO_GMQH, mid, type })
    const ask = (): void => {
      // `reach` tells how far the things owned will go and what that costs in all. At 5 a level,
      // 14 of them lead from level 0 to 2 for 10.
      const { level: target, cost } = reach(ladder, level)
      const [price] = cost
      // Without a cost no level can be reached, and there is nothing to ask.
      if (!price) return
      const thing = Tools.get_item_name(price.type, price.id)
      Tools.ask_first(
        Tools.format(Lang.herogm19, price.num, hero_name(mid), share_text(target), thing),
        request(ALL_LEVELS)(),
      )
    }
    this.bar.when_ready(() => {
      // At level 0 with the second place still locked, nothing has been spent. The button is only
      // dimmed, and a tap on it still gets an answer from `reset`.
      this.bar.cz_b.dimmed = !level && slot_with(resonance_field, LOCKED) === 2
      this.bar.step.set_data({
        ladder,
        level,
        request: request(ONE_LEVEL),
        one_key: { label: Lang.herogm08, open: ask },
        label: Lang.herogm07,
        top: Lang.herogm17,
        short: Lang.herogm18,
      })
    })
  }

  /**
   * Heroes who lead a resonance themselves cannot be partners and are left out. The rest are
   * copied, so the marks for the list do not reach the proxy's records.
   */
  private candidates(main: number, team_info: Side): Candidate[] {
    return retrv('HeroProxy')
      .hero_arr.filter(({ mid }) => !leads(mid))
      .map((hero) => {
        // Serving this very hero does not count as taken; otherwise her own partners could not be
        // seated again after a release.
        const serves = !!hero.resonance_mid && hero.resonance_mid !== main
        const stateres = serves ? RESONATING : lineups_of(hero.id).length ? FIGHTING : ''
        const zl = cal_fight_power(hero, { team_info })
        return { ...hero, zl, stateres, team_xz: this.mine_team.includes(hero.mid) ? 2 : 0 }
      })
      .sort((one, other) => rank(other) - rank(one) || other.zl - one.zl)
  }

  /**
   * Whichever locked place is tapped, the request names the first locked one. A seated place is
   * not locked, so after a release the method ends at the next check.
   */
  protected slot_tapped({ lock, hero }: PartnerSlotItem): void {
    const { cur_hero } = this
    if (hero) this.release(hero.mid)
    if (!lock || !cur_hero) return
    const position = slot_with(cur_hero.resonance_field, LOCKED)
    if (!Tools.get_item_num(OZ_ITEM.gmzy)) Tools.float(Lang.herogm13)
    else Tools.ask_first(Lang.herogm11, { t: OZ_NETS.CS_HERO_GMJS, mid: cur_hero.mid, position })
  }

  private release(mid: number): void {
    this.mine_team = this.mine_team.filter((each) => each !== mid)
    this.draw()
  }

  /**
   * The order decides: a chosen hero is always released, then fighting and serving another are
   * refused with a reason. When no place is free, the tap does nothing.
   */
  protected tapped({ id, mid, team_xz, resonance_mid }: Candidate): void {
    const main = this.cur_hero?.mid
    const arr = lineups_of(id)
    if (team_xz) this.release(mid)
    else if (arr.length) Tools.pop_view('LYaoteamTipAlert', { dtitle: Lang.herogm06, title: Lang.herogm05, arr })
    else if (resonance_mid && resonance_mid !== main) Tools.float(Tools.format(Lang.herogm10, hero_name(resonance_mid)))
    else if (slot_with(this.new_hero?.resonance_field ?? {}, 0)) {
      this.mine_team.push(mid)
      this.draw()
    }
  }

  private reset(): void {
    const { mid = 0, resonance_level, resonance_field = {} } = this.cur_hero ?? {}
    // The same condition that dims the button in `draw_bar`; the two must stay alike.
    const untouched = !resonance_level && slot_with(resonance_field, LOCKED) === 2
    if (untouched) Tools.float(Lang.herogm27)
    else
      Tools.ask_first(
        Tools.format(Lang.herogm24, hero_name(mid)),
        { t: OZ_NETS.CS_HERO_GMCZ, mid },
        { setqueding: Lang.herogm26, setquxiao: Lang.herogm25, danger: true },
      )
  }

  protected leave(): void {
    const before = this.cur_hero
    const after = this.new_hero
    LayerManager.return_to('HeroTrainScreen')
    if (!before || !after) return
    const field = after.resonance_field
    // Places are compared one by one, so a partner who moves to another place counts as a change
    // too. `Number` lets a mid held as text equal the same number.
    const changed = PARTNER_SLOTS.some((slot) => Number(before.resonance_field[slot]) !== field[slot])
    // The whole field goes out, empty places as mid 0, not just what changed.
    const current = JSON.stringify(PARTNER_SLOTS.map((position) => ({ position, mid: field[position] })))
    if (changed) Tools.cs_data({ t: OZ_NETS.CS_HERO_GMUP, mid: before.mid, current })
  }
}
