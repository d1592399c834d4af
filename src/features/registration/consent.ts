export { ConsentType } from '../../core/customer'
