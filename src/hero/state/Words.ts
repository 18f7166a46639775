/*
 * Applies the answers that raise a hero's nine words, move her to the next stage or leap ahead.
 * Each success handler finds the hero, writes `nine_word` or `jiuzi_advance` into her record, and
 * then settles the items and sends a notice that views can follow. Raising and leaping go by
 * `asked_hero`, while the next stage finds her by the `mid` in the answer.
 */
import { json_list } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { asked_hero } from './asked_hero'
import { word_growth, word_leap, word_stage } from './outcomes'
import { ids_in, levels_in, untrained } from './record'

/**
 * Builds the handler for two outcomes that differ only in the text shown, one for a word opened
 * and one for a word raised.
 */
const word_raised =
  (text: 'h0111' | 'h0112') =>
  ({ nine_word, cost, id }: Replies['SC_JIUZI_UP']): void => {
    const hero = asked_hero()
    const words = json_list(nine_word).map(Number)
    // An unreadable list counts as empty and ends here, so the record keeps its words and no cost
    // is settled.
    if (!hero || !words.length) return
    hero.nine_word = words
    awards.check_xh(Object.values(cost?.cailiao ?? {}).map(({ equip_id, num }) => ({ id: equip_id, num })))
    fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'jz' })
    // The row's type counts from 1 and the names from 0: type 3 takes the third name, at index 2.
    fronts.float(texts.format(Lang[text], Lang.h0092[Number(ApiTool.getAPINode('JIUZIADD', { id })?.type) - 1]))
    retrv('HeroProxy').addzl({ who: hero })
  }

/** The nine words of a hero. */
export class Words {
  jiuzi_up_cb = answer<'SC_JIUZI_UP'>({
    [word_growth.opened]: word_raised('h0112'),
    [word_growth.raised]: word_raised('h0111'),
    [word_growth.bad]: 'err01',
    [word_growth.no_hero]: 'h0093',
    [word_growth.top]: 'h0094',
    [word_growth.too_poor]: 'p0036',
    [word_growth.few_souls]: 'h0008',
    [word_growth.few_stars]: 'h0095',
    [word_growth.short]: 'h0105',
    [word_growth.early]: 'h0097',
    [word_growth.low_quality]: 'h0098',
    [word_growth.low_talent]: 'h0099',
    [word_growth.locked]: 'h0100',
    [word_growth.no_hero_15]: 'h0093',
  })

  jiuzi_tp_cb = answer<'SC_JIUZI_TP'>({
    [word_stage.no_hero]: 'h0093',
    [word_stage.early]: 'jiuzu26',
    [word_stage.short]: 'jiuzu28',
    [word_stage.top]: 'jiuzu27',
    [word_stage.done]: ({ mid }) => {
      const hero = retrv('HeroProxy').get_hero_by_mid(mid)
      if (!hero) return
      const jiuzi_advance = hero.jiuzi_advance + 1
      hero.jiuzi_advance = jiuzi_advance
      // A new stage starts with the words of an untrained hero.
      hero.nine_word = untrained().nine_word
      const row = ApiTool.getAPINode('JIUZICOST', { talent: hero.Talent, type: 0, advance_type: jiuzi_advance + 1 })
      const counts = String(row?.equip_cost_num).split('|')
      // Ids and counts are parallel lists: the second id takes the second count.
      awards.check_xh(ids_in(row?.equip_cost).map((id, place) => ({ id, num: Number(counts[place]) })))
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'jztp', info: { jiuzi_advance } })
      fronts.close_pop('TeamZhenYanTPAlert')
      retrv('HeroProxy').addzl({ who: hero })
    },
  })

  /** Words that cannot be read stay as they were. */
  hero_jiuzi_yj = answer<'SC_HERO_JZYJ'>({
    [word_leap.top]: 'scfy011',
    [word_leap.top_4]: 'scfy011',
    [word_leap.short]: 'jf017',
    [word_leap.short_6]: 'jf017',
    [word_leap.done]: ({ jiuzi_advance, nine_word, reduce_item }) => {
      const hero = asked_hero()
      // Stage 0 is accepted; a missing stage fails the comparison and changes nothing.
      if (!hero || !(jiuzi_advance >= 0)) return
      const words = Object.values(levels_in(nine_word))
      // Both states are put together before the record is overwritten, so the notice can show the
      // old next to the new.
      const oldHero = { jiuzi_advance: hero.jiuzi_advance, nine_word: hero.nine_word }
      const newHero = { jiuzi_advance, nine_word: words.length ? words : hero.nine_word }
      Object.assign(hero, newHero)
      fronts.close_pop('TeamZhenYanYJAlert')
      fronts.close_pop('TeamZhenYanAlert')
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'jzyj', info: { oldHero, newHero, mid: hero.mid } })
      awards.check_xh(reduce_item)
    },
  })
}
