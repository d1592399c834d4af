import { enumToArray } from './enumerations'

it('lists the values of an enumeration in the order of its members', () => {
  expect(enumToArray({ Public: 'PUBLIC', Masked: 'MASKED' })).toEqual(['PUBLIC', 'MASKED'])
  // A numeric enum of TypeScript, after compilation.
  expect(enumToArray({ 0: 'None', 1: 'All', None: 0, All: 1 })).toEqual([0, 1])
})
