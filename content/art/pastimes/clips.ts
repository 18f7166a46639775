// How rods, fish and tools move. The page reads this; what is drawn stands in pond.ts and dig.ts, for the painter alone.
import type { Armature, Clip, Ease, Key } from '#engine/motion/armature'

/**
 * Splits at exactly a comma with a space, then at single spaces: "20 0, 27 -66 out" becomes two
 * rows, which keys turns into [20, 0] and [27, -66, 'out']. A doubled space would make an empty
 * field, and keys would read that as 0. Nothing checks the words: an ease is only cast, so a
 * misspelt one still compiles.
 */
const rows = (text: string) => text.split(', ').map((row) => row.split(' '))
/** Of each key its frame, value and ease. */
const keys = (text: string): Key<number>[] =>
  rows(text).map(([frame, value, ease]) =>
    ease ? [Number(frame), Number(value), ease as Ease] : [Number(frame), Number(value)],
  )
/** Of each key its frame and picture: "-" is none, "rest" what the slot shows at rest. */
const shows = (text: string): Key<string | null>[] =>
  rows(text).map(([frame, name = '']) => [Number(frame), name === 'rest' ? null : name.replace('-', '')])

/** A rod bends at two joints, and its line hangs down whatever the rod does, but for its own swing. */
type Bend = [frame: number, butt: number, middle: number, tip: number, swing: number, ease?: Ease]
/**
 * Takes whole poses, one row for each moment, and turns them into one track for each of four
 * bones. The tracks therefore share their frames and eases, which lets the sum of the turns hold
 * between two keys as well as on them.
 */
function rod(bends: Bend[]): NonNullable<Clip['bones']> {
  // Picks one number out of each pose. The ease is left out of the key, not set to undefined,
  // where a pose has none.
  const turn = (of: (bend: Bend) => number) => ({
    turn: bends.map((bend): Key<number> => (bend[5] ? [bend[0], of(bend), bend[5]] : [bend[0], of(bend)])),
  })
  // The line is the last link of the chain butt, middle, tip, line, and turns add up along it.
  // Taking the three turns off again leaves only the swing: in the cast at frame 8 the rod has 34
  // + 10 + 12 = 56 and the swing is 30, so the line gets -26 and hangs at 30.
  return {
    butt: turn((bend) => bend[1]),
    middle: turn((bend) => bend[2]),
    tip: turn((bend) => bend[3]),
    line: turn(([, butt, middle, tip, swing]) => swing - butt - middle - tip),
  }
}

/** What fills a slot shows in every clip that does not hide it. */
const EMPTY: Clip['slots'] = { catch: { alpha: keys('0 0') } }
/**
 * Turns of butt, middle and tip, then the swing; the ease is added after the spread. cast ends on
 * this pose and wait starts and ends on it, so one leads into the other. FLOAT follows from it:
 * the rod's pieces of 120, 105 and 95 stand at -44, -50 and -56 degrees, which puts the tip near
 * -243,-207, and the float hangs 330 below, at 123. Change these turns or the y of a bone and
 * FLOAT has to be worked out again.
 */
const REST = [-44, -6, -6, 0] as const
/** The float lies here, seen from the hand that holds the rod. */
export const FLOAT = { x: -243, y: 123 }

/**
 * In cast the float changes bones at frame 20: flight ends and is hidden, float and the long line
 * appear, the rings start and splash fires, so these keys have to move together. The last x and y
 * of flight repeat FLOAT as plain text and must follow it. wait and bite end on the bone values
 * they began with, so a repeat does not jump. pull leaves out EMPTY because it shows the catch
 * itself, from 6.1 to 30; the steps of 0.1 make its alpha switch almost at once. At frame 30 the
 * line goes too and landed fires.
 */
