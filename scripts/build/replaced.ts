type Change = string | ((...found: string[]) => string)

/** Stops the build when a new release of the framework writes a piece of code otherwise. */
export function replaced(code: string, part: RegExp | string, by: Change) {
  const changed = code.replace(part, by as string)
  if (changed === code) throw new Error(`The framework no longer writes ${part}: see scripts/build`)
  return changed
}
