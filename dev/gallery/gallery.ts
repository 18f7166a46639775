/** The gallery's frame: lists what there is; the choice is kept in the address, so a reload shows it again. */
import { folders, statesOf } from './entries'

const SIZES = { 1040: [720, 1040], 1280: [720, 1280], 1560: [720, 1560], wide: [960, 1280] } as const
/**
 * The address wins over the defaults: `#name=Mail&size=wide` gives the name Mail, the size wide
 * and an empty state, which `draw` then fills.
 */
const chosen = { name: '', state: '', size: '1280', ...Object.fromEntries(new URLSearchParams(location.hash.slice(1))) }

const element = (id: string) => document.getElementById(id) as HTMLElement

function link(text: string, change: Partial<typeof chosen>): HTMLElement {
  const anchor = document.createElement('a')
  anchor.textContent = text
  anchor.className = Object.entries(change).every(([key, value]) => chosen[key as keyof typeof chosen] === value)
    ? 'on'
    : ''
  anchor.onclick = () => {
    // Only the keys in `change` are replaced, so a new size keeps the name and the state.
    Object.assign(chosen, change)
    void draw()
  }
  return anchor
}

/**
 * Also runs by itself whenever the search text changes, so searching leaves the frame and the
 * address alone. An empty search matches every name; a folder without a match loses its heading
 * too.
 */
function drawNames(): void {
  const wanted = (element('search') as HTMLInputElement).value.toLowerCase()
  const parts = [...folders()].flatMap(([folder, names]) => {
    const found = names.filter((name) => name.toLowerCase().includes(wanted))
    const title = Object.assign(document.createElement('h2'), { textContent: folder })
    return found.length ? [title, ...found.map((name) => link(name, { name, state: '' }))] : []
  })
  element('names').replaceChildren(...parts)
}

function drawStage(): void {
  // A size from the address that `SIZES` lacks falls back to 1280.
  const [width, height] = SIZES[chosen.size as keyof typeof SIZES] ?? SIZES[1280]
  const frame = document.createElement('iframe')
  frame.src = `view.html?${new URLSearchParams({ name: chosen.name, state: chosen.state })}`
  frame.style.aspectRatio = `${width} / ${height}`
  element('stage').replaceChildren(frame)
}

async function draw(): Promise<void> {
  const states = chosen.name ? Object.keys(await statesOf(chosen.name)) : []
  // Has to come before the address and the links are written: a state that the chosen name lacks
  // gives way to its first one, or to an empty string.
  if (!states.includes(chosen.state)) chosen.state = states[0] ?? ''
  history.replaceState(null, '', `#${new URLSearchParams(chosen)}`)
  drawNames()
  element('states').replaceChildren(...states.map((state) => link(state, { state })))
  element('heights').replaceChildren(...Object.keys(SIZES).map((size) => link(size, { size })))
  if (chosen.name) drawStage()
}

element('search').oninput = drawNames
void draw()
