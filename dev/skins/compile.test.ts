/*
 * Runs the compiler of layouts against a small source tree in a temporary folder and checks the
 * faults it reports, the data it makes and the typed module it writes. The tree is written once
 * before the tests; each test then adds its own layout or class file and asks a new `Project`
 * about it. The folder is shared, so what a test writes stays for the later ones unless it is
 * overwritten or removed.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { Project } from './project'

/**
 * By path below src/. The classes are read with regular expressions, not by TypeScript, so their
 * form counts: members are indented by two spaces, and a brace at the start of a line ends the
 * class. Several are odd on purpose of a rule: nested type parameters and a base held in a
 * constant in `BasicUI`, an interface before the class in `FaceUI`, a private field in
 * `DisplayNode` that no layout may set.
 */
const FILES = {
  'engine/display/DisplayNode.ts': `
export class DisplayNode extends Emitter {
  name = ''
  private secret = 1
  get width(): number {
    return 0
  }
  set width(value: number | Unset) {}
  layout: Layout | null = null
}`,
  'engine/display/Group.ts': 'export class Group extends DisplayNode {}',
  'engine/skin/Component.ts': `
export class Component extends DisplayNode {
  set skin(skin: Skin | string) {}
}`,
  'ui/base/BasicUI.ts': `
const Base = owning(Component)
export class BasicUI<P extends Map<string, P> = never> extends Base {
  private waiting: (() => void)[] = []
  pre_init(): void {}
}`,
  'ui/people/FaceUI.ts': `
interface Wish {
  face_p?: string
}
export class FaceUI extends widget(skin)<string> {
  declare face_p: Picture
  set vip(value: boolean) {}
}`,
  'engine/kit/List.ts': `
export class List extends DisplayNode {
  constructor() {
    this.layout = new VerticalLayout()
  }
}`,
  'engine/text/align.ts': "export type Align = 'left' | 'right'",
  'engine/text/Label.ts': `
export class Label extends DisplayNode {
  bold = false
  textColor = 0
  textAlign: Align = 'left'
  set text(value: string | number) {}
}`,
  'engine/pictures/Picture.ts': `
export class Picture extends DisplayNode {
  scale9Grid: Grid | number[] | null = null
  source: string | Texture = ''
}`,
  'engine/kit/LayoutBase.ts': 'export abstract class LayoutBase {}',
  'engine/kit/VerticalLayout.ts': `
export class VerticalLayout extends LayoutBase {
  declare gap: number
}`,
  'hero/common/HeadUI.ts': 'export class HeadUI extends DisplayNode {}',
  'hero/train/StepUI.ts': 'export class StepUI extends DisplayNode {}',
  'hero/train/Step.skin.xml': '<skin/>',
  'ui/theme/colors.ts': `export const colors = {
  ink: 0x2a1526,
}`,
  'ui/theme/text.xml': '<theme><Label name="title" textColor="ink"/><skin name="Face"/></theme>',
  'ui/theme/pieces/heading.xml': `<piece text="" note="">
  <Group><Label text="{text}"/><Label if="note" text="{note}"/><slot/></Group>
</piece>`,
}

let folder = ''

/**
 * Creates the folders on the way, replaces a file that is there already, and returns the full
 * path, which is also how faults name the file.
 */
const write = (name: string, text: string) => {
  const file = join(folder, name)
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, text)
  return file
}

beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'skins-'))
  for (const [name, text] of Object.entries(FILES)) write(join('src', name), text)
  // These are the only texts and the only picture that layouts can name here. `btn` has two
  // entries, so the tests can ask for "btn.2" as one that is missing.
  write('content/lang/hero.json', '{ "hero_name": "A", "btn": ["B", "C"] }')
  write('gen/manifest.json', '{ "files": {}, "kit": { "row_png": [1, 1] }, "rules": [], "groups": {} }')
})

afterAll(() => rmSync(folder, { recursive: true }))

/**
 * Made anew for each call, so that it meets the files as the test has just left them.
 */
const project = () => new Project(join(folder, 'src'), join(folder, 'gen'), join(folder, 'content'))

/**
 * The same file is overwritten each time. Its name makes the skin "Some", and as no class `SomeUI`
 * or the like stands beside it, parts are checked against the members of `Component`.
 */
function compile(text: string) {
  return project().compile(write('src/hero/Some.skin.xml', text))
}

