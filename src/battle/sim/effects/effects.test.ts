/*
 * Guards the link between content and rules: it collects the effect strings from the table files
 * and checks that each has a rule, uses known conditions and survives parsing and writing
 * unchanged. The bare import of the rules is there for its side effects.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { buff_name } from '#core/battle/buff_name'
import { parseEffects, toEffect } from '#core/battle/effect'
import { conditionKeys } from '../buffs/conditions'
import { effectNames } from '../hooks'
import '../rules'

/**
 * A name, "#", text without bars, then exactly six barred numbers, as in
 * "lockhp#state#0|1|0|0|0|1|0".
 */
const ENTRY = /^[A-Za-z]\w*#[^|]*(\|-?[\d.]+){6}$/

/** Every effect string of the tables, by entry. */
const written = readdirSync('content/tables').flatMap((file) => {
  const { data } = JSON.parse(readFileSync(`content/tables/${file}`, 'utf8')) as { data: unknown[][] }
  const texts = data.flat().filter((cell): cell is string => typeof cell === 'string')
  return texts.flatMap((text) => text.split(/[@$]/)).filter((entry) => ENTRY.test(entry))
})

test('every effect of the content has a rule, and is written back as it stands', () => {
  const known = new Set(effectNames())
  const conditions = new Set(conditionKeys())
  const faults = written.filter((text) => {
    const [entry] = parseEffects(text)
    const ruled = entry?.type && (known.has(buff_name[entry.type]) || entry.type <= buff_name.PVE_IM_DMG)
    return !(ruled && Object.keys(entry.con_info).every((key) => conditions.has(key)) && toEffect(entry) === text)
  })
  // Without this a pattern that matched nothing would leave no faults and pass.
  expect(written.length).toBeGreaterThan(300)
  expect(faults).toEqual([])
})
