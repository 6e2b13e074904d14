import { editPost, films, pictures, playFilm } from '../strangers'
import { test } from './app'

for (const picture of pictures)
  test(`a moderator edits a post, and nothing in it acts: ${picture}`, ({ app, page }) =>
    editPost(app, page, picture))

for (const [name, tracks] of Object.entries(films))
  test(`a film with ${name} plays, and nothing in it acts`, ({ app, page }) => playFilm(app, page, tracks))
