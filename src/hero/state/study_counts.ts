import { find_proxy, retrv } from '#core/facade/proxies'
import { nsf_user_data } from '#core/names/palace'

/** The qualities at which a hero has become purple, and orange. */
const PURPLE = 7
const ORANGE = 12

/** How many heroes have come how far, as the study asks for it. Who is orange has been purple; stars count at their highest. */
export function study_counts(heroes: readonly { quality: number; star: number }[]) {
  const reached = (least: number): number => heroes.filter(({ quality }) => quality >= least).length
  const with_stars = (stars: number): number => heroes.filter(({ star }) => star === stars).length
  return {
    [nsf_user_data.hero_nums]: heroes.length,
    [nsf_user_data.zise_hero]: reached(PURPLE),
    [nsf_user_data.chengse_hero]: reached(ORANGE),
    [nsf_user_data.star_4_hero]: with_stars(4),
    [nsf_user_data.star_5_hero]: with_stars(5),
    [nsf_user_data.star_6_hero]: with_stars(6),
    [nsf_user_data.star_7_hero]: heroes.filter(({ star }) => star >= 7).length,
  }
}

/** After a hero has come or grown. */
export function tell_study(): void {
  for (const [kind, count] of Object.entries(study_counts(retrv('HeroProxy').hero_arr)))
    find_proxy('NSFProxy')?.change_user_nsf_data(Number(kind), count, 'cover')
}
