/*
 * Draws one row for an effect on a fighter: its icon, what it does and by how much, and how long
 * it still lasts. `shown` brings the icon, name and layers, while `buff` brings the numbers of the
 * running battle. Without `buff` the row still stands, but has neither amount nor rounds.
 */
import { attrshow, getAttrName } from '#core/battle/attr/display'
import { buff_type } from '#core/battle/enums'
import { get_skill_group } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { Buff } from '../sim/state'
import type { show_buffs } from '../state/buff_icons'
import skin from './BuffRender.skin.xml'

interface LastingEffect {
  shown: ReturnType<typeof show_buffs>[number]
  /** Nothing when it has just ended. */
  buff: Pick<Buff, 'value' | 'valuePre' | 'tempValue' | 'nowCD'> | undefined
}

/** What lasts longer lasts for the whole battle. */
const ALWAYS = 50

/**
 * Puts a plus before positive values only; any other value gets no sign from here.
 */
const signed = (value: number, unit = ''): string => `${value > 0 ? '+' : ''}${attrshow('', value, true)}${unit}`

/** By how much it changes an attribute, what a shield still takes, or how much of her life a blow can cost at most. */
function amount_of({ shown: { name }, buff }: LastingEffect): string {
  if (!buff) return ''
  if (name === 'shield') return attrshow('HP', Math.round(buff.tempValue), true)
  // valuePre is a fraction: 0.15 becomes 15.
  const share = Math.round(100 * buff.valuePre)
  if (name === 'jianmian') return Tools.format(Lang.battle_blow_capped, share)
  // A name that getAttrName gives back unchanged counts as no attribute and gets no amount.
  // Shields and capped blows are therefore handled above this line.
  if (getAttrName(name) === name) return ''
  // A part that is 0 drops out, so an effect with only a share shows just its percent.
  return [buff.value && signed(buff.value), share && signed(share, '%')].filter(Boolean).join(' ')
}

export class BuffRender extends row(skin)<LastingEffect> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { shown, buff } = this.data
    const { icon, frame, name, bufftype, layers, skill_id } = shown
    // A kind without a text of its own is called by that of a plain buff.
    const kind = Lang.battle_buff_kinds[Number(bufftype)] ?? Lang.battle_buff_kinds[buff_type.buff]
    const attribute = getAttrName(name)
    const effect = [attribute === name ? kind : attribute, amount_of(this.data)]
    const rounds =
      buff && buff.nowCD > 0 && buff.nowCD < ALWAYS ? Tools.format(Lang.battle_rounds_left, buff.nowCD) : ''
    // One layer is not worth a word; the count appears from 2 on. Rounds appear from above 0 to
    // below 50, so 49 is shown and 50 is not.
    const lasts = [layers > 1 && Tools.format(Lang.battle_layers, [layers]), rounds]
    this.icon_p.source = icon
    this.frame_p.source = frame
    this.name_t.text = get_skill_group(skill_id)?.SC_name ?? kind
    this.kind_t.text = effect.filter(Boolean).join(' ')
    this.kind_t.textColor = [buff_type.debuff, buff_type.control].includes(bufftype) ? colors.red : colors.green
    this.lasts_t.text = lasts.filter(Boolean).join(' · ')
  }
}
