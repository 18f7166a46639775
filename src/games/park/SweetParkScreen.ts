import { chance } from '#core/chance'
import { find_proxy } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { play_sound } from '#team/common/play_sound'
import { view } from '#ui/base/view'
import { count_in } from '#ui/text/count_in'
import {
  bonuses,
  deal,
  FIRST_TREASURE,
  LIMIT,
  PAIRS,
  Pairs,
  type Points,
  park_award,
  treasure_on,
} from '../state/park/cards'
import type { ParkEnd, ParkTurn } from '../state/park/turns'
import { SweetCardRender } from './SweetCardRender'
import skin from './SweetParkScreen.skin.xml'

const COLUMNS = 4
const CELL = { width: 164, height: 229, scale: 0.92 }
/** What stands above and below the cards. On a low stage they shrink. */
const AROUND = 300
/** ms: until two cards that differ turn back, and until points are gone. */
const SEEN = 700
const POINTS = 900
const SECOND = 1000

/** A game of pairs: a trial that this device deals, or a challenge whose cards only the server knows. */
export class SweetParkScreen extends view(skin)<'shiwan' | 'tz'> {
  static override readonly music = 'pgamebgm'
  static override readonly oz_support = () => ['api.PLAYGROUNDPOINT', 'api.PLAYGROUNDAWARD', 'api.BAOJU']

  /** Where a trial leads back to; by default to the park. */
  static P_NAME = ''

  private readonly cards: SweetCardRender[] = []
  /** Of a trial: what lies where. */
  private readonly dealt = deal(chance.next)
  private readonly pairs = new Pairs()
  private readonly found = new Set<number>()
  /** Places that she has turned, and what was on them. */
  private turned: { place: number; card: number }[] = []
  /** Of a challenge: treasures without a picture of their own, which get the pictures in turn. */
  private readonly seen: number[] = []
  private since = 0
  private busy = true

  override init_view(): void {
    const { cards_g } = this
    this.oz_fit((height) => {
      cards_g.scaleX = cards_g.scaleY = Math.min(1, (height - AROUND) / cards_g.height)
    })
    this.oz_evter(this.back_b, 'touchTap', this.quit)
    for (let place = 0; place < 2 * PAIRS; place++) {
      const card = Object.assign(new SweetCardRender(), {
        x: (place % COLUMNS) * CELL.width,
        y: Math.floor(place / COLUMNS) * CELL.height,
        scaleX: CELL.scale,
        scaleY: CELL.scale,
        name: `card${place}`,
        data: {},
      })
      this.cards.push(card)
      cards_g.addChild(card)
      this.oz_evter(card, 'touchTap', () => this.pick(place))
    }
    this.oz_interval(this.tick, this, SECOND)
    this.draw()
    count_in(this, this.count_t, () => {
      if (this.trial) this.begin()
      else Tools.cs_data({ t: OZ_NETS.CS_SWEET_INIT })
    })
  }

  /** The server has said something to this game. */
  override fresh_cview(turn?: ParkTurn): void {
    if (this.trial || !turn) return
    if (turn.type === 'start') this.begin()
    else if (turn.type === 'card') this.show(turn.place, this.picture_of(turn.treasure))
    else if (turn.type === 'end') {
      const end = { time: this.played, ...turn.end }
      this.since = 0
      this.oz_time(() => this.end(end), this, this.found.size === 2 * PAIRS ? POINTS : 0)
    } else {
      this.pairs.score = turn.score
      this.pairs.combo = turn.combo
      this.pairs.longest = turn.longest
      this.judged(turn.pair ? turn.points : undefined)
    }
  }

  private picture_of(treasure: number): number {
    const card = treasure - FIRST_TREASURE
    if (card >= 1 && card <= PAIRS) return card
    if (!this.seen.includes(treasure)) this.seen.push(treasure)
    return this.seen.indexOf(treasure) + 1
  }

  private get trial(): boolean {
    return this.adata !== 'tz'
  }

  private get seconds(): number {
    return this.since ? Math.min(LIMIT, Math.floor((clock.now() - this.since) / SECOND)) : 0
  }

  /** Seconds that the game has taken: without a running clock its time was over. */
  private get played(): number {
    return this.since ? this.seconds : LIMIT
  }

