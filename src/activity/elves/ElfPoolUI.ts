/*
 * Shows one pool at a time with its scene, its featured spirit, the cost and the bar of draws.
 * set_data keeps the run and fills the list of pools, whose callback is draw. The getters source,
 * row and great are worked out from that run and the selected pool at each reading, so taps and
 * drawing agree on which pool is meant. A draw is only a request to the server; no count is
 * changed here.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import { why_closed } from '../common/times'
import { DRAWS, draw_cost, featured_in, POOLS, pity_of, prizes_of } from '../state/elves/rules'
import type { ActyTimeItem } from '../state/entry'
import skin from './ElfPoolUI.skin.xml'

/**
 * Pools count from 1 and this list from 0, so pool 2 takes SCENES[1]; the captions are found in
 * the same way.
 */
const SCENES = ['scene-woods_jpg', 'scene-lair_jpg', 'scene-heavens_jpg']

const name_of = (elf: number): string => Tools.get_item_name(itemtype.LINGYAO, elf)

/** The draws of the spirit pools. */
export class ElfPoolUI extends widget(skin) {
  private run: ActyTimeItem | undefined

  override pre_init(): void {
    this.oz_evter(this.info_b, 'touchTap', () => this.read(this.great))
    this.oz_evter(this.great_p, 'touchTap', () => this.read(this.great))
    // Opens the plain form. Where nobody is featured the 0 makes read do nothing.
    this.oz_evter(this.other_p, 'touchTap', () => this.read(this.row?.elf ?? 0))
    this.oz_evter(this.odds_b, 'touchTap', () => this.run && Tools.pop_view('ElfOddsAlert', this.source))
  }

  set_data(run: ActyTimeItem): void {
    this.run = run
    // The run is stored before the wait, so if set_data is called twice in the meantime, the
    // drawing uses the later one.
    this.when_ready(() => {
      const captions: string[] = Lang.lyao_zz04
      this.pool_ui.set_list({ data: POOLS.map((type) => ({ type, txt: captions[type - 1] ?? '' })) }, this.draw, this)
      this.draw()
    })
  }

  private get source() {
    return { run: Number(this.run?.id), pool: Number(this.pool_ui.type) }
  }

  private get row() {
    return featured_in(this.source.run, this.source.pool)
  }

  /** The shining form, where there is one. */
  private get great(): number {
    // With || a shine_elf of 0 falls through to the plain elf, which ?? would not do.
    return this.row?.shine_elf || this.row?.elf || 0
  }

  private read(mid: number): void {
    if (mid) Tools.pop_view('LYaoInfoView', { lyao: { mid }, get: 'noget' })
  }

  private draw(): void {
    const { great, row, source, run } = this
    const closed = why_closed(run)
    const every = pity_of(prizes_of(source.run, source.pool))
    const cost = draw_cost(source.pool)
    const name = name_of(great)
    this.scene_p.source = SCENES[source.pool - 1] ?? ''
    this.great_p.source = Tools.get_elf_res(great, 'lh')
    // The second picture is for the plain form beside the shining one; without a shining form
    // great_p shows the plain one already, and this stays empty.
    this.other_p.source = row?.shine_elf ? Tools.get_elf_res(row.elf, 'lh') : ''
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.elf_kind
    this.bell_ui.set_data(`${cost.type}|${cost.id}`)
    // The pity counts down: with every at 50 and 12 picks recorded for this pool, left is 38. A
    // pool without a record counts as 0 picks, so left equals every.
    this.bar.set_data({
      cost,
      counts: DRAWS,
      pity: { left: every - (retrv('LingYaoProxy').pick_data[source.pool] ?? 0), every, text: Lang.elf_pity },
      closed: !!closed,
      // The reason for being closed is the one found at this drawing; if there was one, a tap
      // floats it and sends nothing.
      draw: (num) => () => {
        if (closed) Tools.float(closed)
        else Tools.cs_data({ t: OZ_NETS.CS_ZHUOYAO_ACTYPICK, act_id: source.run, num, type: source.pool })
      },
      judge: 'server',
    })
  }
}
