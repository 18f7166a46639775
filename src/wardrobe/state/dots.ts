/**
 * Holds the key of one red dot, for one spelling everywhere.
 */
export const FORGE_DOT = 'cloth_space_weapon_dzao'