// Positions are line and column, both from 1. A wrong tag is reported at its bracket and a wrong
// attribute at its name: in `<skin><Label secret="1"/></skin>` the attribute starts after 13
// characters, hence 1:14. A suggestion follows only where a known name is close enough.
test.each([
  ['<skin>\n  <Labl/>\n</skin>', '2:3 there is no <Labl>; did you mean "Label"?'],
  ['<skin>\n  <Label\n    txt="a"/>\n</skin>', '3:5 Label has no property "txt"; did you mean "text"?'],
  ['<skin><Label secret="1"/></skin>', '1:14 Label has no property "secret"'],
  ['<skin><Label textColor="inc"/></skin>', '1:14 there is no colour "inc"; did you mean "ink"?'],
  ['<skin><Label style="titel"/></skin>', '1:14 there is no style "titel"; did you mean "title"?'],
  ['<skin><Group style="title"/></skin>', '1:14 the style "title" is for Label, not for Group'],
  ['<skin><Component skin="Fase"/></skin>', '1:18 there is no skin "Fase"; did you mean "Face"?'],
  ['<skin><Label width="wide"/></skin>', '1:14 width wants a number'],
  ['<skin><Label bold="yes"/></skin>', '1:14 bold is true or false'],
  ['<skin><Label textAlign="lift"/></skin>', '1:14 textAlign is one of left, right; did you mean "left"?'],
  ['<skin><Picture scale9Grid="1 2 x 4"/></skin>', '1:16 scale9Grid wants a list of numbers, as "10 10 20 20"'],
  ['<skin><Group layout="vertcal"/></skin>', '1:14 there is no layout "vertcal"'],
  ['<skin><Label id="a_t"/><Label id="a_t"/></skin>', '1:31 two parts are called "a_t"'],
  ['<skin><Label id="skin"/></skin>', '1:14 a part called "skin" would hide a member of Component'],
  [
    '<skin><Label id="a_t"/><state name="x"><set target="b_t"/></state></skin>',
    '1:45 there is no part "b_t"; did you mean "a_t"?',
  ],
  ['<skin><Label text="$hero_nam"/></skin>', '1:14 there is no text "hero_nam"; did you mean "hero_name"?'],
  ['<skin><Label text="$btn.2"/></skin>', '1:14 there is no text "btn.2"; did you mean "btn"?'],
  ['<skin><Picture source="rwo_png"/></skin>', '1:16 there is no picture "rwo_png"; did you mean "row_png"?'],
  ['<skin name="Other"/>', '1:7 the skin is called "Some", like its file'],
])('a mistake is told where it stands: %s', (text, message) => {
  // The list of one also proves that a mistake draws no second fault after it.
  expect(compile(text).faults.map(String)).toEqual([expect.stringMatching(/Some\.skin\.xml:\d/)])
  expect(String(compile(text).faults[0])).toBe(`${join(folder, 'src/hero/Some.skin.xml')}:${message}`)
})

// The start of the second value is the line of the error that is thrown; a row without one has to
// compile with no faults. That row uses the piece `heading` both with and without children for its
// slot.
test.each([
  ['<skin>\n  <Label>\n</skin>', '3:'],
  ['<skin>\n  <Label text="a & b"/></skin>', '2:18 write &amp; for &'],
  ['<skin>\n  <Label>words</Label></skin>', '2:'],
  ['<skin><Label text="a" text="b"/></skin>', '1:'],
  ['<!DOCTYPE x><skin/>', '1:'],
  ['<skin><heading><Group/></heading><heading/></skin>', ''],
])('what cannot be read at all: %s', (text, place) => {
  // Only the first character is read, so these texts have to fail within the first nine lines.
  if (place) expect(() => compile(text)).toThrow(expect.objectContaining({ line: Number(place[0]) }))
  else expect(compile(text).faults).toEqual([])
})

// The layout lies beside `FaceUI.ts`, so that class wears it. `face_p` is only declared there and
// may be a part, whereas `waiting` and `pre_init` are real members of `BasicUI`, reached because
// `widget(skin)` stands for that class.
test.each([
  ['<skin vip="true"><Picture id="face_p"/></skin>', []],
  ['<skin><Label id="waiting"/><Label id="pre_init"/></skin>', ['waiting', 'pre_init']],
])('parts may not hide what the class beside the layout has: %s', (text, hidden) => {
  const { faults } = project().compile(write('src/ui/people/FaceUI.skin.xml', text))
  expect(faults.map(({ message }) => message)).toEqual(
    hidden.map((id) => `a part called "${id}" would hide a member of FaceUI`),
  )
})

