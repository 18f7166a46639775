/*
 * Tracks which consorts and children attend which hero, mostly by applying the server's replies. A
 * hero's `hz_equip` maps a relation's flag to a list of entry strings, and `attend` replaces one
 * such list, tells the persons concerned in the palace, and then has dots and views refreshed. Who
 * lends her skills is kept apart from that in `#lenders`, which is filled by the page's own
 * request and by a change of lender. Replies look their hero up again through `hero_in` or
 * `attended_by` and change nothing where none is found.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { xmt_arr } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { change } from '#palace/state/address'
import type { Person } from '#palace/state/records'
import { entry_of, lender_among, person_of, type RelationRecord } from './attending'
import { attending, attending_of_best, skill_lending } from './outcomes'
import type { HeroRecord } from './record'

/**
 * Joins the lists of all relations, so the flag is lost; whoever needs it has to walk `hz_equip`
 * itself.
 */
const entries_of = ({ hz_equip }: HeroRecord): string[] => Object.values(hz_equip).flat()

/**
 * Mirrors the assignment on the palace's side: `[0]` for somebody who is free, the hero's record
 * id and the flag for somebody who attends. An entry without a person is skipped.
 */
function tell_palace(entry: string, is_associated: number[]): void {
  const who = person_of(entry)
  if (who) change(who, { is_associated })
}

/** These attend the hero in that relation from now on, and nobody else. */
function attend(hero: HeroRecord, flag: number, entries: readonly string[]): void {
  // Read before the list is replaced, since those who leave are found by comparing both. From a, b
  // to b, c, a is told `[0]`, while b and c are told the hero and flag.
  const before = hero.hz_equip[flag] ?? []
  // The set drops duplicates, so a repeated reply that appends the same entry does not list it
  // twice.
  hero.hz_equip[flag] = [...new Set(entries)]
  for (const entry of before) if (!entries.includes(entry)) tell_palace(entry, [0])
  for (const entry of entries) tell_palace(entry, [hero.mid, flag])
  // Comes after both loops, so that the dots and the views see the hero's list and the persons in
  // agreement.
  retrv('HeroProxy').check_paiqian()
  fronts.notice(OZ_NOTICE.UPDATE_ZN_GLDATAS)
}

const show_power = (hero: HeroRecord, add: boolean): void => retrv('HeroProxy').addzl({ add, who: hero })

/** She may have turned to another hero since she asked. */
const hero_in = (mid?: Id): HeroRecord | undefined =>
  mid ? retrv('HeroProxy').get_hero_by_mid(mid) : retrv('HeroProxy').get_chero_info()

/**
 * Searches all heroes and takes the first match, for a reply that names the person but no hero.
 */
const attended_by = (entry: string): HeroRecord | undefined =>
  retrv('HeroProxy').hero_arr.find((hero) => entries_of(hero).includes(entry))

/** The consorts and children who attend heroes. A hero's `hz_equip` says who they are. */
export class Attendants {
  /** Those of another player's hero. */
  other_hero_xmgl: readonly RelationRecord[] = []

  /** Hero's record id > who was chosen to lend it her skills; there once the server was asked. */
  #lenders = keyed<string>()

