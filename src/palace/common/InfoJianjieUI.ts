/*
 * Shows a person's name, facts and two skills, and chooses how her full profile is opened.
 * `set_data` keeps the person and the mode, and both taps read these later, so they act on whoever
 * was set last. The mode decides which facts are listed and also whether the profile opens from
 * the record at hand or is asked of the server. Plundering changes several of these paths, since
 * the person then belongs to another user.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { go, popup } from '#ui/base/ways'
import { address_of } from '../state/address'
import { full_name, is_child, type Person } from '../state/records'
import { FactRender } from './FactRender'
import { type Fact, facts_of, type IntroMode } from './facts'
import skin from './InfoJianjieUI.skin.xml'
import { is_hero, skill_giver } from './links'

/** The types of CS_FZ_INFO that open a profile. */
const OF_CONSORT = 1
const OF_CHILD = 10
/** The quarters' list of children who live elsewhere. */
const AWAY = 3

/** The facts and skills of a consort or child, and the way to her profile. */
export class InfoJianjieUI extends widget(skin) {
  private cd: Person | undefined
  private key: IntroMode = 'fzxq'

  override pre_init(): void {
    this.info_list.renderer = FactRender
    this.xq_p.visible = !Tools.shh
    this.oz_evter(this.xq_p, 'touchTap', () => go({ to: 'HzsZNSkillView', enter: () => this.open_profile() }))
    this.oz_evter(this.info_list, 'itemTap', this.info_click)
  }

  set_data(who: Person, mode: IntroMode): void {
    this.cd = who
    this.key = mode
    this.when_ready(() => {
      // A child's granted name is `fenghao`, a consort's is `cizi`, where '0' means none. Empty
      // parts are filtered out, so no stray dot is left before the name.
      const granted = is_child(who) ? who.fenghao : who.cizi !== '0' && who.cizi
      this.name_t.text = [granted, full_name(who) || Lang.hzs05].filter(Boolean).join('·')
      this.info_list.data = facts_of(who, mode)
      this.fresh_jn(who)
    })
  }

  /** A hero has no such skills, unless an attendant lends hers. */
  private fresh_jn(who: Person): void {
    // While plundering, a hero is passed on as she is and no lender is looked up. Without a lender
    // the line `jn1_t` takes the place of the skills.
    const skilled = is_hero(who) && !AppConfig.is_plundering ? skill_giver(who) : who
    this.jn1_t.visible = !skilled
    this.skills_g.visible = Boolean(skilled)
    if (!skilled) return
    this.jneng1_t.set_data(skilled, 0)
    this.jneng2_t.set_data(skilled, 1)
  }

  private open_profile(): void {
    const { cd: who, key } = this
    if (!who) return
    const mid = address_of(who, 'info').id
    const is_away = is_child(who) && who.sisheng && retrv('PalaceProxy').cur_hzs_type === AWAY
    // This test comes first because it needs no request: the pop-up gets a deep copy, so changes
    // made there cannot reach the record held here. It covers modes that begin with smfzxq, and
    // children with a `sisheng` while the quarters show the AWAY list.
    if (key.startsWith('smfzxq') || is_away) Tools.pop_view('HzsZNSkillView', structuredClone(who))
    else if (key !== 'fzxq') Tools.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid, type: OF_CHILD })
    else if (AppConfig.is_plundering && !Tools.check_view_state('QFChuZhiView', 'alert')) {
      // Falls back to 0 when there is no proxy or no current user.
      const to_id = find_proxy('LueDuoProxy')?.get_cur_user()?.user_id ?? 0
      if (is_hero(who)) Tools.cs_data({ t: OZ_NETS.CS_XM_HERO_GLINFO, hero_id: mid, someone_id: to_id })
      Tools.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid, to_id, type: OF_CONSORT })
    } else {
      // The hero is set before the request goes out, so she is already the chosen one when the
      // answer arrives.
      const hero = retrv('HeroProxy').get_hero_by_mid(mid)
      if (hero) retrv('HeroProxy').set_chid(hero)
      Tools.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid, type: OF_CONSORT })
    }
  }

  private info_click({ item, itemIndex }: ListEvent<Fact>): void {
    const who = this.cd
    if (!who) return
    if (item?.type === 'xuetong') {
      const { wenhua, daishu } = Tools.get_xuetong_info(who)
      // `feizi_birth` is added for consorts only; for a child the key is absent, not undefined.
      const blood = { wenhua, daishu, meili: who.meili, ...(!is_child(who) && { feizi_birth: who.feizi_birth }) }
      Tools.show_tip(this.info_list.element(itemIndex), { type: 'blood', ...blood })
    } else if (item?.type === 'weifen' && AppConfig.CURR_SCENE_ID === 'YXDQueen' && !AppConfig.is_plundering)
      go(popup('CiziPop'))
  }
}
