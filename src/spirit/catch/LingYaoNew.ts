/*
 * Shows a gained spirit with its figure, aptitude and skills, then opens LingYaoNameAlert over it.
 * Everything is read from LingYaoProxy by the id in adata; if no spirit has that id, nothing is
 * drawn and no name is asked for.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { get_elf_skill_list } from '#spirit/state/describe'
import type { AlertActions } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import { facts_of } from '../common/facts'
import { LYaoSkillRender } from '../common/LYaoSkillRender'
import skin from './LingYaoNew.skin.xml'

/** Presents a spirit that she has just gained, and has her name it. */
export class LingYaoNew extends popup(skin)<AlertActions & { id: Id }> {
  override eject = 0

  override init_view_by_type(): void {
    const { id } = this.adata
    this.skill_list.renderer = LYaoSkillRender
    this.fresh_cview()
    // Deferred by a timer of 0, so that this popup finishes its own setup before the next one
    // opens.
    if (retrv('LingYaoProxy').get_elf_by_id(id)) this.oz_time(() => Tools.pop_view('LingYaoNameAlert', { id }), this, 0)
  }

  override fresh_cview(): void {
    const lyproxy = retrv('LingYaoProxy')
    const spirit = lyproxy.get_elf_by_id(this.adata.id)
    if (!spirit) return
    this.figure_ui.set_data(spirit)
    // Marked as new only if the lookup by kind returns this very object, not another spirit of the
    // same mid.
    this.new_t.visible = lyproxy.get_elf_by_mid(spirit.mid) === spirit
    this.aptitude_t.text = `${Lang.spirit_aptitude} ${facts_of(spirit).aptitude}`
    this.skill_list.data = get_elf_skill_list(spirit, { len: 0 }).filter(({ id }) => id)
  }
}
