/*
 * Slides a short message in from the left, lets it stay, slides it out and removes it. The stype
 * of the record picks an entry of LOOKS, which supplies the picture, the name and perhaps the
 * news; without news the text is made from old and now. Removal triggers check_tujian_jindu. The
 * proxy is looked up with find_proxy and may be absent, in which case pictures that depend on it
 * use id 0.
 */
import { find_proxy } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { head_of } from '../common/heads'
import type { TuJianTipRecord } from '../state/hall/Announcements'
import { codex_kind, codex_news } from '../state/hall/codex'
import skin from './TuJianTip.skin.xml'

/**
 * With the two slides, a tip lasts 200 + 2500 + 200 = 2900 in the tween's time units.
 */
const STAYS = 2500
const SLIDE = 200

interface News {
  picture: string
  name: string
  news?: string
}

/**
 * The Record type demands an entry for each kind in both enums, so a new kind does not compile
 * until it has a look here.
 */
const LOOKS: Record<codex_kind | codex_news, (record: TuJianTipRecord) => News> = {
  // The id is that of the line, and get_xttx turns it into the id for the picture.
  [codex_kind.blood_lines]: ({ id = 0 }) => ({
    picture: Tools.get_zn_res(find_proxy('CangJingGeProxy')?.get_xttx(Number(id)) ?? 0, 'tx'),
    name: Tools.get_wh_name(id) + Lang.fzxt,
  }),
  [codex_kind.nations]: ({ id = 0 }) => ({
    picture: Tools.get_nation_res('circle', id),
    name: ApiTool.getAPINode('TRAVELXZ', { id })?.nation ?? '',
  }),
  // The id is a type of clothing, so the picture needs the id of a CLOTH row of that type. Types
  // count from 1; one without a name takes the title of the book.
  [codex_kind.clothes]: ({ id = 0 }) => ({
    picture: Tools.get_item_res(itemtype.CLOTH, ApiTool.getAPINode('CLOTH', { type: id })?.id),
    name: `${Lang.fzlx[Number(id) - 1] ?? Lang.codex_books[2]}`,
  }),
  // The record's own id is not used: the picture follows last_elf_id.
  [codex_kind.spirits]: () => ({
    picture: Tools.get_elf_res(find_proxy('CangJingGeProxy')?.last_elf_id ?? 0, 'tx'),
    name: Lang.codex_books[4],
  }),
  [codex_kind.consorts]: ({ id = 0 }) => ({
    picture: Tools.get_mn_res(id, 'tx'),
    name: ApiTool.getAPINode('SYSFZINFO', { id })?.feizi_name ?? Lang.cjg0022,
  }),
  // Name and level come with the record itself, so no table is asked.
  [codex_kind.heirlooms]: ({ id = 0, name = '', level }) => ({
    picture: Tools.get_item_res(itemtype.ITEM, id),
    name,
    news: `${level}${Lang.ji}`,
  }),
  [codex_news.lineage]: ({ mn, mom_name: name = '' }) => ({
    picture: mn ? head_of(mn) : '',
    name,
    news: Lang.codex_lineage,
  }),
  [codex_news.bonds]: ({ id = 0 }) => ({
    picture: Tools.get_mn_res(id, 'tx'),
    name: Lang.codex_bond,
    news: Lang.codex_bond_open,
  }),
  [codex_news.jigsaws]: ({ id = 0 }) => ({
    picture: `jigsaw-${id}_png`,
    name: ApiTool.getAPINode('PINTUSTAGE', { id: Number(id) })?.name ?? '',
  }),
  // The id is a treasure type, and its row leads to the item that gives the picture.
  [codex_news.treasures]: ({ id = 0 }) => {
    const row = ApiTool.getAPINode('BAOJUTYPE', { type: id })
    return { picture: Tools.get_item_res(itemtype.ITEM, row?.hero_equip_id), name: row?.name ?? '' }
  },
}

/** Tells that a part of the codex has grown, and makes way for the next. */
export class TuJianTip extends widget(skin)<TuJianTipRecord> {
  override pre_init(): void {
    const { stype, old, now } = this.adata
    const look = LOOKS[stype](this.adata)
    this.item_p.source = look.picture
    this.name_t.text = look.name
    this.news_t.text = look.news ?? Tools.format(Lang.codex_grown, old, now)
    // The resting place is read before the tween moves the tip, since it is also the goal. With
    // left 0 and a width of 300 the tip starts and ends at -300.
    const { left = 0 } = this
    const outside = left - this.width
    this.oz_tween(this)
      .set({ left: outside })
      .to({ left }, SLIDE, 'out')
      .wait(STAYS)
      .to({ left: outside }, SLIDE, 'in')
      .call(this.remove_self, this)
  }

  /**
   * Tied to removal and not to the end of the tween, so the check also runs when the tip is taken
   * away early.
   */
  override on_remove(): void {
    find_proxy('CangJingGeProxy')?.check_tujian_jindu()
  }
}
