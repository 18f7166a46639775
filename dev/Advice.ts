/** Something that a person has to mend or install; the way through our code says nothing about it. */
export class Advice extends Error {
  constructor(message: string) {
    super(message)
    this.stack = message
  }
}
