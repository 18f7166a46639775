import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

test('she raises a career, unseals a mount, feeds it, rides it, and keeps all that', async () => {
  const game = await enter('act529')
  const { career_info } = retrv('HeroProxy')
  await game.open('ActyTeamRoleScreen')
  await game.tap('一键升级', 'XYSJAlert.ok_b')
  expect(career_info[1]?.level).toBeGreaterThan(2)
  await game.open('ActyTeamZuoqiScreen')
  await game.tap('解锁', 'ActyTeamZuoqiScreen.ok_b')
  await game.tap('ActyTeamMountSJAlert.ok_b', '骑乘')
  expect(retrv('ActyTeamProxy').get_cur_mount()?.id).toBe(1)
  const { mount_info } = retrv('HeroProxy')
  expect(mount_info).toMatchObject([{ mount_id: 1, state: 1 }])
  expect(mount_info[0]?.level).toBeGreaterThan(1)
  await game.reload()
  expect(retrv('HeroProxy').mount_info).toEqual(mount_info)
  expect(retrv('HeroProxy').career_info[1]).toEqual(career_info[1])
})
