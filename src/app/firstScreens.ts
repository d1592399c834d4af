import { Cart } from '../features/cart/Cart'
import { ProductCategory } from '../features/catalogue/ProductCategory'
import { ProductDetail } from '../features/catalogue/ProductDetail'
import { SearchProductResult } from '../features/catalogue/search/SearchProductResult'
import { Market } from '../features/market/home/Market'
import { Welcome } from '../features/market/welcome/Welcome'
import { Login } from '../features/registration/Login'
import { Splash } from '../features/registration/Splash'
import { StartUp } from '../features/registration/StartUp'
import { Tutorial } from '../features/registration/Tutorial'

/** The way into the shop. Their code is there from the start. */
export const firstScreens = {
  Cart: () => Cart,
  Login: () => Login,
  Market: () => Market,
  ProductCategory: () => ProductCategory,
  ProductDetail: () => ProductDetail,
  SearchProductResult: () => SearchProductResult,
  Splash: () => Splash,
  StartUp: () => StartUp,
  Tutorial: () => Tutorial,
  Welcome: () => Welcome,
}
