/*
 * Checks the link parsers against tables of texts and expected ids, with null for a text that
 * holds no usable address. Each YouTube row passes through three functions, each Vimeo row through
 * one.
 */
import { getVimeoId, getYouTubeId, getYouTubePreview, isValidYouTubeUrl } from './videoLinks';

// The last column differs from "has an id" only for Shorts: `shorts/abc` gives `abc` but is not
// accepted for an exercise.
test.each([
  // link, YouTube id, whether an exercise may have it
  ['https://www.youtube.com/watch?v=aqz-KE_bpKQ&t=10', 'aqz-KE_bpKQ', true],
  ['http://m.youtube.com/watch?v=abc?t=10', 'abc', true],
  ['www.youtube.com/watch?v=abc', 'abc', true],
  ['https://youtu.be/abc?si=xyz', 'abc', true],
  ['https://www.youtube.com/shorts/abc?feature=share', 'abc', false],
  ['Warm up with https://youtu.be/abc, then rest', 'abc', true],
  ['HTTPS://YOUTU.BE/AbC', 'AbC', true],
  ['https://music.youtube.com/watch?v=abc&si=xyz', 'abc', true],
  ['youtu.be/abc', null, false], // no address without a beginning
  ['https://www.youtube.com/watch?feature=share&v=abc', null, false],
  ['https://www.youtube.com/shorts', null, false],
  ['https://shop.example.com/shorts/black', null, false],
  ['https://notyoutu.be/abc', null, false],
  ['https://youtu.be/"><script>', null, false],
  ['', null, false],
])('YouTube: %s', (link, id, isAccepted) => {
  expect(getYouTubeId(link)).toBe(id);
  // For a null id the expectation is null itself, not an address with "null" in it.
  expect(getYouTubePreview(link)).toBe(id && `https://img.youtube.com/vi/${id}/0.jpg`);
  expect(isValidYouTubeUrl(link)).toBe(isAccepted);
});

// A number counts only if no letter, digit, underscore or hyphen follows, so `2024-recap` gives
// null. What stands behind the slash is kept only if it is hexadecimal: `ab12cd34` stays,
// `settings` is dropped.
test.each([
  ['https://vimeo.com/1084537?share=copy', '1084537'],
  ['https://vimeo.com/1084537/ab12cd34', '1084537/ab12cd34'], // unlisted
  ['https://vimeo.com/1084537/settings', '1084537'],
  ['https://vimeo.com/channels/staffpicks/1084537', '1084537'],
  ['https://vimeo.com/showcase/7651234/video/1084537', '1084537'],
  ['https://vimeo.com/groups/7651234/videos/1084537', '1084537'],
  ['https://vimeo.com/showcase/7651234', null],
  ['see https://player.vimeo.com/video/1084537 today', '1084537'],
  ['https://vimeo.com/about', null],
  ['https://vimeo.com/3dstudio', null], // a person
  ['https://vimeo.com/2024-recap', null],
  ['I prefer vimeo to https://www.example.com/123', null],
  ['https://vimeo.com/<b>1</b>', null],
])('Vimeo: %s', (link, id) => expect(getVimeoId(link)).toBe(id));
