/*
 * Shows a skin while it is sealed, and once a royal one is unsealed, lets it grow along its
 * tracks. Draw chooses between the two looks from the hero's record and leaves the tracks to
 * draw_track. Taps send requests; the views change when the answer comes back through fresh_cview.
 * The skin's id and the hero are read once, when the alert is made.
 */
import { get_attr_desc } from '#core/battle/attr/display'
import { imageAttrAdd } from '#core/battle/power/sources/awakening'
import { retrv } from '#core/facade/proxies'
import { type Cost, sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { skin_dot } from '#hero/state/Skins'
import {
  is_unsealed,
  skin_ladder,
  step_of,
  TRACK_NAMES,
  TRACKS,
  type Track,
  track_cap,
  track_row,
} from '#hero/state/skin_tracks'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { tell_short } from '#ui/growth/short'
import { skin_lines, skin_steps, skin_title } from './looks'
import type { SkinRow } from './ZhuangbanRender'
import skin from './ZhuangSuoAlert.skin.xml'

export interface SkinParam {
  mid: number
  api: SkinRow
}

/**
 * Keyed by the change that fresh_cview is told of, so a new track needs an entry here as well as
 * in AT_TOP.
 */
const EFFECTS = { skin_lvup: 'sdsji', skin_advance: 'xzjfeng', skin_refine: 'xzjfengdj' }
const AT_TOP = { lvup: 'xinzhlv08', advance: 'xinzh02', refine: 'xinzh04' } as const
/**
 * Asks for both kinds of gain in one sum; show_tips asks for them apart.
 */
const BOTH = { dt: true, all: true }

/** Unseals a skin, and raises a royal one along its tracks. */
export class ZhuangSuoAlert extends popup(skin)<SkinParam> {
  private readonly id = this.adata.api.id
  private readonly hero = retrv('HeroProxy').get_hero_by_mid(this.adata.mid)

  override init_view_by_type(): void {
    this.oz_evter(this.jiefeng_b, 'touchTap', this.jiefeng)
    this.oz_evter(this.sxzlian_b, 'touchTap', this.show_tips)
    this.role_p.source = Tools.get_mn_res(this.adata.mid, 'role', this.id)
    this.cost.set_data(this.price)
    this.draw()
  }

  readonly by_name = true

  /**
   * An unsealing closes this alert and tells the skin screen which skin was added. A step on a
   * track keeps it open, draws the new level and plays the effect of that track.
   */
  override fresh_cview(change: 'skin_jf' | `skin_${Track}`): void {
    if (change === 'skin_jf') {
      this.close_self()
      Tools.fresh_view({ id: this.id, add: true }, 'ZhuangbanScreen')
    } else {
      this.draw()
      play_then(this, { name: EFFECTS[change], on: this.figure_g, scale: 0.5 }, () => {})
    }
  }

  /** Of unsealing it. */
  private get price(): Cost {
    // What it costs to unseal the skin, used both for the price shown and for the check before
    // asking.
    return sum(ApiTool.getAPINode('SKIN', { id: this.id })?.unlock_item)
  }

  /**
   * Without the hero's record nothing is drawn, and the texts of the skin stay as they are.
   */
  private draw(): void {
    const { hero, id } = this
    if (!hero) return
    const unsealed = is_unsealed(hero, id)
    const royal = Tools.check_royal_skin(id)
    // Tracks need both: a sealed royal skin and an unsealed plain one take the other branch, which
    // shows the gains of the skin without any steps.
    const grows = unsealed && royal
    Object.assign(this.name_t, skin_title(hero, id, this.adata.api.gamename))
    oz_grayfy(this.role_p, unsealed)
    this.chain_p.visible = this.seal_g.present = !unsealed
    this.sxzlian_b.visible = this.track_list.present = this.step_ui.present = grows
    if (grows) this.draw_track(hero)
    else {
      this.state_t.text = unsealed ? Lang.jfcloth010 : Lang.jfcloth015
      // An unsealed skin that gets here is a plain one, so royal matters just for the sealed: they
      // are told of something more.
      this.desc_t.text = unsealed ? Lang.jfcloth011 : royal ? Lang.jfcloth017 : Lang.jfcloth003
      this.compare.set_data({ lines: skin_lines(imageAttrAdd({ image_id: id }, BOTH)) })
    }
  }

  private draw_track(hero: HeroRecord): void {
    const { id, track_list } = this
    // The type of a tab is its index in TRACK_NAMES, and the same index picks the texts from the
    // arrays in Lang, so their orders must agree.
    const data = TRACK_NAMES.map((track, type) => ({
      type,
      txt: Lang.jfcloth020[type],
      ts: Tools.get_tishi(`${skin_dot(hero, id)}_${track}`),
    }))
    track_list.set_list({ data, width: 184 }, () => this.draw())
    // If the list gives no usable index, the track falls back to lvup.
    const index = Number(track_list.type)
    const track = TRACK_NAMES[index] ?? 'lvup'
    const level = step_of(track, hero, id)
    const row = (step: number) => track_row(track, id, step)
    // A step without a row gives no gains, so past the last step the comparison has no later side.
    // On lvup the gains are worked out from the step; on the other tracks the row itself holds
    // them.
    const adds = (step: number) =>
      row(step) && (track === 'lvup' ? imageAttrAdd({ image_id: id, level: step }, BOTH) : row(step))
    // A row without a name is called by its number and the word for level.
    const name = (step: number) => row(step) && String(row(step)?.name ?? `${step}${Lang.ji}`)
    // An empty targetLv goes with a single step, while the one-key way passes the level to reach.
    const request = (targetLv: number | '') => ({ t: TRACKS[track].t, mid: hero.mid, skin_id: id, targetLv })
    this.alert_title_t.text = Lang.jfcloth019[index]
    this.state_t.text = skin_steps(hero, id)
    this.desc_t.text = track === 'refine' ? Lang.xinzh03 : Lang.jfcloth016
    this.compare.set_data({
      lines: skin_lines(adds(level), adds(level + 1)),
      names: [name(level) ?? '', name(level + 1)],
      of: track,
    })
    // The cap and the ladder differ by track, so a change of tab has to set all of this again.
    this.step_ui.set_data({
      ladder: skin_ladder(track, id),
      level,
      label: Lang.jfcloth020[index],
      top: Lang[AT_TOP[track]],
      judge: 'server',
      unit: track === 'lvup' ? 'lv' : 'jie',
      request: () => request(''),
      gate: { cap: track_cap(track, hero), text: Lang.xinzhlv07, judge: 'server' },
      one_key: { label: Lang.jfcloth022 + Lang.jfcloth020[index], request },
    })
  }

  /**
   * When something is lacking, tell_short says so and no request goes out.
   */
  private jiefeng(): void {
    if (tell_short(this.price, { short: Lang.jfcloth014 })) return
    Tools.cs_data({ t: OZ_NETS.CS_HERO_SKIN, mid: this.adata.mid, image_id: this.id })
  }

  /** What it gives to all heroes stands first. */
  private show_tips(): void {
    const { hero, id } = this
    if (!hero) return
    // Taken apart by position: TRACK_NAMES has to run lvup, advance, refine, or the steps would be
    // counted on the wrong track.
    const [level, advance, refine] = TRACK_NAMES.map((track) => step_of(track, hero, id))
    const lines = (whom: { dt?: boolean; all?: boolean }) =>
      get_attr_desc(imageAttrAdd({ image_id: id, level, advance, refine }, whom))
    const flow = [...lines({ all: true }), { text: '\n' }, ...lines({ dt: true })]
    Tools.show_tip(this.sxzlian_b, { type: 'text', flow, size: 20 })
  }
}
