import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { stand_in } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { List } from '#engine/kit/List'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import type { Entry } from '../text/ExplainUI'
import { AlertView2 } from './AlertView2'
import { AlertView3 } from './AlertView3'
import { BuyAlertView } from './BuyAlertView'
import { DJSView } from './DJSView'
import { GeneralExplainAlert } from './GeneralExplainAlert'
import { GetWayView } from './GetWayView'
import { GiftAlertRender, type GiftChoice } from './GiftAlertRender'
import { LYaoteamTipAlert } from './LYaoteamTipAlert'
import { PRewardAlert, type Reward } from './PRewardAlert'
import { QBuyYbiView } from './QBuyYbiView'
import { ShaiXuanAlert } from './ShaiXuanAlert'
import { TextScroAlert } from './TextScroAlert'
import { TFYLAlert } from './TFYLAlert'
import type { GrowthStep } from './TFYLRender'
import { TicketGeneralGetWay } from './TicketGeneralGetWay'
import { TicketGetWay } from './TicketGetWay'
import { TiLiGetWay } from './TiLiGetWay'
import { TYwordShuoMingAlert } from './TYwordShuoMingAlert'

const { ITEM } = itemtype

/** Over a scene, as a player sees it. */
const over =
  (make: () => DisplayNode, tables = ''): (() => Promise<DisplayNode>) =>
  async () => {
    // The tables must be there before make runs, since an alert may read them in its constructor.
    // For the same reason make is a function and not a finished node.
    await open_content(tables)
    // Held at all four sides, the group fills its parent. The picture is added first and so lies
    // beneath the alert.
    const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    scene.addChild(Object.assign(new Picture('scene-garden_jpg'), { left: 0, right: 0, bottom: 0 }))
    scene.addChild(make())
    return scene
  }

/**
 * Ids repeat after 30 places and amounts after 12, which gives numbers of one to six digits. Place
 * 11 has 3 ** 11 = 177147 of item 1012, place 12 has 1 of item 1013, and place 31 has 3 ** 7 =
 * 2187 of item 1002.
 */
const reward = (place: number): Reward => ({ type: ITEM, id: 1001 + (place % 30), shuliang: 3 ** (place % 12) })
const rewards = (count: number): Reward[] => Array.from({ length: count }, (_, place) => reward(place))

const WAYS = 'EQUIPOBTAIN2 ITEMAWARDS LIBAO STAGE EQUIPCRAFT'
const LOST = '重置后「柳如烟」的修炼等级将回到一级，所有材料原样返还，此举不可收回。'
const TEXT = '消耗{0选秀帖0}即可进行缘分选秀，每日首次免费，免费次数不可累积。'
/**
 * Gives a list of entries, spread twice into the section below; the line break at the end keeps
 * the two copies apart.
 */
const text = Tools.setKeywordColor2(`${TEXT}\n`, [colors.red])
const SECTION: Entry[] = [
  { type2: 'title', text: '一、如何选秀' },
  ...text,
  ...text,
  { type2: 'award', title: '每日登录', tips: '每日五点重置', arr: rewards(7) },
]
/**
 * Drops the section's own title and puts the given one in its place. Each title thus brings a full
 * section, and four of them make a text long enough to scroll through.
 */
const page = (...titles: string[]): Entry[] =>
  titles.flatMap((title) => [{ type2: 'title', text: title }, ...SECTION.slice(1)])

/**
 * Only every third step has a description, beginning with the first: of 20 steps these are stars
 * 1, 4, 7, 10, 13, 16 and 19. The others show how a row looks without one.
 */
const steps = (count: number): GrowthStep[] =>
  Array.from({ length: count }, (_, place) => ({
    star: place + 1,
    title: `${place + 1}星`,
    desc: place % 3 ? '' : '全队攻击提高，星级越高提高越多',
    att_add: '1#120#0|2#36#1',
  }))

function silver(): DJSView {
  stand_in('DataProxy', { get_currency: () => 5000, djs_d: { res: 17, total: 20, buy: 3 } })
  return new DJSView()
}

/** What a gift pack lets the player choose from. */
function choices(): DisplayNode {
  // What is given in more comes last and wins over the defaults, such as the 12 that she owns.
  const choice = (type: itemtype, id: number, more: Partial<GiftChoice> = {}): GiftChoice => {
    return { id0: id, type, id, num: 5, info: Tools.get_item_info(type, id), owned: 12, ...more }
  }
  const list = new List<GiftChoice>()
  list.layout = Object.assign(new VerticalLayout(), { gap: 12 })
  // The rows differ on purpose: one with a show_num of its own, one that needs 40 where only 12
  // are owned, a hero instead of an item, and an id far away from the others.
  const data = [
    choice(ITEM, 1001, { show_num: 3 }),
    choice(ITEM, 1002, { need: 40, dragon: true }),
    choice(itemtype.HERO, 128),
    choice(ITEM, 999_999),
  ]
  return Object.assign(list, { renderer: GiftAlertRender, data, horizontalCenter: 0, verticalCenter: 0 })
}

/** Ways only lead somewhere, and stay where they are. */
export const intended = [/^HunpoGetWayRender\.fun_b acts on a row/]