  private begin(): void {
    this.since = clock.now()
    this.busy = false
  }

  private tick(): void {
    if (!this.since) return
    this.draw()
    if (this.seconds < LIMIT) return
    this.since = 0
    if (this.trial) this.end()
    else Tools.cs_data({ t: OZ_NETS.CS_SWEET_OVER })
  }

  private draw(): void {
    const { pairs } = this
    this.time_t.text = Tools.format_second(this.seconds, { full: 0 }) || '0'
    this.score_t.text = Tools.format(Lang.park_score, pairs.score)
    this.combo_t.text = pairs.combo > 1 ? Tools.format(Lang.park_combo, pairs.combo) : ''
  }

  private pick(place: number): void {
    if (this.busy || !this.since || this.found.has(place) || this.turned.some((each) => each.place === place)) return
    if (this.trial) {
      this.show(place, this.dealt[place] ?? 0)
      return
    }
    this.busy = true
    // Without an answer she may turn it again.
    const cb = () => {
      this.busy = this.turned.length > 1
    }
    NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_SWEET_CLICK, inx: place }, cb })
  }

  /** Until the server answers: it knows which cards lie open. */
  private ask_judgement(inx: string): void {
    const cb = (reply?: unknown) => {
      if (!reply && this.onStage) this.ask_judgement(inx)
    }
    NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_SWEET_XIAOCHU, inx }, cb })
  }

  private show(place: number, card: number): void {
    this.turned.push({ place, card })
    this.cards[place]?.picture(card)
    this.cards[place]?.turn(true)
    play_sound('pclick')
    const [first, second] = this.turned
    this.busy = !!second
    if (!first || !second) return
    if (!this.trial) {
      this.ask_judgement(`${first.place}|${second.place}`)
      return
    }
    if (first.card === second.card) this.judged(this.pairs.pair(treasure_of(card)))
    else {
      this.pairs.miss()
      this.judged()
    }
  }

  /** With points: the two that lie open were alike. */
  private judged(points?: Points): void {
    const places = this.turned.map(({ place }) => place)
    this.turned = []
    play_sound(points ? 'pbingo' : 'pmiss')
    this.draw()
    this.oz_time(
      () => {
        for (const place of places) {
          const card = this.cards[place]
          if (!points) card?.turn(false)
          else if (card) this.oz_tween(card).to({ alpha: 0.25 }, 200)
        }
        this.busy = false
      },
      this,
      SEEN,
    )
    if (!points) return
    for (const place of places) this.found.add(place)
    this.show_points(points)
    if (this.trial && this.found.size === 2 * PAIRS) this.oz_time(() => this.end(), this, POINTS)
  }

  private show_points({ treasure, clear, combo }: Points): void {
    const lines = [treasure, clear, combo].map((num, place) => (num ? Tools.format(Lang.park_points[place], num) : ''))
    this.points_t.text = lines.filter(Boolean).join('\n')
    this.oz_time(
      () => {
        this.points_t.text = ''
      },
      this,
      POINTS,
    )
  }

  private end(won?: ParkEnd): void {
    const { score, longest } = this.pairs
    const time = won?.time ?? this.played
    this.since = 0
    this.busy = true
    const hero_score = won?.hero_score ?? bonuses((mid) => !!find_proxy('HeroProxy')?.get_hero_by_mid(mid))
    const award = won ? park_award(hero_score.reduce((sum, bonus) => sum + bonus, won.score)) : ''
    const back = () => this.leave()
    Tools.pop_view('SweetResAlert', { score: won?.score ?? score, longest, time, hero_score, award, back })
  }

  /** What she has found in a challenge counts, also when she stops before its end. */
  private quit(): void {
    if (this.trial || !this.since) this.leave()
    else Tools.ask_first(Lang.park_leave, { t: OZ_NETS.CS_SWEET_OVER })
  }

  private leave(): void {
    const back = SweetParkScreen.P_NAME
    SweetParkScreen.P_NAME = ''
    if (back) Tools.scene_change(back as 'StartScreen')
    else Tools.scene_change('SweetMainScreen')
  }
}

/** The level of her treasure on that card. Who tries the game before she has logged in has none. */
const treasure_of = (card: number): number => find_proxy('PalaceProxy')?.bj_info[treasure_on(card)]?.level ?? 0
