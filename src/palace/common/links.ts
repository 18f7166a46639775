/** What ties a consort to a hero. */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { is_child, type Person } from '../state/records'

export const is_hero = (who: Person): boolean => !is_child(who) && Tools.check_hero(who) === 1

/** The hero whom she attends, or who she is herself. */
export const hero_of = (who: Person) =>
  retrv('HeroProxy').get_hero_by_mid(who.is_associated[0] || (is_child(who) ? 0 : who.mid))

/** Those who attend that hero by blood. */
export function attendants_of(who: Person) {
  const hero = hero_of(who)
  return hero && retrv('HeroProxy').get_hero_xmgl_by_id(hero.id)
}

/** The one of them who lends the hero her skills. */
export const skill_giver = (who: Person): Person | undefined =>
  attendants_of(who)?.find(({ skill_relation }) => skill_relation)
