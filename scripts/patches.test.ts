import { readdirSync, readFileSync } from 'node:fs'

it('each patch says why it is there', () => {
  // `patch-package` leaves these lines out when it writes a patch anew.
  const isSilent = (name: string) => !readFileSync(`patches/${name}`, 'utf8').startsWith('# ')
  expect(readdirSync('patches').filter(isSilent)).toEqual([])
})
