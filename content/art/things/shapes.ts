/*
 * Builds the small pieces of SVG text that the drawings of things are put together from, and the
 * type those drawings share. Each piece is a plain string, so pieces can be joined with + and
 * moved or turned as a group.
 */
import { at, dark, disc, type Emblem, fill, GOLD, line, mirror, RED } from '../paper'

export const WOOD = '#8A4A34'
export const WOOD_DARK = '#5B2E2E'
export const BAMBOO = '#D9B26A'
export const PORCELAIN = '#FBF4E8'
export const STEEL = '#E9E4DC'
export const STEEL_DARK = '#B6B3C2'

/** Folded paper: a right half in shade and its mirror image in light. */
export const fold = (half: string, colour: string, shade = 0.26): string =>
  fill(half, dark(colour, shade)) + mirror(0, fill(half, colour))
export const bar = (x: number, y: number, w: number, h: number, colour: string, r = 0): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${colour}"/>`
export const oval = (x: number, y: number, rx: number, ry: number, colour: string, more = ''): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${colour}" ${more}/>`
/**
 * The point given is the gold bead, not the top: the cord starts 12 above it and the fringe ends
 * 24 below. At y 37 it spans 25 to 61.
 */
export const tassel = (x: number, y: number, colour = RED): string =>
  at(x, y, line('M0,-12V0', GOLD, 3) + disc(0, 0, 4, GOLD) + fill('M-5,4H5L8,24H-8Z', colour))
/**
 * The stem end stays at the origin and the tip points up at turn 0, so 180 makes it hang.
 */
export const leaf = (turn: number, size = 1): string =>
  at(0, 0, fold('M0,0C14,-10 14,-32 0,-44Z', '#4B8C6C'), turn, size)
/** Main colour, accent, emblem. */
export type Thing = (m: string, a: string, e: Emblem) => string
