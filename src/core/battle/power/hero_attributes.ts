/*
 * Sums the attributes of a hero from its own sources, those of its side, its table row and its
 * resonance partners. cal_hero_prop gathers the first three, settles them and then adds the
 * partners, whose attributes come from cal_hero_prop again. The share of a side is kept per side
 * object, so heroes of one side reuse it.
 */
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { checks } from '#core/tools/checks'
import { AttrModel } from '../attr/AttrModel'
import { mainAttr } from '../attr/display'
import { type AttrObject, amount_in, attrAll } from '../attr/keys'
import { cutProp } from '../attr/numbers'
import { get_hero } from '../lookup'
import { new_final_cal_fight_info } from '../monster'
import { settle } from './keys'
import type { GrownHero, Side, SumOptions } from './records'
import { side_of } from './side'
import { HERO_SOURCES, SIDE_SOURCES, type Source } from './sources/index'
import { add_to, all_of, paired } from './sources/rules'

/** What these sources add together. */
export function walk<Of extends unknown[]>(
  sources: readonly Source<Of>[],
  of: Of,
  sxlog?: SumOptions['sxlog'],
): AttrObject {
  const model = new AttrModel()
  model.sxlog = sxlog
  for (const source of sources) {
    const adds = source.adds(...of)
    // The label is set before the amounts go in, so that the model has it when they are added.
    model.type = source.label
    for (const key in adds) model.add_attr_prop(key, adds[key])
  }
  return model.prop
}

const shares = new WeakMap<Side, AttrObject>()

function share_of(side: Side, sxlog: SumOptions['sxlog']): AttrObject {
  // A call with a log walks the sources again, since a kept share would leave nothing to log. A
  // side changed in place keeps its old share, and callers may only read the result.
  const share = (!sxlog && shares.get(side)) || walk(SIDE_SOURCES, [side], sxlog)
  shares.set(side, share)
  return share
}

/**
 * Given partners win, even an empty list; otherwise ids of 0 and heroes missing from add_mid drop
 * out.
 */
const partners_of = ({ resonance_data, resonance_field }: GrownHero, { add_mid }: Side): readonly GrownHero[] =>
  resonance_data ??
  all_of(resonance_field).flatMap((mid) => (mid > 0 && add_mid?.find((hero) => hero.mid === Number(mid))) || [])

/** What a hero's resonance partners add; with `fate_arr`, their kinds, also the fates that they open. */
export function get_hero_zhuzhan(
  hero: GrownHero,
  options: SumOptions & { fate_arr?: readonly number[] } = {},
): AttrObject {
  const sums: AttrObject = {}
  const team_info = side_of(options)
  const share = (OZ_COMMON.GMQH_BASIC + (hero.resonance_level ?? 0) * OZ_COMMON.GMQH_ADD) / 100
  for (const partner of partners_of(hero, team_info)) {
    // With gm a partner brings no partners of its own, or two heroes naming each other would
    // recurse without end. Exact values keep rounding to the final sum.
    const own = cal_hero_prop(partner, { iscal: true, gm: true, team_info })
    for (const key of [...mainAttr, 'AttactSpeed']) sums[key] = (sums[key] ?? 0) + (own?.[key] ?? 0) * share
  }
  for (const api of (options.fate_arr && ApiTool.getAPINodes('HEROFATE', { h_id: hero.mid })) ?? [])
    if (api.resonance && checks.check_fate_open(api.id, { api, resonance_arr: options.fate_arr }))
      add_to(sums, paired(api.Add_type, api.Add_num))
  return options.iscal ? sums : cutProp(sums)
}

function resonance(hero: GrownHero, team_info: Side): AttrObject | undefined {
  const fate_arr = partners_of(hero, team_info).map(({ mid }) => mid)
  // Without partners, attributes that the record brings along take their place.
  return fate_arr.length ? get_hero_zhuzhan(hero, { team_info, fate_arr, iscal: true }) : hero.resonance_attr
}

/** All attributes of a hero: every amount, raised by every percentage, then the share of its partners. */
export function cal_hero_prop(hero: GrownHero, options: SumOptions = {}): AttrObject | undefined {
  const { mid, level, quality, star } = hero
  if (!get_hero(mid)) return undefined
  const side = side_of(options)
  const sources = options.fighting ? HERO_SOURCES.filter(({ label }) => label !== 'formation') : HERO_SOURCES
  const sums = add_to(walk(sources, [hero, side], options.sxlog), share_of(side, options.sxlog))
  const base = new_final_cal_fight_info(mid, { mid, level, quality, star })
  // The row's values must be in before settle, so that percentages raise them too.
  for (const key of attrAll) sums[key] = (sums[key] ?? 0) + amount_in(base, key)
  // Partners come after settle: the hero's percentages do not raise their share.
  const settled = add_to(settle(sums, options.mode), options.gm ? undefined : resonance(hero, side))
  return options.iscal ? settled : cutProp(settled)
}
