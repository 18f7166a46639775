/*
 * Shows the fight of a whole zone against one beast: the beast with its life and its fight button,
 * the striker and the healer, and a row of tools. The state of the fight stays in the proxy's den,
 * and each full redraw reads it again. Buttons carry a request or open another view. What comes
 * back reaches fresh_cview, which redraws all parts first and then lets the numbers of a blow or a
 * remedy float over them. Others' blows take a shorter path and only add bullets to the beast.
 */
import { show_hit } from '#battle/common/Acty264PZObj'
import type { Choice } from '#core/battle/boons'
import { hit_type } from '#core/battle/enums'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { event_dot, first_look } from '#core/names/dots'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { date_text } from '#core/tools/periods'
import { rules } from '#core/tools/rules'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import type { EventHeroUI } from '#pvp/common/EventHeroUI'
import { first_visit } from '#pvp/common/first_visit'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { renew_with_heroes } from '#pvp/common/renew_with_heroes'
import { bullet_of } from '#social/common/bullets'
import { view } from '#ui/base/view'
import { popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { event_shop } from '#ui/trade/event_shop'
import { keepsake_tip } from '../common/keepsake_tip'
import { healer_of, striker_of } from '../state/beast/acts'
import { type Blow, choices_in, type Healing } from '../state/beast/den'
import { BOON_LEVELS, beast_force, beast_row, FULL_ENERGY, RAGE_LEVEL } from '../state/beast/rules'
import skin from './Acty264Screen.skin.xml'

const MONSTER = 1182
const TABLES = [
  'ACTNIANBATTLE',
  'ACTNIANPOINTADD',
  'ACTNIANBUFF',
  'ACTNIANBUFFHERO',
  'ACTNIANKEEPSAKE',
  'ACTNIANREVIVE',
  'ACTNIANLIBAODROP',
]
/** How often others' blows are asked for, in ms. */
const HISTORY = 90_000
/** One hit after the other, and then the beast strikes back, in ms. */
const REPLY = 600
/** How far above the foot both heroes stand. */
const ABOVE_FOOT = 372
/** Between its feet and the sheet: nothing stands there that a blow changes. */
const WORDS = 366
/** Where blows land, as a share of the beast's height: between its face and what floats at its feet. */
const BELLY = 0.78
/** On a lower stage there is no room for its words between its face and the heroes. */
const ROOM_TO_SPEAK = 1180

/**
 * A function and not a constant, so the proxy is looked up at each use and not while the module
 * loads.
 */
const events = () => retrv('Acty2Proxy')

/** By how much chance changes a blow, and what the healer does. */
const BLOW_RANGE = [0.9, 1.1] as const
const HEALING_RANGE = [0.7, 1.4] as const

/**
 * Fills the placeholders of the text with the lowest and the highest outcome. A usual blow of 1000
 * with BLOW_RANGE gives 900 and 1100; a usual remedy of 500 with HEALING_RANGE gives 350 and 700.
 * Rounding comes before amount_text, so no fraction reaches it.
 */
const range_text = (text: string, usual: number, range: readonly number[]): string =>
  Tools.format(text, ...range.map((share) => amount_text(Math.round(usual * share))))

/**
 * Awards carry their count as shuliang, while name_things is given it as num; all other fields
 * pass through unchanged.
 */
const names_of = (won: readonly Award[]): string =>
  name_things(won.map(({ shuliang: num, ...thing }) => ({ ...thing, num })))

/** The New Year's beast, which a whole zone strikes. */
export class Acty264Screen extends view(skin) {
  static override readonly S_NAME = 'Acty264Screen'
  static override readonly oz_support = () => [...TABLES.map((table) => `api.${table}`), `data.${OZ_NETS.CS_DNS_MAIN}`]
  /**
   * Keyed by the same message as the data entry in oz_support. As a getter it reads the act id
   * when asked, not when the class is defined.
   */
  static override get oz_params() {
    return { [OZ_NETS.CS_DNS_MAIN]: { act_id: events().act_nian_id } }
  }

  override readonly words_at = WORDS
  private readonly act_id = events().act_nian_id

  override init_view(): void {
    const { title_ui, btn_list, striker_ui, healer_ui, act_id } = this
    const run = events().get_acty(act_id)
    title_ui.set_title(Lang.dns01)
    title_ui.add_sm_btn('', Lang.nian_rules)
    // The renderer is set before fresh_cview at the end of this method hands the list its first
    // tools.
    btn_list.renderer = ToolRender
    for (const ui of [striker_ui, healer_ui]) ui.bottom = ABOVE_FOOT
    // Without a run the period is left unwritten, and the rest of the screen is still set up.
    if (run) this.time_t.text = Tools.format(Lang.xscb01, date_text(run.startTime), date_text(run.endTime))
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_interval(this.ask_blows, this, HISTORY)
    // Asked once directly, so that the first blows need not wait for a turn of the 90-second
    // interval.
    this.ask_blows()
    light(first_look(act_id), false)
    leave_with_season(this, act_id)
    renew_with_heroes(this, () => events().renew_beast())
    this.fresh_cview()
    // Comes after the first drawing, so the screen is already filled when the zone's view opens
    // over it.
    if (first_visit(act_id)) Tools.pop_view('Acty264Server')
  }

  /** "danmu": others' blows have come. Her own shows what it has done, and a remedy what it has healed. */
  override fresh_cview(news?: 'danmu' | Blow | Healing): void {
    // Others' blows change only the bullets here, so the heroes, the beast's life and the tools
    // are not redrawn for them.
    if (news === 'danmu') {
      this.boss.add_blows(retrv('ChatProxy').danianshou_msg.map((blow) => bullet_of(blow, Lang.nian_name)))
      return
    }
    this.draw_beast()
    this.draw_striker()
    this.draw_healer()
    this.btn_list.data = this.tools
    // The presence of the key tells a remedy from a blow, not its value: a remedy that healed 0 is
    // still shown as one. The string 'danmu' has already returned above, which matters because
    // "in" throws on a string.
    if (news && 'healed' in news) hit(this.striker_ui, news.healed, hit_type.heal)
    else if (news) this.show_blow(news)
  }

  private draw_beast(): void {
    const { beast, best, struck, hero } = events().den
    // A deadline still ahead means that the beast sleeps. This one flag fades the figure, silences
    // it, hides its force, dims the fight button and starts the countdown.
    const sleeps = beast.deadline > Tools.s_time
    const blows = events().beast_blows
    // Without a hero record Number(undefined) is NaN, and NaN > 0 is false, so a missing hero
    // counts as fallen.
    const stands = events().has_striker && Number(hero?.hero_blood) > 0
    const force = range_text(Lang.nian_blow, beast_force(this.act_id, beast.level), BLOW_RANGE)
    const rage = beast.level < RAGE_LEVEL ? Tools.format(Lang.nian_rage_later, RAGE_LEVEL) : Lang.nian_rage
    this.boss.set_boss({
      figure: { mid: MONSTER },
      name: Tools.format(Lang.dn_level, Lang.nian_name, beast.level),
      special: sleeps ? rage : `${force}　${rage}`,
      sayings: sleeps || this.height < ROOM_TO_SPEAK ? [] : Lang.nian_sayings,
    })
    // Written on each redraw, so the figure returns to full strength once the beast is awake.
    this.boss.figure.alpha = sleeps ? 0.4 : 1
    // If the table has no row for this level, the beast's present life also serves as the maximum
    // and the two are equal. The blows left never go below zero: 5 allowed and 6 struck gives 0/5.
    // The {0} after dns24 stays open for the time that is left, and when the countdown ends wake
    // is called.
    this.boss.set_data({
      total: Tools.format(Lang.nian_best, amount_text(best)),
      best: Tools.format(Lang.nian_falls, beast.inc_id),
      life: { now: beast.blood, max: beast_row(this.act_id, beast.level)?.hp ?? beast.blood },
      countdown: sleeps ? { until: beast.deadline, text: `${Lang.dns24}{0}`, done: () => this.wake() } : undefined,
      fights: [
        {
          label: Lang.jjc91,
          cost: `${Lang.dns04}${Math.max(0, blows - struck)}/${blows}`,
          dimmed: sleeps || !stands || struck >= blows,
          action: { t: OZ_NETS.CS_DNS_FIGHT, act_id: this.act_id },
        },
      ],
    })
  }

  /**
   * The proxy is told first, because fresh_cview draws whatever den holds at that moment.
   */
  private wake(): void {
    events().beast_awakes()
    this.fresh_cview()
  }

  private draw_striker(): void {
    const { act_id } = this
    const { den, has_striker } = events()
    const { hero, surge, revived: revive_num } = den
    const mid = striker_of(act_id)
    // Undefined when the striker is not hers or no hero record has come. The flag and the button
    // both follow from it: no life gives the way to win her, 0 life gives the revival, and any
    // other life gives the skill.
    const life = has_striker && hero ? { hp: hero.hero_blood, max: hero.HP } : undefined
    const fallen = !!life && life.hp <= 0
    this.striker_ui.set_data({
      mid,
      text: `${range_text(Lang.nian_blow, hero?.AD ?? 0, BLOW_RANGE)}\n${Lang.nian_life}`,
      life,
      flag: life ? (surge ? Lang.nian_surge : undefined) : Lang.brawl_not_hers,
      button: fallen
        ? {
            label: Lang.brawl_revive,
            action: () => Tools.pop_view('Acty264FuHuoAlert', { act_id, revive_num }),
            lit: true,
          }
        : this.skill_of(mid, !!life),
    })
  }

  /**
   * The bar that shows life for the striker shows energy for the healer, out of FULL_ENERGY. Below
   * that the button is her skill; once it is reached the button becomes release, and the skill
   * stays open through details.
   */
  private draw_healer(): void {
    const { den, has_healer } = events()
    const mid = healer_of(this.act_id)
    this.healer_ui.set_data({
      mid,
      text: `${range_text(Lang.nian_heals, den.hero?.SelfHealing ?? 0, HEALING_RANGE)}\n${Lang.nian_energy}`,
      life: has_healer ? { hp: den.energy, max: FULL_ENERGY } : undefined,
      awake: has_healer,
      flag: has_healer ? undefined : Lang.brawl_not_hers,
      button: den.energy < FULL_ENERGY ? this.skill_of(mid, has_healer) : this.release,
      // Her skill makes remedies stronger: it is wanted before her energy goes.
      details: this.skill_of(mid, has_healer).action,
    })
  }

  /** Her special skill, or the way to win her. */
  private skill_of(mid: number, owned: boolean) {
    // Both branches must give an action, since draw_healer also takes it alone for details.
    if (owned) return { label: Lang.nian_skill, action: () => Tools.pop_view('Acty264SkillAlert', { hero_id: mid }) }
    return { label: Lang.brawl_find, action: () => Tools.pop_view('HeroInfoView', { hero: mid }) }
  }

  /** Her energy is full. */
  private get release() {
    const { act_id } = this
    // With something to choose, the button opens the choice, and the request goes out with the
    // type she picks. With nothing to choose, the same request goes out directly with type 0.
    if (choices_in(events().den).length) return { label: Lang.nian_choose, action: () => this.choose(), lit: true }
    return { label: Lang.nian_surge, action: { t: OZ_NETS.CS_DNS_ZY, act_id, type: 0 }, lit: true }
  }

  private choose(): void {
    const { act_id } = this
    Tools.pop_view('ActySelectZY', {
      act_id,
      att_type: choices_in(events().den).map((type) => ({ type, hero_id: 0 })),
      add_val: BOON_LEVELS,
      // Returns the request for the choice and does not send it here.
      ask: ({ type }: Choice) => ({ t: OZ_NETS.CS_DNS_ZY, act_id, type }),
    })
  }

  /**
   * Plays one exchange in time: with two hits they land at 0 and 600 ms, and the beast's answer
   * follows at 1200 ms. The floating words are not delayed and come up at once.
   */
  private show_blow({ hits, taken, rage, fell, awards, tripled, more, by_boon }: Blow): void {
    const { boss, striker_ui } = this
    const { figure } = boss
    // The point lies inside the figure, but show_hit is given a place inside boss. So it goes
    // through the stage: from the figure's own coordinates to the stage's, and from there to those
    // of boss.
    const { x, y } = figure.toStage(figure.width / 2, figure.height * BELLY)
    const body = boss.toLocal(x, y)
    for (const [place, { damage, critical }] of hits.entries()) {
      const type = critical ? hit_type.baoji : hit_type.damage
      this.oz_time(() => show_hit(boss, { type, value: -damage }, body), this, place * REPLY)
    }
    if (fell) Tools.float(Tools.format(Lang.nian_fell, Lang.nian_name))
    if (awards.length) Tools.float(names_of(awards) + (tripled ? Lang.dns66 : ''))
    if (more.length) Tools.float((by_boon ? Lang.dns82 : '') + names_of(more))
    const harm = rage ? hit_type.baoji : hit_type.damage
    // The sign of taken decides: 30 shows -30 as harm, -30 shows 30 as healing, and 0 shows
    // nothing. Rage changes only the look of harm.
    if (taken) this.oz_time(() => hit(striker_ui, -taken, taken > 0 ? harm : hit_type.heal), this, hits.length * REPLY)
  }

  private ask_blows(): void {
    WebTool.web_msg(String(this.act_id), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  private get tools(): Tool[] {
    const { act_id } = this
    // Names go by position, so the order in Lang.nian_tools must stay as it is here.
    // Acty264YZAlert takes its title from the same list, at index 2.
    const [ranking, shop, help, tasks, supply, boons] = Lang.nian_tools
    return [
      { ...scene('Acty264RankEnterAlert'), art: 'thing-crown_png', name: ranking },
      { ...event_shop(act_id), art: 'thing-coin_png', name: shop },
      {
        ...popup('Acty264YZAlert', { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] }),
        art: 'thing-banner_png',
        name: help,
      },
      { ...scene('Acty264AwardAlert'), art: 'thing-gift_png', name: tasks, dot: event_dot(act_id, 'task') },
      ...(ApiTool.getAPINode('ACTNIANLIBAODROP', { act_id })
        ? [{ ...scene('Acty264SFBJScreen'), art: 'thing-chest_png', name: supply, dot: event_dot(act_id, 'gift') }]
        : []),
      {
        to: '',
        // The boons are read when the button is tapped, so the tip shows the den of that moment.
        enter: (button) => Tools.show_tip(button, { type: 'textscro', flow: this.boons }),
        art: 'thing-lotus_png',
        name: boons,
      },
    ]
  }

  /** What she has chosen so far, and what the striker's keepsake brings. */
  private get boons(): TextRun[] {
    // The words for "no boons" stand only if there is neither a chosen boon nor a surge. The
    // keepsake's part follows in either case.
    const { boons: add_data, surge } = events().den
    const chosen = rules.get_zy2_arr({ add_data, act_id: this.act_id })
    const stronger = surge ? [{ text: Tools.format(Lang.nian_surge_now, surge) }] : []
    const boons = chosen.length || surge ? [...chosen, ...stronger] : [{ text: `${Lang.nian_no_boons}\n` }]
    return [...boons, { text: '\n' }, ...keepsake_tip(Lang.nian_keepsake, this.act_id, striker_of(this.act_id))]
  }
}

/**
 * Places the number at the middle of a hero's width. Being a constant below the class, it may be
 * used only once the module has loaded, as the methods above do.
 */
const hit = (ui: EventHeroUI, value: number, type: hit_type): void =>
  show_hit(ui, { type, value }, { x: ui.width / 2, y: 70, size: 0.8 })
