/** The games within the game against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { ask, type Playing, play } from '../../../dev/server/playing'

/** What the last pop-up of that name shows. */
const shown = (page: Playing, view: string): unknown =>
  page.bodies(OZ_NOTICE.POP_VIEW).findLast(({ name }) => name === view)?.param

const SHOP_ROW = { id: 1, furniture: 101 }

test('the villa: what she buys, sweeps, collects, keeps and visits; a refusal changes nothing', () => {
  const villa = () => retrv('BieYuanProxy')
  const gift = (id: number, shuliang: number) => ({ type: 4, id, shuliang })
  const page = play('old1', undefined, {
    CS_BIEYUAN_MAIN: {
      has_furn: { 3: { furn_id: 205, type: 2, num: 2 } },
      res_time: 0,
      detail: '205|3|3|0',
      sty: 0,
      gift_time: 0,
      giftAwards: { 4901: gift(901, 3), 4904: gift(904, 1) },
      rubbish: [2, 1],
    },
    CS_FURNITURE_BUY: ({ id, num }) => ({ state: 3, id, num, cost: [gift(91_201, 4)] }),
    CS_BY_CLEAN: { state: 4, up: { rubbish_num: 1 }, awards: [gift(901, 500)] },
    CS_BIEYUAN_GATHER: { state: 1, giftAwards: { 4904: gift(904, 1) } },
    CS_BIEYUAN_FANGAN: ({ suit_id, detail, type }) => ({ state: 1, suit_id, detail, type }),
    CS_BY_OTHER: {
      state: 1,
      other_id: 8,
      other_sid: 1,
      sid: 1,
      data: { detail: null, sty: 70, furn_name: '春日别苑' },
    },
  })
  ask({ t: OZ_NETS.CS_BIEYUAN_MAIN })
  expect(villa().by_data).toMatchObject({ name: Lang.zdbyuan, rubbish: 2, giftAwards: [{ id: 901 }, { id: 904 }] })

  ask(
    { t: OZ_NETS.CS_FURNITURE_BUY, id: SHOP_ROW.id, num: 1 },
    { t: OZ_NETS.CS_BY_CLEAN },
    { t: OZ_NETS.CS_BIEYUAN_GATHER, flag: 0, type: 4, id: 901 },
  )
  expect(villa().has_furn).toEqual({ 205: 2, [SHOP_ROW.furniture]: 1 })
  expect(villa().by_data).toMatchObject({ rubbish: 1, giftAwards: [{ id: 904 }] })
  ask({ t: OZ_NETS.CS_BIEYUAN_FANGAN, flag: 0, type: 'save', suit_id: 2, detail: '205|3|3|0' })
  expect(villa().by_fangan).toEqual({ 2: '205|3|3|0' })
  ask({ t: OZ_NETS.CS_BY_OTHER, other_id: 8 })
  expect(shown(page, 'BYPreviewAlert')).toMatchObject({ title: '春日别苑', worth: 70 })

  page.server.by_hand({ CS_BY_CLEAN: { state: 3 } })
  ask({ t: OZ_NETS.CS_BY_CLEAN })
  expect([page.floats().at(-1), villa().by_data?.rubbish]).toEqual([Lang.byrubbish02, 1])
})
