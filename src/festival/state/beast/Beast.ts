import { get_hero } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { BeastStanding } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { clock } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { season } from '#pvp/state/seasons'
import type { Wounded } from '#pvp/state/wounded'
import { beast_blow, beast_boon, beast_entry, beast_skill } from '../outcomes'
import { BEAST_HEROES, BEASTS, HEALER, STRIKER } from './rules'

const NOTHING: BeastStanding = {
  beast: { level: 1, life: 0, max: 1, falls: 0, rest: 0 },
  power: 0,
  healer: false,
  revive: 0,
  struck: 0,
  allowed: 0,
  energy: 0,
  boons: {},
  offer: [],
  surge: 0,
  best: 0,
  points: 0,
  skills: {},
  dawn: 0,
  helped: 0,
  helped_by: 0,
}

/** The New Year's beast, of which one edition is open at a time. */
export class Beast {
  act_nian_id = BEASTS[0] ?? 0
  beast: BeastStanding = NOTHING

  get striker(): Wounded {
    return retrv('JingJiProxy').wounded(this.act_nian_id)
  }

  /** Who strikes, or heals. */
  beast_hero(place: typeof STRIKER | typeof HEALER): number {
    return BEAST_HEROES[this.act_nian_id]?.[place - 1] ?? 0
  }

  hero_names(): [string, string] {
    const name = (place: typeof STRIKER | typeof HEALER) => get_hero(this.beast_hero(place))?.hero_name ?? ''
    return [name(STRIKER), name(HEALER)]
  }

  #take(standing: BeastStanding | undefined): void {
    if (!standing) return
    this.beast = standing
    retrv('GameProxy').nian_deadline = standing.beast.rest
    this.striker.take({ fighters: standing.striker ? { [STRIKER]: standing.striker } : {}, revived: standing.revive })
    this.check_nian_red()
  }

  /** Its icon is lit while she can strike. */
  check_nian_red(): void {
    const { beast, struck, allowed, striker } = this.beast
    const running = retrv('Acty2Proxy').check_act_open_by_type(this.act_nian_id, 2)
    light(`acty${this.act_nian_id}_nian`, running && !!striker && struck < allowed && beast.rest <= clock.s_time)
  }

  on_danianshou_main = answer<'SC_DNS_MAIN'>({
    [beast_entry.over]: ({ act_id }) => {
      this.act_nian_id = act_id || this.act_nian_id
      fronts.scene_entered('Acty264RankEnterAlert')
    },
    [beast_entry.open]: ({ act_id, standing, servers }) => {
      if (!standing || !servers) return
      this.act_nian_id = act_id
      this.#take(standing)
      season(act_id).enter({ servers })
      fronts.scene_entered('Acty264Screen')
    },
    other: entry_by_state('dxwj02'),
  })

  /** Why she may not strike now. */
  beast_refusal(): string | undefined {
    const { beast, struck, allowed, offer } = this.beast
    const [striker] = this.hero_names()
    const fighter = this.striker.fighters[STRIKER]
    if (!fighter) return texts.format(Lang.swjg038, striker)
    if (beast.rest > clock.s_time) return texts.format(Lang.dns20[3], Lang.nian_name)
    if (fighter.hp <= 0) return texts.format(Lang.dns20[4], striker, Lang.nian_name)
    if (struck >= allowed) return Lang.dns20[5]
    return offer.length ? Lang.dns20[6] : undefined
  }

  on_danianshou_fight = answer<'SC_DNS_FIGHT'>({
    [beast_blow.done]: (reply, { request }) => this.#struck(reply, !!request.to_id),
    [beast_blow.no_hero]: () => fronts.float(texts.format(Lang.swjg038, this.hero_names()[0])),
    other: ({ state }) => {
      fronts.float(texts.format(Lang.dns20[state], this.hero_names()[0], Lang.nian_name))
      // Others have felled it since she looked.
      if (state === beast_blow.resting) this.renew_beast()
    },
  })

  #struck({ standing, blow, data }: Replies['SC_DNS_FIGHT'], for_friend: boolean): void {
    if (!standing || !blow) return
    this.#take(standing)
    if (for_friend) {
      retrv('Acty2Proxy').event_friends_told({ data })
      fronts.float(Lang.dns61)
    } else fronts.fresh_view(blow, 'Acty264Screen')
    const content = { hurt: blow.damage, user_name: retrv('GameProxy').user_name, act_id: this.act_nian_id }
    WebTool.web_msg(content, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
  }

  on_danianshou_zy = answer<'SC_DNS_ZY'>({
    [beast_boon.done]: ({ standing }) => this.#take(standing),
    other: entry_by_state('dns21'),
  })

  on_dns_chufa = answer<'SC_DNS_CFSKILL'>({
    [beast_skill.done]: [
      'nian_skill_works',
      ({ standing }) => {
        this.#take(standing)
        fronts.close_pop('Acty264SkillAlert')
      },
    ],
    other: entry_by_state('dns72'),
  })

  /** A new day has new blows: what she has looked at is asked for again. */
  renew_beast(): void {
    if (this.beast.power) fronts.cs_data({ t: OZ_NETS.CS_DNS_MAIN, act_id: this.act_nian_id })
  }
}
