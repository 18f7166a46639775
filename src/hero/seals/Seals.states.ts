/*
 * Sets up the seal screens at telling points: locked, fed by hand, at the gate, awakened, raised
 * by the one key and at the top. `seal` changes the first hero's record before entry, then opens
 * the feeding popup and makes any further taps.
 */
import { fyin_type } from '#core/names/gear'
import { member } from '#dev/member/member'
import { heroes } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'
import type { SentHero } from '#hero/state/record'

const SEALS = 4
const { rjue, hshi, bs, holy } = fyin_type

/** Her first hero of the highest talents, whose seals are as given. */
const seal = (type: fyin_type, grown: Partial<SentHero> = {}, ...taps: string[]) =>
  member('HeroTrainScreen', {
    who: 'old1',
    param: { id: 1, tab_inx: SEALS },
    // Given fields replace hers whole, so a `battle_soul` with one entry leaves her just that
    // seal. Its text reads level, progress and awakenings: '10|1350|0' is level 10 with 1350
    // points, not yet awakened.
    prepare: ({ player }) => void Object.assign(heroes(player)[0] ?? {}, grown),
    walk: async (game) => {
      await game.open('HeroFyinQHuaView', { type, item: { id: 1 } })
      if (taps.length) await game.tap(...taps)
    },
  })

const tab = (...taps: string[]) =>
  member('HeroTrainScreen', { who: 'old1', param: { id: 1, tab_inx: SEALS }, walk: (game) => game.tap(...taps) })

export const states: States = {
  seals: member('HeroTrainScreen', { who: 'top1', param: { id: 1, tab_inx: SEALS } }),
  locked: member('HeroTrainScreen', {
    who: 'top1',
    param: { id: 1, tab_inx: SEALS },
    // Low quality and no soul seals together leave the places waiting for their condition.
    prepare: ({ player }) => void Object.assign(heroes(player)[0] ?? {}, { quality: 5, battle_soul: {} }),
  }),
  stones: tab('魂石'),
  strengthen: seal(rjue),
  gate: seal(rjue, { battle_soul: { 1: '10|1350|0' } }),
  awakened: seal(rjue, { battle_soul: { 1: '10|1350|0' } }, 'gate_b'),
  quick: seal(holy, {}, '一键强化'),
  risen: seal(holy, {}, '一键强化', 'FYYJAlert.ok_b'),
  top: seal(rjue, { battle_soul: { 1: '60|53100|5' } }),
  frost: seal(bs),
  holy: seal(holy, { soul_holy: { 1: { level: 42, jindu: 3864, juexing: 0 } } }),
  stone: seal(hshi),
  ashes: member('HeroDjfj', { who: 'old1' }),
}
