import { DisplayNode } from '../display/DisplayNode'
import { report } from '../report'
import { type BuiltSkin, buildSkin } from './buildSkin'
import { findReplacement, findSkin } from './registry'
import type { Skin, SkinParts } from './Skin'

const BARE: Skin = { name: '' }

/**
 * Something drawn by a skin. The skin is built on the first arrival on the stage: all parts exist, widgets
 * among them are complete, then `onSkin()` runs, all within the call that caused the arrival.
 */
export class Component extends DisplayNode {
  private wanted: Skin | string = ''
  private built: BuiltSkin | null = null
  private state = ''

  /** A skin, or the name of one. Changed later, the old parts go and `onSkin()` runs again. */
  get skin(): Skin | string {
    return this.wanted
  }
  set skin(skin: Skin | string) {
    if (skin === this.wanted) return
    this.wanted = skin
    if (this.built) this.wear()
  }

  /** Any text; one that the skin does not know shows the skin as it stands. */
  get currentState(): string {
    return this.state
  }
  set currentState(state: string) {
    if (state === this.state) return
    this.state = state
    this.built?.setState(state)
  }

  /** By their ids; they outlive the departure from the stage. */
  get parts(): Readonly<Partial<SkinParts>> {
    return this.built?.parts ?? {}
  }

  get hasSkin(): boolean {
    return this.built !== null
  }

  /** Does the skin that it wears know this state? */
  hasState(name: string): boolean {
    return !!this.built?.hasState(name)
  }

  /** Runs once the parts exist. */
  protected onSkin(): void {}

  /** Shows the host's fields that the skin names, after they changed. */
  refreshSkin(): void {
    this.built?.refresh()
  }

  protected override onAdded(): void {
    super.onAdded()
    if (!this.built) this.wear()
  }

  protected override hitSelf(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight
  }

  private wear(): void {
    this.built?.remove()
    this.built = this.build()
    this.built.setState(this.state)
    this.built.attach()
    this.onSkin()
  }

  private build(): BuiltSkin {
    const given = typeof this.wanted === 'string' ? undefined : this.wanted
    const name = given?.name ?? `${this.wanted}`
    const replacement = findReplacement(name)
    try {
      if (replacement) return buildSkin(this, replacement)
    } catch (error) {
      report(error)
    }
    const skin = findSkin(name) ?? given
    if (name && !skin) report(new Error(`There is no skin "${name}"`))
    return buildSkin(this, skin ?? BARE)
  }
}
