import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { Main } from '#core/Main'
import { play } from '#dev/server/playing'
import { fight, type Member, team } from '../testing/fight'
import { last_battle, send_finish_msg } from './reports'

const STRONG: Member = { AD: 5000, HP: 1e6 }
const WEAK: Member = { mid: 9057 }

test('both who fight a duel report their own outcome, and what their own side has dealt', () => {
  play('act529')
  const users = [Number(Main.USER_ID), 7]
  const report = (challenger: number) => {
    const player = (user_id: number | undefined) => ({ player_info: { user_id } })
    const zdinfo = { 1: player(users[challenger]), 2: player(users[1 - challenger]) }
    send_finish_msg(fight([STRONG], [WEAK], { mode: battle_mode.cmpvp, record: { zdinfo } }))
    return [Combat.last_fight_msg?.sl, last_battle()?.fighters.map(({ record }) => record.mid)]
  }
  expect([report(0), report(1)]).toEqual([
    ['succ', [9056]],
    ['fail', [9057]],
  ])
})

test('a defender who has held with one of two fights sees in the replay that she has won', () => {
  const page = play('old1')
  const second = { hero_data: { 1: team([WEAK], 1), 2: team([STRONG], -1) } }
  const replay = (huifang: number) => {
    page.hush()
    send_finish_msg(fight([STRONG], [WEAK], { mode: battle_mode.nhjjc, record: { huifang, waves_info: [second] } }))
    const [{ param } = {}] = page.bodies('POP_VIEW')
    return [param, last_battle()?.waves_result]
  }
  expect([replay(1), replay(2)]).toMatchObject([
    [{ sl: 'fail' }, [1, 2]],
    [{ sl: 'succ' }, [2, 1]],
  ])
})
