/*
 * Shows the forms of one hero one at a time, and sends the requests that awaken or choose one.
 * `index` is the place in the list of forms. shown() turns it into the hero, the skin and her
 * record of that form, and draw() goes on to draw_panel() where there is a record and to
 * draw_cost() where there is none. Arrows, tabs, notices and fresh_cview() all lead back to
 * draw(), so nothing on the screen is patched by hand. Awakening takes a detour through
 * celebrate(), which hides the controls until done_g is tapped.
 */
import { get_hero, hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { specimen_of } from '#hero/common/specimen_of'
import { forms_of, price_of_form, SIX_PATHS_FORM } from '#hero/state/awakening/form_rules'
import type { Form, HeroRecord } from '#hero/state/record'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { Panels } from '#ui/growth/Panels'
import { write_upright } from '#ui/text/upright'
import { CsjxLD } from './CsjxLD'
import { CsjxSJ } from './CsjxSJ'
import { CsjxSM } from './CsjxSM'
import { CsjxXJ } from './CsjxXJ'
import skin from './HeroCsjxScreen.skin.xml'
import type { ShownForm } from './shown_form'
import { side_entries } from './side_entries'

/** A skin whose form comes first, or a hero and a form; `show` only shows it, `pop` over another screen. */
type AwakeningParam = Id | { mid?: Id; type?: number; show?: number; pop?: number } | undefined

/** A form has been awakened, or a skill has risen. */
type AwakeningChange = { type?: 'js'; skill?: number; level?: number; in_team?: boolean } | undefined

/**
 * The keys are the tab types that draw_panel() gives to tab_ui, whose choice is cast to Tab
 * unchecked. A new tab therefore needs an entry both here and there.
 */
const PANELS = {
  CsjxSJ: () => new CsjxSJ(),
  CsjxXJ: () => new CsjxXJ(),
  CsjxSM: () => new CsjxSM(),
  CsjxLD: () => new CsjxLD(),
}
type Tab = keyof typeof PANELS

const AWAKENING = 'csjxjf'
/** Backgrounds are numbered like the children of a blood line. */
const BLOOD_LINE = 10_000
/**
 * From this height on the figure keeps its full size; a lower stage shrinks it.
 */
const FULL_HEIGHT = 1280
/** Room for six entries, which take the place of the right arrow where there is none. */
const ENTRIES = { width: 600, beside_arrow: 100, alone: 16 }
const BRIGHT = 1
const DIM = 0.5
/**
 * One fade, down or up, so a whole blink takes two of these.
 */
const PULSE = 1500

/** Where a hero awakens: its forms, and the lines that grow with them. */
export class HeroCsjxScreen extends view(skin)<AwakeningParam> {
  static override readonly oz_support = () =>
    [...['csjx_cig', 'CSTL', 'ZHAOJIANSCENE', 'HEROLIUDAO', 'HEROLIUDAOSTAR', 'AWAKEYW', 'LDSQ', 'LDSQTH']].map(
      (table) => `api.${table}`,
    )
  static override readonly oz_dragon = () => [AWAKENING]

  /**
   * Stays undefined until init_view(), for which draw_panel() allows.
   */
  private panels: Panels<Tab, ShownForm> | undefined
  /**
   * A place in forms_of(), counted from 0, not the type of a form. The arrows add to it without a
   * check and rely on being hidden at both ends.
   */
  private index = 0

  /**
   * A plain id or no parameter gives an empty object, so callers can destructure it. init_view()
   * reads the plain id from `adata` itself.
   */
  private get asked(): Exclude<AwakeningParam, Id | undefined> {
    return typeof this.adata === 'object' ? this.adata : {}
  }

  /** Whose forms these are: perhaps nobody's that she owns. */
  private get hero(): HeroRecord | undefined {
    // A plain id names a skin, so it too leaves `mid` undefined and means the current hero. A hero
    // asked for by `mid` but not owned gets a specimen instead of a record.
    const { mid } = this.asked
    if (mid === undefined) return retrv('HeroProxy').get_chero_info()
    return retrv('HeroProxy').get_hero_by_mid(mid) ?? specimen_of(Number(mid))
  }

  override init_view(): void {
    const { asked, figure } = this
    this.panels = new Panels<Tab, ShownForm>(this.ui_g, PANELS)
    const owned = asked.mid !== undefined && retrv('HeroProxy').get_hero_by_mid(asked.mid)
    // Makes the hero on the screen the current one. HeroLDSQAlert asks for the current hero and
    // takes no `mid`, so without this it could show somebody else's object.
    if (owned) retrv('HeroProxy').set_chid(owned)
    this.oz_fit((height) => {
      // The ratio is squared, so the figure shrinks faster than the stage: a height of 1024 gives
      // 0.8, and a scale of 0.64. `x` takes up half of the lost width, which for a figure 500 wide
      // is 90.
      const scale = Math.min(1, height / FULL_HEIGHT) ** 2
      Object.assign(figure, { scaleX: scale, scaleY: scale, x: (figure.width * (1 - scale)) / 2 })
    })
    // Listening comes before the check for a hero, so the back button works even when there is
    // nothing to draw.
    this.listen()
    const { hero } = this
    if (!hero) return
    // An object or a missing parameter becomes NaN, which equals no id. When neither id nor type
    // fits, findIndex gives -1 and the first form is shown.
    const wanted = forms_of(hero.mid).findIndex(({ id, type }) => id === Number(this.adata) || type === asked.type)
    this.index = Math.max(0, wanted)
    // A hero without a blood line counts as 1 and gets background 10000; a blood line of 3 gets
    // 30000.
    const blood_line = ApiTool.getHeroHouGongNode({ id: hero.mid })?.wenhua ?? 1
    this.bg_p.source = Tools.get_bb_res('fzbg', 0, BLOOD_LINE * blood_line)
    this.done_g.visible = false
    // draw() doesn't touch over_g, so with `show` it stays hidden while the rest is redrawn.
    this.over_g.visible = !asked.show
    this.entries.room = ENTRIES.width
    this.draw()
  }

  /**
   * The form is redrawn or celebrated first; a risen skill then opens its alert on top, with the
   * skin that is on the screen at that moment.
   */
  override fresh_cview(change?: AwakeningChange): void {
    if (change?.type === 'js') this.celebrate()
    else this.draw()
    const { skin } = this.shown() ?? {}
    if (skin && change?.skill) {
      const { skill, level = 1, in_team = false } = change
      const { hero_id: mid, type: form, talent } = skin
      Tools.pop_view('HeroCsjxUPAlert', { skill, level, in_team, form, mid, talent })
    }
  }

  private listen(): void {
    // Gives back a handler, so each arrow keeps its own step.
    const step = (by: number) => (): void => {
      this.index += by
      this.draw()
    }
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => {
      // Over another screen it closes just itself; otherwise the notice asks for the way back.
      if (this.asked.pop) Tools.close_pop('HeroCsjxScreen')
      else Tools.notice(OZ_NOTICE.SCENE_BACK)
    })
    this.oz_evter(this.left_b, 'touchTap', step(-1))
    this.oz_evter(this.right_b, 'touchTap', step(1))
    this.oz_evter(this.awaken_b, 'touchTap', () => {
      const { hero, skin } = this.shown() ?? {}
      // Nothing changes here. The new form appears when fresh_cview() is called with `js`.
      if (hero && skin) Tools.cs_data({ t: OZ_NETS.CS_CSJX_JIE, mid: hero.mid, type: skin.type })
    })
    this.oz_evter(this.choose_b, 'touchTap', this.choose)
    this.oz_evter(this.done_g, 'touchTap', () => {
      // The hint blinks in a loop, so it has to be stopped by hand before the controls come back.
      this.oz_remove_tween(this.hint_t)
      this.done_g.visible = false
      this.over_g.visible = this.back_ui.visible = true
    })
    // One answer can change dots, items and currencies together, and each of them has its own
    // notice.
    const soon = () => this.draw_soon()
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.NEW_XIAOHONGDIAN]: soon,
        [OZ_NOTICE.ITEM_NUM_CHANGED]: soon,
        [OZ_NOTICE.CURRENCY_CHANGED]: soon,
      }),
    )
  }

  private redraw = 0
  private draw_soon(): void {
    // Drops the redraw that is still waiting, so a burst of notices ends in a single draw().
    this.oz_remove_time(this.redraw)
    this.redraw = this.oz_time(this.draw, this, 0)
  }

  /**
   * Undefined means that there is no hero or no form at this place. A result whose `form` is
   * undefined is valid: the form exists but she has not awakened it. Records are looked up by
   * type, not by place.
   */
  private shown(): (Omit<ShownForm, 'form'> & { form: Form | undefined; last: number }) | undefined {
    const { hero } = this
    const forms = hero ? forms_of(hero.mid) : []
    const skin = forms[this.index]
    return hero && skin && { hero, skin, form: hero.csjx[skin.type], last: forms.length - 1 }
  }

  private draw(): void {
    const shown = this.shown()
    if (!shown) return
    const { hero, skin, form, last } = shown
    const { show } = this.asked
    // With `show` a form needs at least one star to be in colour; otherwise having awakened it is
    // enough, even at 0 stars.
    const lit = show ? !!form?.star : !!form
    this.figure.change_data(hero.mid, { skin: skin.id, breath: true })
    oz_grayfy(this.figure, lit)
    write_upright(this.name_t, hero_name(hero.mid))
    this.kind_t.text = Tools.get_cs_name(skin.type)
    this.form_t.text = skin.skin_name
    this.stars.present = lit
    this.stars.init_multiui(Tools.get_cs_star(form?.star ?? 0, { type: skin.type, talent: skin.talent, total: 7 }))
    this.draw_arrows(hero, last)
    this.tab_ui.visible = this.ui_g.visible = this.choose_b.visible = !!form
    this.locked_g.visible = !form
    if (form) this.draw_panel({ hero, skin, form })
    else this.draw_cost(shown)
    // Has to follow draw_panel(), which sets the tabs that are read here. The check for `form`
    // matters because tab_ui can still hold the tab of the form shown before.
    this.entries.set_data(side_entries(shown, !!form && this.tab_ui.type === 'CsjxLD'), hero)
  }

  private draw_arrows({ id }: HeroRecord, last: number): void {
    const { index } = this
    // Looks for a dot on the types from `from` up to but not including `to`. An empty range gives
    // false.
    const due = (from: number, to: number): boolean =>
      Array.from({ length: Math.max(0, to - from) }, (_, place) => from + place).some(
        (type) => !!Tools.get_tishi(`bbu_battle_${id}_cs_${type}`),
      )
    this.left_b.visible = index > 0
    this.right_b.visible = index < last
    this.entries.right = index < last ? ENTRIES.beside_arrow : ENTRIES.alone
    // The form at place `index` counts as type index + 1. With index 1 and last 3, the left arrow
    // asks for type 1 and the right one for types 3 and 4; the form on the screen is left to its
    // own buttons.
    set_tishi(this.left_b, due(1, index + 1))
    set_tishi(this.right_b, due(index + 2, last + 2))
  }

  private draw_cost({ hero, skin }: Pick<ShownForm, 'hero' | 'skin'>): void {
    this.cost.set_data(price_of_form(skin))
    // A specimen shows the price, but no button to pay it.
    this.awaken_b.present = !!retrv('HeroProxy').get_hero_by_mid(hero.mid)
    set_tishi(this.awaken_b, Tools.get_tishi(`bbu_battle_${hero.id}_cs_${skin.type}`))
  }

  private draw_panel(shown: ShownForm): void {
    const { hero, skin, form } = shown
    const [level, star, holiness] = Lang.scfy102
    // The star tab gets its dot only while the hero is in the team.
    const ts = retrv('HeroProxy').check_in_team(hero.id) && Tools.get_tishi(`bbu_battle_${hero.id}_cs_${skin.type}`)
    const data = [
      { type: 'CsjxSJ', txt: level },
      { type: 'CsjxXJ', txt: star, ts },
      { type: 'CsjxSM', txt: holiness },
      ...(skin.type === SIX_PATHS_FORM ? [{ type: 'CsjxLD', txt: Lang.scfy134[hero.mid] ?? Lang.ldteam07 }] : []),
    ]
    // A change of tab redraws everything and not just the panel, since the side entries depend on
    // the tab too.
    this.tab_ui.set_list({ data, width: 124 }, () => this.draw())
    this.choose_b.dimmed = !!form.status
    this.choose_b.label = form.status ? Lang.awakening_active : Lang.scfy059
    this.panels?.show(this.tab_ui.type as Tab, shown)
  }

  private choose(): void {
    const { hero, skin, form } = this.shown() ?? {}
    // A dimmed button may still be tapped, so a form already in use is turned away here as well.
    if (!hero || !skin || !form?.id || form.status) return
    // The form in use now, named in the question; the name is empty when there is none.
    const worn = forms_of(hero.mid).find(({ type }) => hero.csjx[type]?.status)
    Tools.ask_first(Tools.format(Lang.scfy100, get_hero(hero.mid)?.hero_name, worn?.skin_name ?? '', skin.skin_name), {
      t: OZ_NETS.CS_CSJX_XUANZE,
      id: form.id,
    })
  }

  /** The new form is seen alone, until she taps. */
  private celebrate(): void {
    // back_ui goes too, so she can't leave halfway; the tap on done_g brings both back.
    this.over_g.visible = this.back_ui.visible = false
    play_then(this, { name: AWAKENING, on: this.figure }, () => {
      this.draw()
      this.over_g.visible = false
      this.done_g.visible = true
      this.oz_tween(this.hint_t, { loop: true }).to({ alpha: DIM }, PULSE).to({ alpha: BRIGHT }, PULSE)
    })
  }
}
