import { Face } from './Face'
import { chooseTitle } from './families'
import { glyphs } from './glyphs'

const TITLE = 'Palace Title'

/** Titles change to this font as soon as it has arrived. `characters` are those it holds. */
export async function loadTitleFont(url: string, characters: string): Promise<void> {
  const font = new FontFace(TITLE, `url(${url})`, { weight: '700' })
  document.fonts.add(await font.load())
  chooseTitle(`"${TITLE}"`, characters)
  Face.forgetAdvances()
  glyphs.reset()
  for (const view of glyphs.views) view.owner.refreshText()
}
