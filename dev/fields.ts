import { type ESTree, minifySync, type Plugin, parseSync, Visitor } from 'vite'

const NAMELESS = new Set(['Literal', 'ArrowFunctionExpression', 'FunctionExpression', 'ThisExpression'])

/** Does it use no variable, or only in a function that runs later? */
function is_nameless(value: ESTree.Expression | ESTree.SpreadElement | null): boolean {
  if (!value || NAMELESS.has(value.type)) return true
  if (value.type === 'UnaryExpression') return is_nameless(value.argument)
  if (value.type === 'ArrayExpression') return value.elements.every(is_nameless)
  return value.type === 'ObjectExpression' && !value.properties.length
}

/**
 * Safari 15 does not always find a variable that the first value of a class's field uses. It does from within a function, so
 * each such value gets one: `lines = new Run()` becomes `lines = (() => new Run()).call()`. Without `.call` the minifier would
 * take the function away again. It would also no longer put constants in the place of their names there, so that comes first.
 */
export const fields = (): Plugin => ({
  name: 'fields',
  apply: 'build',
  renderChunk(rendered, { fileName }) {
    const { code, map } = minifySync(fileName, rendered, {
      module: true,
      compress: { target: 'es2021' },
      mangle: false,
      codegen: { removeWhitespace: false },
      sourcemap: true,
    })
    const added: [place: number, text: string][] = []
    new Visitor({
      PropertyDefinition({ value }) {
        if (value && !is_nameless(value)) added.push([value.start, '(() => ('], [value.end, ')).call()'])
      },
    }).visit(parseSync(fileName, code).program)
    added.sort(([one], [other]) => one - other)
    const starts = [0, ...added.map(([place]) => place)]
    const parts = starts.map((start, i) => (added[i - 1]?.[1] ?? '') + code.slice(start, starts[i + 1]))
    return { code: parts.join(''), map }
  },
})
