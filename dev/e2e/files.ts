/*
 * Serves the files of one folder below a given address prefix; other addresses and files that
 * cannot be read get a 404.
 */
import { readFile } from 'node:fs/promises'
import type { RequestListener } from 'node:http'
import { extname } from 'node:path'

const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' }

/** The files of that folder, below an address such as "/games/palace/", and nothing else. */
export const plain_files =
  (folder: string, address: string): RequestListener =>
  async ({ url = '' }, response) => {
    const { pathname } = new URL(url, 'http://localhost')
    // For '/games/palace/a.js?v=2' this is 'a.js'; the bare address leaves an empty string and so
    // means index.html.
    const file = pathname.slice(address.length) || 'index.html'
    const body = pathname.startsWith(address) && (await readFile(`${folder}/${file}`).catch(() => undefined))
    response.writeHead(body ? 200 : 404, { 'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream' })
    response.end(body || '')
  }
