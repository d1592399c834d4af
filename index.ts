import './src/app/fontsAhead'
import { registerRootComponent } from 'expo'

import { Root } from './src/app/Root'

registerRootComponent(Root)
