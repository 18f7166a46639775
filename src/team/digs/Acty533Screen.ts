/*
 * Shows one dig as a board of cells and towers with its tools and doors, and turns taps into
 * requests to the server. A tap on the board has to pass the checks for a running blow, lock and
 * cost, and nothing on the board changes when the request goes out. The result comes to
 * fresh_cview as a Dug: show() keeps the struck place as it was while the tool falls, then
 * outcome() tells what came of it. The board itself stays in Acty533Proxy, and a subclass changes
 * act, pictures and wording through the protected members.
 */
import { countdown_of } from '#activity/state/entry'
import { show_hit } from '#battle/common/Acty264PZObj'
import { hit_type } from '#core/battle/enums'
import { retrv } from '#core/facade/proxies'
import { first_look } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { own_look } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import type { Point } from '#engine/display/layout'
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { type EventTool, EventToolRender } from '../common/EventToolRender'
import { visiting } from '../common/ExplorersAlert'
import { missing_hero } from '../common/missing_hero'
import { play_sound } from '../common/play_sound'
import type { Dug } from '../state/digs/Digs'
import { DIGS, type DigCell, dig_action, ground, in_reach, RUINS, type Tower } from '../state/digs/rules'
import { words_of } from '../state/digs/words'
import skin from './Acty533Screen.skin.xml'
import { middle_of } from './DigBoardUI'
import { explain_dig } from './explain_dig'

/** On a stage as low as this the board is smaller. */
const LOW = 1180
/** Of what flies to the collection, in ms and pixels. */
const LIFT = 160
/**
 * With the rise before it, the popup opens 560 ms after the find appears.
 */
const FLIGHT = 400
/**
 * It also sets where the flight ends: eight times this, 320 pixels, below the height of the
 * overlay.
 */
const HIGH = 40
const FOUND = 72
/** How far a stone gives way, and how long. */
const PUSH = 4
/**
 * Spent on each of the two steps, so the whole nudge lasts 140 ms.
 */
const BACK = 70
/** A hammer whose picture never comes ends its blow by then. */
const PATIENCE = 2500

const digs = () => retrv('Acty533Proxy')

/** The dig in the ruins. That below the towers says what differs. */
export class Acty533Screen extends view(skin) {
  static override readonly S_NAME: string = 'Acty533Screen'
  static override readonly oz_support = () =>
    [
      'KAOGUUNLOCK',
      'KAOGUSTONE',
      'KAOGUTOWER',
      'KAOGUANTIQUE',
      'KAOGUANTIQUETYPE',
      'KAOGUAWARDADD',
      'ACTY146_TASK',
    ].map((name) => `api.${name}`)

  protected readonly act_id: number = RUINS
  protected readonly title: string = Lang.dig_titles[0]
  /** What she looks and strikes with. */
  protected readonly lens: string = 'sckgu_fdjing'
  protected readonly demon: string = 'xiaojiangshi'

  /** What is being struck looks as before until the blow has fallen. */
  private readonly held_cells = new Map<number, DigCell>()
  /**
   * Kept apart from the cells because both are keyed by index: a tower at 9 stands over a cell 9
   * of its own.
   */
  private readonly held_towers = new Map<number, Tower>()
  /** A blow is on its way: she can't begin another one. */
  private busy = false

  override init_view(): void {
    const { title_ui, act_id } = this
    const dig = DIGS[act_id]
    if (this.height < LOW) {
      this.currentState = 'low'
      for (const tool of [this.probe_ui, this.smash_ui, this.drive_ui]) tool.currentState = 'low'
    }
    title_ui.btitle = this.title
    title_ui.add_sm_btn('kaogu')
    title_ui.on_explain = () => explain_dig(act_id)
    this.site_p.source = this.site
    this.own_g.addChild(new Animation(`role1001?${own_look()}`).play('idle'))
    this.charm_ui.set_data(`${itemtype.ITEM}|${dig?.charm}`, { add: true })
    this.energy_ui.set_data(`${itemtype.ITEM}|${dig?.energy}`)
    this.hint_t.text = this.words.hint
    this.door_list.renderer = EventToolRender
    this.oz_evter(title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.probe_ui, 'touchTap', () => Tools.float(this.lock(dig_action.probe) || this.words.probe))
    this.oz_evter(this.smash_ui, 'touchTap', () => Tools.float(this.lock(dig_action.smash) || this.words.smash))
    this.oz_evter(this.drive_ui, 'touchTap', this.exorcise)
    this.oz_evter(this.hammer_b, 'touchTap', () => Tools.pop_view('FishXZYGAlert', { act_id }))
    this.oz_evter(this.demon_g, 'touchTap', this.dismiss)
    const run = retrv('Acty2Proxy').get_acty(act_id)
    if (run) this.time_t.set_data(countdown_of(run, () => this.fresh_cview()))
    light(first_look(act_id), false)
    this.fresh_cview()
    // A single demon goes unmentioned here; the words come from two on.
    if (Object.keys(digs().js_info).length > 1) Tools.float(this.words.demons)
    // With the start time in the key, a later run of the same act has a mark of its own.
    if (Tools.check_user_locals(`acty_${act_id}_${run?.startTime}_isfirst`)) Tools.pop_view('Acty533Server', { act_id })
  }

