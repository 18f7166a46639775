/*
 * Shows a row of awakening entries and the details of the chosen one, with buttons for liking,
 * ranking and awards. The entries are read from UnionProxy on each access, and the screen itself
 * keeps just the chosen index. Choosing a row stores that index and redraws through fresh_cview.
 * Likes are sent to the server without touching the local data, so counts and dots change when the
 * screen is next drawn from newer data.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import { type BossHead, BossHeadRender } from '../common/BossHeadRender'
import type { Awakening } from '../state/awakening/Awakenings'
import { to_guild } from '../state/doors'
import { UnionAwakeRoleRender } from './UnionAwakeRoleRender'
import skin from './UnionAwakeScreen.skin.xml'

/**
 * An entry without a row in the SKIN table gets an empty name instead of failing.
 */
export const skin_name = ({ hero_id, skin_type }: Awakening): string =>
  ApiTool.getAPINode('SKIN', { hero_id, type: skin_type })?.skin_name ?? ''

/**
 * One rule for the red dots, the dimming of the button for all, and like_all, so that these agree.
 * A sum of 3 with is_like false passes; a sum of 0 never does.
 */
const can_like = ({ hero_awaken_sum, is_like }: Awakening): boolean => hero_awaken_sum > 0 && !is_like

/** What the guild has awakened together, hero by hero. Its members like it once a day. */
export class UnionAwakeScreen extends view(skin) {
  static override readonly S_NAME = 'UnionAwakeScreen'
  static override readonly oz_support = () => [
    ...['GHJXHERO', 'GHJXJL', 'SKIN'].map((table) => `api.${table}`),
    ...SuitFigure.NEEDS,
    `data.${OZ_NETS.CS_UNIONAWAKE_MAIN}`,
    `data.${OZ_NETS.CS_UNION_MLIST}`,
  ]

  /**
   * An index into `entries`, not a type: if the proxy's order changes, it points at another entry.
   */
  private chosen = 0

  override init_view(): void {
    this.title_ui.add_sm_btn('', Lang.awake_rules)
    this.list.renderer = BossHeadRender
    this.best_list.renderer = UnionAwakeRoleRender
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => to_guild(Transfer_Jz_Go_Type.jz_main))
    this.oz_evter(this.list, 'change', () => {
      this.chosen = this.list.selectedIndex
      this.fresh_cview()
    })
    this.oz_evter(this.like_b, 'touchTap', () => this.like())
    this.oz_evter(this.all_b, 'touchTap', () => this.like_all())
    // The ranking opens even without an entry and then starts on its first tab, whereas the awards
    // need the entry itself and stay shut.
    this.oz_evter(this.ranks_b, 'touchTap', () => Tools.pop_view('UnionAwakeRankAlert', this.entry?.type))
    this.oz_evter(this.awards_b, 'touchTap', () => this.entry && Tools.pop_view('UnionAwakeYLAlert', this.entry))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { entries, entry } = this
    // An entry with a sum of 0 is marked `far`, which BossHeadRender draws at 0.55 opacity, and it
    // gets no dot.
    this.list.data = entries.map(
      (each): BossHead => ({
        hero_id: each.hero_id,
        name: skin_name(each),
        far: !each.hero_awaken_sum,
        ts: can_like(each),
      }),
    )
    this.list.selectedIndex = this.chosen
    // With no entry at the chosen index the list is still filled, but the details below keep what
    // they showed before.
    if (!entry) return
    const { hero_id, skin_type, hero_awaken_sum, dz_num, is_like, rank_info } = entry
    const hero = hero_name(hero_id)
    const { role_info } = this.figure
    // The figure gets a new role_info when hero or skin differs, so a redraw for a new like count
    // leaves it alone.
    if (role_info?.mid !== hero_id || role_info.skin !== skin_type)
      this.figure.role_info = { mid: hero_id, skin: skin_type }
    this.name_t.text = `${hero} · ${skin_name(entry)}`
    this.sum_t.text = Tools.format(Lang.awake_sum, hero_awaken_sum, entry.my_awaken_num)
    this.best_list.data = rank_info.filter(({ user_id }) => user_id)
    this.none_t.visible = !rank_info.length
    this.like_b.label = `${Lang.awake_like} ${dz_num}`
    this.like_b.dimmed = is_like || !hero_awaken_sum
    this.all_b.dimmed = !entries.some(can_like)
    set_tishi(this.all_b, entries.some(can_like))
  }

  private get entries(): readonly Awakening[] {
    return retrv('UnionProxy').union_awake_info
  }

  private get entry(): Awakening | undefined {
    return this.entries[this.chosen]
  }

  /**
   * A missing entry and one with a sum of 0 get the same message, checked before is_like. The
   * request names the entry by type, not by its index.
   */
  private like(): void {
    const { entry } = this
    if (!entry?.hero_awaken_sum) Tools.float(Lang.jzjx07[3])
    else if (entry.is_like) Tools.float(Lang.jzjx07[2])
    else Tools.cs_data({ t: OZ_NETS.CS_UNIONAWAKE_DZ, type: entry.type })
  }

  /**
   * One request without a type covers all entries; it is sent if at least one can still be liked.
   */
  private like_all(): void {
    if (this.entries.some(can_like)) Tools.cs_data({ t: OZ_NETS.CS_UNIONAWAKE_YJDZ })
    else Tools.float(Lang.jzjx07[3])
  }
}
