/*
 * Builds the panel for washing one side of an embodiment and opens the alert for a roll that
 * waits. `FIELDS` names two fields of the record for each side, the attributes in force and the
 * roll not yet decided. `rolling` reads the first to tell activation from washing; `offer_wash`
 * reads the second and is also called by the screen when the tab or choice changes.
 */
import { savetype } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Rolling, RollingUI } from '#hero/common/RollingUI'
import {
  FIELDS,
  is_empty,
  ROLLED,
  side,
  wash_cost,
  wash_name,
  wash_ranges,
  wash_value,
} from '#hero/state/awakening/embodiment_rules'
import { colors } from '#ui/theme/colors'
import type { ShownEmbodiment } from './shown_embodiment'
import { washed } from './washed'

const SIGN = { [side.good]: '+', [side.evil]: '-' }
const INK = { [side.good]: colors.goldShade, [side.evil]: colors.plum }

/** Offers the roll that waits for her choice. True when there is one. */
export function offer_wash({ kind, own }: ShownEmbodiment, of: side): boolean {
  const [now, waiting] = FIELDS[of]
  // Nothing is offered without a record or when the waiting field is empty; the caller may then go
  // on to roll.
  if (!own || is_empty(own[waiting])) return false
  Tools.pop_view('AttrSaveAlert', {
    id: kind.id,
    type: of === side.good ? savetype.hs_shan : savetype.hs_e,
    old_attr: washed(own[now], of),
    new_attr: washed(own[waiting], of),
  })
  return true
}

/** One side of an embodiment: attributes that are activated, and then washed. */
export class HuaShenWashUI extends RollingUI<ShownEmbodiment> {
  constructor(private readonly of: side) {
    super()
  }

  protected rolling(shown: ShownEmbodiment): Rolling {
    const { of } = this
    const { kind, own } = shown
    const ranges = wash_ranges(of).map(({ att, att_min, att_max }) => ({
      att,
      att_min,
      name: wash_name(att),
      range: `${wash_value(att, att_min, of)} - ${wash_value(att, att_max, of)}`,
    }))
    // A side counts as active once its field in force holds something.
    const active = own && !is_empty(own[FIELDS[of][0]])
    // Before activation the seats show a preview: the first `ROLLED` attributes of the range
    // table, each at its minimum and without a colour.
    const now = active
      ? own[FIELDS[of][0]]
      : Object.fromEntries(ranges.slice(0, ROLLED).map((row) => [row.att, row.att_min]))
    // Activation and washing differ in the message type alone. Here the side itself is sent as the
    // flag.
    const request = { t: active ? OZ_NETS.CS_HS_XL : OZ_NETS.CS_HS_JH, epi_id: kind.id, active_flag: of } as const
    return {
      title: [{ text: Tools.format(Lang.huashen001, Lang.huashen002[of - 1]), style: { textColor: INK[of] } }],
      seats: washed(now, of).map(({ name, value, color }) => ({
        name,
        value: SIGN[of] + value,
        ...(active && color !== undefined && { color }),
        note: ranges.find((row) => row.name === name)?.range ?? '',
      })),
      hint: own ? (active ? '' : Lang.hs_empty) : Lang.huashen004,
      cost: wash_cost(kind, of),
      short: `${Lang.znzban010}，${active ? Lang.huashen010 : Lang.huashen011}`,
      ranges: [
        Lang.hs_wash_range,
        { type: 'text', text: [Lang.huashen005, ...ranges.map(({ name, range }) => `${name}：${range}`)].join('\n') },
      ],
      roll: own && {
        label: Lang.huashen003[Number(!!active)] ?? '',
        // A roll that waits is opened again and no request goes out; a new one is requested only
        // when `offer_wash` returns false.
        act: () => offer_wash(shown, of) || Tools.cs_data(request),
      },
      beside: own && { label: Lang.hs_convert, act: () => convert(kind.id) },
    }
  }
}

/** Common fragments become those of one embodiment. */
export const convert = (mid: number): void =>
  Tools.pop_view('HunpoZhuanhuaAlert', { type: 'huashen', item: OZ_ITEM.hshp, mid })
