/*
 * Shows the worship with its pools and sends both the choices and the worship itself. fresh_cview
 * redraws everything from TempleProxy, whose jbAwards holds the choices. Each cell takes its own
 * request along, so that the selection can store a choice without knowing this screen.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MATRIX } from '#core/names/matrices'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { temple_dots } from '../state/dots'
import { WORSHIPPER } from '../state/guardians/adds'
import { offered, rank_awards, star_for, valid_choices } from '../state/temple/worship_rules'
import { type PoolCell, PoolRender } from './PoolRender'
import skin from './TempleJBScreen.skin.xml'

const EDGE = 84

/** The daily worship with its pools, of which each gives what she has chosen. */
export class TempleJBScreen extends view(skin)<undefined> {
  static override readonly oz_support = () => ['api.GUARD_AWARD', 'api.TMJL', 'api.GUARD', 'api.TAIMIAO']

  override init_view(): void {
    this.pool_list.renderer = PoolRender
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('TempleScreen'))
    this.oz_evter(this.worship_b, 'touchTap', this.worship)
    this.awards.set_data(rank_awards(Math.max(1, retrv('GameProxy').user_xlv)))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const temple = retrv('TempleProxy')
    const open = temple.get_jb_add()
    const pools = ApiTool.getAPI('GUARD_AWARD')
    // The checked choices go back into the proxy before the cells are built, because cell_of and
    // refusal read them from there.
    temple.jbAwards = valid_choices(temple.jbAwards)
    oz_grayfy(this.beast_p, !!temple.guard_infos[WORSHIPPER], OZ_MATRIX.BLACK5)
    // Pools open in the order of the table. With 2 open, places 0 and 1 are, and pools[2] is the
    // one that the hint below is about.
    this.pool_list.data = pools.map((pool, place) => this.cell_of(pool, place < open))
    const next = pools[open]
    this.star_t.text = next ? Tools.format(Lang.tm034, star_for(next.id)) : ''
    this.worship_b.dimmed = !temple.can_jibai || !retrv('GameProxy').user_xlv
    set_tishi(this.worship_b, Tools.get_tishi(temple_dots.worship))
  }

  private cell_of(pool: Row<'GUARD_AWARD'>, open: boolean): PoolCell {
    const { jbAwards } = retrv('TempleProxy')
    const awards = offered(pool)
    // This is -1 when the stored choice is not among the awards offered.
    const idx = awards.indexOf(jbAwards[pool.id] ?? '')
    // The request holds the choices of all pools, with only this pool's entry replaced; sending
    // the one alone would leave out the others.
    const choose = (place: number) => ({
      t: OZ_NETS.CS_GUARD_AWARD,
      awards: JSON.stringify({ ...jbAwards, [pool.id]: awards[place] }),
    })
    const closed = retrv('TempleProxy').get_jb_add() ? Lang.tm035 : Lang.tm032
    return { api: { awards: pool.awards }, pool: pool.id, idx, chicun: EDGE, ask: choose, ...(!open && { closed }) }
  }

  private get refusal(): string {
    const temple = retrv('TempleProxy')
    if (!temple.can_jibai) return Lang.tm033
    // Choices are counted against open pools: 2 choices for 3 pools are refused.
    return Object.keys(temple.jbAwards).length < temple.get_jb_add() ? Lang.tm037 : ''
  }

  private worship(): void {
    const { refusal } = this
    if (refusal) Tools.float(refusal)
    else Tools.cs_data({ t: OZ_NETS.CS_JIBAI_AWARD })
  }
}
