import { loadAsync } from 'expo-font'

import { fontFiles } from '../components/Shared/text/fontFiles'
import { logError } from '../core/log'

// They are on their way while the code of the app runs. Browsers draw what they can without them.
loadAsync(fontFiles).catch((error) => logError('fonts', error))
