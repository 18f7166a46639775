/*
 * Checks how `Pages` keeps its page, total and loaded pages in step when entries go, totals fall
 * to 0, or the server leaves the total out. The tables use tiny pages, so that each case can be
 * followed by hand.
 */
import { expect, test, vi } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { Pages } from './pages'

// Five entries at two a page lie as 1 2, 3 4 and 5. Removing 1 while she looks at page 3 drops
// every page and leaves four entries, so she lands on page 2, which is asked for. The id '3' is
// text on purpose: ids are compared as numbers.
test.each([
  // total, page looked at, who goes: page then, pages that stay, pages asked for
  ['the only one of the last page', 5, 3, 5, [2, [1, 2], []]],
  ['one of the page', 5, 2, '3', [2, [1], [2]]],
  ['one of a later page', 5, 1, 4, [1, [1], []]],
  ['one of an earlier page, so that the last page ends', 5, 3, 1, [2, [], [2]]],
  ['the last of all', 1, 1, 1, [1, [1], []]],
  ['somebody who is not there', 5, 3, 9, [3, [1, 2, 3], []]],
])('removing %s', (_, total, page, gone, expected) => {
  const asked: number[] = []
  const sent = vi.spyOn(fronts, 'cs_data').mockImplementation(() => {})
  const pages = new Pages((page) => {
    asked.push(page)
    return { t: OZ_NETS.CS_MAIL_INFO }
  }, 2)
  const all = Array.from({ length: total }, (_, place) => ({ user_id: place + 1 }))
  for (let at = 0; at < total; at += 2) pages.store(at / 2 + 1, all.slice(at, at + 2), total)
  // Set directly, since turning by a method could ask for a page and spoil the record in `asked`.
  pages.page = page
  pages.remove(gone)
  sent.mockRestore()
  // An empty page that is loaded still counts here, because an empty array is truthy: after the
  // last entry goes, page 1 stays.
  expect([pages.page, [1, 2, 3].filter((each) => pages.rows(each)), asked]).toEqual(expected)
  expect(pages.find(gone)).toBeUndefined()
})

test('a total of 0 takes the old pages away', () => {
  const pages = new Pages(() => ({ t: OZ_NETS.CS_MAIL_INFO }), 1)
  pages.store(2, [{ user_id: 7 }], 2)
  pages.store(2, [], '0')
  expect([pages.page, pages.count, pages.rows(), pages.find(7)]).toEqual([1, 1, [], undefined])
})

test('the first page shows how many a page has', () => {
  const pages = new Pages(() => ({ t: OZ_NETS.CS_MAIL_INFO }), 50)
  const twenty = Array.from({ length: 20 }, (_, place) => ({ user_id: place + 1 }))
  pages.store(1, twenty, 45)
  // The first page brings 20 of 45, so the size falls from 50 to 20 and 45 / 20 rounds up to 3.
  expect(pages.count).toBe(3)
})

test('a list whose total the server leaves out is as long as the pages that have come', () => {
  const pages = new Pages(() => ({ t: OZ_NETS.CS_MAIL_INFO }), 2)
  // Page 0 counts as page 1, and its total of 0 is not believed because entries came with it. Two
  // full pages make 4, and the empty third page adds nothing.
  const counts = [[1, 2], [1, 2, 3], [4, 5], []].map((ids, place) => {
    pages.store(
      place === 1 ? 1 : place,
      ids.slice(0, 2).map((user_id) => ({ user_id })),
      place ? undefined : 0,
    )
    return pages.total
  })
  expect(counts).toEqual([2, 2, 4, 4])
})
