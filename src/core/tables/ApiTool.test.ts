import { beforeEach, expect, test } from 'vitest'
import { ApiTool } from './ApiTool'

const file = (header: string[], ...rows: unknown[][]) => JSON.stringify({ name: 'title', data: [header, ...rows] })

beforeEach(() => ApiTool.clear())

test('numbers and numeric text find each other, by any set of columns', () => {
  ApiTool.add_json(file(['id', 'kind', 'name'], [7, '1', 'a'], ['8', 1, 'b'], [9, 2, 'c']), 'HERO')
  expect(ApiTool.getAPINode('HERO', { id: '7' })?.name).toBe('a')
  expect(ApiTool.getAPINode('HERO', { id: 8 })?.name).toBe('b')
  expect(ApiTool.getAPINodes('HERO', { kind: 1 })?.map((row) => row.name)).toEqual(['a', 'b'])
  expect(ApiTool.getAPINode('HERO', { kind: 1, id: 8 })?.name).toBe('b')
  expect(ApiTool.getAPINodes('HERO', { id: 1 })).toBeUndefined()
  expect(ApiTool.getAPINode('STAGE', { id: 1 })).toBeUndefined()
})

test('a bundle stores its tables in the order of the version file, and only whole', () => {
  ApiTool.add_json(file(['name', 'ver', 'bundle'], ['B', 2, 'x_cig'], ['A', 1, 'x_cig'], ['x_cig', 3, '']), 'JSONVER')
  const [first, second] = [file(['id', 'text'], [1, 'b||c']), file(['id'], [2])]
  expect(() => ApiTool.add_json(first, 'x_cig')).toThrow('x_cig')
  expect(() => ApiTool.add_json(`${first}||${second.slice(0, -3)}`, 'x_cig')).toThrow()
  expect(ApiTool.getAPI2('B')).toBeUndefined()
  ApiTool.add_json(`${first}||${second}`, 'x_cig')
  expect([ApiTool.getAPI('B')[0]?.text, ApiTool.getAPI('A')[0]?.id, ApiTool.getAPI2('x_cig')]).toEqual([
    'b||c',
    2,
    true,
  ])
})

test.each([
  [undefined, 'reviewed', 'plain'],
  [1, 'reviewed', 'reviewed'],
  [1, '', 'plain'],
])('with review mode %s and the variant "%s" a row says "%s"', (shh, msg2, shown) => {
  Object.assign(globalThis, { shh })
  ApiTool.add_json(file(['id', 'msg', 'msg2'], [1, 'plain', msg2]), 'GUIDESTEP')
  Reflect.deleteProperty(globalThis, 'shh')
  expect(ApiTool.getAPI('GUIDESTEP')).toEqual([{ id: 1, msg: shown }])
})
