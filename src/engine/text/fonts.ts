import { clock } from '../clock'
import { charactersOf } from './characters'
import { Face } from './Face'
import { chooseBody, chooseTitle, type Script } from './families'
import { glyphs } from './glyphs'
import { PLAIN, runLook, type TextStyle } from './look'

const TITLE = 'Palace Title'
/** New characters a frame; a phone draws them within 5 ms. */
const SLICE = 8

/** Before the first text is shown. */
export function writeIn(script: Script): void {
  chooseBody(script)
  document.documentElement.lang = script === 'traditional' ? 'zh-Hant' : 'zh-Hans'
}

/** `characters` are all that it can write. */
interface TitleFont {
  url: string
  characters: string
}

type TitleFonts = readonly [TitleFont, ...TitleFont[]]

const rangeOf = (characters: string): string =>
  [...characters].map((character) => `U+${character.codePointAt(0)?.toString(16)}`).join()

async function fetchFont(url: string, look: FontFaceDescriptors, signal?: AbortSignal): Promise<FontFace> {
  // biome-ignore lint/style/noRestrictedGlobals: a file of the game, no request to its server
  const answer = await fetch(url, signal ? { signal } : {})
  return new FontFace(TITLE, await answer.arrayBuffer(), { weight: '700', ...look }).load()
}

/**
 * After the first screen: titles change to this font once it has arrived, with others that write what it lacks. `signal`
 * can break off the download.
 */
export async function loadTitleFont([font, ...others]: TitleFonts, signal?: AbortSignal): Promise<void> {
  const faces = await Promise.all([
    fetchFont(font.url, {}, signal),
    ...others.map(({ url, characters }) => fetchFont(url, { unicodeRange: rangeOf(characters) }, signal)),
  ])
  for (const face of faces) document.fonts.add(face)
  chooseTitle(`"${TITLE}"`, [font, ...others].map(({ characters }) => characters).join(''))
  Face.forgetAdvances()
  glyphs.reset()
  for (const view of glyphs.views) view.owner.refreshText()
}

/** Draws characters before a screen needs them, a few in each frame. */
export function warmGlyphs(text: string, style: Partial<TextStyle> = {}): void {
  const waiting = [...new Set(charactersOf(text))]
  const { face, size } = runLook(PLAIN, { text, style })
  const stop = clock.onFrame(() => {
    glyphs.set(face, size * glyphs.resolution, 0).find(waiting.splice(0, SLICE))
    if (!waiting.length) stop()
  })
}