// An empty third value means that the folder may use the tag. The last row names a skin instead of
// a class and falls under the same rule.
test.each([
  ['spirit/cards', '<HeadUI/>', ''],
  ['hero/train', '<StepUI/>', ''],
  ['ui/people', '<HeadUI/>', 'HeadUI stands in hero/common. ui lies below hero'],
  ['spirit/cards', '<StepUI/>', "StepUI stands in hero/train. Another feature's"],
  ['spirit/cards', '<Component skin="Step"/>', "Step stands in hero/train. Another feature's"],
])('a layout names only what its folder may import: %s, %s', (place, tag, why) => {
  const { faults } = project().compile(write(`src/${place}/Other.skin.xml`, `<skin>${tag}</skin>`))
  expect(faults.map(({ message }) => message)).toEqual(why ? [expect.stringContaining(why)] : [])
})

test('of two classes of one name, that of the higher layer is at fault and the other keeps its tag', () => {
  const twin = write('src/battle/common/Label.ts', '\nexport class Label extends DisplayNode {}')
  // Runs even when an expectation fails; otherwise the second `Label` would remain for the tests
  // that follow.
  onTestFinished(() => rmSync(twin))
  expect(project().check().map(String)).toContain(`${twin}:2:8 there is a class Label already, in engine/text/Label.ts`)
  // The twin is still there, and only the `Label` of the engine has `bold`, so a layout without
  // faults shows which of the two owns the tag.
  expect(compile('<skin><Label bold="true"/></skin>').faults).toEqual([])
})

test('a layout becomes data, a module and the type of its parts', () => {
  const { skin, faults } = compile(`
<skin name="Some" width="600">
  <Group layout="vertical" gap="12">
    <Label id="lv_t" style="title" text="Lv.{data.level}" textColor="#ff0000" textAlign="right"/>
    <Label text="$hero_name" name="12"/>
  </Group>
  <heading text="Skills" width="100"><Picture id="icon_p" scale9Grid="1 2 3 4"/></heading>
  <List id="rows_list" gap="8"/>
  <state name="low"><set target="rows_list" gap="4"/><set width="500"/><set target="lv_t" bold="true"/></state>
</skin>`)
  // `gap` is no property of `Group` or `List`, so it goes to their layout as "layout.gap"; `List`
  // makes its layout itself and therefore gets no `layout` entry. The piece `heading` dissolves
  // into its `Group`, which takes the width, with the picture in place of the slot and no second
  // label, as there is no note. Bound text alternates between words and paths: "Lv.",
  // `data.level`, and the nothing after it. The name "12" stays a string because `name` is one.
  expect(skin).toEqual({
    name: 'Some',
    set: { width: 600 },
    children: [
      {
        type: 'Group',
        set: { layout: { layout: 'VerticalLayout' }, 'layout.gap': 12 },
        children: [
          {
            type: 'Label',
            id: 'lv_t',
            set: { style: 'title', text: { bind: ['Lv.', 'data.level', ''] }, textColor: 0xff0000, textAlign: 'right' },
          },
          { type: 'Label', set: { text: { text: 'hero_name' }, name: '12' } },
        ],
      },
      {
        type: 'Group',
        set: { width: 100 },
        children: [
          { type: 'Label', set: { text: 'Skills' } },
          { type: 'Picture', id: 'icon_p', set: { scale9Grid: [1, 2, 3, 4] } },
        ],
      },
      { type: 'List', id: 'rows_list', set: { 'layout.gap': 8 } },
    ],
    states: {
      low: [
        { target: 'rows_list', set: { 'layout.gap': 4 } },
        { set: { width: 500 } },
        { target: 'lv_t', set: { bold: true } },
      ],
    },
  })
  expect(faults).toEqual([])
  // Parts are listed in the order of the layout, and the second `Label` is absent because it has
  // no id.
  expect(readFileSync(join(folder, 'gen/hero/Some.skin.d.xml.ts'), 'utf8')).toContain(`SkinOf<'Some', {
  lv_t: Label
  icon_p: Picture
  rows_list: List
}>`)
})
