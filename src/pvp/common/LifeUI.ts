import { show_hit } from '#battle/common/Acty264PZObj'
import { hit_type } from '#core/battle/enums'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Fighter } from '#pvp/state/wounded'
import { widget } from '#ui/base/view'
import { amount_text, out_of } from '#ui/cells/amounts'
import { ask_to_heal } from './ask_to_heal'
import skin from './LifeUI.skin.xml'

/** A fighter who keeps her wounds. */
export interface Life extends Fighter {
  /** Of the event. */
  act_id: number
  /** Absent where the player has only one. */
  god_id?: number
  /** How often the player has revived somebody today. */
  revived: number
  /** Sent in place of the usual request for a remedy. */
  heal?: Request
}

/** On narrower bars only what is left is written. A tap tells the rest. */
const ROOMY = 200
const SHORT = 1e4
/** What the button takes of the bar. */
const BESIDE = 40

/** How much life a fighter has left, and the button that heals or revives her. */
export class LifeUI extends widget(skin) {
  private life: Life | undefined

  override pre_init(): void {
    this.oz_evter(this.heal_b, 'touchTap', this.restore)
    this.oz_evter(this.bar, 'touchTap', this.tell_all)
  }

  set_data(life: Life): void {
    const before = this.life
    const same = before?.act_id === life.act_id && before.god_id === life.god_id
    this.life = life
    this.when_ready(() => {
      const { bar, heal_b } = this
      bar.max = Math.max(1, life.max)
      bar.value = life.hp
      bar.text = this.width < ROOMY ? amount_text(life.hp, SHORT) : out_of(life.hp, life.max)
      heal_b.visible = life.hp < life.max
      bar.right = heal_b.visible ? BESIDE : 0
      if (same && life.hp > before.hp)
        show_hit(this, { type: hit_type.heal, value: life.hp - before.hp }, { x: this.width / 2, y: 0, size: 0.7 })
    })
  }

  /** All digits of what is left and of the whole. */
  private tell_all(): void {
    const { bar, life } = this
    if (life) Tools.show_tip(bar, { type: 'text', text: out_of(life.hp, life.max, Infinity) })
  }

  private restore(): void {
    if (!this.life) return
    const { act_id, god_id, revived, hp } = this.life
    if (hp <= 0) {
      Tools.pop_view('JHTFuHuoAlert', { revive_num: revived, act_id, ...(god_id && { god_id }) })
      return
    }
    const usual = { t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id, ...(god_id && { god_id }) }
    ask_to_heal(this.life, act_id, this.life.heal ?? usual)
  }
}
