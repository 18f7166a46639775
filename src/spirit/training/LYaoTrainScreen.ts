/*
 * Shows one spirit at a time with its figure, power, entries and growth panels, and steps through
 * the player's spirits. The index into a fixed list of ids is the main state; the record is read
 * anew by id, so each draw shows current values. Changes of spirit, tab or data all lead to draw,
 * which sets up the tabs before the panel and the figures that depend on them. A change in item
 * counts takes a shorter way and refreshes just the panel and the weapon.
 */
import { get_talent } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { tween_type } from '#core/names/views'
import { SystemTool } from '#core/system/SystemTool'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { Picture } from '#engine/pictures/Picture'
import { HeroEntryRender } from '#hero/common/HeroEntryRender'
import { HeroHPUI } from '#hero/common/HeroHPUI'
import { HeroSJUI } from '#hero/common/HeroSJUI'
import { get_elf_by_type } from '#spirit/state/lists'
import type { ElfRecord } from '#spirit/state/record'
import { BODY_FROM, BODY_TRAINER, support_of } from '#spirit/state/spirit_lines'
import { ARMED_TALENT } from '#spirit/state/weapon_lines'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import type { TabData } from '#ui/controls/TabRender'
import { Panels } from '#ui/growth/Panels'
import { write_upright } from '#ui/text/upright'
import { facts_of } from '../common/facts'
import { weapon_slot } from '../weapons/weapon_slot'
import skin from './LYaoTrainScreen.skin.xml'
import { LYLTUI } from './LYLTUI'
import { LYSZUI } from './LYSZUI'
import { SpiritSkillsUI } from './SpiritSkillsUI'
import { type SpiritEntry, spirit_entries } from './spirit_entries'

/**
 * The values serve as tab types, as keys of the panels and as places in WORDS, so a new page needs
 * an entry in each. The body page is 3, for example, and takes text 6.
 */
enum page {
  level,
  stars,
  skills,
  body,
  support,
}
/** Their words in the texts `herotrain`. */
const WORDS = [0, 1, 3, 6, 7]

/** ms for which the hero and the spirit are seen in turn, in which one gives way to the other, and of a whole turn. */
const HERO_STAYS = 2000
/**
 * Both stays are counted from the start of a turn, before the fade begins.
 */
const SPIRIT_STAYS = 5000
const FADE = 500
/**
 * Longer than the longest stay with its fade, 5,500 ms, so both tweens have ended before the roles
 * change.
 */
const TURN = 7000
/** From here on the power has word units. */
const SHORT = 1e6

/** The hero whom a spirit may call, if there is one. */
const hero_of = ({ mid }: ElfRecord): number => support_of(mid, get_talent(mid))?.hero_id ?? 0

/**
 * The first three tabs are there for each spirit and never grey. The body tab needs a high enough
 * talent and the bond tab a hero; either is grey until the player owns the hero whom it depends
 * on.
 */
function tabs_of(spirit: ElfRecord): TabData[] {
  const talent = get_talent(spirit.mid)
  const hero = hero_of(spirit)
  const owns = (mid: number): boolean => !!retrv('HeroProxy').get_hero_by_mid(mid)
  const tabs = [
    ...[page.level, page.stars, page.skills].map((type) => ({ type, grey: false })),
    ...(talent >= BODY_FROM ? [{ type: page.body, grey: !owns(BODY_TRAINER) }] : []),
    ...(hero ? [{ type: page.support, grey: !owns(hero) }] : []),
  ]
  return tabs.map((tab) => ({ ...tab, txt: Lang.herotrain[WORDS[tab.type] ?? 0] ?? '' }))
}

/** Where a spirit is raised. The arrows step through all of them. */
export class LYaoTrainScreen extends view(skin)<Id> {
  static override readonly oz_support = () => [
    ...[...HeroSJUI.NEEDS, ...HeroHPUI.NEEDS, 'api.ELFADVANCECOST', 'api.ELF_STARADDRATIOEXP', 'api.ELF_BODY_LEVEL'],
    `data.${OZ_NETS.CS_LINGYAO_INFO}`,
  ]

  /**
   * Taken once when the screen is made, so the order under the arrows holds still even if raising
   * a spirit would sort it elsewhere.
   */
  private readonly ids = get_elf_by_type('all').map(({ id }) => id)
  /**
   * Relies on ids, so it must stand below it: fields are set in order. An id that is not in the
   * list gives -1, which becomes the first spirit.
   */
  private index = Math.max(0, this.ids.indexOf(Number(this.adata)))
  private panels: Panels<page, Id> | undefined
  private turn = 0

  /**
   * Looks the record up on each access and keeps no copy. It is undefined when the player has no
   * such spirit, and the drawing methods then stop.
   */
  private get spirit(): ElfRecord | undefined {
    return retrv('LingYaoProxy').get_elf_by_id(this.ids[this.index] ?? 0)
  }

