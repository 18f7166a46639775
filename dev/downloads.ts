import { relative, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { build, type InlineConfig, normalizePath, type Rolldown } from 'vite'

/** What the browser fetches for one module: files below src/, and compressed kB. */
interface Download {
  files: string[]
  size: number
}

/** Builds in memory. The answer tells what a file below src/ brings along, beyond the first download. */
export async function downloads(config: InlineConfig = {}): Promise<(file: string) => Download> {
  const src = resolve(config.root ?? '.', 'src')
  const built = await build({ ...config, logLevel: 'error', build: { ...config.build, write: false } })
  const chunks = (built as Rolldown.RolldownOutput).output.filter((part) => part.type === 'chunk')
  const filesOf = ({ moduleIds }: Rolldown.OutputChunk) => moduleIds.map((id) => normalizePath(relative(src, id)))

  function reached(from: Rolldown.OutputChunk[]): Set<Rolldown.OutputChunk> {
    const all = new Set(from)
    for (const { imports } of all) for (const chunk of chunks) if (imports.includes(chunk.fileName)) all.add(chunk)
    return all
  }

  const first = reached(chunks.filter(({ isEntry }) => isEntry))
  return (file) => {
    const own = chunks.filter((chunk) => filesOf(chunk).includes(file))
    if (!own.length) throw new Error(`${file} is not in the build`)
    const fetched = [...reached(own)].filter((chunk) => !first.has(chunk))
    return {
      files: fetched.flatMap(filesOf).filter((path) => !path.startsWith('../')),
      size: Math.round(fetched.reduce((sum, { code }) => sum + gzipSync(code).length, 0) / 1000),
    }
  }
}
