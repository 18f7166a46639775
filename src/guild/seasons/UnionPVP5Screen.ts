import type { BossFight } from '#battle/common/BossUI'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import type { Tool } from '#hero/common/ToolRender'
import { team_power } from '#pvp/common/ArenaLadderUI'
import type { LadderCard } from '#pvp/common/JJCRender'
import type { Rival } from '#pvp/state/rivals'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/ways'
import { TXUI } from '#ui/people/TXUI'
import { GuildSeasonScene } from '../common/GuildSeasonScene'
import type { DuelGain } from '../state/seasons/GuildWars'
import { guild_war, wins_at_once } from '../state/seasons/wars'
import { SeatsUI } from './SeatsUI'

const union = () => retrv('UnionProxy')
/** Where the seats are: beside the button for other opponents, or above the boss. */
const BESIDE = { left: 16, right: 250, top: 322 }
const ABOVE = { left: 16, right: 16, top: 132 }
/** How large a head is on a seat. */
const SEATED = 0.55

/** Whoever is beaten takes a seat. Once all are taken the boss gets up, and they may be set free. */
export class UnionPVP5Screen extends GuildSeasonScene {
  static override readonly S_NAME = 'UnionPVP5Screen'
  static override readonly oz_support = () => [
    ...GuildSeasonScene.oz_support(),
    ...['EMPIRESTAGE', 'EMPIRESOUL', 'EMPIRERELEASE'].map((table) => `api.${table}`),
  ]

  protected readonly act = guild_war.xzjj
  protected readonly ground = 'scene-dunes_jpg?time:dusk'
  protected readonly shop = 4
  protected override readonly log: ViewName = 'UnionPVP5LogAlert'
  protected override readonly bonus: ViewName = 'UnionPVP5JJAlert'
  protected override readonly zone: ViewName = 'UnionPVP5XZAlert'
  private readonly seats = new SeatsUI()
  /** Whom she has beaten last is on the way to her seat. */
  private arriving = false

  protected override get above(): number {
    return 84
  }

  private get seat_master() {
    return ApiTool.getAPINode('EMPIRESTAGE', { hero_id: this.war.hero })
  }

  /** What the boss says while seats are free, when it has got up, and after it has been fought. */
  private get sayings(): string[] {
    const { boss, captives, seats } = this.record
    const [waiting = '', ready = '', beaten = ''] = this.seat_master?.battle_bubble.split('#') ?? []
    if (boss) return [beaten]
    return [captives.length < seats ? Tools.format(waiting, seats - captives.length) : ready]
  }

  protected override get against_boss(): boolean {
    const { boss, captives, seats } = this.record
    return !this.arriving && (boss > 0 || captives.length >= seats)
  }

  protected override boss() {
    const { boss_name = '', effect_text = '', hero_id = 0 } = this.seat_master ?? {}
    return { figure: { mid: hero_id }, name: boss_name, special: effect_text.split(/#+/)[0], sayings: this.sayings }
  }

  override init_view(): void {
    this.middle_g.addChild(this.seats)
    super.init_view()
  }

  protected override draw(): void {
    super.draw()
    const { captives, seats } = this.record
    this.seats.set_data(this.arriving ? captives.slice(0, -1) : captives, seats)
    Object.assign(this.seats, this.against_boss ? ABOVE : BESIDE)
    this.boss_ui.set_boss(this.boss())
  }

  /** How awakening the season's hero adds seats. */
  protected override tools(): Tool[] {
    return [...super.tools(), { ...popup('UnionPVP5LHYLAlert'), art: 'thing-chair_png', name: Lang.war_seats }]
  }

  protected override card(rival: Rival): LadderCard {
    return { ...super.card(rival), ...(this.is_weak(rival) && { button: Lang.war_at_once }) }
  }

  private is_weak(rival: Rival): boolean {
    const stars = retrv('HeroProxy').get_hero_csstar(this.war.hero)
    return wins_at_once(this.act, team_power(this.war.team), stars, rival)
  }

  protected override challenge(rival: Rival): void {
    if (!this.is_weak(rival)) super.challenge(rival)
    else Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, sl: 'succ', pvp_id: rival.id, act_id: this.act, trap: 1 })
  }

  /** She who takes the last seat wakes the boss. */
  protected override show_gain({ place }: DuelGain): void {
    const { captives } = this.record
    const caught = captives.at(-1)
    if (!caught) return
    this.arriving = true
    this.draw()
    const head = Object.assign(new TXUI(), { scaleX: SEATED, scaleY: SEATED })
    head.show({ avatar: caught.avatar })
    this.fly(head, place, this.seats.seat_at(captives.length - 1), () => {
      this.arriving = false
      this.draw()
      if (this.against_boss) play_then(this, 'hdbianshen', () => {})
    })
  }

  /** The boss is fought once a day; afterwards the captured may go. */
  protected override boss_fights(): readonly [BossFight, BossFight?] {
    const { captives, boss } = this.record
    const refusal = !boss ? Lang.release_later : captives.length ? undefined : Lang.released_today
    const release: BossFight = { label: Lang.war_release, refusal, action: () => this.release() }
    const [challenge] = super.boss_fights()
    return [{ ...challenge, cost: union().why_no_boss(this.act) ?? Lang.war_boss_once }, release]
  }

  private release(): void {
    Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_RELEASE, act_id: this.act })
  }
}
