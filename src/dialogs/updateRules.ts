/** One rule of the back office: installed versions below `version` are asked to update. */
export interface ForceUpdateEntry {
  enabled?: boolean
  /** "SOFT" may be put off, everything else may not. */
  type?: 'HARD' | 'SOFT'
  /** A version such as 5 may be stored as a number. */
  version?: string | number
}

const isVersion = (text: string) => /^\d+(\.\d+)*$/.test(text)

function isLowerVersion(installed: string, wanted: string) {
  if (!isVersion(installed) || !isVersion(wanted)) return false
  const have = installed.split('.').map(Number)
  const want = wanted.split('.').map(Number)
  const length = Math.max(have.length, want.length)
  for (let part = 0; part < length; part++) {
    const difference = (have[part] ?? 0) - (want[part] ?? 0)
    if (difference !== 0) return difference < 0
  }
  return false
}

/** The back office keeps two rules for each system; the first that applies counts. */
export const dueUpdate = (entries: readonly ForceUpdateEntry[], installedVersion: string) =>
  entries
    .slice(0, 2)
    .find(({ enabled, version }) => enabled && isLowerVersion(installedVersion, String(version)))