const tackle: Armature = {
  name: 'tackle',
  bones: [
    { name: 'rings', ...FLOAT },
    {
      name: 'drop',
      ...FLOAT,
      copies: [
        [-8, 0, -34, 0, 1],
        [6, 0, 30, 0, 0.9],
        [-2, 0, -10, 1, 1.1],
        [4, 0, 12, 2, 0.7],
        [-14, 0, -58, 1, 0.7],
        [14, 0, 56, 2, 0.8],
      ],
    },
    { name: 'butt' },
    { name: 'middle', parent: 'butt', y: -120 },
    { name: 'tip', parent: 'middle', y: -225 },
    { name: 'line', parent: 'tip', y: -320 },
    { name: 'float', parent: 'line', y: 10 },
    { name: 'catch', parent: 'line', y: -190 },
    { name: 'mark', x: FLOAT.x, y: FLOAT.y - 60 },
    { name: 'flight' },
  ],
  slots: [
    { name: 'rings', pictures: ['', 'near', 'wide', 'far'] },
    { name: 'line', pictures: ['long', 'taut', 'short', ''] },
    { name: 'butt' },
    { name: 'middle' },
    { name: 'tip' },
    { name: 'float', pictures: ['float', ''] },
    { name: 'drop', pictures: ['', 'drop'] },
    // filled with the picture of what is caught
    { name: 'catch', pictures: [''] },
    { name: 'mark', pictures: ['', 'mark'] },
    { name: 'flight', pictures: ['', 'float'] },
  ],
  clips: [
    {
      name: 'cast',
      frames: 40,
      times: 1,
      events: [[20, 'splash']],
      bones: {
        ...rod([
          [0, ...REST],
          [8, 34, 10, 12, 30, 'out'],
          [13, -62, -16, -20, -50, 'in'],
          [20, -50, 4, 6, 0, 'out'],
          [27, ...REST, 'both'],
        ]),
        drop: { y: keys('20 0, 27 -66 out, 34 0 in') },
        flight: {
          x: keys('12 -80, 20 -243'),
          y: keys('12 -250, 15 -290 out, 20 123 in'),
          turn: keys('12 -60, 20 0'),
        },
      },
      slots: {
        ...EMPTY,
        line: { show: shows('0 short, 12 -, 20 rest') },
        flight: { show: shows('0 -, 12 float, 20 -') },
        float: { show: shows('0 -, 20 rest') },
        rings: { show: shows('0 -, 20 near, 25 wide, 31 far, 38 -') },
        drop: { show: shows('0 -, 20 drop, 34 -') },
      },
    },
    {
      name: 'wait',
      frames: 90,
      times: 0,
      bones: {
        ...rod([
          [0, ...REST],
          [45, -43, -7, -8, 0, 'both'],
          [90, ...REST, 'both'],
        ]),
        float: {
          y: keys('0 0, 22 5 both, 45 -2 both, 68 4 both, 90 0 both'),
          turn: keys('0 -4, 45 5 both, 90 -4 both'),
        },
      },
      slots: {
        ...EMPTY,
        rings: { show: shows('0 near, 12 wide, 24 -, 45 near, 57 wide, 69 -') },
      },
    },
    {
      name: 'bite',
      frames: 24,
      times: 0,
      bones: {
        ...rod([
          [0, -44, -18, -28, 4],
          [6, -46, -22, -34, -3, 'both'],
          [12, -43, -16, -26, 5, 'both'],
          [18, -46, -23, -32, -2, 'both'],
          [24, -44, -18, -28, 4, 'both'],
        ]),
        drop: { y: keys('0 0, 7 -40 out, 14 0 in') },
        mark: { y: keys('0 0, 6 -12 out, 12 0 in, 24 0') },
      },
      slots: {
        ...EMPTY,
        line: { show: shows('0 taut') },
        float: { show: shows('0 -') },
        rings: { show: shows('0 near, 6 wide, 12 far, 18 wide') },
        drop: { show: shows('0 drop, 14 -') },
        mark: { show: shows('0 mark') },
      },
    },
    {
      name: 'pull',
      frames: 36,
      times: 1,
      events: [[30, 'landed']],
      bones: {
        ...rod([
          [0, -44, -22, -34, 0],
          [5, -40, -30, -46, 0, 'out'],
          [14, 0, -14, -22, 52, 'both'],
          [22, 16, -4, -6, -20, 'both'],
          [30, 20, -6, -8, -74, 'both'],
          [36, -10, 0, 0, 0, 'both'],
        ]),
        drop: { y: keys('5 0, 12 -90 out, 20 0 in') },
        catch: { turn: keys('0 90, 10 60 both, 16 110 both, 22 70 both, 30 90 both') },
      },
      slots: {
        line: { show: shows('0 taut, 6 short, 30 -') },
        float: { show: shows('0 -') },
        catch: { alpha: keys('0 0, 6 0, 6.1 1, 30 1, 30.1 0') },
        rings: { show: shows('0 near, 5 wide, 11 far, 20 -') },
        drop: { show: shows('0 -, 5 drop, 20 -') },
      },
    },
  ],
}

/**
 * Body and tail turn against each other. The tail hangs on the body, so its turn of 22 with the
 * body at -4 shows as 18, and at frame 15 as -18. Frame 30 repeats frame 0, which closes the loop.
 * shade and carp both move on this through MOVERS, so the joint at x 38 has to suit both drawings.
 */
const swimmer: Armature = {
  name: 'swimmer',
  bones: [{ name: 'body' }, { name: 'tail', parent: 'body', x: 38 }],
  slots: [{ name: 'tail' }, { name: 'body' }],
  clips: [
    {
      name: 'swim',
      frames: 30,
      times: 0,
      loose: true,
      bones: {
        body: { turn: keys('0 -4, 15 4 both, 30 -4 both') },
        tail: { turn: keys('0 22, 15 -22 both, 30 22 both') },
      },
    },
  ],
}

