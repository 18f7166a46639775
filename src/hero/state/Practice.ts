/*
 * Applies the server's replies about practice items given to a hero and about the refining of that
 * practice. Both handlers find the hero by kind and check the reply before they touch anything.
 * Then they change the record, take the cost from the player's items and have addzl show the
 * hero's power, which must come last to include the change.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { practice_refining, practising } from './outcomes'
import { refining_ladder } from './practising'

/** Items that stay with a hero for good, and the refining that makes them worth more. */
export class Practice {
  shicong_xiuxi_cb = answer<'SC_HERO_XIUXI'>({
    [practising.bad]: 'err01',
    [practising.no_hero]: 'h0000',
    [practising.full]: 'fry0005',
    [practising.short]: () => fronts.float(Lang.te006 + Lang.err01),
    [practising.done]: ({ mid, item_id: id, num }) => {
      const hero = retrv('HeroProxy').get_hero_by_mid(mid)
      // Also refuses an amount that is missing or not a number, which would spoil the sum below.
      if (!hero || !(num > 0)) return
      // Adds to what the hero already has of this item: 3 and then 2 more make 5, and the first
      // ones count from 0.
      hero.practice[id] = (hero.practice[id] ?? 0) + num
      awards.check_xh([{ id, num }])
      fronts.close_pop('HeroXiuxiAlert')
      fronts.float(texts.format(Lang.scxxi009, get_hero(hero.mid)?.hero_name, num, ApiTool.getItem(id)?.name))
      retrv('HeroProxy').addzl({ who: hero })
    },
  })

  hero_xx_jl = answer<'SC_HERO_XXJL'>({
    [practice_refining.no_hero]: 'h0000',
    [practice_refining.top]: 'xiuxi06',
    [practice_refining.bad]: 'err01',
    [practice_refining.short]: 'gs19',
    [practice_refining.done]: ({ mid, level, costNum: num }) => {
      const hero = retrv('HeroProxy').get_hero_by_mid(mid)
      // `level` is the level reached, so the price is that of the single step up to it: for level
      // 5, from 4 to 5. Level 0 has no such step and yields no price.
      const [price] = hero && level > 0 ? refining_ladder().cost(level - 1, level) : []
      // Without a price the level is not stored either, so record and items change together.
      if (!hero || !price) return
      hero.practice_refining = level
      // The price says which item is spent; the amount comes from the reply and replaces the
      // ladder's own.
      spend_items([{ ...price, num }])
      retrv('HeroProxy').addzl({ who: hero })
    },
  })
}
