import { build } from '#core/config/build'
import type { GuideStep } from '#core/guide/steps'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { dispatch } from '#engine/display/dispatch'
import type { Point } from '#engine/display/layout'
import { TouchEvent } from '#engine/display/TouchEvent'
import { get_guide_point } from './targets'

const middle_of = (node: DisplayNode): Point => node.toStage(node.width / 2, node.height / 2)

/** The control takes it for a finger: buttons, rows of lists and what acts when the finger leaves. */
function press(node: DisplayNode): void {
  const { x, y } = middle_of(node)
  for (const type of ['touchEnd', 'touchTap'] as const) if (node.onStage) dispatch(node, new TouchEvent(type, x, y))
}

/** What steps say that point at nothing: "j|scene|PalaceScreen". */
const COMMANDS: Readonly<Record<string, (path: string, name: string) => void>> = {
  hf: (path) => Tools.fresh_view(path, 'GuideSelectScreen'),
  wc: (path) => Tools.fresh_view(path, 'GuideSelectScreen'),
  txl: () => Tools.pop_view('XXiuHeroAlert', { id: 195 }),
  scene: (_, name) => Tools.scene_change(name as AnyView),
}

/** Above the entry that has opened. */
const ABOVE = 30

/** A picture flies from one place of the scene to another: "open_gem_png&middle&rail_g". */
function fly({ ani_info }: GuideStep): void {
  const [icon = '', source = '', target = ''] = ani_info.split('&')
  const [from, to] = [source, target].map((path) => {
    const found = get_guide_point({ scene: build.CURR_SCENE_ID, touchrect: `s|${path}` })
    return found && middle_of(found.node)
  })
  if (!to) return
  const start = from && { sourceX: from.x, sourceY: from.y }
  const pos = { x: to.x, y: to.y - ABOVE }
  Tools.pop_view('NewModular', { icon, pos, fun: 'play_ani', ignoreOneStep: true, ...start })
}

/** Does what the tapped step says. The step itself counts as tapped already, so whatever it awaits is not missed. */
export function guide_click(step: GuideStep): void {
  const { touchrect, through, key_point, dadian, wait, next, get_guide } = step
  const [kind, command = '', name = ''] = touchrect.split('|')
  if (key_point) Tools.notice(OZ_NOTICE.COMP_GUIDE)
  if (dadian) Tools.notice(OZ_NOTICE.REPORT_GUIDE_KEY, { key: dadian })
  const target = through ? get_guide_point(step) : null
  if (target) press(target.node)
  else if (kind === 'j') {
    COMMANDS[command]?.(touchrect, name)
    return
  } else if (touchrect.endsWith('|ani')) fly(step)
  if (wait) return
  if (next) Tools.notice(OZ_NOTICE.NEXT_GUIDE)
  else if (get_guide) Tools.notice(OZ_NOTICE.GET_GUIDE)
}
