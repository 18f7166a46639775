import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { awards } from '#core/tools/awards'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { MountUnseal } from './growth'

test('unsealing a mount takes all that it has cost out of her bag', () => {
  play('act529')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const things = [OZ_ITEM.qmf, OZ_ITEM.ddjs]
  for (const id of things) awards.set_item_num(id, 9)
  const need = things.map((id, place) => ({ type: itemtype.ITEM, id, shuliang: place + 2 }))
  retrv('ActyTeamProxy').on_mount_jfeng({ state: MountUnseal.done, mount_id: 2, need })
  expect(things.map((id) => get_item_num(id))).toEqual([7, 6])
})
