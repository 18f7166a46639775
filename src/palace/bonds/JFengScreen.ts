/*
 * Lists the bonds of the consort whom PalaceProxy holds as the current one, and can ask for all of
 * them to be unlocked at once. She is fetched anew for each drawing and each tap, and without her
 * nothing is drawn or sent. fresh_cview gives every bond a place by its state, which serves both
 * the sorting and the count.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { half_figure_of } from '../common/heads'
import { type BondState, bond_state, can_unlock_all, get_jiban_bymn, granted_name } from '../state/bonds'
import { palace_dots } from '../state/dots'
import { JFengRender } from './JFengRender'
import skin from './JFengScreen.skin.xml'

/**
 * Behind and early share a place, so favour alone orders them. Ready at 500, early at 300, behind
 * at 100 and done at 50 are listed as 500, 100, 300, 50.
 */
const ORDER: Record<BondState, number> = { ready: 0, behind: 1, early: 1, done: 2 }

/** The bonds of the current consort: those that can be unlocked first. */
export class JFengScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () =>
    ['JFENGAWARD', 'JINJI', 'XUETONG', 'SHICONGRES', 'SYSFZINFO', 'ZHAOJIANSCENE'].map((table) => `api.${table}`)

  static override readonly oz_pictures = () => {
    const consort = retrv('PalaceProxy').get_curr_mn()
    return consort ? [retrv('PalaceProxy').cal_fz_bg(), half_figure_of(consort)] : []
  }

  override screen_all = true

  override init_view(): void {
    this.list.renderer = JFengRender
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('YXDQueen'))
    this.oz_evter(this.all_b, 'touchTap', this.unlock_all)
    this.fresh_cview()
    const consort = retrv('PalaceProxy').get_curr_mn()
    if (consort) light(palace_dots.consort(consort.id), false, { kept: true })
  }

  override fresh_cview(): void {
    const palace = retrv('PalaceProxy')
    const consort = palace.get_curr_mn()
    if (!consort) return
    const hers = get_jiban_bymn(consort)
    const bonds = hers.map((api) => ({ api, consort, place: ORDER[bond_state(consort, api, hers)] }))
    this.list.data = bonds.sort((a, b) => a.place - b.place || a.api.unlock_numb - b.api.unlock_numb)
    this.bg_p.source = palace.cal_fz_bg()
    this.figure_p.source = half_figure_of(consort)
    this.name_t.text = consort.name
    this.rank_t.text = granted_name(consort) + Tools.get_mn_wf(consort)
    this.favour_t.text = `${Lang.jf005}${amount_text(consort.pet)}`
    // This works because done shares its place with no other state; a second state at 2 would be
    // counted as unlocked.
    const done = bonds.filter(({ place }) => place === ORDER.done)
    this.count_t.text = Tools.format(Lang.bond_count, done.length, bonds.length)
    this.all_b.dimmed = !can_unlock_all(consort)
  }

  private unlock_all(): void {
    const consort = retrv('PalaceProxy').get_curr_mn()
    // The request names only the consort and lists no bonds.
    if (consort) Tools.cs_data({ t: OZ_NETS.CS_FZ_YJJF, mid: consort.mid })
  }
}
