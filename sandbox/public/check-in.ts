/*
 * Supplies the check-in screen's pictures: a hand-drawn background and two icons from a published
 * set, each made when its path is asked for.
 */
import { icon, type Drawings } from './icon'

/**
 * With preserveAspectRatio "none" the hills stretch to fill a box of any shape, so no empty strips
 * appear.
 */
const hills = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 420" preserveAspectRatio="none"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#337fff"/><stop offset="1" stop-color="#7db0ff"/></linearGradient></defs><rect width="750" height="420" fill="url(#g)"/><circle cx="640" cy="90" r="150" fill="#fff" fill-opacity=".08"/><path d="M0 330q150-110 330-30t420-60v180H0z" fill="#fff" fill-opacity=".12"/><path d="M0 380q220-90 430-20t320-40v100H0z" fill="#fff" fill-opacity=".14"/></svg>`

/** The check-in screen's head, and what stands over the rewards. */
export const checkIn: Drawings = {
  'icons/signIn-bg-1': hills,
  'icons/signIn-min': icon('fluent-emoji-flat', 'spiral-calendar'),
  'icons/signIn': icon('fluent-emoji-flat', 'wrapped-gift'),
}