  /** With a body: what has come of a blow or a look. */
  override fresh_cview(dug?: Dug): void {
    // This has to come before the drawing: it fills the held maps, without which draw_board would
    // show the result before the blow has fallen.
    if (dug) this.show(dug)
    this.draw_board()
    this.draw_tools()
    this.door_list.data = this.doors()
  }

  protected get site(): string {
    return 'dig-site_jpg'
  }

  protected get words() {
    return words_of(this.act_id)
  }

  protected hammer(): string {
    // The place among the dig's tools gives the number: place 1 makes chuiZ_ani2, while place 0
    // and an unknown tool (-1) both make chuiZ_ani.
    const place = DIGS[this.act_id]?.tools.indexOf(digs().cur_equip_id) ?? 0
    return place > 0 ? `chuiZ_ani${place + 1}` : 'chuiZ_ani'
  }

  private draw_board(): void {
    const { kg_info, tower_info, js_info } = digs()
    const board = kg_info.map((cell, index) => this.held_cells.get(index) ?? cell)
    // Held towers are spread last, so they cover the proxy's entries and bring back a tower that
    // is already gone from tower_info.
    const towers = { ...tower_info, ...Object.fromEntries(this.held_towers) }
    this.board_ui.set_data({
      board,
      towers,
      haunted: (index) => index in js_info,
      dig: (index) => this.dig(index),
      strike: (index) => this.strike(index),
    })
    // Held places count too, so the note about an empty board waits until the last blow has
    // fallen.
    this.none_g.visible = !board.some(Boolean) && !Object.keys(towers).length
    this.none_t.text = this.words.empty
  }

  /** What an action costs, and the hero whom it waits for. */
  private row(action: dig_action) {
    // The action itself is the index, so the act's rows have to come in the order of dig_action.
    return ApiTool.getAPINodes('KAOGUUNLOCK', { act_id: this.act_id })?.[action]
  }

  private cost(action: dig_action) {
    return awards.get_award(this.row(action)?.cost)[0]
  }

  /**
   * An empty text means that no hero is missing, and callers test it as a condition.
   */
  private lock(action: dig_action): string {
    const hero = missing_hero(this.row(action)?.hero_id)
    return hero ? Tools.format(Lang.zdtz015, hero) : ''
  }

  private draw_tools(): void {
    const demons = Object.keys(digs().js_info).length
    const [probe, smash, drive] = Lang.dig_tools
    const tool = (action: dig_action) => ({ cost: this.cost(action), lock: this.lock(action) })
    this.probe_ui.set_data({ ...tool(dig_action.probe), name: probe, picture: 'dig-lens_png' })
    this.smash_ui.set_data({ ...tool(dig_action.smash), name: smash, picture: 'dig-mallet_png' })
    this.drive_ui.set_data({
      ...tool(dig_action.exorcise),
      name: drive,
      picture: 'dig-wisp_png',
      count: demons,
      urgent: demons > 0,
    })
    set_tishi(this.hammer_b, Tools.get_tishi(`acty${this.act_id}_equip`))
  }

