import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { check_pvp } from '#core/battle/modes'
import type { Camp } from '#core/battle/record'
import { Main } from '#core/Main'
import { type Playing, play } from '#dev/server/playing'
import { fight, type Member, team } from '../testing/fight'
import { last_battle, send_finish_msg } from './reports'

type Kind = keyof typeof battle_mode

/** How a battle of that kind reaches whoever was attacked. */
enum defence {
  /** She fights it on her own page. */
  fought,
  /** She finds it in a log, and can watch it there. */
  watched,
  /** She reads a sentence about it. */
  told,
  /** It takes nothing from her: only who has begun it hears of it. */
  unheard,
}

const KINDS: { readonly [kind in Kind]?: defence } = {
  jjc: defence.watched,
  nhjjc: defence.watched,
  kfjj: defence.watched,
  kfjjc: defence.watched,
  kfjjc5: defence.watched,
  asurapvp: defence.watched,
  dnpvp: defence.watched,
  xbjj: defence.watched,
  xbjj2: defence.watched,
  towerjj: defence.watched,
  hysz: defence.watched,
  hysz3: defence.watched,
  gxsz: defence.watched,
  sszf: defence.watched,
  jzjj: defence.watched,
  xzjj: defence.watched,
  cmpvp: defence.fought,
  lueduo: defence.told,
  vegeteal: defence.told,
  pintu: defence.told,
  shitu: defence.unheard,
  tiaoxi: defence.unheard,
  test: defence.unheard,
  fwd: defence.unheard,
  dxwj: defence.unheard,
  ldzz: defence.unheard,
  hsqx: defence.unheard,
  kfjjc_jht: defence.unheard,
  kfjjc_jht2: defence.unheard,
}

const between_players = Object.values(battle_mode).filter(
  (mode): mode is battle_mode => typeof mode === 'number' && check_pvp(mode),
)

const STRONG: Member = { mid: 9056, AD: 5000, HP: 1e6 }
const WEAK: Member = { mid: 9057 }
const HARMLESS: Member = { mid: 9056, AD: 1, HP: 1e9 }

interface End {
  teams: Record<Camp, Member>
  winner: Camp
}

const ENDS: readonly End[] = [
  { teams: { 1: STRONG, 2: WEAK }, winner: 1 },
  { teams: { 1: WEAK, 2: STRONG }, winner: 2 },
  // What nobody wins in time is held by who was attacked.
  { teams: { 1: HARMLESS, 2: { ...HARMLESS, mid: 9057 } }, winner: 2 },
]

/** What a member hears at the end, who stood on that side: how it went, and with whom she has fought. */
function heard(page: Playing, mode: battle_mode, { teams }: End, own: Camp) {
  const users = [Number(Main.USER_ID), 7]
  const player = (user_id: number | undefined) => ({ player_info: { user_id } })
  const zdinfo = { 1: player(users[own - 1]), 2: player(users[2 - own]) }
  const live = mode === battle_mode.cmpvp
  page.hush()
  send_finish_msg(fight([teams[1]], [teams[2]], { mode, record: { zdinfo, ...(!live && { huifang: own }) } }))
  const [{ param } = {}] = page.bodies('POP_VIEW')
  const { sl } = live ? { ...Combat.last_fight_msg } : Object(param)
  const { fighters, setback } = last_battle() ?? {}
  return [sl, !!setback, fighters?.map(({ record }) => record.mid)]
}

test.each(between_players.map((mode) => [battle_mode[mode] as Kind, mode] as const))(
  'a battle of the kind %s is seen from both sides',
  (kind, mode) => {
    const way = KINDS[kind]
    expect(way, `Say in KINDS how whoever is attacked hears of ${kind}`).toBeDefined()
    const page = play('act529')
    const has_two = way === defence.watched || way === defence.fought
    for (const end of ENDS)
      for (const own of has_two ? ([1, 2] as const) : ([1] as const)) {
        const won = end.winner === own
        expect(heard(page, mode, end, own), `${kind}, side ${own}`).toEqual([
          won ? 'succ' : 'fail',
          !won,
          [end.teams[own].mid],
        ])
      }
  },
)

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
