/*
 * Shows one attendant's name, charm and gains, and leads on to training her, calling her back or
 * making her the lender of skills. The texts are filled once from the data the alert was opened
 * with. Recall and lend each send one request and close the alert, so their outcome is not drawn
 * here.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_zn_side_attr_val } from '#core/battle/power/sources/attendants'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { link_of } from '#hero/state/attending'
import { full_name } from '#palace/state/records'
import { popup } from '#ui/base/view'
import skin from './AttendantAlert.skin.xml'
import { type Attending, main_add } from './AttendantRender'

/** What one attendant gives her hero. She can be called back, or lend her skills. */
export class AttendantAlert extends popup(skin)<{ who: Attending; hero_id: number }> {
  override init_view_by_type(): void {
    const { who, hero_id } = this.adata
    const { type, zinv_id } = link_of(who)
    const sides = AttrTools.attr_gains(AttrTools.attid2attr(get_zn_side_attr_val(who, true)))
    // Returns a handler instead of sending at once: the request is built while the view is set up,
    // but goes out on the tap.
    const send = (request: Request) => () => {
      Tools.cs_data(request)
      this.close_self()
    }
    this.alert_title_t.text = Lang.gltxtlist[who.is_associated[1] ?? 0] ?? ''
    this.head.data = who
    this.name_t.text = full_name(who)
    this.adds_t.text = `${Tools.format(Lang.link_charm, who.meili)}\n${[main_add(who), ...sides].join('  ')}`
    // She lends already, so there is nothing left to ask for.
    if (who.skill_relation) {
      this.lend_b.enabled = false
      this.lend_b.label = Lang.jnglian001[0]
    }
    // The hero_id given here is a mid, while the attendants are looked up by the hero's id, hence
    // the two steps. An unknown hero falls back to id 0, a missing list to null.
    this.oz_evter(this.train_b, 'touchTap', () =>
      Tools.scene_change('HZhiTrainScreen', {
        c_mn: who,
        xmgl_arr: retrv('HeroProxy').get_hero_xmgl_by_id(retrv('HeroProxy').get_hero_by_mid(hero_id)?.id ?? 0) ?? null,
      }),
    )
    this.oz_evter(this.recall_b, 'touchTap', send({ t: OZ_NETS.CS_XM_QXGL, id: zinv_id, type }))
    this.oz_evter(this.lend_b, 'touchTap', send({ t: OZ_NETS.CS_SHICONG_JNGL, zinv_id, hero_id }))
  }
}
