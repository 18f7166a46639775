import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { file_names, table_file } from './tables'

let root = ''
const write = (file: string, text: string): void => writeFileSync(`${root}/${file}`, text)

beforeEach(() => {
  root = mkdtempSync(`${tmpdir()}/content-`)
  mkdirSync(`${root}/tables`)
  mkdirSync(`${root}/lang`)
  write('tables/AVGADULT.json', '{"name":"大人","data":[["content"],["后宫"]]}')
  write('lang/core.json', '{"a":"后宫","b":["头发",{"1":"里"}],"n":0.3}')
  ApiTool.clear()
})
afterEach(() => rmSync(root, { recursive: true }))

test('what the files hold is what a page finds, also in a bundle of which one table is filled', () => {
  ApiTool.add_json(table_file('JSONVER', root) ?? '', 'JSONVER')
  ApiTool.add_json(table_file('zinv_cig', root) ?? '', 'zinv_cig')
  expect(ApiTool.getAPINode('AVGADULT', { content: '后宫' })).toEqual({ content: '后宫' })
  expect(ApiTool.getAPI('AVGBABY')).toEqual([])
  expect(table_file('NOSUCH', root)).toBeUndefined()
})

test('traditional Chinese is made from the simplified texts, whatever their form', () => {
  const { data } = JSON.parse(table_file('OZLANGTW', root) ?? '')
  expect(data).toEqual({ a: '後宮', b: ['頭髮', { 1: '裡' }], n: 0.3 })
})

test('a changed table gets a new version, the others keep theirs', () => {
  const versions = (): Record<string, string> =>
    Object.fromEntries(JSON.parse(table_file('JSONVER', root) ?? '').data.slice(1))
  const before = versions()
  write('tables/AVGADULT.json', '{"name":"大人","data":[["id"],[8],[9]]}')
  const after = versions()
  expect(file_names(root).filter((name) => after[name] !== before[name])).toEqual(['zinv_cig'])
})

test.each([
  ['{"name":"x","data":[["id"],[7]]', 'AVGADULT.json:1 is no JSON'],
  ['{"name":"x","data":[\n["id","lv"],\n[7,1],\n[8]]}', 'AVGADULT.json:4 row 2 has 1 values for 2 columns'],
  ['[["id"],[7]]', 'must be {"name"'],
])('%s is refused with its place', (text, message) => {
  write('tables/AVGADULT.json', text)
  expect(() => table_file('zinv_cig', root)).toThrow(message)
})
