/*
 * Lets the player try on the skins of one hero, wear one, or go on to unseal it. `fresh_list`
 * turns table rows and the hero's record into sorted cards and selects one; `fresh_skin` then
 * redraws figure, buttons and dot from the selected card, and does so again when the selection
 * changes. The taps act on that same card. Wearing is a request to the server, and `fresh_cview`
 * rebuilds the list afterwards or, if the save was marked for it, leaves the scene.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { type HeroRecord, ids_in } from '#hero/state/record'
import { skin_dot } from '#hero/state/Skins'
import { is_unsealed } from '#hero/state/skin_tracks'
import { ask_to_save } from '#ui/alerts/ask_to_save'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { type SkinCard, type SkinRow, ZhuangbanRender } from './ZhuangbanRender'
import skin from './ZhuangbanScreen.skin.xml'

interface SkinsParam {
  mid: Id
  /** The skin that is chosen at first. */
  skin_id?: Id
  /** The scene to return to. */
  pname?: string
}

/** A skin has been raised, bought, or (`add`) unsealed; or the choice is saved. */
interface SkinsChange {
  id?: Id
  add?: boolean
  leave?: string
}

/** Marks a save after which the scene is left. */
const SCENE = 'scene'
const SKIN_SOURCES = 4
/** The scene takes no taps until this effect has played, so it is fetched with the scene. */
const UNSEALING = 'zbdjguang'
/** Backgrounds are numbered like the children of a blood line. */
const BLOOD_LINE = 10_000
/** On a shorter stage the figure is smaller, on a higher one it stands further down. */
const FULL_HEIGHT = 1280
const FIGURE_SCALE = 0.88

/**
 * A hero without skin rows still gets one card, for the own look: hero 128 gives id 12818001. Its
 * `auto_id` of 1 makes `look` 0, so it counts as owned, and with `look` 0 the unsealing button
 * stays hidden.
 */
function rows_of(mid: number): readonly SkinRow[] {
  const rows = ApiTool.getAPINodes('SHICONGRES', { Hero_id: mid, type: itemtype.SKIN })
  const own = { id: Number(`${mid}18001`), res_id: 0, auto_id: 1, gamename: hero_name(mid) }
  return rows?.length ? rows : [own]
}

