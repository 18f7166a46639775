/*
 * Sets up the page of exchanges around the hero who opens them. Whether he is owned decides the
 * lock text, his look and the button to get him, and the star of his keepsake goes into the
 * highest factor. That factor is left in PackProxy, where PackFBAlert finds it for its reel, and
 * the lock text travels to the rows as part of their data. All this is read once on opening; a
 * refresh renews the rows alone.
 */
import { here } from '#core/cause'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { views } from '#core/views/registry'
import { view } from '#ui/base/view'
import { highest_factor } from '../state/doubling'
import { PackJXRender } from './PackJXRender'
import skin from './PackJXScreen.skin.xml'

/** Exchanges whose award is multiplied by chance. One hero opens them, and his keepsake raises the highest factor. */
export class PackJXScreen extends view(skin) {
  static override readonly oz_support = () => ['api.EQUIP_DOUBLE', 'api.EQUIP_DOUBLE_COND', 'api.KEEPSAKE']

  private hero_id = 0
  /** Why nothing can be exchanged. */
  private locked = ''

  override init_view(): void {
    const conditions = ApiTool.getAPI('EQUIP_DOUBLE_COND')
    // The first condition names the hero for the whole page; an empty table gives 0.
    const hero = conditions[0]?.hero_id ?? 0
    const owned = !!retrv('HeroProxy').get_hero_by_mid(hero)
    // Looked up for an owned hero only. Otherwise it stays undefined, and the highest factor is
    // reckoned without a star.
    const keepsake = owned ? find_proxy('XinWuProxy')?.get_hero_xinwu_info(hero) : undefined
    const most = highest_factor(conditions, keepsake?.star)
    retrv('PackProxy').jx_max_rate = most
    this.hero_id = hero
    this.locked = owned ? '' : Tools.format(Lang.packjx4, Tools.get_item_name(itemtype.HERO, hero))
    this.title_ui.add_sm_btn(sm_type.equip_double)
    this.hero_p.source = Tools.get_mn_res(hero, 'dh')
    this.hero_p.fit = 'cover'
    this.hero_p.alpha = owned ? 1 : 0.5
    this.hero_b.visible = !owned
    this.max_t.text = Tools.format(Lang.double_most, most)
    this.tip_t.text = this.locked || Lang.packjx3
    const id = ApiTool.getAPINode('KEEPSAKE', { hero })?.equip ?? 0
    // Without a keepsake the cell still shows the item from the table, but locked.
    this.keepsake.data = { type: itemtype.ITEM, id, chicun: 104, locked: !keepsake }
    // With no keepsake both star counts are 0, so the row of stars is drawn empty.
    const { star: num = 0, talent_star = 0 } = keepsake ?? {}
    this.stars.init_multiui(Tools.get_xw_star_style({ talent_star }, { num, total: OZ_COMMON.XW_STAR_MAX }))
    this.list.renderer = PackJXRender
    this.oz_evter(this.title_ui, 'touchTap', () => LayerManager.return_to('PackageScreen'))
    this.oz_evter(this.hero_b, 'touchTap', this.get_hero)
    this.oz_evter(this.keepsake, 'touchTap', () => (keepsake ? void this.open_keepsake() : Tools.float(Lang.packjx9)))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Copies the rows, so that the lock text does not end up in the shared table.
    this.list.data = ApiTool.getAPI('EQUIP_DOUBLE').map((row) => ({ ...row, locked: this.locked }))
  }

  /**
   * Does nothing here when the module is not open; otherwise the next scene is told to come back
   * to this one.
   */
  private get_hero(): void {
    if (Tools.check_fun_open(MODULE_NAME.scdh))
      Tools.scene_change('TeamDHScreen', { back: 'PackJXScreen', hero_id: this.hero_id })
  }

  /** Its scene leads back here. */
  private async open_keepsake(): Promise<void> {
    // A failed load gives undefined and not an error, so the steps below still run.
    const Keepsakes = await views.load('XinWuMainScreen').catch(() => undefined)
    // She may have gone elsewhere while its code came.
    if (here() !== this.name) return
    // The way back has to be set before the scene opens. If the class did not load, the name goes
    // to a throwaway object.
    Object.assign(Keepsakes ?? {}, { P_NAME: this.name })
    find_proxy('XinWuProxy')?.open_xinwu_view2(this.hero_id)
  }
}
