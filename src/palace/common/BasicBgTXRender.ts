/*
 * Draws a head with its name, caption and red dot, and keeps on_p in step with the selection.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { awaits_title, is_child } from '../state/records'
import skin from './BasicBgTXRender.skin.xml'
import type { Card } from './FeiziRender'

export interface BasicBgTXEntry {
  c_mn: Card
  /** A child says what it waits for. */
  bq: boolean
}

/**
 * Whoever is not a child shows weifen. With bq set, a child without a name is a newborn and a
 * named one may await its title; otherwise the caption is empty.
 */
function caption({ c_mn: who, bq }: BasicBgTXEntry): string {
  if (!is_child(who)) return who.weifen
  if (bq && !who.name) return Lang.stage_newborn
  return bq && awaits_title(who) ? Lang.stage_grown : ''
}

/** A head of the strip. */
export class BasicBgTXRender extends row(skin)<BasicBgTXEntry> {
  /**
   * Repeated because overriding the setter alone would make reads give undefined.
   */
  override get selected(): boolean {
    return super.selected
  }

  override set selected(value: boolean) {
    super.selected = value
    // Before the skin is there this is skipped; oz_dataChanged sets on_p as well.
    if (this.hasSkin) this.on_p.visible = value
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { c_mn } = this.data
    this.head.data = c_mn
    this.on_p.visible = this.selected
    this.weifen_t.text = caption(this.data)
    this.name_t.text = c_mn.name || Lang.hzs05
    set_tishi(this, c_mn.ts)
  }
}