  override init_view(): void {
    // She may have given it the name.
    this.name_t.fontFamily = 'body'
    // The panels are given as functions and not as finished objects, keyed by the type of their
    // tab.
    this.panels = new Panels<page, Id>(this.ui_g, {
      [page.level]: () => new HeroSJUI(),
      [page.stars]: () => new HeroHPUI(),
      [page.skills]: () => new SpiritSkillsUI(),
      [page.body]: () => new LYLTUI(),
      [page.support]: () => new LYSZUI(),
    })
    this.entry_list.renderer = HeroEntryRender
    this.oz_time(() => this.oz_tween(this.figure_g, { type: tween_type.breath }), this, 0)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => SystemTool.check_screen('TeamScreen', { type: 'elf' }))
    this.oz_evter(this.left_p, 'touchTap', () => this.step(-1))
    this.oz_evter(this.right_p, 'touchTap', () => this.step(1))
    this.oz_evter(this.entry_list, 'itemTap', ({ item }: ListEvent<SpiritEntry>) => item?.act())
    // This comes before the tab changes, so preventing it keeps the current one while the toast
    // explains the grey tab.
    this.oz_evter(this.fun_list, 'changing', (event: ListEvent<TabData>) => {
      if (!event.item?.grey) return
      event.prevent()
      this.tell_closed(Number(event.item.type))
    })
    this.oz_mediator(new ItemNumMediator({ fresh_cview: () => this.restocked() }))
    if (this.spirit) this.fun_list.set_list({ data: tabs_of(this.spirit) })
    this.draw()
  }

  override way_back(): Id {
    // The arrows may have moved on, so the way back leads to the spirit now shown and not to the
    // one first opened.
    return this.ids[this.index] ?? 0
  }

  /** "jfen": the bond with its hero has just begun. */
  override fresh_cview(body?: 'jfen'): void {
    // Any other refresh draws in the usual way; only a fresh bond plays its animation.
    this.draw(body === 'jfen')
  }

  private restocked(): void {
    const { spirit } = this
    if (!spirit) return
    this.panels?.fresh(spirit.id)
    this.draw_weapon(spirit)
  }

  private draw_weapon(spirit: ElfRecord): void {
    // Set for each spirit, as the slot would otherwise stay visible after a step to one that wears
    // no weapon.
    this.yq_b.visible = get_talent(spirit.mid) === ARMED_TALENT
    if (this.yq_b.visible) this.yq_b.data = weapon_slot(spirit)
  }

  private step(by: number): void {
    const { ids } = this
    // Adding the length keeps the remainder from going negative: with five spirits a step back
    // from 0 gives (0 - 1 + 5) % 5 = 4, the last one.
    this.index = (this.index + by + ids.length) % ids.length
    this.draw()
  }

  private tell_closed(type: page): void {
    // With the bond tab closed, the toast names the blood line and the name of the hero who is
    // missing. The body tab, or a hero without a row, gets the general text.
    const hero = ApiTool.getHeroHouGongNode({ id: this.spirit ? hero_of(this.spirit) : 0 })
    if (type === page.support && hero)
      Tools.float(Tools.format(Lang.lysz11, Tools.get_wh_name(hero.wenhua), hero.hero_name))
    else Tools.float(Lang.ly018)
  }

  /**
   * Runs for each step, tab change and refresh, so it must set every part again and not count on
   * what the last spirit left behind.
   */
  private draw(bonded = false): void {
    const { spirit, fun_list } = this
    if (!spirit) return
    // Tells the proxy which spirit is chosen, before the parts below are drawn.
    retrv('LingYaoProxy').set_chid(spirit.id)
    const { name, level, talent_name, shine, aptitude, stars } = facts_of(spirit)
    write_upright(this.name_t, name)
    this.kind_t.text = talent_name
    this.shine_t.present = shine
    this.lv_t.text = `${level}${Lang.ji}`
    this.aptitude_t.text = aptitude
    this.zl_t.text = amount_text(cal_fight_power(spirit), SHORT)
    this.stars.init_multiui(stars)
    this.draw_weapon(spirit)
    this.entry_list.data = spirit_entries(spirit)
    fun_list.set_list({ data: tabs_of(spirit), width: 118 }, () => this.draw())
    // After a step the same tab may be grey for the new spirit. The level tab is first and never
    // grey; choosing it must come before the panel is shown by type.
    if (fun_list.selectedItem?.grey) fun_list.selectedIndex = 0
    this.panels?.show(Number(fun_list.type), spirit.id)
    this.show_figures(spirit, bonded)
  }

  /** Beside its bond the spirit and its hero are seen in turn. */
  private show_figures(spirit: ElfRecord, bonded: boolean): void {
    // Starts from a known picture each time: on the bond page the hero is opaque and the spirit
    // hidden, elsewhere the other way round.
    const { elf_p, hero_p } = this
    const hero = Number(this.fun_list.type) === page.support ? hero_of(spirit) : 0
    // The last draw may have left a timer and tweens running. Without this, each redraw would add
    // another chain that fades the same two pictures.
    this.oz_remove_time(this.turn)
    for (const part of [elf_p, hero_p]) this.oz_remove_tween(part)
    elf_p.source = Tools.get_elf_res(spirit.mid, 'role')
    hero_p.source = hero ? Tools.get_mn_res(hero, 'lh') : ''
    hero_p.alpha = hero ? 1 : 0
    elf_p.alpha = 1 - hero_p.alpha
    // The hero has its colours once the bond exists. Right after it begins the picture stays as
    // before, until the animation is over.
    oz_grayfy(hero_p, spirit.assist_level > 0 && !bonded)
    if (!hero) return
    // The second draw comes without bonded, so it colours the hero and begins the alternation
    // instead of playing the animation again.
    if (bonded) play_then(this, 'lyhzhu', () => this.draw())
    else this.alternate(hero_p, elf_p)
  }

  /**
   * Fades front out and back in together, then calls itself with the two exchanged. The hero gives
   * way from 2,000 to 2,500 ms; at 7,000 the spirit becomes the front, gives way from 12,000 to
   * 12,500, and at 14,000 the hero leads again.
   */
  private alternate(front: Picture, back: Picture): void {
    const stays = front === this.hero_p ? HERO_STAYS : SPIRIT_STAYS
    this.oz_tween(front).wait(stays).to({ alpha: 0 }, FADE)
    this.oz_tween(back).wait(stays).to({ alpha: 1 }, FADE)
    // The handle is renewed with each turn, so that show_figures can stop the chain wherever it
    // stands.
    this.turn = this.oz_time(() => this.alternate(back, front), this, TURN)
  }
}
