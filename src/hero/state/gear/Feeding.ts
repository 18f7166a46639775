/*
 * Applies the server's answers about refined gems, two fed lines of a hero, and gem titles. The
 * answers bring new values but not always their target, so the gem or hero is found through the
 * request that was sent. Where the target can't be found, nothing is stored or spent. Otherwise
 * the record is updated first, then the items are spent, and then views and power are refreshed.
 * The flag gem_title_yj links a title request to the way its answer is shown.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { OZ_NOTICE } from '#core/names/notices'
import { answer, entry_by_state } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { asked_hero } from '../asked_hero'
import { levels_in } from '../record'
import { counts_in } from '../shaped'
import { FL_FIELDS, NO_TITLE, SHADOW, WATCH } from './fed_lines'
import { gem_refining, line_feeding, title_growth, title_rise } from './outcomes'

/** What the server says of the lines that are fed: refined gems, the lines beside equipment, and gem titles. */
export class Feeding {
  /** A title rises by the one key. */
  gem_title_yj = false

  gem_jl = answer<'SC_GEM_JL'>({
    [gem_refining.unknown]: 'gemxq012',
    [gem_refining.top]: 'gemxq024',
    [gem_refining.capped]: 'gemxq022',
    [gem_refining.short]: 'znzban010',
    [gem_refining.too_poor]: 'p0036',
    [gem_refining.done]: [
      'gemxq025',
      ({ refine_level, refine_exp }) => {
        const heroes = retrv('HeroProxy')
        // The gem and the items fed to it are known from the request; the answer tells just the
        // new level and progress.
        const { gem_id, equip_data } = asked()
        const gem = heroes.gem_info[Number(gem_id)]
        if (!gem || refine_exp === undefined) return
        // Team power must be read before the gem changes, since check_zl_tishi at the end needs
        // the old figure to compare with.
        const before = heroes.teamzl
        // A fractional level is cut down to the whole level reached, so 3.7 is stored as 3.
        gem.refine_level = Math.floor(refine_level)
        gem.refine_exp = refine_exp
        spend_items(Object.entries(levels_in(equip_data)).map(([id, num]) => item(id, num)))
        heroes.gem_info_change('equip')
        heroes.gemxqchange({ type: 'jl' })
        heroes.check_zl_tishi(before)
      },
    ],
  })

  hero_flup = answer<'SC_FLQH'>({
    [line_feeding.no_hero]: 'h0000',
    [line_feeding.top]: 'scfy020',
    [line_feeding.short]: 'h0001',
    [line_feeding.early]: 'fl14',
    [line_feeding.early_4]: 'fl14',
    [line_feeding.early_5]: 'fl14',
    [line_feeding.nothing_chosen]: 'fl15',
    [line_feeding.too_poor]: 'p0036',
    [line_feeding.done]: [
      'fz012',
      ({ cost, ...reply }, { request }) => {
        const heroes = retrv('HeroProxy')
        const hero = asked_hero()
        if (!hero) return
        const before = heroes.teamzl
        // Everything but WATCH counts as SHADOW, so a missing type is handled too.
        const type = Number(request.type) === WATCH ? WATCH : SHADOW
        const fields = FL_FIELDS[type]
        // The line's own field comes first, then the general one, then what the hero has. An
        // answer with just exp 30 for a hero at level 4 therefore keeps level 4 and stores 30.
        const level = Number(reply[fields.level] ?? reply.level ?? hero[fields.level])
        const exp = Number(reply[fields.exp] ?? reply.exp ?? hero[fields.exp])
        Object.assign(hero, { [fields.level]: level, [fields.exp]: exp })
        spend_items(awards.arr2cost(Object.values(lists.get_json(cost))))
        heroes.check_zl_tishi(before)
        fronts.fresh_view({ type, level, exp, mid: hero.mid }, 'FLSJAlert')
        fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'fl' })
      },
    ],
  })

  on_gem_title_sj = answer<'SC_GEM_TITLE_SJ'>({
    [title_growth.done]: ({ up, items: spent }) => {
      const hero = asked_hero()
      if (!hero || !up) return
      // A hero without a title starts from NO_TITLE. The old level is kept for the comparison
      // below, and jinjie is carried over because this answer does not change it.
      const { level: old_level, jinjie } = hero.gem_title ?? NO_TITLE
      const new_level = up.level
      hero.gem_title = { level: new_level, exp: up.exp, jinjie }
      spend_items(awards.arr2cost(spent))
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'title' })
      if (this.gem_title_yj) {
        // The flag holds for one answer. Left set, it would make the next ordinary rise close the
        // pop-ups and show the result view as well.
        this.gem_title_yj = false
        fronts.close_pop('GemTitleAlert')
        fronts.close_pop('GemTitleYJAlert')
        fronts.pop_view('GemTitleEFAlert', { type: 'sj', jinjie, old_level, new_level })
      } else if (new_level !== old_level) retrv('HeroProxy').addzl({ who: hero })
    },
    other: entry_by_state('gemtitle006'),
  })

  on_gem_title_jj = answer<'SC_GEM_TITLE_JJ'>({
    [title_rise.done]: ({ up, cost }) => {
      const hero = asked_hero()
      if (!hero || !up) return
      // Here the level and its progress are carried over, and jinjie alone is replaced.
      const { level, exp, jinjie: old_jinjie } = hero.gem_title ?? NO_TITLE
      const new_jinjie = up.jinjie
      hero.gem_title = { level, exp, jinjie: new_jinjie }
      spend_items(counts_in(cost).map(({ id, num }) => item(id, num)))
      fronts.close_pop('GemTitleAlert')
      // This level is for the pop-up and is not stored. At level 10, a new row with level_limit 20
      // shows 10 and 20; without a row both show 10.
      const new_level = ApiTool.getAPINode('GEM_TITLE_ADVANCE', { id: new_jinjie })?.level_limit ?? level
      fronts.pop_view('GemTitleEFAlert', { type: 'jj', old_jinjie, new_jinjie, old_level: level, new_level })
    },
    other: entry_by_state('gemtitle013'),
  })
}