  /**
   * Gives undefined for an unknown hero, but an empty list for one whom nobody attends. The flags
   * are keys of an object and so strings, hence the conversion back to numbers.
   */
  get_hero_xmgl_by_id(id: Id): (Person & { flag: number; skill_relation: number })[] | undefined {
    const hero = retrv('HeroProxy').heroes[id]
    if (!hero) return undefined
    const lender = lender_among(entries_of(hero), this.#lenders[id])
    return Object.entries(hero.hz_equip).flatMap(([flag, entries]) =>
      entries.flatMap((entry) => {
        const who = person_of(entry)
        return who ? { ...who, flag: Number(flag), skill_relation: Number(entry === lender) } : []
      }),
    )
  }

  /** Shows the page of that hero, or of the current one. */
  check_hero_xmgl_by_id(id?: Id, only_load = false): void {
    const hero = retrv('HeroProxy').get_chero_info(id)
    if (!hero) return
    retrv('HeroProxy').set_chid(hero)
    // Tests for the key, not for its value: a hero for whom the server named no lender is recorded
    // too and is not asked about again. A hero without attendants has nothing to ask for.
    if (entries_of(hero).length && !(hero.id in this.#lenders))
      fronts.cs_data({ t: OZ_NETS.CS_XM_HERO_GLINFO, hero_id: hero.mid })
    if (!only_load) fronts.notice(OZ_NOTICE.SHOW_XMGL, hero.id)
  }

  /** All who attend that hero are free again. */
  clear_hero_xmgl_id(id: Id): void {
    const hero = retrv('HeroProxy').heroes[id]
    // `attend` takes one relation at a time, so each is emptied in its own call. The flags stay as
    // keys with empty lists.
    if (hero) for (const flag of Object.keys(hero.hz_equip)) attend(hero, Number(flag), [])
  }

  check_paiqian(): void {
    for (const id of retrv('HeroProxy').get_team(1)) this.check_gl_rp(id)
  }

  /** The dot of a hero who has a free place, and somebody for it. */
  check_gl_rp(id: Id): void {
    // Without this setting the dot is left as it is, neither lit nor put out.
    if (!ApiTool.getAPI2('HERO_RELA_NUM')) return
    // One relation with somebody for a free place is enough; a missing answer counts as none.
    const due = xmt_arr.some((relation) => retrv('HeroProxy').check_pqarr_by_hid(id, relation)?.[relation])
    light(`bbu_battle_${id}_xuemai`, due, { kept: true })
  }

  /** Somebody has come, who may be of a hero's blood. */
  check_ish27_blood(_who: { mid: number } | { whq: number }): void {
    // Who came does not matter here, as the dots of the whole team are worked out anew.
    this.check_paiqian()
  }

  init_hero_xm = answer<'SC_XM_HERO_GLINFO'>({
    [plain_outcome.refused]: 'xm002',
    // A reply with a `user_id` is about another player's hero and goes to `other_hero_xmgl`;
    // without one it updates her own hero. If no links are sent, nothing changes and no view is
    // told.
    [plain_outcome.done]: ({ user_id, hero_id, wenhua, allRelationsData: links }) => {
      if (!links) return
      const hero = hero_in(hero_id)
      if (user_id) this.other_hero_xmgl = links
      else if (hero) {
        const lender = links.find(({ skill_relation }) => skill_relation)
        // Written even when nobody lends, because the key itself marks the hero as asked for
        // `check_hero_xmgl_by_id`.
        this.#lenders[hero.id] = lender ? entry_of(lender) : ''
        // Splits at the bars: "5|10" becomes 5 and 10, and a missing text becomes an empty list.
        hero.wenhua_add = wenhua ? wenhua.split('|').map(Number) : []
      }
      fronts.notice(OZ_NOTICE.UPDATE_ZN_GLDATAS)
      fronts.notice(OZ_NOTICE.FRESH_FZ_LIST)
    },
  })

  shicong_paiqian_cb = answer<'SC_SHICONG_PAIQIAN'>({
    [attending.bad]: 'xuemai06',
    [attending.done]: ({ relationsData: link, flag }) => {
      const hero = link && hero_in(link.hero_id)
      if (!hero) return
      // The reply brings a single newcomer while `attend` sets the whole list, so those already
      // there have to be passed along.
      attend(hero, flag, [...(hero.hz_equip[flag] ?? []), entry_of(link)])
      show_power(hero, true)
      fronts.pop_view('ZNGLAniView', link)
    },
    // The number of the text is the state plus 13: state 2 looks up `xuemai015`. A state without a
    // text falls back to the general one.
    other: ({ state }) => fronts.float(text_of(`xuemai0${state + 13}`) ?? Lang.xuemai06),
  })

  shicong_yjpq_cb = answer<'SC_SHICONG_YJPQ'>({
    [attending_of_best.no_hero]: 'xuemai07',
    [attending_of_best.nobody]: 'xuemai08',
    [attending_of_best.done]: ({ relationsData: links, flag }, { request }) => {
      // An empty list names no hero, so the id then comes from the request.
      const hero = links && hero_in(links[0]?.hero_id ?? request.hero_id)
      if (!hero) return
      // Nobody is left, so every relation of the hero is emptied, not just the one in `flag`.
      if (!links.length) return this.clear_hero_xmgl_id(hero.id)
      const entries = links.map(entry_of)
      // When the reply brings nobody new, she is told so, and neither the list nor the power is
      // touched.
      if (entries.every((entry) => hero.hz_equip[flag]?.includes(entry))) return fronts.float(Lang.xm010)
      attend(hero, flag, entries)
      show_power(hero, true)
    },
  })

  shicong_qxyjpq_cb = answer<'SC_SHICONG_QXYJPQ'>({
    [plain_outcome.refused]: 'xuemai07',
    [plain_outcome.done]: ({ flag }, { request }) => {
      const hero = hero_in(request.hero_id)
      // A relation that has no list yet has nobody to release.
      if (!hero?.hz_equip[flag]) return
      attend(hero, flag, [])
      show_power(hero, false)
    },
  })

  qxgl_zn = answer<'SC_XM_QXGL'>({
    [plain_outcome.refused]: 'xm004',
    [plain_outcome.done]: ({ id, type, flag }) => {
      const gone = entry_of({ zinv_id: id, type })
      const hero = attended_by(gone)
      if (!hero) return
      // The others in the list are kept, so just the one who is gone is told that she or he is
      // free.
      attend(hero, flag, hero.hz_equip[flag]?.filter((entry) => entry !== gone) ?? [])
      show_power(hero, false)
    },
  })

  shicong_jngl_cb = answer<'SC_SHICONG_JNGL'>({
    [skill_lending.done]: (reply, { request }) => {
      const hero = hero_in(request.hero_id)
      // The reply gives the id without the type, so the entry is found by its beginning. The
      // underscore belongs to the test: id 1 must match "1_2" but not "12_2".
      const entry = hero && entries_of(hero).find((each) => each.startsWith(`${reply.zinv_id}_`))
      if (!hero || !entry) return
      // Set before the refreshes below, so that a view which reads the attendants again finds the
      // new lender.
      this.#lenders[hero.id] = entry
      fronts.fresh_view('jngl', 'HZhiTrainScreen')
      fronts.notice(OZ_NOTICE.FRESH_CHERO)
      entry_by_state('jnglian002')(reply)
    },
    [skill_lending.gone]: 'peiyang011',
    other: entry_by_state('jnglian002'),
  })
}