/** All skins of one hero: to try them on, wear one, and unseal it. */
export class ZhuangbanScreen extends view(skin)<SkinsParam> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => ['api.ZHAOJIANSCENE']
  static override readonly oz_dragon = () => [UNSEALING]
  static override readonly oz_pictures = ({ mid }: SkinsParam) => {
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    if (!hero) return []
    const likenesses = rows_of(hero.mid).map(({ id }) => Tools.get_mn_res(hero.mid, 'role', id))
    return [Tools.get_mn_res(hero.mid, 'lh', hero.use_skin), ...likenesses]
  }

  /**
   * The base constructor must have set `adata` before this runs. The record is kept as long as the
   * scene, so a refresh shows a change only if it was made in this same object.
   */
  private readonly hero = retrv('HeroProxy').get_hero_by_mid(this.adata.mid)
  /** The hero had a new skin when the scene opened. */
  private readonly marked = !!this.hero && retrv('HeroProxy').has_new_skin(this.hero.id)

  private get chosen(): SkinCard | undefined {
    return this.skin_list.selectedItem as SkinCard | undefined
  }

  override init_view(): void {
    const { hero, back_ui } = this
    back_ui.add_sm_btn(sm_type.skin)
    this.oz_evter(back_ui.back_b, 'touchTap', this.check_save)
    if (!hero) return
    const { xx_ui } = this
    // Taken before the fitting, so that the shift for a high stage starts from the laid-out place
    // however often the callback runs.
    const { y } = xx_ui
    this.oz_fit((height) => {
      // At a height of 1280 or more the scale is 0.88; at 960 it is 0.88 × 0.75², about 0.5. Half
      // of the width that is lost goes into `x`, which keeps the figure centred.
      const scale = FIGURE_SCALE * Math.min(1, height / FULL_HEIGHT) ** 2
      xx_ui.scaleX = scale
      xx_ui.scaleY = scale
      xx_ui.x = (xx_ui.width * (1 - scale)) / 2
      xx_ui.y = y + Math.max(0, height - FULL_HEIGHT)
    })
    this.bg_p.source = Tools.get_bb_res(
      'fzbg',
      0,
      BLOOD_LINE * (ApiTool.getHeroHouGongNode({ id: hero.mid })?.wenhua ?? 1),
    )
    this.skin_list.renderer = ZhuangbanRender
    this.oz_evter(this.skin_list, 'change', this.fresh_skin)
    this.oz_evter(this.ok_b, 'touchTap', this.put_on)
    this.oz_evter(this.jiefeng_b, 'touchTap', this.jiefeng)
    this.oz_evter(this.bg_p, 'touchTap', () => (this.list_g.visible = !this.list_g.visible))
    // Without a `skin_id` this is NaN, which equals no id, so the first card is selected.
    this.fresh_list(hero, Number(this.adata.skin_id))
    this.skin_list.onceShown(() => this.skin_list.bringIntoView(this.skin_list.selectedIndex))
    retrv('HeroProxy').change_scxz(hero.id)
  }

  override fresh_cview({ id, add, leave }: SkinsChange = {}): void {
    const { hero } = this
    if (leave === SCENE) this.leave()
    else if (hero) this.fresh_list(hero, this.chosen?.api.id)
    // The effect needs both `add` and a row with this id. The list is already refreshed by then,
    // and the result pops up when the effect has played.
    const api = hero && add && rows_of(hero.mid).find((row) => row.id === Number(id))
    if (api)
      play_then(this, { name: UNSEALING, on: this.jiefeng_b }, () =>
        Tools.pop_view('ZhuangSuoSucc', { mid: hero.mid, api }),
      )
  }

  /** What is worn comes first; then new skins and other owned ones, the latest first; then the rest. */
  private fresh_list(hero: HeroRecord, chosen_id?: number): void {
    const cards = rows_of(hero.mid).map((api): SkinCard => {
      // A row with an `auto_id` is the hero's own look and is owned without being bought.
      const look = api.auto_id ? 0 : api.id
      const bought = ids_in(hero.skin).includes(api.id)
      // Just the last id of `hero.skin` can be the new one: with 128001 and then 128002 owned,
      // 128002 is marked. `marked` does not change, so the mark stays while the scene is open.
      const tishi = this.marked && bought && api.id === ids_in(hero.skin).at(-1)
      return { hero, api, look, owned: !look || bought, tishi }
    })
    const rank = ({ look, tishi }: SkinCard): number => (look === hero.use_skin ? 0 : tishi ? 1 : 2)
    const owned = cards.filter((card) => card.owned).reverse()
    // The sort is stable, so cards of equal rank keep the reversed order. With the own look, A and
    // C owned, B not, A worn and C new, the result is A, C, own look, B.
    const sorted = [...owned.sort((a, b) => rank(a) - rank(b)), ...cards.filter((card) => !card.owned)]
    this.skin_list.data = sorted
    // The choice is found again by id, because a card can move when another skin is worn. An id
    // that is not found gives -1, which becomes the first card.
    this.skin_list.selectedIndex = Math.max(
      0,
      sorted.findIndex(({ api }) => api.id === chosen_id),
    )
    this.fresh_skin()
  }

  private fresh_skin(): void {
    if (!this.chosen) return
    const { hero, api, look, owned } = this.chosen
    const worn = look === hero.use_skin
    const unsealed = is_unsealed(hero, api.id)
    this.xx_ui.change_data(hero.mid, { skin: look, breath: true })
    // Of the two labels in `sc026`, the first is for an owned skin and the second for the one that
    // is worn. The dimmed button still answers a tap, with a text from `put_on`.
    this.ok_b.label = owned ? Lang.sc026[Number(worn)] : Lang.sc029
    this.ok_b.dimmed = worn
    // A skin without `res_id` keeps the button, and the tap explains why nothing opens. With a
    // `res_id`, an `open` of 0 in its `SKIN` row hides it; a missing row does not.
    this.jiefeng_b.visible = !!look && !(api.res_id && ApiTool.getAPINode('SKIN', { id: api.id })?.open === 0)
    this.jiefeng_t.text = !unsealed
      ? Lang.jfcloth004
      : Tools.check_royal_skin(api.id)
        ? Lang.skin_raise
        : Lang.jfcloth005
    this.role_p.source = Tools.get_mn_res(hero.mid, 'role', look)
    this.chain_p.visible = !owned
    oz_grayfy(this.role_p, owned)
    set_tishi(this.jiefeng_b, Tools.get_tishi(skin_dot(hero, api.id)), { right: 0, top: 0 })
  }

  /**
   * `leave` travels with the request, so that the refresh after the save can tell whether to stay
   * or to go.
   */
  private save({ hero, look }: SkinCard, leave = ''): void {
    Tools.cs_data({ t: OZ_NETS.CS_HERO_CHANGE_SKIN, mid: hero.mid, use_skin: look, leave })
  }

  private put_on(): void {
    const { chosen } = this
    if (!chosen) return
    if (!chosen.owned) Tools.pop_view('TuJianGetWayAlert', { type: SKIN_SOURCES, api: chosen.api })
    else if (chosen.look === chosen.hero.use_skin) Tools.float(Lang.sc030[0])
    else this.save(chosen)
  }

  /**
   * The checks run in order and the first that fails gives its text: no `res_id`, no picture, not
   * owned, then a `SKIN` row with a `type`. Without a `SKIN` row the tap does nothing.
   */
  private jiefeng(): void {
    if (!this.chosen) return
    const { hero, api, owned } = this.chosen
    const row = ApiTool.getAPINode('SKIN', { id: api.id })
    if (!api.res_id) Tools.float(Lang.jfcloth008)
    else if (!Tools.get_pf_res(hero.mid, 'role', api.id)) Tools.float(Lang.jfcloth009)
    else if (!owned) Tools.float(Lang.jfcloth006)
    else if (row?.type) Tools.float(Lang.scfy067)
    else if (row) Tools.pop_view('ZhuangSuoAlert', { mid: hero.mid, api })
  }

  /** A skin that she does not own is no change. */
  private check_save(): void {
    // With no card selected `owned` is undefined, so the scene is left without a question.
    const { chosen } = this
    if (!chosen?.owned || chosen.look === chosen.hero.use_skin) this.leave()
    else
      ask_to_save(
        Lang.sc028,
        () => this.save(chosen, SCENE),
        () => this.leave(),
      )
  }

  private leave(): void {
    const { pname = 'HeroTrainScreen' } = this.adata
    if (this.hero) retrv('HeroProxy').set_chid(this.hero)
    // This scene has to be opened anew with its `act_id` and a request for its data; the others
    // are simply returned to.
    if (pname === 'ActyQXBZScreen') {
      const { acty_time, qxbz_act_id = 0 } = retrv('Acty2Proxy')
      const net = [{ t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: Number(qxbz_act_id) }]
      Tools.scene_change(pname, { act_id: Number(acty_time?.[qxbz_act_id]?.act_id), idx: 1, net })
    } else LayerManager.return_to(pname)
  }
}