/**
 * The keys name the states, and the second argument of over lists the tables that a state needs
 * besides the usual content. Rewards are given in both accepted forms, a plain list or an object
 * with item, and is_xy is set on the first reward where one is to stand out.
 */
export const states: States = {
  choices: over(choices),
  buy: over(() => new BuyAlertView({ param: { item: 1001, c_n: 15, res_n: 30, max_n: 30 } })),
  buystamina: over(() => new BuyAlertView({ param: { item: itemtype.TILI, price: 250, res_n: 4, max_n: 6 } })),
  buyenergy: over(() => new BuyAlertView({ param: { item: OZ_ITEM.jingli, price: 100, res_n: 3, max_n: 5 } })),
  buypoor: over(
    () =>
      new BuyAlertView({
        param: {
          item: 1002,
          price: 99999999,
          itemName: '七七四十九日不落之花的种子与泥土',
          res_n: 0,
          max_n: 99,
          djtishi: '今日已购买 99 次，每日五点重置',
          week: 1,
          ccy_type: ITEM,
          ccy_id: 1003,
          title: '兑换',
        },
      }),
  ),
  reward: over(() => new PRewardAlert(rewards(1))),
  rewards: over(() => new PRewardAlert(rewards(9))),
  rewardmany: over(() => new PRewardAlert(rewards(200))),
  rewardnone: over(() => new PRewardAlert([])),
  rewardbest: over(
    () => new PRewardAlert({ item: [{ type: itemtype.HERO, id: 128, num: 1, is_xy: 1 }, ...rewards(9)] }),
  ),
  rewardthing: over(() => new PRewardAlert([{ type: ITEM, id: 1002, shuliang: 20, is_xy: 1 }, ...rewards(3)])),
  explain: over(() => new GeneralExplainAlert({ title: '选秀说明', textFlow: SECTION })),
  explainmany: over(
    () => new GeneralExplainAlert({ textFlow: page('一、如何选秀', '二、获取几率', '三、注意事项', '四、其他') }),
  ),
  explaintabs: over(
    () => new GeneralExplainAlert({ textFlow_obj: { 1: page('规则'), 2: page('奖励'), 3: page('几率') } }),
  ),
  explainnone: over(() => new GeneralExplainAlert({})),
  rules: over(() => new TYwordShuoMingAlert({ type: 'jjc' }), 'FUNCTIONDESC'),
  getway: over(() => new GetWayView({ type: ITEM, id: 901 }), WAYS),
  getwaypages: over(() => new GetWayView({ arr: [41101, 300704, 1].map((id) => ({ type: ITEM, id })) }), WAYS),
  getwaysuit: over(() => new GetWayView({ type: itemtype.SUIT, id: 1 }), 'CLOTH_SUIT_CONFIG'),
  getwaynone: over(() => new GetWayView({ type: itemtype.SKIN }), WAYS),
  getwaytili: over(() => new GetWayView({ type: itemtype.TILI }), WAYS),
  window: over(() => new AlertView2({ param: LOST, title: '重置修炼', tishi: '返还 诗卷 ×120', danger: true })),
  windowleft: over(() => new AlertView3({ param: LOST.repeat(3), setqueding: '分解', danger: true })),
  stamina: over(() => {
    // Set inside the function, so that it happens at each opening of this state and before the
    // view is made. The cast lets the object hold just the fields listed here.
    stand_in('GameProxy', { user_lv: 40, user_vip: 3, max_tili: 4000 } as object)
    return new TiLiGetWay()
  }),
  tickets: over(() => {
    stand_in('PalaceProxy', { bj_info: { 46001: {} }, get_noble_use: () => 1 } as object)
    return new TicketGetWay({ type_arr: [1, 2, 3] })
  }, 'BAOJU BAOJUTYPE'),
  ticket: over(() => new TicketGeneralGetWay({ type: 10000, txt: '参与巡边考核可获得对应门票', gotxt: '前往' })),
  filter: over(() => new ShaiXuanAlert({ type: 'yxd' }), 'XUETONG MEILIMAIN PALACEMAIN'),
  filterone: over(() => new ShaiXuanAlert({ type: 'sclx_ss' })),
  lines: over(
    () => new TextScroAlert({ title: '分解珍宝', param: Array.from({ length: 40 }, (_, i) => `白玉珍宝 ×${i + 1}`) }),
  ),
  lineups: over(
    () => new LYaoteamTipAlert({ dtitle: '上阵中', title: '该英雄已在以下队伍中：', arr: [1, 9, 11] } as object),
  ),
  growth: over(() => new TFYLAlert({ star: 7, ad_api: steps(20) })),
  silver: over(() => silver(), 'GOLDHAND LEVEL'),
  silverlog: over(() => {
    const view = silver()
    // Every fourth row, beginning with the first, has rate 2: rows 0, 4 and 8 of the nine. The
    // amounts rise by one, so that each row can be told from the next.
    const log = Array.from({ length: 9 }, (_, i) => ({ seliver: 12800 + i, rate: i % 4 ? 1 : 2 }))
    // The log is handed over only once the view is on the stage, and not right after its
    // constructor, when its parts may not be there to fill.
    view.on('addedToStage', () => view.fresh_cview(log))
    return view
  }, 'GOLDHAND LEVEL'),
  silverquick: over(() => new QBuyYbiView({ param: { n: 5, jyb: 20, yb: 12800 } })),
}
