/*
 * Runs the parade on the client. Heroes wait in waitHero, and a fixed set of walkers takes them
 * out one by one. A tap goes through throw_at, fly and land; land changes the hero, and win brings
 * the next one in. A tick each second lowers the time and what is left of the effects. `over`
 * closes all these paths, and end sends the winners and the flowers used to the server once.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { ActyFRYFightHero } from '../state/hibiscus/ActyFRYFightHero'
import { FLOWERS, LEADERS, PARADE } from '../state/hibiscus/rules'
import { ActyFRYFightHeroRender } from './ActyFRYFightHeroRender'
import { ActyFRYPropRender, type FlowerSlot } from './ActyFRYPropRender'
import skin from './ActyFRYView.skin.xml'

/** ms for which each kind of flower rests after a throw. */
const REST = [320, 5000, 5000] as const
/** What a throw of each kind does. */
enum Slot {
  /**
   * The values are places in FLOWERS and REST, and in the arrays kept by slot, so the order must
   * be the same in all of them.
   */
  flower,
  bouquet,
  blush,
}

const SECOND = 1000
const FLIGHT = 260
const FLOWER = 84
/** Between two who walk, and between their feet and the lower edge. */
const STEP = 236
const FEET = 30
const FIGURE = 380
const BEHIND = 300
/** How a word rises over somebody. */
const RISE = 120
const HEAD = 40
const LIFE = 1200

