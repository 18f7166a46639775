import { existsSync, readFileSync } from 'node:fs'
import { Catalogue, type Manifest } from '../../src/engine/pictures/manifest'
import { feature_names, read_texts, type Text, type Texts } from '../content/source'
import { meant } from './nearest'

/** Answers whether the texts and pictures that layouts show are there. */
export class Content {
  readonly texts: Texts
  private readonly pictures: Catalogue | null
  private readonly kit: string[]

  constructor(root: string, manifest: string) {
    this.texts = Object.assign({}, ...feature_names(root).map((feature) => read_texts(feature, root)))
    const list: Manifest | null = existsSync(manifest) ? JSON.parse(readFileSync(manifest, 'utf8')) : null
    this.pictures = list && new Catalogue(list)
    this.kit = Object.keys(list?.kit ?? {})
  }

  /** Why there is no such text, or nothing. `btn.0` is the first text of the list `btn`. */
  missingText(key: string): string {
    let found: Text | undefined = this.texts
    for (const name of key.split('.'))
      found = typeof found === 'object' ? (found as Record<string, Text>)[name] : undefined
    return found === undefined ? `there is no text "${key}"${meant(key, Object.keys(this.texts))}` : ''
  }

  missingPicture(key: string): string {
    return !key || !this.pictures || this.pictures.find(key)
      ? ''
      : `there is no picture "${key}"${meant(key, this.kit)}`
  }
}