/**
 * One bone with six copies, so a single track in a clip moves the whole spray. In strike the
 * shards appear at frame 7, the same frame at which the tool reaches -62 and hit fires; shift one
 * and the others have to follow. In probe they come out at 24, before the hit at 28. Both clips
 * hide them again on the last key of their slot, at 20 and 34.
 */
const shards: Armature['bones'][number] = {
  name: 'shard',
  copies: [
    [-8, 0, -70, 0, 1],
    [8, 0, 64, 0, 0.9],
    [0, -6, -24, 1, 1.2],
    [4, -4, 26, 1, 0.8],
    [-14, 4, -100, 2, 0.7],
    [14, 4, 96, 2, 0.8],
  ],
}
/** Struck or held over a cell, whose middle is 0,0. */
const tool: Armature = {
  name: 'tool',
  bones: [shards, { name: 'tool', x: 85, y: -18 }],
  slots: [{ name: 'shard', pictures: ['', 'shard'] }, { name: 'tool' }],
  clips: [
    {
      name: 'strike',
      frames: 20,
      times: 1,
      events: [[7, 'hit']],
      bones: {
        tool: { turn: keys('0 -10, 4 22 out, 7 -62 in, 9 -54, 20 -10 both') },
        shard: {
          y: keys('7 0, 14 -74 out, 20 -52 in'),
          turn: keys('7 0, 20 160'),
        },
      },
      slots: {
        shard: { show: shows('0 -, 7 shard, 20 -') },
      },
    },
    {
      name: 'probe',
      frames: 36,
      times: 1,
      events: [[28, 'hit']],
      bones: {
        tool: {
          x: keys('0 -60, 9 -110 both, 18 -66 both, 28 -85 both'),
          y: keys('0 -20, 9 -4 both, 18 28 both, 28 10 both'),
        },
        shard: { y: keys('24 0, 34 -62 out') },
      },
      slots: {
        shard: { show: shows('0 -, 24 shard, 34 -') },
      },
    },
  ],
}
/** Feet at 0,74. */
const hopper: Armature = {
  name: 'hopper',
  bones: [{ name: 'body' }, { name: 'arms', parent: 'body' }, { name: 'charm', parent: 'body', y: -44 }],
  slots: [{ name: 'body' }, { name: 'arms' }, { name: 'charm' }],
  clips: [
    {
      name: 'jump',
      frames: 16,
      times: 1,
      bones: {
        body: { y: keys('0 90, 7 -46 out, 12 0 in, 16 0') },
        arms: { y: keys('0 8, 7 -10 out, 12 4, 16 0') },
        charm: { turn: keys('0 0, 7 24, 12 -16 both, 16 0 both') },
      },
    },
    {
      name: 'hop',
      frames: 40,
      times: 0,
      bones: {
        body: { y: keys('0 0, 5 -16 out, 10 0 in, 40 0') },
        arms: { y: keys('0 0, 5 -5, 10 3, 14 0') },
        charm: { turn: keys('0 0, 6 14, 11 -10 both, 18 5 both, 26 0 both') },
      },
    },
  ],
}

/** For `armatures` in cast.ts. */
export const PLAY: Armature[] = [tackle, swimmer, tool, hopper]
/** For `MOVES_LIKE` in names.ts. */
export const MOVERS = { swimmer: 'shade carp', tool: 'mallet lens', hopper: 'jiangshi' }
/** For the exact names there: three rods, what bites, and what swims about. */
export const PASTIME_NAMES: Record<string, [effect: string, size: number, tones?: [string, string]]> = {
  diaoyu_ani: ['tackle', 1],
  diaoyu_ani2: ['tackle', 1, ['#A32C2A', '#E3B45C']],
  diaoyu_ani3: ['tackle', 1, ['#4FA08B', '#F7EAD2']],
  diaoyu_yu: ['shade', 1],
  chuiZ_ani: ['mallet', 1],
  chuiZ_ani2: ['mallet', 1, ['#8FA6B8', '#552445']],
  chuiZ_ani3: ['mallet', 1, ['#C4321F', '#E3B45C']],
  sckgu_fdjing: ['lens', 1],
  ckan: ['lens', 1, ['#F3D27A', '#552445']],
  sjian_1: ['mallet', 1, ['#E3B45C', '#552445']],
  sjian_2: ['mallet', 1, ['#4FA08B', '#552445']],
  sjian_3: ['mallet', 1, ['#8668AD', '#E3B45C']],
  xiaojiangshi: ['jiangshi', 1],
  tjtmi_ddlyao: ['jiangshi', 1],
  carp: ['carp', 1],
  carp2: ['carp', 1, ['#F7EAD2', '#E2593C']],
}
