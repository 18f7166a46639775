type Operand = string | number | undefined
type Variables = Readonly<Record<string, unknown>>

const OPERATOR = /[!=|><]+/
const OPERATOR_AND_DIGITS = /([!=|><]+)(\d+)/

const COMPARE: Record<string, (a: Operand, b: Operand) => boolean> = {
  '!=': (a, b) => !equal(a, b),
  '>': (a, b) => order(a, b) > 0,
  '<': (a, b) => order(a, b) < 0,
  '>=': (a, b) => order(a, b) >= 0,
  '<=': (a, b) => order(a, b) <= 0,
}

/** Above 0 when `a` is greater, not a number when they cannot be compared. Only two texts are compared as texts. */
function order(a: Operand, b: Operand): number {
  if (typeof a === 'string' && typeof b === 'string') return a < b ? -1 : Number(a > b)
  return Number(a) - Number(b)
}
const equal = (a: Operand, b: Operand): boolean => order(a, b) === 0

function holds(term: string, variables: Variables): boolean {
  const [operator] = OPERATOR.exec(term) ?? []
  if (!operator) return false
  const [key = '', value = ''] = term.split(operator)
  return comparator.compare_base((variables[key] || Number(key)) as Operand, value, operator)
}

/** Conditions that tables write as texts, such as "level<=12&type=3". A value of 0 counts as missing and meets none. */
export const comparator = {
  compare_base: (a: Operand, b: Operand, operator: string): boolean => (COMPARE[operator] ?? equal)(a, b),

  /** Do the variables meet all terms, joined by "&"? */
  compare2: (condition: string, variables: Variables = {}): boolean =>
    condition.split('&').every((term) => holds(term, variables)),

  /** Does the value meet a condition such as ">=5", "odd", "even" or a plain value? */
  compare_n(value: number, condition: string | number): boolean {
    const [, operator, digits] = OPERATOR_AND_DIGITS.exec(String(condition)) ?? []
    if (operator) return comparator.compare_base(value, digits, operator)
    if (condition === 'odd' || condition === 'even') return value % 2 === (condition === 'odd' ? 1 : 0)
    return equal(value, condition)
  },
  compare_ns: (value: number, conditions: string): boolean =>
    conditions.split('&').every((condition) => comparator.compare_n(value, condition)),

  search_arr: <T>(list: readonly T[], test: (entry: T) => boolean): T[] => list.filter(test),
  search_arr2: <T extends object>(list: readonly T[], condition: string): T[] =>
    list.filter((entry) => comparator.compare2(condition, entry as Variables)),
  /** The first entry that meets the condition, or the one at `index` among them; -1 is the last. */
  search_list2: <T extends object>(
    list: readonly T[],
    condition: string,
    { index = 0 }: { index?: number } = {},
  ): T | undefined => comparator.search_arr2(list, condition).at(index),
  find: <T>(list: readonly T[], test: (entry: T) => boolean): T | null => list.find(test) ?? null,
}
