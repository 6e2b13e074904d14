import type { RechargePackage } from '../../src/types/payment'

/** What the wallet's tokens are sold in. */
export const tokenPackages = () =>
  [
    { id: 1, token_num: 60, money: '6.00' },
    { id: 2, token_num: 300, money: '30.00' },
    { id: 3, token_num: 980, money: '98.00' },
    { id: 4, token_num: 1980, money: '198.00' },
  ].map((one) => ({ ...one, project_id: `velmora.tokens.${one.token_num}` })) satisfies RechargePackage[]
