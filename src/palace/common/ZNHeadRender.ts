/*
 * Draws a head from one record: frame, portrait, wing mark, stars and a moving aura. Each change
 * of data sets all the images anew, but the aura is kept in a field and replaced only when its
 * name changes.
 */
import { xl_type } from '#core/names/hero'
import { Tools } from '#core/tools/Tools'
import type { Animation } from '#engine/motion/Animation'
import { row } from '#ui/base/view'
import type { Person as Figure } from '#ui/people/figures'
import { get_ml_lvl } from '../state/grades'
import type { Person } from '../state/records'
import { head_of } from './heads'
import skin from './ZNHeadRender.skin.xml'

export type Head = Figure &
  Partial<Pick<Person, 'meili' | 'improve_charm' | 'succinct_type' | 'shine_star' | 'shine_talent_star'>>

/** By the kind of refining that she went through. */
const WINGS: Readonly<Record<number, string>> = {
  [xl_type.shengjie]: 'thing-feather_png?dye:white',
  [xl_type.anying]: 'thing-feather_png?dye:black',
  [xl_type.leiming]: 'thing-feather_png?dye:gold',
}

/** A head in the frame of her charm, with her wing mark and shine stars. */
export class ZNHeadRender extends row(skin)<Head> {
  private aura: { name: string; figure: Animation | null } = { name: '', figure: null }

  override oz_dataChanged(): void {
    const who = this.data
    if (!who) return
    // Talent stars count only for somebody with a shine star; otherwise 0 goes into both lookups
    // below.
    const talents = who.shine_star ? who.shine_talent_star : 0
    // Frames are numbered one above the charm grade, so a grade of 0 takes `round-1_png`. Missing
    // charm counts as 0.
    this.kuang.source = `round-${get_ml_lvl(who.meili ?? 0) + 1}_png`
    this.avatar.source = head_of(who)
    this.wing_p.source = WINGS[who.succinct_type ?? 0] ?? ''
    this.stars.init_multiui({
      num: who.shine_star ?? 0,
      mc_arr: Array<string>(Tools.get_zn_talentstar_num(talents)).fill('scsxing'),
      cor: Tools.get_zn_talent_cor(talents),
    })
    // `improve_charm` wins over `shine_avatar`; with neither, the empty name takes the aura away.
    this.show_aura(who.improve_charm ? '100mli' : who.shine_avatar ? 'syztai' : '')
  }

  private show_aura(name: string): void {
    // Without this check a mere redraw would remove the running animation and start it again.
    if (name === this.aura.name) return
    if (this.aura.figure) this.oz_remove_dragon(this.aura.figure)
    const figure = name ? this.oz_dragon(name) : null
    if (figure) Tools.add_dragon(figure, { x: 0, y: 0, scale: 0.4 }, this.aura_g)
    this.aura = { name, figure }
  }
}
