import { Market } from '../features/market/home/Market'
import { Welcome } from '../features/market/welcome/Welcome'
import { Login } from '../features/registration/Login'
import { Splash } from '../features/registration/Splash'
import { StartUp } from '../features/registration/StartUp'
import { Tutorial } from '../features/registration/Tutorial'

/** The screens on the way into the shop. Their code is loaded at the start. */
export const firstScreens = {
  Login: () => Login,
  Market: () => Market,
  Splash: () => Splash,
  StartUp: () => StartUp,
  Tutorial: () => Tutorial,
  Welcome: () => Welcome,
}
