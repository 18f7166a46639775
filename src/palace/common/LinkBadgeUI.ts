import { retrv } from '#core/facade/proxies'
import { GuanLianType } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { full_name, type Person } from '../state/records'
import skin from './LinkBadgeUI.skin.xml'
import { hero_of, skill_giver } from './links'

/** The hero whom she attends, or who lends her skills to a hero. A tap leads to that hero's page. */
export class LinkBadgeUI extends widget(skin) {
  private who: Person | undefined
  private hero: number | undefined

  override pre_init(): void {
    this.oz_evter(this, 'touchTap', this.open_hero)
  }

  set_data(who: Person | undefined): void {
    this.who = who
    this.ask_lender()
    this.when_ready(() => {
      const [mid = 0, kind = GuanLianType.xuemai] = who?.is_associated ?? []
      const other = mid ? { mid, name: retrv('PalaceProxy').get_scfz_info(mid).name } : who && skill_giver(who)
      this.present = Boolean(other)
      if (!other) return
      this.head.data = other
      this.name_t.text = full_name(other)
      this.kind_t.text = Lang.gltxtlist[kind] ?? ''
    })
  }

  /** Whom she has chosen to lend her skills is told for each hero, and then drawn anew. */
  private ask_lender(): void {
    const id = this.who && hero_of(this.who)?.id
    if (id && id !== this.hero) retrv('HeroProxy').check_hero_xmgl_by_id(id, true)
    this.hero = id
  }

  private open_hero(): void {
    const hero = this.who && hero_of(this.who)
    if (!hero) return
    retrv('HeroProxy').is_hougong = true
    retrv('HeroProxy').check_hero_xmgl_by_id(hero.id)
  }
}
