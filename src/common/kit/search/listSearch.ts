type Titled = { title: string };

/** Lower is closer; 3 is no match. */
type Match<Item> = { item: Item; distance: number };

const NO_MATCH = 3;

/** What lifters call the same thing by another name. The first pattern found in the search is replaced. */
const ALIASES: [RegExp, string][] = [
  [/kb/, 'kettlebell'],
  [/kettlebell|kettle bell|kettle|kett|ket/, 'kb'],
  [/db/, 'dumbbell'],
  [/dumbbell|dumbell|dumb bell|dumb|dum/, 'db'],
  [/bb/, 'barbell'],
  [/barbell|bar bell/, 'bb'],
  [/rdl/, 'romanian'],
  [/romanian/, 'rdl'],
  [/^row$/, 'rowing'],
];

function rewriteAlias(query: string) {
  const alias = ALIASES.find(([pattern]) => pattern.test(query));
  return alias && query.replace(...alias);
}

/** "t-bar" is "t bar". */
const withoutHyphen = (text: string) => text.replace('-', ' ');

/** Expects the search text in lower case. */
function fuzzyMatch<Item extends Titled>(searchText: string, item: Item): Match<Item> {
  const search = withoutHyphen(searchText);
  const title = withoutHyphen(item.title.toLowerCase());
  if (title === search) return { item, distance: 0 };
  if (title.startsWith(search) || title.endsWith(search)) return { item, distance: 1 };
  // One letter inside a title says nothing.
  return { item, distance: search.length > 1 && title.includes(search) ? 2 : NO_MATCH };
}

function byCloseness(a: Match<Titled>, b: Match<Titled>) {
  if (a.distance !== b.distance) return a.distance - b.distance;
  return a.item.title < b.item.title ? -1 : a.item.title > b.item.title ? 1 : 0;
}

/** The items whose title fits, the closest first, then by title; all of them, as they stand, for a blank text. */
export function searchList<Item extends Titled>(text: string, list: Item[]): Item[] {
  // Phone keyboards leave a blank after the word that they suggest.
  const query = text.trim().toLowerCase();
  if (query === '') return list;
  const alias = rewriteAlias(query);
  const matches: Match<Item>[] = [];
  for (const item of list) {
    const match = fuzzyMatch(query, item);
    if (alias) match.distance = Math.min(match.distance, fuzzyMatch(alias, item).distance + 0.1);
    if (match.distance < NO_MATCH) matches.push(match);
  }
  return matches.sort(byCloseness).map(({ item }) => item);
}
