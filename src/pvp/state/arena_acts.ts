/** The acts of the arenas that are open as seasons. */
export enum arena_act {
  palaces = 148,
  asura = 177,
  day_and_night = 181,
  raids = 189,
  duels = 249,
  patrols = 273,
}
