import { readdirSync, rmSync } from 'node:fs'
import { basename, join } from 'node:path'
import { Classes } from './classes'
import { type Compiled, compile, compileTheme, type Names } from './compile'
import { Content } from './content'
import { languageType, textTypes, viewTypes } from './names'
import { moduleOf, themeModuleOf, typeOf, writeChanged } from './output'
import { read, readTheme, themeFiles } from './theme'
import { Fault } from './xml'

/** All layouts of a source folder, and the names they may use. */
export class Project {
  private known: Names | null = null

  constructor(
    private readonly src = 'src',
    private readonly gen = 'gen',
    private readonly content = 'content',
  ) {}

  private get theme(): string {
    return join(this.src, 'ui/theme')
  }

  /** A class, colour or style may have changed: look again before the next layout. */
  forget(): void {
    this.known = null
  }

  private get names(): Names {
    this.known ??= {
      src: this.src,
      classes: new Classes(this.src),
      content: new Content(this.content, join(this.gen, 'manifest.json')),
      files: new Map(this.files().map((file) => [basename(file, '.skin.xml'), file])),
      ...readTheme(this.theme),
    }
    return this.known
  }

  private files(): string[] {
    return readdirSync(this.src, { recursive: true, encoding: 'utf8' })
      .filter((name) => name.endsWith('.skin.xml'))
      .map((name) => join(this.src, name))
      .sort()
  }

  /** Compiles one layout and keeps its type up to date. */
  compile(file: string): Compiled {
    const view = file.slice(this.src.length + 1).replace('.skin.xml', '.ts')
    const compiled = compile(read(file), this.names, this.names.classes.read(view)?.name)
    if (!compiled.faults.length) writeChanged(this.typeFile(file), typeOf(compiled, this.names))
    return compiled
  }

  /** The module of a layout or of a theme file, and the files it is made of; throws its first fault. */
  module(file: string): { code: string; sources: string[] } {
    const single = file.endsWith('.skin.xml') ? this.compile(file) : null
    const { styles, skins, faults } = single
      ? { styles: {}, skins: [single], faults: single.faults }
      : compileTheme(read(file), this.names)
    if (faults[0]) throw faults[0]
    const code = single ? moduleOf(single, this.names) : themeModuleOf(styles, skins, this.names)
    return { code, sources: [join(this.theme, 'colors.ts'), ...skins.flatMap(({ sources }) => [...sources])] }
  }

  private typeFile(file: string): string {
    return join(this.gen, file.slice(this.src.length).replace(/\.xml$/, '.d.xml.ts'))
  }

  /** Compiles the theme and these layouts, by default all, and answers what is wrong. */
  check(layouts?: readonly string[]): Fault[] {
    const faults: Fault[] = []
    const attempt = (compile: () => readonly Fault[]) => {
      try {
        faults.push(...compile())
      } catch (error) {
        if (!(error instanceof Fault)) throw error
        faults.push(error)
      }
    }
    for (const source of themeFiles(this.theme)) attempt(() => compileTheme(source, this.names).faults)
    for (const file of faults.length ? [] : this.files())
      if (!layouts || layouts.includes(basename(file, '.skin.xml'))) attempt(() => this.compile(file).faults)
    return layouts ? faults : [...faults, ...this.twins()]
  }

  /** A tag could mean either of two classes of one name. */
  private twins(): Fault[] {
    return this.names.classes.twins.map(([{ name, path }, first]) => {
      const source = read(join(this.src, `${path}.ts`))
      const place = { source, offset: source.text.indexOf(`class ${name}`) }
      return new Fault(`there is a class ${name} already, in ${first.path}.ts`, place)
    })
  }

  /** Writes the names of all views and texts as types. */
  writeNames(): void {
    writeChanged(join(this.gen, 'views.ts'), viewTypes(this.src))
    writeChanged(join(this.gen, 'texts.ts'), textTypes(this.names.content.texts))
    writeChanged(join(this.gen, 'language.ts'), languageType(this.names.content.texts))
  }

  /** Removes the types of layouts that are gone. */
  clean(): void {
    const types = new Set(this.files().map((file) => this.typeFile(file)))
    for (const name of readdirSync(this.gen, { recursive: true, encoding: 'utf8' }))
      if (name.endsWith('.skin.d.xml.ts') && !types.has(join(this.gen, name))) rmSync(join(this.gen, name))
  }
}
