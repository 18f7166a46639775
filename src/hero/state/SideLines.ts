/*
 * Applies server answers about a hero's side growth and keeps the player-wide tables that go with
 * it. Most paid changes book their cost first and then pass through `change_current`, which alters
 * the hero asked about and reports her power before and after. Costume effects are recorded twice,
 * in `all_ycfs` and in the wearer's `ycfs`, and both must change together. Lamps live in each
 * hero's `rapt`, while `rapt_total` holds one figure for them all.
 */
import { retrv } from '#core/facade/proxies'
import { paid, spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { asked_hero } from './asked_hero'
import { sacred_of } from './awakening/form_rules'
import type { LateLines } from './awakening/records'
import { grow } from './grow'
import type { HeroRecord } from './record'

/**
 * The `type` that creates a sacred record; another type only sets the level of an existing one.
 */
const UNLOCK = 1

/** Changes the hero whom the answer is about. Her new power shows; `if_fighting`, only when she is in the main lineup. */
function change_current(change: (hero: HeroRecord) => void, { if_fighting = false } = {}): void {
  const heroes = retrv('HeroProxy')
  const hero = asked_hero()
  if (!hero) return
  // The change has to run inside `grow`, which hands back the power before and after it; made
  // earlier, it would already be part of the old figure.
  const { oldzl, newzl } = grow(hero, () => change(hero))
  if (!if_fighting || heroes.check_in_team(hero.id)) heroes.check_zl_tishi(oldzl, newzl, hero)
}

/** What grows beside the awakened forms: the six paths, costume effects, bonds and lamps. */
export class SideLines {
  /** Costume effect > kind of the hero who wears it, "0" for nobody. */
  all_ycfs: Record<string, string> = keyed()
  /** Bond > level. */
  yw_data: Record<string, number> = keyed()
  rapt_total = 0

  /**
   * Each part is taken only if it was sent, so a partial answer leaves the others as they are.
   */
  init_side_lines({ all_ycfs, yw_data, rapt_total }: Partial<LateLines>): void {
    if (yw_data) this.yw_data = keyed(lists.int_obj(yw_data))
    if (rapt_total !== undefined) this.rapt_total = rapt_total
    if (!all_ycfs) return
    this.all_ycfs = keyed()
    for (const [id, mid] of Object.entries(all_ycfs)) {
      this.all_ycfs[id] = String(mid)
      // The heroes have to be loaded by now: an effect whose wearer is not found stays in the
      // table, but no hero is marked with it.
      const wearer = retrv('HeroProxy').get_hero_by_mid(mid)
      if (wearer) wearer.ycfs = Number(id)
    }
  }

  /**
   * Unlocking is treated as a raise to level 1.
   */
  onCsjxLDJH({ need }: Replies['SC_CSJX_LDJH']): void {
    this.onCsjxLDSJ({ need, newLevel: 1 })
  }

  onCsjxLDSJ({ need, newLevel }: Omit<Replies['SC_CSJX_LDSJ'], 'state'>): void {
    if (!need) return
    fronts.close_pop('CsjxLDSJConfirmAlert')
    // Only the first entry of `need` is booked.
    awards.check_xh(need.slice(0, 1))
    change_current((hero) => Object.assign(hero, { csld: newLevel }), { if_fighting: true })
  }

  onLDZBcb({ add_equip, need_equip, liudao_equip }: Replies['SC_LDZB']): void {
    if (!liudao_equip) return
    fronts.close_pop('EquipInfoPop')
    fronts.close_pop('LDPackAlert')
    retrv('PackProxy').change_item(
      (add_equip ?? []).map((item_id) => ({ item_id })),
      true,
    )
    // Each listed id stands for one piece, so an id that occurs twice gives two entries of 1.
    awards.check_xh(need_equip?.map((id: number) => ({ id, num: 1 })))
    change_current((hero) => Object.assign(hero, { liudao_equip }))
  }

  /** She has a new costume effect, which nobody wears yet. */
  add_costume_effect(id: number): void {
    // Assigned only where nothing is recorded, so an effect that is already worn keeps its wearer.
    this.all_ycfs[id] ??= '0'
  }

  /** An effect has one wearer, and a hero one effect. */
  ycfs_use_cb({ type, mid, ycfs_id }: Replies['SC_YCFS_USE']): void {
    const heroes = retrv('HeroProxy')
    const hero = heroes.get_hero_by_mid(mid)
    if (!hero) return
    // Frees both sides before the new tie is made. With effect 3 on hero 10 and effect 4 on hero
    // 20, giving 3 to 20 sets both effects to "0" and clears both heroes; then 3 goes to "20", and
    // 4 stays free.
    for (const wearer of [heroes.get_hero_by_mid(this.all_ycfs[ycfs_id] ?? 0), hero]) {
      // The table entry is found through `ycfs`, so it must be reset before that is deleted. If
      // both wearers are the same hero, the second pass finds nothing left to do.
      if (wearer?.ycfs) this.all_ycfs[wearer.ycfs] = '0'
      delete wearer?.ycfs
    }
    // A falsy `type` takes the effect off: the hero was cleared above and gets no new one.
    this.all_ycfs[ycfs_id] = type ? String(mid) : '0'
    if (type) hero.ycfs = ycfs_id
  }

  on_ldsq_cb({ need, type, newLevel }: Replies['SC_CSJX_LDSQ']): void {
    if (!need) return
    const unlocks = type === UNLOCK
    awards.check_xh(need)
    // Unlocking starts at level 1 and does not read `newLevel`; a raise without a sacred record
    // leaves the hero unchanged.
    change_current((hero) => {
      if (unlocks)
        hero.liudao_sacred = { hallows_id: sacred_of(hero.mid)?.id ?? 0, level: 1, unlock_image: '', use_image: 0 }
      else if (hero.liudao_sacred) hero.liudao_sacred.level = newLevel
    })
  }

  on_jsth_cb({ image_id }: Replies['SC_CSJX_JSTH']): void {
    if (!image_id) return
    // The image is unlocked and put to use in one go, the first kept as text and the second as it
    // was sent.
    const image = { unlock_image: String(image_id), use_image: image_id }
    awards.check_xh(awards.get_award(ApiTool.getAPINode('LDSQTH', { id: image_id })?.cost))
    // Without a sacred record, the image goes to a throwaway object and the hero keeps her state.
    change_current(({ liudao_sacred }) => Object.assign(liudao_sacred ?? {}, image))
    fronts.fresh_view('yh', 'HeroLDSQAlert')
  }

  on_syxx_cb({ mid = 0, image_id }: Question<'SC_CSJX_SYXX'>): void {
    const sacred = retrv('HeroProxy').get_hero_by_mid(mid)?.liudao_sacred
    if (sacred) sacred.use_image = Number(image_id)
  }

  /** Without a level, the bond is unlocked. */
  on_yw_up({ need, id, newLevel }: Replies['SC_CSJX_YW_UNLOCK'] & { newLevel?: number }): void {
    if (!id) return
    awards.check_xh(need)
    this.yw_data[id] = newLevel ?? 1
    retrv('HeroProxy').check_zl_tishi()
  }

  on510jie(reply: Replies['SC_510_JIE']): void {
    const { rapt_id, talent } = reply
    // Lamp levels are kept as text, so sums over them need `Number`.
    this.#lamp_paid(reply, ({ rapt }) => rapt.push({ rapt_id, level: '1', talent }))
  }

  on510up(reply: Replies['SC_510_UP']): void {
    const { rapt_id, level, type } = reply
    const raise = ({ rapt }: HeroRecord): void => {
      for (const lamp of rapt) if (lamp.rapt_id === rapt_id) lamp.level = level
    }
    this.#lamp_paid(reply, raise, { rapt_id, flag: type })
  }

  /** What was spent on the lamp comes as awards. */
  on510reset({ mid = 0, rapt_id }: Question<'SC_510_RESET'>): void {
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    const lamp = hero?.rapt.find((each) => each.rapt_id === Number(rapt_id))
    if (!hero || !lamp) return
    // The paid answers bring their own `rapt_total`; here it is lowered by hand. A lamp at level
    // "5" takes a total of 12 to 7.
    this.rapt_total -= Number(lamp.level)
    // Read before the lamp is removed, so that the check below can compare.
    const before = retrv('HeroProxy').teamzl
    hero.rapt = hero.rapt.filter((each) => each !== lamp)
    retrv('HeroProxy').check_zl_tishi(before)
    fronts.close_pop('JZDengAlert')
    fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'deng' })
  }

  on510sort({ mid = 0, rapt_sort }: Question<'SC_510_SORT'>): void {
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    if (!hero || rapt_sort === undefined) return
    const order = rapt_sort.split('|').map(Number)
    // "7|3|5" ranks the lamps 0, 1 and 2. A lamp that is not listed gets -1 and so comes first.
    hero.rapt.sort((a, b) => order.indexOf(a.rapt_id) - order.indexOf(b.rapt_id))
    fronts.close_pop('JZSpeedView')
    fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'deng' })
  }

  on510ty({ teyin_id }: Question<'SC_510_TY'>): void {
    if (!teyin_id) return
    retrv('HeroProxy').teyin = Number(teyin_id)
  }

  #lamp_paid(
    reply: Omit<Replies['SC_510_JIE'], 'state' | 'talent'>,
    change: (hero: HeroRecord) => void,
    more = {},
  ): void {
    if (!reply.rapt_id) return
    spend_items(paid(reply))
    // Taken over from the answer, not added up, so a repeated answer cannot count twice.
    this.rapt_total = reply.rapt_total
    change_current(change)
    fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'deng', ...more })
  }
}
