/** 9999 as it is, 12345 as 1.23万. */
export const tenThousands = (count: number | string = 0) =>
  Number(count) < 10000 ? String(count) : `${Number((Number(count) / 10000).toFixed(2))}万`
