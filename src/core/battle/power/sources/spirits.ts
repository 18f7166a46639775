/*
 * Works out what a spirit has of its own and what other spirits lend it, from table rows alone and
 * without shared state. An assistant counts with its base and its stars, so assistants_add goes
 * back through spirit_base for each helper before it takes a share.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { spirits } from '#core/tools/spirits'
import { mainAttr } from '../../attr/display'
import { type AttrObject, attrAll } from '../../attr/keys'
import { cutProp } from '../../attr/numbers'
import { getsx } from '../../attr/strings'
import { get_elf, get_talent } from '../../lookup'
import type { GrownSpirit, Side } from '../records'
import { add_to, paired, SPIRITS, sum_of } from './rules'
import { StarAdd } from './stars'

/** Spirits of this talent and above have fates. */
const FATED = 5

/** A spirit's attributes by its kind and level. */
export function spirit_base({ mid, level, growth = {} }: GrownSpirit): AttrObject {
  const row = get_elf(mid)
  const each = typeof growth === 'string' ? getsx(growth) : growth
  // The row holds the value at level 1: 100 with a growth of 5 is 100 + 2 * 5 = 110 at level 3. A
  // key that the row lacks stays 0, even if growth names it.
  const at_level = (key: string): number =>
    row?.[key] ? (Number.parseFloat(String(row[key])) || 0) + (level - 1) * (Number(each[key]) || 0) : 0
  return Object.fromEntries(attrAll.map((key) => [key, at_level(key)]))
}

export const passives_add = ({ passive_skill, level }: GrownSpirit): AttrObject =>
  sum_of(passive_skill, (id) => {
    const row = ApiTool.getAPINode('ELFPASSIVE', { id })
    const columns: Readonly<Record<string, unknown>> = row ?? {}
    const texts = String(row?.effect_textjoin ?? '').split('|')
    // Stops at the first empty column, so a gap would hide the effects after it.
    for (let place = 1; columns[`effect${place}`]; place++) texts.push(String(columns[`effect${place}`]))
    return add_to({}, sum_of(texts, getsx), level)
  })

export function spirit_fates_add(spirit: GrownSpirit): AttrObject {
  const Talent = get_talent(spirit.mid)
  const rows = Talent >= FATED ? ApiTool.getAPINodes('ELFFATE', { Talent }) : []
  return sum_of(rows, (row) => (spirits.check_elf_fate(spirit, row) ? paired(row.Add_type, row.Add_num) : undefined))
}

/** What a spirit gives the one whom it assists: the share that its kind lends of its main attributes by level and stars. */
function lyao_zhuzhan_attr(assistant: GrownSpirit): AttrObject {
  const own = add_to(spirit_base(assistant), StarAdd(assistant, { type: SPIRITS }))
  // Told in ten-thousandths: 2500 lends a quarter.
  const share = Number(get_elf(assistant.mid)?.assistant ?? 0) / 10_000
  return Object.fromEntries(mainAttr.map((key) => [key, Math.max(0, own[key] ?? 0) * share]))
}

export function assistants_add({ elfAssist, assist_id = [] }: GrownSpirit, { spirit_of }: Side): AttrObject {
  const sums = sum_of(elfAssist ?? assist_id.flatMap((id) => spirit_of?.(id) ?? []), lyao_zhuzhan_attr)
  // Rounds down to one decimal only after all assistants are summed: 12.37 becomes 12.3.
  return cutProp(Object.fromEntries(Object.entries(sums).map(([key, value]) => [key, Math.floor(10 * value) / 10])))
}
