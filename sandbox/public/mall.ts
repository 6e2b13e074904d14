/*
 * Gives the mall its pictures: two price badges drawn here as SVG, and icons for the states of an
 * order and a missing address.
 */
import { icon, type Draw, type Drawings } from './icon'

/**
 * The width is given by hand and has to fit the word: at font size 10, three characters need 30
 * and get 38, four need 40 and get 48, which leaves 4 at either end.
 */
const badge =
  (word: string, width: number, from: string, to: string, ink: string): Draw =>
  () =>
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} 18"><defs><linearGradient id="g"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect y="1" width="${width}" height="16" rx="4" fill="url(#g)"/><text x="${width / 2}" y="12.6" font-size="10" fill="${ink}" text-anchor="middle">${word}</text></svg>`

/** Goods and columns: what only members may buy, or pay less for. */
export const mall: Drawings = {
  'icons/vip-price': badge('会员价', 38, '#3b3b4a', '#1f1f2b', '#f6d9a8'),
  'icons/only-vip': badge('会员专享', 48, '#f9e0b4', '#eebf76', '#6b4210'),
  'orders/not-pay': icon('fluent-emoji-flat', 'hourglass-not-done'),
  'orders/not-send': icon('fluent-emoji-flat', 'package'),
  'orders/was-send': icon('fluent-emoji-flat', 'delivery-truck'),
  'orders/not-assess': icon('fluent-emoji-flat', 'writing-hand'),
  'mall/noAddress': icon('fluent-emoji-flat', 'open-mailbox-with-lowered-flag'),
  'orders/was-down': icon('fluent-emoji-flat', 'party-popper'),
}
