/*
 * Shows the skills of one spirit: fresh_pop looks the spirit up by id, and LYaoSkillRender draws a
 * row for each skill found.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { get_elf_skill_list } from '#spirit/state/describe'
import { widget } from '#ui/base/view'
import { LYaoSkillRender } from '../common/LYaoSkillRender'
import skin from './SpiritSkillsUI.skin.xml'

/** What a spirit can do, its ultimate first. */
export class SpiritSkillsUI extends widget(skin) {
  override pre_init(): void {
    this.list.renderer = LYaoSkillRender
  }

  fresh_pop(id?: Id): void {
    // With no id, or one the proxy does not find, the list is emptied, so the skills of a spirit
    // shown before do not linger.
    const spirit = id && retrv('LingYaoProxy').get_elf_by_id(id)
    this.list.data = spirit ? get_elf_skill_list(spirit) : []
  }
}
