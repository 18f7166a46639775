/** What a cell of a table holds. */
export type Cell = string | number

/** Things given or paid: `4#617#5|1#0#300`; 0 for none. */
export type Awards = Cell

/** Attributes added: `1#500|2#10#1`; 0 for none. */
export type Attributes = Cell

/** Battle effects, joined by "$"; 0 for none. */
export type Effects = Cell

/**
 * A column whose name is this game's own choice: the tables of an owner may have it under another name. Without it a row
 * holds nothing there, and whoever reads it has to do without.
 */
export type Ours<T extends Cell> = T | undefined
