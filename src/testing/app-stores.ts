export { provideStores as provideAppStores } from '../app/order/provide-stores';
