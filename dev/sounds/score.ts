/** A note of a melody: half tones above the key's first, when it begins and how long it lasts, in beats. */
export interface Note {
  height: number
  beat: number
  beats: number
}

/** The five steps of the scale in half tones, by their numbers in Chinese notation. */
const STEPS: Record<string, number> = { 1: 0, 2: 2, 3: 4, 5: 7, 6: 9 }

/**
 * Reads numbered notation: 1 2 3 5 6 are the steps, ' and , put them an octave higher or lower, 0 is a rest, ":1.5" says how
 * many beats. Bars are for the eye.
 */
export function notes(text: string): Note[] {
  let beat = 0
  return text
    .split(/[\s|]+/)
    .filter(Boolean)
    .flatMap((word) => {
      const [, step = '0', octave = '', length = '1'] = /^(\d)([',]*)(?::([\d.]+))?$/.exec(word) ?? []
      const beats = Number(length)
      const start = beat
      beat += beats
      if (step === '0') return []
      const octaves = [...octave].reduce((sum, mark) => sum + (mark === "'" ? 1 : -1), 0)
      return [{ height: (STEPS[step] ?? 0) + 12 * octaves, beat: start, beats }]
    })
}

export const pitch = (key: number, height: number): number => key * 2 ** (height / 12)