  protected doors(): EventTool[] {
    const { act_id } = this
    // Entries of stoneGetAward are texts parted by '#', and the bag is given the second part as a
    // number: '1#205#3' would give 205.
    const { act_open_id, stoneGetAward } = digs()
    const [finds, visit, notes, feats, ranking, shop, bag] = Lang.dig_doors
    const door = (place: string, picture: string, action: EventTool['action'], dot?: string): EventTool => ({
      picture,
      action,
      label: place,
      ts: dot && Tools.get_tishi(`acty${act_id}_${dot}`),
    })
    // This only decides whether the shop's door asks for the 'zl' mark.
    const gifts = retrv('UnionProxy').gifts_of_act(act_id)
    return [
      door(finds, 'thing-vase_png', () => Tools.pop_view('Acty533CKDJScreen', { act_id })),
      door(visit, 'thing-people_png', () => Tools.pop_view('Acty533FriendAlert', visiting(act_id))),
      door(notes, 'thing-scroll_png', () =>
        Tools.pop_view('Acty533JLuAlert', { net: [{ t: OZ_NETS.CS_KG_RECORD, act_id }] }),
      ),
      door(feats, 'thing-seal_png', () => Tools.pop_view('Acty533CJiuAlert', { act_id }), 'cj'),
      door(ranking, 'thing-medal_png', { t: OZ_NETS.CS_KG_RANK, act_id }),
      door(
        shop,
        'thing-ticket_png',
        () => {
          const asks = [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }]
          Tools.pop_view('ActyTeamFishShopScreen', { act_id, act_open_id, net: asks })
        },
        gifts && 'zl',
      ),
      door(bag, 'thing-chest_png', () =>
        Tools.pop_view('ZXSYPackageScreen', {
          act_id,
          pop: 1,
          get_arr: stoneGetAward.map((award) => Number(award.split('#')[1])),
        }),
      ),
    ]
  }

  private dig(index: number): void {
    const { act_id } = this
    const cell = digs().kg_info[index]
    if (this.busy || !cell) return
    // A tablet is probed, and a cell of any other kind is smashed.
    const action = cell.kaogu_type === ground.tablet ? dig_action.probe : dig_action.smash
    if (!this.can(action)) return
    play_sound('tap')
    if (action === dig_action.probe) Tools.cs_data({ t: OZ_NETS.CS_KG_TC, act_id, mapIndex: index })
    else Tools.cs_data({ t: OZ_NETS.CS_KG_SS, act_id, mapIndex: index })
  }

  /** Tells why not. */
  private can(action: dig_action): boolean {
    const cost = this.cost(action)
    // An action without a cost is never short. With a cost of 2 and 1 owned she is told
    // Lang.kg003, unless the tool is locked, which is told first.
    const short = !!cost && Tools.get_item_num(cost.id, cost.type) < cost.num
    const refusal = this.lock(action) ? this.words.locked : short ? Lang.kg003 : ''
    Tools.float(refusal)
    return !refusal
  }

  private strike(tower: number): void {
    if (this.busy) return
    // Reach comes before lock and cost, and is judged by the proxy's cells, not by the held ones.
    if (!in_reach(tower, digs().kg_info)) Tools.float(Lang.tj040)
    else if (this.can(dig_action.smash)) {
      play_sound('tap')
      Tools.cs_data({ t: OZ_NETS.CS_KG_GJ_TA, act_id: this.act_id, mapIndex: tower })
    }
  }

  /** What she is asked before demons are driven out. */
  protected question(demons: number): string {
    return Tools.format(this.words.exorcise, demons)
  }

  private exorcise(): void {
    const { act_id } = this
    const demons = Object.keys(digs().js_info).length
    // The lock is told before the lack of demons, and the request goes out only from the callback
    // of the question.
    if (this.lock(dig_action.exorcise)) Tools.float(this.words.locked)
    else if (!demons) Tools.float(this.words.no_demons)
    else
      Tools.ask_first(this.question(demons), () => {
        play_sound('cast')
        Tools.cs_data({ t: OZ_NETS.CS_KG_QM, act_id })
      })
  }

  /** The tool falls on the place; then it is seen what has become of it. */
  private show(dug: Dug): void {
    const { type, index } = dug
    const tower = type === 'ta'
    // The Dug carries the tower or cell as it was before the blow, which is why it can stand in
    // for the proxy's newer state.
    if (dug.tower) this.held_towers.set(index, dug.tower)
    if (dug.cell) this.held_cells.set(index, dug.cell)
    this.busy = true
    const name = type === 'tc' ? this.lens : this.hammer()
    // Size 2 puts the tool 84 pixels right of and below the corner of the first cell, the middle
    // of a tower; size 1 puts it 42 pixels in.
    const tool = Object.assign(new Animation(name), middle_of(index, tower ? 2 : 1))
    this.board_ui.over_g.addChild(tool)
    // The 'hit' event, the 'complete' event and the timer can each lead to fall(), and this lets
    // the outcome be shown only once.
    let fallen = false
    const fall = (): void => {
      if (fallen) return
      fallen = true
      // Both are released before the drawing, so that draw_board now takes the proxy's state; in
      // the other order the old place would stay on the board.
      this.held_towers.delete(index)
      this.held_cells.delete(index)
      this.draw_board()
      this.busy = false
      play_sound(type === 'tc' ? 'open' : 'hit')
      this.outcome(dug)
    }
    const end = (): void => {
      // An animation that ends without a 'hit' still lands its blow here, so busy is cleared in
      // that case too.
      fall()
      tool.removeSelf()
    }
    this.oz_evter(tool, 'hit', fall)
    this.oz_evter(tool, 'complete', end)
    tool.play(type === 'tc' ? 'probe' : 'strike', 1)
    this.oz_time(end, this, PATIENCE)
  }

  private outcome({ type, index, cell, tower, demon, hp = 0, won = [], antique_id = 0, tag = '', is_best }: Dug): void {
    const place = middle_of(index, type === 'ta' ? 2 : 1)
    // A demon ends the outcome: no damage, find or prize is shown along with it.
    if (demon !== undefined) {
      this.meet(demon)
      return
    }
    if (type !== 'tc') {
      // The loss is shown as a negative number: 90 before and 60 left give -30. Without an old
      // cell or tower it comes to 0.
      const before = (cell ?? tower)?.hp ?? hp
      show_hit(this.board_ui.over_g, { type: hit_type.damage, value: hp - before }, place)
      // While hp is left nothing has been won, so the prizes below are not reached.
      if (hp) {
        this.push(index)
        return
      }
    }
    if (type === 'tc') {
      const { type: kind = 0 } = ApiTool.getAPINode('KAOGUANTIQUE', { id: antique_id }) ?? {}
      const param = { antique_id, act_id: this.act_id, tag, is_best: !!is_best }
      // A tag such as "new" or "max" picks the popup for special finds, an empty one the plain
      // popup. Either opens only when the flight has ended.
      this.fly(`antique${kind}_png`, place, () => Tools.pop_view(tag ? 'Acty533NewAlert' : 'Acty533RewardAlert', param))
      return
    }
    // Only the first prize flies, but the popup gets a copy of the whole list.
    const [first] = won
    if (!first) return
    this.fly(Tools.get_item_res(first.type, first.id), place, () => Tools.pop_view('PRewardAlert', { item: [...won] }))
    // This text floats while the picture is still on its way, before the popup.
    if (type === 'ta') Tools.float(Tools.format(Lang.tj039, Tools.get_item_name(first.type, first.id), first.shuliang))
  }

  private push(index: number): void {
    const row = this.board_ui.cells.element(index)
    if (!row) return
    // Both steps are reckoned from the place at rest: 100 goes to 96 and back to 100.
    const { x } = row
    this.oz_tween(row)
      .to({ x: x - PUSH }, BACK)
      .to({ x }, BACK)
  }

  /** What has been found rises, and flies to the others. */
  private fly(picture: string, { x, y }: Point, then: () => void): void {
    // The picture is centred on the place and stands with its lower edge on it: for (42, 42) it
    // begins at x 6, y -30.
    const thing = Object.assign(new Picture(picture), { width: FOUND, height: FOUND, x: x - FOUND / 2, y: y - FOUND })
    const { over_g } = this.board_ui
    over_g.addChild(thing)
    play_sound('reward')
    this.oz_tween(thing)
      .to({ y: thing.y - HIGH }, LIFT, 'out')
      .to({ x: 0, y: over_g.height + HIGH * 8, scaleX: 0.5, scaleY: 0.5 }, FLIGHT, 'in')
      .call(() => {
        thing.removeSelf()
        then()
      })
  }

  /** Somebody's demon jumps out, and stays until she sends it off. */
  private meet(who: string): void {
    const demon = Object.assign(new Animation(this.demon), { x: 200, y: 190, scaleX: 1.7, scaleY: 1.7 })
    // A demon that was not sent off yet makes room for the new one.
    this.stage_g.removeChildren()
    this.stage_g.addChild(demon)
    this.oz_evter(demon, 'complete', () => demon.play('hop', -1))
    demon.play('jump', 1)
    play_sound('error')
    this.demon_t.text = Tools.format(this.words.demon, who)
    this.demon_g.visible = true
  }

  private dismiss(): void {
    this.stage_g.removeChildren()
    this.demon_g.visible = false
  }
}
