/** Fields that say which one a record is about. */
const ID = /(^|_)([a-z]?id|name|index|order)$/

const ownIds = (record: object): string =>
  Object.entries(record)
    .filter(([field, value]) => ID.test(field) && value && typeof value !== 'object')
    .join()

/** The ids and names in a record and in the records that it holds: whom or what it is about, whatever else changes in it. */
export function idsOf(record: unknown): string {
  return [record, ...Object.values(Object(record))]
    .map((each) => (each && typeof each === 'object' && !Array.isArray(each) ? ownIds(each) : ''))
    .join('')
}
