import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/system/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { levels_in } from './record'

/** The nine words of a hero. */
export class Words {
  /** Words that cannot be read stay as they were. */
  hero_jiuzi_yj = answer<'SC_HERO_JZYJ'>({
    ...{ 3: 'scfy011', 4: 'scfy011', 5: 'jf017', 6: 'jf017' },
    1: ({ jiuzi_advance, nine_word, reduce_item }) => {
      const hero = retrv('HeroProxy').get_chero_info()
      if (!hero || !(jiuzi_advance >= 0)) return
      const words = Object.values(levels_in(nine_word))
      const oldHero = { jiuzi_advance: hero.jiuzi_advance, nine_word: hero.nine_word }
      const newHero = { jiuzi_advance: Number(jiuzi_advance), nine_word: words.length ? words : hero.nine_word }
      Object.assign(hero, newHero)
      fronts.close_pop('TeamZhenYanYJAlert')
      fronts.close_pop('TeamZhenYanAlert')
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'jzyj', info: { oldHero, newHero, mid: hero.mid } })
      awards.check_xh(reduce_item)
    },
  })
}
