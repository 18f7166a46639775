import { hero_name } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text, out_of } from '#ui/cells/amounts'
import type { Fighter } from '../state/wounded'
import skin from './EventHeroUI.skin.xml'

interface EventHero {
  mid: number
  skin?: number | undefined
  power?: number
  /** What else there is to say of him, in up to two lines. */
  text: string
  /** Absent as long as he is not hers. */
  life?: Fighter | undefined
  /** He stands there, whatever the bar says. */
  awake?: boolean
  /** Over him: why he does not fight, or what waits for him. */
  flag?: string | undefined
  /** What can be done for him. */
  button?: { label: string; action: Action; lit?: boolean } | undefined
  /** What a tap on him opens. */
  details?: Action | undefined
}

/** The hero who fights for her in an event. */
export class EventHeroUI extends widget(skin) {
  private hero: EventHero | undefined

  override pre_init(): void {
    this.oz_evter(this.act_b, 'touchTap', () => act(this.hero?.button?.action))
    this.oz_evter(this.figure, 'touchTap', () => act(this.hero?.details))
  }

  set_data(hero: EventHero): void {
    const known = this.hero?.mid === hero.mid && this.hero.skin === hero.skin
    this.hero = hero
    this.when_ready(() => {
      const { mid, skin: worn, power, text, life, awake = !!life?.hp, flag, button } = hero
      if (!known) this.figure.role_info = { mid, ...(worn && { skin: worn }) }
      oz_grayfy(this.figure, awake)
      this.flag.set_data(flag)
      this.name_t.text = hero_name(mid)
      this.power_t.text = power === undefined ? '' : `${Lang.fb046} ${amount_text(power)}`
      this.text_t.text = text
      this.bar.visible = !!life
      this.bar.max = life?.max || 1
      this.bar.value = life?.hp ?? 0
      this.bar.text = life ? out_of(life.hp, life.max) : ''
      this.act_b.visible = !!button
      this.act_b.label = button?.label ?? ''
      set_tishi(this.act_b, button?.lit)
    })
  }
}
