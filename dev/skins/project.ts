import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { Classes } from './classes'
import { type Compiled, compile, type Names } from './compile'
import { moduleOf, typeOf, writeChanged } from './output'
import type { Fault } from './xml'

const COLOR = /^ {2}(\w+): 0x([\da-f]{6}),/gm

/** All layouts of a source folder, and the names they may use. */
export class Project {
  private known: Names | null = null

  constructor(
    private readonly src = 'src',
    private readonly gen = 'gen',
  ) {}

  /** A class, colour or style may have changed: look again before the next layout. */
  forget(): void {
    this.known = null
  }

  private get names(): Names {
    this.known ??= { classes: new Classes(this.src), colors: this.colors(), styles: new Map() }
    return this.known
  }

  private colors(): Map<string, number> {
    const file = join(this.src, 'ui/theme/colors.ts')
    const text = existsSync(file) ? readFileSync(file, 'utf8') : ''
    return new Map([...text.matchAll(COLOR)].map(([, name = '', hex = '']) => [name, Number.parseInt(hex, 16)]))
  }

  files(): string[] {
    return readdirSync(this.src, { recursive: true, encoding: 'utf8' })
      .filter((name) => name.endsWith('.skin.xml'))
      .map((name) => join(this.src, name))
      .sort()
  }

  /** Compiles one layout and keeps its type up to date. */
  compile(file: string): Compiled {
    const compiled = compile({ file, text: readFileSync(file, 'utf8') }, this.names)
    if (!compiled.faults.length) writeChanged(this.typeFile(file), typeOf(compiled, this.names.classes))
    return compiled
  }

  module(compiled: Compiled): string {
    return moduleOf(compiled, this.names.classes)
  }

  private typeFile(file: string): string {
    return join(this.gen, file.slice(this.src.length).replace(/\.xml$/, '.d.xml.ts'))
  }

  /** Compiles everything; forgets the types of layouts that are gone. */
  compileAll(): { layouts: Compiled[]; faults: Fault[] } {
    const files = this.files()
    const faults: Fault[] = []
    const layouts = files.flatMap((file) => {
      try {
        const compiled = this.compile(file)
        faults.push(...compiled.faults)
        return [compiled]
      } catch (error) {
        faults.push(error as Fault)
        return []
      }
    })
    const types = new Set(files.map((file) => this.typeFile(file)))
    for (const name of existsSync(this.gen) ? readdirSync(this.gen, { recursive: true, encoding: 'utf8' }) : [])
      if (name.endsWith('.skin.d.xml.ts') && !types.has(join(this.gen, name))) rmSync(join(this.gen, name))
    return { layouts, faults }
  }
}
