import { fontFiles } from '../components/Shared/text/fontFiles'
import { logError } from '../core/log'
import { loadFonts } from '../platform/fonts'

// They are on their way while the code of the app runs.
loadFonts(fontFiles).catch((error) => logError('fonts', error))
