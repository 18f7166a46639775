/*
 * Cuts a Latin font that lacks 花: that character drops out, and the others come in the order of
 * their codes.
 */
import { readFileSync } from 'node:fs'
import subsetFont from 'subset-font'
import { expect, test } from 'vitest'
import { writable } from './cmap'

test('tells what a cut font can write, not what was asked of it', async () => {
  const latin = readFileSync('node_modules/@fontsource/noto-serif-sc/files/noto-serif-sc-latin-700-normal.woff2')
  const cut = await subsetFont(latin, 'Age花×', { targetFormat: 'sfnt' })
  expect(writable(cut)).toBe('Aeg×')
})
