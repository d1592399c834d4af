import './src/core/frames'
import { registerRootComponent } from 'expo'

import { Root } from './src/app/Root'

registerRootComponent(Root)
