import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { Classes } from './classes'
import { type Compiled, compile, compileStyles, type Names } from './compile'
import { moduleOf, typeOf, writeChanged } from './output'
import { readTheme } from './theme'
import type { Fault } from './xml'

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
    this.known ??= { classes: new Classes(this.src), ...readTheme(join(this.src, 'ui/theme')) }
    return this.known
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

  /** The module of one layout; throws its first fault. */
  module(file: string): string {
    const compiled = this.compile(file)
    if (compiled.faults[0]) throw compiled.faults[0]
    return moduleOf(compiled, this.names.classes)
  }

  /** The module of the theme's named styles. */
  styles(): string {
    const { styles, faults } = compileStyles(this.names)
    if (faults[0]) throw faults[0]
    return `import { defineStyles } from '#engine/skin/registry'\ndefineStyles(${JSON.stringify(styles)})\n`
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
