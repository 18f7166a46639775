/*
 * Rewrites the tables with numbers and texts swapped, loads them over those of a running game,
 * then walks two screens to see that names and ranges still show.
 */
import { expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { enter } from '#dev/member/enter'
import { read_table, table_names } from '#dev/tables'

/** As an export may write it that knows no types. */
function misspelt(cell: string | number): string | number {
  if (typeof cell === 'number') return String(cell)
  // Only a text that survives the round trip becomes a number: "12" turns into 12, while "012" and
  // the empty text stay as they are.
  return String(Number(cell)) === cell ? Number(cell) : cell
}

test('tables may have texts for numbers, numbers for texts, and no names for charm', async () => {
  const game = await enter('top1')
  for (const name of table_names()) {
    const { data } = read_table(name)
    if (!Array.isArray(data)) continue
    const [header, ...rows] = data
    // MEILIMAIN keeps its first three columns, and since lines are built from columns, its rows
    // are cut alike.
    const columns = name === 'MEILIMAIN' ? header.slice(0, 3) : header
    const lines = rows.map((cells) => columns.map((_, place) => misspelt(cells[place] ?? '')))
    ApiTool.add_json(JSON.stringify({ data: [columns, ...lines] }), name)
  }
  await game.open('TeamScreen', { type: 'elf' })
  await game.tap('果实', '青梅', '效果')
  expect(game.text()).toContain('酸得清醒')
  await game.go_home()
  await game.tap('后宫', 'pssbyxd', '筛选')
  expect(game.text()).toContain('50～69')
})
