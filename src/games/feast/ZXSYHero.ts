import { Acty75Hero } from '#activity/common/Acty75Hero'
import { is_over } from '#activity/state/entry'
import { farewell, type HeroShow } from '#activity/state/shows'
import { retrv } from '#core/facade/proxies'

/** Who invites to the feast. When it is over they say goodbye. */
export class ZXSYHero extends Acty75Hero {
  static override readonly S_NAME = 'ZXSYHero'

  protected override shows(heroes: readonly number[]): HeroShow[] {
    const { run } = retrv('ActyZXSYProxy')
    const shows = super.shows(heroes)
    return run && !is_over(run) ? shows : farewell(shows)
  }
}
