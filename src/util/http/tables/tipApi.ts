export { getTipAmounts } from '../payments'
