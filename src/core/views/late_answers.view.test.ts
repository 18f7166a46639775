import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'

test('what she has asked to see opens nothing once she has gone elsewhere', async () => {
  const game = await enter('old1')
  const other_id = 1002
  const asked = [
    { t: OZ_NETS.CS_RANK_INFO, key_id: 1 },
    { t: OZ_NETS.CS_PLAYER_INFO, other_id },
    { t: OZ_NETS.CS_CXG_DATA },
    { t: OZ_NETS.CS_JQ_INFO },
    { t: OZ_NETS.CS_LUEDUO_OTHER },
    { t: OZ_NETS.CS_SHITU_BSSTINFO, type: 3, page: 1 },
    { t: OZ_NETS.CS_MAIL_INFO },
    { t: OZ_NETS.CS_YXD_SKILL, type: 2 },
    { t: OZ_NETS.CS_TOWER_PHANG },
  ] as const
  for (const request of asked) {
    game.server.faults.add(request.t, 'late')
    fronts.cs_data(request as never)
  }
  await game.open('PackageScreen')
  expect([game.shown, retrv('MailProxy').mails.length > 0]).toEqual([['PackageScreen'], true])
})