/** The parade: she throws flowers at who passes, until all are won over or the time is up. */
export class ActyFRYView extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.FRYHERO']

  private readonly walkers: ActyFRYFightHeroRender[] = []
  /**
   * Those who have not walked in yet, taken from the front.
   */
  private waitHero: ActyFRYFightHero[] = []
  /**
   * The mids in the order in which they were won, as they are sent at the end.
   */
  private readonly hitMidArray: number[] = []
  /** By slot. */
  private readonly itemUsed = FLOWERS.map(() => 0)
  private readonly resting = FLOWERS.map(() => false)
  private itemSelected = Slot.flower
  /**
   * Seconds left, lowered by tick.
   */
  private maxTime = PARADE
  private over = false

  override init_view_by_type(): void {
    this.title_t.text = Lang.acty_name.fry
    this.waitHero = retrv('ActyProxy').fryFightHeroArr.flatMap((hero_id) => {
      const row = ApiTool.getAPINode('FRYHERO', { hero_id })
      return row ? [new ActyFRYFightHero(row)] : []
    })
    this.slots.renderer = ActyFRYPropRender
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.slots, 'itemTap', ({ itemIndex }: ListEvent<FlowerSlot>) => {
      this.itemSelected = itemIndex
      this.fresh_cview()
    })
    this.oz_evter(this.back_b, 'touchTap', this.back_click)
    this.oz_interval(this.tick, this, SECOND)
    // After waitHero is filled, since each walker takes its first hero at once.
    for (let place = 0; place < LEADERS; place++) this.add_walker(place)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Rebuilt at each call, so the counts follow the pack and the chosen slot its index.
    this.slots.data = FLOWERS.map((id, slot) => ({ id, chosen: slot === this.itemSelected }))
    this.clock_t.text = Tools.format_second(this.maxTime)
    this.won_t.text = `${this.hitMidArray.length}/${retrv('ActyProxy').fryFightHeroArr.length}`
  }

  private add_walker(place: number): void {
    const walker = this.field_g.addChild(new ActyFRYFightHeroRender())
    this.walkers.push(walker)
    walker.bottom = FEET
    walker.height = FIGURE
    this.oz_evter(walker, 'touchTap', (event: TouchEvent) => this.throw_at(walker, event))
    // The first ones come in turn: places 0, 1 and 2 start after 0, 300 and 600 ms.
    this.next_to(walker, place, place * BEHIND)
  }

  private next_to(walker: ActyFRYFightHeroRender, place: number, after = 0): void {
    const hero = this.waitHero.shift()
    // With nobody left in the queue the walker stays in the field unseen, and its place in
    // `walkers` does not move.
    walker.visible = !!hero
    // Walking in needs the figure of the skin, so it waits until the walker is ready. Place 2
    // stands at 12 + 2 * 236 = 484.
    if (hero) walker.when_ready(() => walker.walk_in(hero, 12 + place * STEP, after))
  }

  private throw_at(walker: ActyFRYFightHeroRender, { stageX, stageY }: TouchEvent): void {
    const slot = this.itemSelected
    const id = FLOWERS[slot] ?? 0
    // A walker on its way out has no hero, so a tap on it costs nothing.
    if (this.over || !walker.fightHero) return
    if (this.resting[slot]) {
      // The plain flower rests for 320 ms, and quick tapping would fill the screen with words. The
      // two slow kinds say that they are resting.
      if (slot !== Slot.flower) Tools.float(Lang.fry0009)
      return
    }
    if (!Tools.get_item_num(id)) {
      Tools.float(Tools.format(Lang.fry0008, Tools.get_item_name(itemtype.ITEM, id)))
      return
    }
    // Counted when thrown, not when it lands: a flower that arrives too late is used up all the
    // same.
    this.itemUsed[slot] = (this.itemUsed[slot] ?? 0) + 1
    retrv('PackProxy').change_item([{ item_id: id, num: 1 }])
    // The rest runs from the throw, so flowers of another slot can be thrown in the meantime.
    this.rest(slot)
    this.fly(id, slot, this.flight_g.toLocal(stageX, stageY), () => this.land(walker, slot))
  }

  private rest(slot: Slot): void {
    this.resting[slot] = true
    this.oz_time(this.rested, this, REST[slot], slot)
    // The cell shows the same time that the timer keeps. If the cell is missing, the slot still
    // rests.
    this.cells[slot]?.rest(REST[slot])
  }

  private rested(slot: Slot): void {
    this.resting[slot] = false
  }

  private get cells(): ActyFRYPropRender[] {
    // Other children of the list are left out, so that an index here is a slot.
    return this.slots.children.filter((each) => each instanceof ActyFRYPropRender)
  }

  private fly(id: number, slot: Slot, to: { x: number; y: number }, land: () => void): void {
    const { cells, flight_g } = this
    const cell = cells[slot]
    const start = cell?.toStage(cell.width / 2, 0) ?? to
    // Cell and target lie in different groups; both are brought into flight_g, where the flower
    // moves.
    const from = flight_g.toLocal(start.x, start.y)
    const flower = Object.assign(new Picture(Tools.get_item_res(itemtype.ITEM, id)), { width: FLOWER, height: FLOWER })
    // Anchored in its middle, so that it turns about itself and ends with its centre where she
    // tapped.
    Object.assign(flower, { anchorX: FLOWER / 2, anchorY: FLOWER / 2, ...from })
    flight_g.addChild(flower)
    this.oz_tween(flower)
      .to({ ...to, rotation: 360 }, FLIGHT)
      .call(() => {
        flower.removeSelf()
        land()
      })
  }

  private land(walker: ActyFRYFightHeroRender, slot: Slot): void {
    const { fightHero: hero } = walker
    // Asked again after the 260 ms of flight, in which another flower may have won the hero or the
    // time may have run out. The next hero takes more than that to come, 900 + 1100 ms, so a late
    // flower does not reach the wrong one.
    if (!hero || this.over) return
    if (slot === Slot.bouquet) hero.addHuaTuanJinCuTime()
    else if (slot === Slot.blush) hero.addFenHongJiaRenTime()
    else {
      // What was won by this hit; 0 means that it was dodged. The other two kinds start an effect
      // on the hero and cannot miss.
      const won = hero.hitOnce()
      this.say(walker, won ? `+${won}` : Lang.parade_dodged, won ? colors.gold : colors.ivory)
      if (!won) walker.dodge()
    }
    walker.refreshBlood()
    // Checked after the bar is redrawn, because win takes the hero from the walker.
    if (hero.resist <= 0) this.win(walker, hero)
  }

  private win(walker: ActyFRYFightHeroRender, { mid }: ActyFRYFightHero): void {
    const prize = awards.get_cost(retrv('ActyProxy').fry_hero_awards[mid])
    this.hitMidArray.push(mid)
    this.say(walker, `${Tools.get_item_name(prize.type, prize.id)}×${prize.num}`, colors.gold)
    // The walker is used again for whoever is next, at the same place, once the one before has
    // left the field.
    walker.tx_xiaoshi(() => this.next_to(walker, this.walkers.indexOf(walker)))
    this.fresh_cview()
    // With the last one won the parade ends at once, without waiting for the way out.
    if (this.hitMidArray.length >= retrv('ActyProxy').fryFightHeroArr.length) this.end()
  }

  /** A word that rises over somebody. */
  private say(walker: ActyFRYFightHeroRender, text: string, textColor: number): void {
    // Through the stage, because the walker's own place is not that of flight_g, where the word
    // has to stay when the walker moves on.
    const head = walker.toStage(walker.width / 2, HEAD)
    const { x, y } = this.flight_g.toLocal(head.x, head.y)
    const label = styled(new Label(), 'count')
    label.text = text
    label.textColor = textColor
    label.size = 34
    label.y = y
    this.flight_g.addChild(label)
    // Set once the text and its size are known, since the width used to centre it depends on both.
    label.x = x - label.textWidth / 2
    this.oz_tween(label)
      .to({ y: y - RISE, alpha: 0.2 }, LIFE)
      .call(() => label.removeSelf())
  }

  private tick(): void {
    if (this.over) return
    this.maxTime--
    // Time passes for those still waiting too. A walker between two heroes has none and is
    // skipped.
    for (const hero of [...this.waitHero, ...this.walkers.map(({ fightHero }) => fightHero)]) hero?.reduceTime()
    for (const walker of this.walkers) walker.refreshBlood()
    this.fresh_cview()
    if (this.maxTime <= 0) this.end()
  }

  /** Nothing more is thrown; what has been won is told by the server's answer. */
  private end(): void {
    // The last win, the clock and her leaving all lead here, and just the first of them may send
    // the result.
    if (this.over) return
    this.over = true
    // Two lists in one text each: mids 7 and 3 won in that order give "7|3", and twelve flowers
    // with one bouquet give "12|1|0".
    Tools.cs_data({ t: OZ_NETS.CS_FRY_FIGHTEND, heroes: this.hitMidArray.join('|'), items: this.itemUsed.join('|') })
  }

  private back_click(): void {
    // Leaving ends the parade like the clock does, so what she has won until then is still sent.
    // Once it is over, the button does nothing.
    if (!this.over) Tools.ask_first(Lang.parade_leave, () => this.end())
  }
}
