import type { Texture } from 'pixi.js'
import type { Order } from './Workshop'

/** Whoever shows a print; told when its pixels have arrived or cannot be had. */
export interface PrintUser {
  printed(): void
}

/** A picture in memory, made at one size. */
export class Print {
  /** Null until it has arrived, and for ever when it cannot be had. */
  texture: Texture | null = null
  /** While it is being made. */
  order: Order | null = null
  /** With how urgently each of them wants it. */
  readonly users = new Map<PrintUser, number>()

  constructor(
    readonly key: string,
    /** Pixels for each unit of its natural size. */
    readonly scale: number,
  ) {}

  /** Of whoever wants it most urgently. */
  get priority(): number {
    return Math.max(0, ...this.users.values())
  }

  get bytes(): number {
    if (!this.texture) return 0
    const { frame, source } = this.texture
    return frame.width * frame.height * source.resolution ** 2 * 4
  }
}

/** Is a print of this scale sharp enough where `wish` is wanted, and not so large that its rim would flicker? */
export const serves = (scale: number, wish: number): boolean => scale >= wish * 0.9 && scale <= wish * 1.7

const KEEPER: PrintUser = { printed: () => {} }
const BUDGET = 96 * 1024 * 1024

/** Pictures in memory. What nobody shows stays until the budget is used up; then the oldest goes first. */
export class PictureStore {
  private readonly prints = new Map<string, Print[]>()
  /** Also of textures that are gone. */
  private readonly origins = new WeakMap<Texture, Print>()
  /** Nobody shows them; the oldest comes first. */
  private readonly idle = new Set<Print>()
  private bytes = 0

  constructor(
    /** Has a print made; the answer arrives through `deliver`, never at once. */
    private readonly order: (print: Print, priority: number) => Order,
    private readonly budget = BUDGET,
  ) {}

  has(key: string): boolean {
    return !!this.prints.get(key)?.some((print) => print.texture)
  }

  /** A print that serves at this scale, ordered if there is none. Whoever takes it must `leave` it. */
  take(key: string, scale: number, user: PrintUser, priority = 0): Print {
    const print = this.find(key, scale) ?? this.add(new Print(key, scale))
    if (!print.texture) print.order ??= this.order(print, priority)
    print.users.set(user, priority)
    this.idle.delete(print)
    return print
  }

  /** The print that a texture was handed out of, made again if it is gone; null for textures from elsewhere. */
  takeBack(texture: Texture, user: PrintUser, priority = 0): Print | null {
    const origin = this.origins.get(texture)
    return origin ? this.take(origin.key, origin.scale, user, priority) : null
  }

  /** A print that nobody had to order, and that stays for good. */
  keep(key: string, scale: number, texture: Texture): void {
    const print = this.find(key, scale) ?? this.add(new Print(key, scale))
    print.users.set(KEEPER, 0)
    this.deliver(print, texture)
  }

  leave(print: Print, user: PrintUser): void {
    if (print.users.delete(user) && !print.users.size) this.rest(print)
  }

  /** Null: it cannot be had. */
  deliver(print: Print, texture: Texture | null): void {
    print.order = null
    print.texture = texture
    if (texture) this.origins.set(texture, print)
    this.bytes += print.bytes
    if (!print.users.size) this.rest(print)
    for (const user of [...print.users.keys()]) user.printed()
    this.trim()
  }

  /** Every print whose pixels are gone with a lost context: those in use are to be ordered again, each with its priority. */
  lost(): Print[] {
    for (const print of [...this.idle]) this.remove(print)
    return [...this.prints.values()].flat().filter((print) => print.texture)
  }

  private find(key: string, scale: number): Print | undefined {
    return this.prints.get(key)?.find((print) => serves(print.scale, scale))
  }

  private add(print: Print): Print {
    this.prints.set(print.key, [...(this.prints.get(print.key) ?? []), print])
    return print
  }

  private rest(print: Print): void {
    if (print.texture) this.idle.add(print)
    else if (!print.order || print.order.cancel()) this.remove(print)
  }

  private trim(): void {
    for (const print of this.idle) {
      if (this.bytes <= this.budget) return
      this.remove(print)
    }
  }

  private remove(print: Print): void {
    const others = this.prints.get(print.key)?.filter((each) => each !== print) ?? []
    if (others.length) this.prints.set(print.key, others)
    else this.prints.delete(print.key)
    this.idle.delete(print)
    this.bytes -= print.bytes
    print.texture?.destroy(true)
    print.texture = null
  }
}
