import { top_ui } from '#core/names/views'
import { view_queue } from '#core/views/view_queue'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { report } from '#engine/report'
import { Label } from '#engine/text/Label'
import { layers } from './layers'
import { views } from './registry'
import { ViewTool } from './ViewTool'

/** What SHOW_TOP_UI carries. */
interface TopBody {
  type?: string | number
  text?: string
  alpha?: number
  /** A point of the stage, or constraints; the middle of the screen when absent. */
  pos?: Partial<Pick<DisplayNode, 'x' | 'y' | 'top' | 'bottom' | 'horizontalCenter' | 'verticalCenter'>>
  // biome-ignore lint/suspicious/noExplicitAny: each kind reads fields of its own
  [more: string]: any
}

/** Classes of what floats over the game, by the type of the body. Anything else is a toast. */
const FLOATING: Readonly<Record<string, string>> = {
  tujian: 'TuJianTip',
  palace: 'PalaceTip',
  djs: 'DJSUI',
  mc: 'GeneralEffect',
  zhanli: 'ZhanliTiShiUI',
  teambuff: 'TeamBuffTip',
  [top_ui.alert]: 'AlertTip',
}

/** Classes of tips by type; other items are explained by what `showType` says. */
const TIPS: Readonly<Record<string, string>> = {
  ...Object.fromEntries([10, 24, 25, 33, 40, 41, 55, 60, 61].map((type) => [type, 'TouXiangTip'])),
  22: 'TxtTipUI',
  tip_skill: 'SkillTip',
  aura: 'AuraTip',
  zinvTag: 'ZinvTagTip',
  items: 'ItemsTip',
  items2: 'ItemsTip',
  items3: 'ItemsTip',
  oldName: 'OldNameTip',
  blood: 'BloodTip',
  deng: 'DengTip',
  text: 'TextTip',
  textscro: 'TextScroTip',
  xmgl: 'XMGLTip',
  meili: 'MLTipUI',
  znskill: 'ZNSkillTipUI',
  heroadd: 'HeroAdditionTip',
  xinwuyl: 'XinWuYL',
  attradd: 'AttrAdd',
  cuilian: 'XinWuCLTip',
  Artisan: 'ArtisanTip',
  cuihun: 'XinWuCHunTip',
  jinghun: 'XinWuCHunTip',
  wingp: 'WingPTip',
}
const ITEM_TIPS: Readonly<Record<string, string>> = { xw: 'XinWuTip', gem: 'GemTip' }

/** Shows a view made by name: within this call when its class is in memory. Nothing happens when there is none. */
function add(name: string, args: readonly unknown[], place: (view: DisplayNode) => void): void {
  const Made = views.get(name) as (new (...args: readonly unknown[]) => DisplayNode) | undefined
  if (Made) place(Object.assign(new Made(...args), { name }))
  else if (views.has(name)) views.load(name).then((made) => made && add(name, args, place), report)
}

const remove = (group: Group, name: string): void => group.getChildByName(name)?.removeSelf()

/** An alert that cannot be closed goes before one that ends the login, and that before all others. */
const weight = (alert: TopBody): number => (alert.visible === false ? 2 : alert.level ? 1 : 0)

/**
 * One at a time: a later alert is dropped, unless it locks or ends the login and the one that shows matters no more. Whichever
 * shows leads on to the view that she waits for, should that fail.
 */
function show_alert(body: TopBody): void {
  const { alert_g } = layers()
  const [shown] = alert_g.children as { adata?: TopBody }[]
  const { coming } = view_queue
  const awaits = coming && !coming.why.unasked ? coming : shown?.adata?.awaits
  if (shown?.adata && weight(body) < Math.max(1, weight(shown.adata))) {
    shown.adata.awaits = awaits
    return
  }
  alert_g.removeChildren()
  add('AlertTip', [{ ...body, awaits }], (alert) => alert_g.addChild(alert))
}

const CONSOLE = { size: 32, width: 720, textColor: 0xff0000, touchEnabled: false }

/** A debug console on the screen. */
function write(text = 'oz'): void {
  const { toast_g } = layers()
  const found = toast_g.getChildByName('txtui') as Label | null
  const label = found ?? toast_g.addChild(Object.assign(new Label(), CONSOLE, { name: 'txtui' }))
  label.text = `${label.text.length > 1000 ? '' : label.text}\n${text.slice(0, 100)}`
}

/** An animation above everything, or its end. */
async function animate({ mc, kind, ...body }: TopBody): Promise<void> {
  const { _top_g } = layers()
  remove(_top_g, mc)
  const animation = kind === 'add' ? await ViewTool.as_dragon(null, { name: mc }) : null
  if (animation) place(Object.assign(animation, { name: mc }), body, _top_g).play()
}

/** Puts it where the body says. It never takes touches. */
function place<T extends DisplayNode>(view: T, { alpha, pos }: TopBody, group: Group): T {
  const { x, y } = pos ?? {}
  const point = x === undefined || y === undefined ? undefined : group.toLocal(x, y)
  Object.assign(view, pos ?? { horizontalCenter: 0, verticalCenter: 0 }, point)
  if (alpha !== undefined) view.alpha = alpha
  view.touchEnabled = view.touchChildren = false
  return group.addChild(view)
}

/** Shows an effect, a hint, an alert or a toast above the game. */
export function show_top_ui(body: TopBody): void {
  const { toast_g, words_g } = layers()
  const { type = '' } = body
  if (type === top_ui.alert) show_alert(body)
  else if (type === top_ui.dragon) void animate(body)
  else if (type === 'txt') write(body.txt)
  else if (type === 'newui') place(body.ui, body, toast_g)
  else if (type === 'image') {
    remove(toast_g, 'tximage')
    place(Object.assign(new Picture(body.image), { name: 'tximage' }), body, toast_g)
  } else {
    if (type === 'palace') hide_hints()
    // An effect leaves when it has played, so it must be told to.
    const args = type === 'mc' ? [body.mc, { pn: 1, ...body.param }] : [body]
    const named = FLOATING[type]
    add(named ?? 'ToastUI', args, (view) => {
      place(view, body, named || body.pos ? toast_g : words_g)
      if (type === 'palace') view.touchEnabled = view.touchChildren = true
    })
  }
}

/** The hints that point at places of the palace go with the scene. */
export const hide_hints = (): void => remove(layers().toast_g, 'PalaceTip')

/** Shows a tip beside what it explains, `ui`: one at a time. It places itself and closes itself. */
export function show_tip(data: TopBody): void {
  const { type = '', showType } = data
  const name = TIPS[type] ?? (showType ? ITEM_TIPS[showType] : 'ItemTip')
  if (!name) return
  clear_tips()
  add(name, [data], (tip) => layers().tip_g.addChild(tip))
}

export const clear_tips = (): void => layers().tip_g.removeChildren()
