import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import type { ReactNode } from 'react'

import { Button } from '../../components/Shared/form/Button'
import { Privilege } from '../../features/promotions/privileges/Privilege'
import { setNavigation } from '../../state/frame'
import { store } from '../../state/store'
import { Panel } from './Panel'

/** Pages that no route of the app opens. */
export const pages = {
  Privilege: () => <Privilege navigation={{ dispatch: () => {} }} />,
} satisfies Record<string, () => ReactNode>

const names = Object.keys(pages) as (keyof typeof pages)[]

export function PageButtons() {
  const navigation = useNavigation<{ navigate: (page: string) => void }>()
  return (
    <Panel title="Pages without a route">
      {names.map((name) => (
        <Button key={name} label={name} variant="gray" onPress={() => navigation.navigate(name)} />
      ))}
    </Panel>
  )
}

/** Lets the page find its own name as that of the route on the screen, for which some wait. */
export function Page({ name }: { name: keyof typeof pages }) {
  useEffect(() => {
    const { nav } = store.getState()
    store.dispatch(setNavigation({ routeName: name, lastRouteName: nav.routeName }))
    return () => void store.dispatch(setNavigation(nav))
  }, [name])
  return pages[name]()
}
