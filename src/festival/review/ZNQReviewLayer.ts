/*
 * Builds a page of the book from its components and brings its animated parts in one after
 * another. Loading clears the old page, builds nodes through KINDS and hides those that fade in;
 * starting sets a timer for each animated component. When a timer ends, enter either starts the
 * typewriter or plays the first step of the entrance, and each finished step calls enter for the
 * next. Nodes are found again by name, which is their cid.
 */
import { own_look } from '#core/tools/dress'
import { EMPRESS } from '#core/tools/look_in'
import { ViewTool } from '#core/views/ViewTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { BasicUI } from '#ui/base/BasicUI'
import { Dressed, FIGURE } from '#ui/clothes/Dressed'
import { TypeWriteUI3 } from '#ui/text/TypeWriteUI3'
import { colors } from '#ui/theme/colors'
import type { Component, Page } from './pages'
import { ZNQReviewAward } from './ZNQReviewAward'

const INK = { size: 28, textColor: colors.ink }

/** She, unless her year tells of another. */
function figure({ told, cparam }: Component): DisplayNode {
  const dressed = new Dressed()
  dressed.show(`${EMPRESS}?${told?.look ?? own_look()}`, true)
  // Scales the figure so that it stands cparam.tall high: half of FIGURE gives a scale of 0.5.
  dressed.scaleX = dressed.scaleY = Number(cparam.tall) / FIGURE
  return dressed
}

/**
 * Text told from her year wins over the text of the table, and the style of a run wins over INK.
 */
const flow = ({ told, sparam }: Component): TextRun[] =>
  (told?.text ?? [{ text: sparam.cTextFlow ?? '' }]).map((run) => ({ ...run, style: { ...INK, ...run.style } }))

/**
 * The text is written only after enter calls start_play, so its component needs animate set.
 */
function written(component: Component): DisplayNode {
  const text = new TypeWriteUI3()
  text.set_data({ text: flow(component), lineSpacing: 10, stopPro: true })
  return text
}

/** What is built for each kind of component. */
const KINDS: Readonly<Record<string, (component: Component) => DisplayNode | null>> = {
  txt: ({ told, sparam }) =>
    Object.assign(new Label(), INK, { textFlow: told?.text ?? [{ text: sparam.cTextFlow ?? '' }] }),
  image: ({ told, sparam }) => new Picture(told?.source ?? sparam.cSource ?? ''),
  avatar: figure,
  typeWrite: written,
  // A dragon that cannot be had gives null, and add then leaves it out.
  dragon: ({ sparam }) => ViewTool.get_dragon(null, { name: sparam.cDragonName ?? '' })?.play() ?? null,
  group({ parts, sparam }) {
    const group = new Group()
    for (const part of parts) add(group, part)
    // The mask is a child too, so it moves and scales with the group it cuts.
    if (sparam.cMask) group.mask = group.addChild(new Picture(sparam.cMask))
    return group
  },
  class: () => new ZNQReviewAward(),
}

function add(group: Group, component: Component): void {
  const make = KINDS[component.ctype]
  // A kind that KINDS lacks stops the page at once and names the component, instead of leaving a
  // gap.
  if (!make) throw new Error(`${component.cid} is of no known kind: ${component.ctype}`)
  const node = make(component)
  // The name is assigned after cparam so that nothing there can replace it: find depends on it.
  if (node) group.addChild(Object.assign(node, component.cparam, { name: component.cid }))
}

/**
 * Flattens the tree, a group before its parts, so that nested components get their timers as well.
 */
const all = (page: Page): Component[] => page.flatMap((component) => [component, ...all(component.parts)])

/** One page of the book: whoever turns to it lets it begin. */
export class ZNQReviewLayer extends BasicUI {
  private readonly page_g = this.addChild(new Group())
  private page: Page = []
  private timers: number[] = []
  private moved: DisplayNode[] = []

  /** Shows that page. What comes in later cannot be seen yet. */
  load_component(page: Page): void {
    this.clear_children()
    this.page = page
    for (const component of page) add(this.page_g, component)
    for (const { cid, animate, sparam } of all(page)) {
      // Only the first step counts here: a fade that comes later must not hide the node from the
      // start.
      const node = animate && sparam.cArm?.[0] === 'fadeIn' && this.find(cid)
      if (node) node.alpha = 0
    }
  }

  start_play_effect(): void {
    // All delays count from this call, not from the end of the component before.
    for (const component of all(this.page).filter(({ animate }) => animate))
      this.timers.push(this.oz_time(this.enter, this, component.delay, component))
  }

  /** Whatever was still to come in does not. */
  clear_children(): void {
    // Splicing from 0 empties the list while handing out its entries, so no timer is removed
    // twice.
    for (const timer of this.timers.splice(0)) this.oz_remove_time(timer)
    for (const node of this.moved.splice(0)) this.oz_remove_tween(node)
    this.page_g.removeChildren()
    this.page = []
  }

  /**
   * Searches depth first and gives the first match, so a cid should be unique within its page.
   */
  private find(cid: string, group: Group = this.page_g): DisplayNode | undefined {
    return group.children.flatMap((node) => {
      if (node.name === cid) return [node]
      return (node instanceof Group && this.find(cid, node)) || []
    })[0]
  }

  private enter({ cid, sparam }: Component, step = 0): void {
    const node = this.find(cid)
    // A typewriter has no steps: it is started and leaves the chain here. Other nodes go on until
    // cArm has no further step.
    if (node instanceof TypeWriteUI3) node.start_play()
    else if (node && step < (sparam.cArm?.length ?? 0)) this.play_step(node, { cid, sparam } as Component, step)
  }

  private play_step(node: DisplayNode, component: Component, step: number): void {
    const { cArm, cSrc, cTar, cArmTime, cWait, cLoop } = component.sparam
    // The time is used twice, for the move to cSrc and the one to cTar: 300 with a wait of 100
    // makes a step of 700 ms.
    const time = cArmTime?.[step] ?? 0
    if (cArm?.[step] === 'fadeIn') node.alpha = 0
    // Remembered so that clear_children can stop the tween if the page is left midway.
    this.moved.push(node)
    this.oz_tween(node, { loop: cLoop?.[step] })
      .to(cSrc?.[step] ?? {}, time)
      .to(cTar?.[step] ?? {}, time)
      .wait(cWait?.[step] ?? 0)
      .call(() => {
        // A looping step never hands on, so steps after it would not be played.
        if (cLoop?.[step]) return
        // Ends each step fully visible, even if cTar says nothing of alpha after a fade.
        node.alpha = 1
        this.enter(component, step + 1)
      })
  }
}
