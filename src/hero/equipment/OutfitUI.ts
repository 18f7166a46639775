/*
 * Shows a hero's slots and one main button whose meaning follows their state: wear what is at
 * hand, sweep stages for what is missing, or advance. fresh_pop stores the hero and redraws
 * everything; the tap handlers then work from that stored record and work out the mode again. An
 * advance runs in two steps, first the animation and then the request, and the `advancing` flag
 * keeps a second one out until the reply is in.
 */
import { retrv } from '#core/facade/proxies'
import { zb_mode } from '#core/names/gear'
import { zhb_zht } from '#core/names/hero'
import { made_for } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { NetLoader } from '#core/net/NetLoader'
import { recipe_of } from '#core/system/recipes'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { quality_name } from '#hero/common/quality_name'
import { advance_level, can_fill, unworn } from '#hero/state/outfit'
import type { HeroRecord } from '#hero/state/record'
import type { Trainee } from '#hero/state/trainee'
import { play_then } from '#ui/base/play_then'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { EquipRender } from './EquipRender'
import skin from './OutfitUI.skin.xml'
import { show_sources } from './sources'
import { wear } from './wear'

const LABELS = {
  [zb_mode.to_equip]: 'sicong_yjzb',
  [zb_mode.to_upgrade]: 'sicong_zb_jj',
  [zb_mode.to_saodang]: 'sicong_zb_yjsd',
} as const

/**
 * The order matters. One slot that can be filled is enough for to_equip, even if others lack their
 * piece; sweeping is chosen only when nothing can be filled and something is still unworn. With
 * five slots worn and the sixth not obtainable from the bag or by crafting, the result is
 * to_saodang; once it is worn, to_upgrade.
 */
function mode_of(hero: HeroRecord): zb_mode {
  if (hero.equip_info.some(can_fill)) return zb_mode.to_equip
  return unworn(hero).length ? zb_mode.to_saodang : zb_mode.to_upgrade
}

/** The pieces for the open slots that are in the bag: two alike need two. */
const in_bag = (hero: HeroRecord): number[] =>
  unworn(hero).filter(
    (id, place, all) => all.slice(0, place).filter((each) => each === id).length < Tools.get_item_num(id),
  )

/** A hero's six slots. When all are filled it advances to the next quality. */
export class OutfitUI extends widget(skin) {
  /**
   * Undefined until fresh_pop has brought a hero, and again when it brings none, so each handler
   * checks it first.
   */
  private hero: HeroRecord | undefined
  private advancing = false

  override pre_init(): void {
    this.items_list.renderer = EquipRender
    this.oz_evter(this.items_list, 'itemTap', ({ itemIndex }: ListEvent) => this.slot_tapped(itemIndex))
    this.oz_evter(this.jinjie_btn, 'touchTap', this.main_tapped)
    this.oz_evter(this.yijianjinjie_btn, 'touchTap', () => this.hero && Tools.pop_view('HeroYJJJAlert', this.hero))
  }

  fresh_pop(who?: Trainee): void {
    const hero = who?.hero
    this.hero = hero
    if (!hero) return
    const { jinjie_btn, items_list } = this
    const due = retrv('HeroProxy').check_equip_tishi(hero.id)
    const { equip_info: slots, quality } = hero
    const mode = mode_of(hero)
    // The first slot's state speaks for the whole hero: at the highest quality there is no next
    // name to show and the list of slots gives way to a note.
    const at_top = slots[0]?.etype === zhb_zht.zhdzhb
    // All slots are worn but the proxy does not report the hero as due. The button is then hidden
    // and the note names the level to reach.
    const waits = mode === zb_mode.to_upgrade && !due
    const worn = Tools.format(Lang.training_outfit, slots.length - unworn(hero).length, slots.length)
    this.qualities.set_data({
      names: [quality_name(quality), at_top ? undefined : quality_name(quality + 1)],
      lines: [],
    })
    this.maxpj_p.present = at_top
    items_list.present = !at_top
    items_list.data = at_top ? [] : slots
    this.note_t.text = at_top
      ? Lang.h0005
      : waits
        ? Tools.format(Lang.training_advance_level, advance_level(quality))
        : worn
    jinjie_btn.present = !waits
    jinjie_btn.label = Lang[LABELS[mode]]
    set_tishi(jinjie_btn, due && retrv('HeroProxy').check_in_team(hero.id))
    this.yijianjinjie_btn.present = mode === zb_mode.to_upgrade && due
  }

  /** The pieces flash, then the server is asked. However that ends, the screen is free again. */
  jinjie(one_key: boolean): void {
    // A second call during the animation or before the reply is dropped, so one tap too many does
    // not send a second request.
    const id = this.hero?.id
    if (!id || this.advancing) return
    this.set_advancing(true)
    play_then(this, { name: 'zbdjguang', on: this.items_list.parent ?? this }, () => {
      // The animation and the lock are the same for both ways; one_key only picks which message
      // goes out.
      const param = { t: one_key ? OZ_NETS.CS_ZB_YJJJ : OZ_NETS.CS_HERO_UPPZ, id }
      NetLoader.GET_OZ_LOADER({ type: 'net', param, cb: () => this.set_advancing(false) })
    })
  }

  private set_advancing(advancing: boolean): void {
    if (this.is_gone) return
    this.advancing = advancing
    this.items_list.alpha = advancing ? 0.4 : 1
    Tools.notice(OZ_NOTICE.HERO_JINJIE_EF, advancing)
  }

  private main_tapped(): void {
    const { hero } = this
    if (!hero) return
    const mode = mode_of(hero)
    const craft = hero.equip_info.some(({ etype }) => etype === zhb_zht.khch)
    // If two open slots need the same id and the bag holds one, in_bag keeps the first (0 earlier,
    // 0 < 1) and drops the second (1 earlier, 1 < 1). The list may come out empty: wear still
    // sends the request when `craft` is set.
    if (mode === zb_mode.to_equip) wear(in_bag(hero), craft)
    else if (mode === zb_mode.to_upgrade) this.jinjie(false)
    else retrv('FubenProxy').sweep_equips(hero.id)
  }

  private slot_tapped(place: number): void {
    const { id, etype } = this.hero?.equip_info[place] ?? {}
    // Only the first part of the recipe is looked at. A piece without a recipe gives no material
    // and falls through to the plain info popup.
    const material = id && recipe_of(id)?.parts[0]
    if (!id) Tools.float(Lang.h0080)
    else if (etype === zhb_zht.clbz && material) {
      show_sources(material.item_id, material.num)
      // Marks on the shared proxy that the piece is meant for a slot. ZBZhuanhuaAlert reads
      // wanneng_type after a conversion to decide whether to offer the piece for wearing.
      retrv('FubenProxy').wanneng_type = made_for.slot
      retrv('FubenProxy').hecheng_type = made_for.slot
    } else if (etype === zhb_zht.khch) {
      Tools.pop_view('EquipHechengAlert', id)
      retrv('FubenProxy').hecheng_type = made_for.slot
    } else Tools.pop_view('EquipInfoPop', { item_id: id, etype })
  }
}
