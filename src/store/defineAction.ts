/**
 * Makes the creator of an action whose fields lie beside its type, where the toolkit's own have a
 * `payload`. Like them it carries its `type`, by which watchers and reducers know it.
 */
export const defineAction = <
  Type extends string,
  Args extends unknown[] = [],
  Fields extends object = object,
>(
  type: Type,
  fieldsOf?: (...args: Args) => Fields,
) => {
  const create = (...args: Args) => ({ ...fieldsOf?.(...args), type }) as Fields & { type: Type }
  return Object.assign(create, { type })
}
