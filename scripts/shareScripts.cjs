/** Each list of screens is a file of this name. */
const LIST = /\/(\w+\/(?:screens|\w+Screens)\.ts)$/;

const FIRST = 'calendar/screens.ts';
const SIGNED_OUT = 'account/signInScreens.ts';

/**
 * Says which modules of the browser build come in one script: the screens of a list; all that the first screen uses;
 * and what several other lists use. Otherwise each screen would have a script, and each set of screens another one for
 * what only they share. The bundler puts together what is needed by the same screens, so this adds to their needs.
 */
exports.shareScripts = ({ dependencies: modules, entryPoints, transformOptions }) => {
  if (transformOptions.dev || transformOptions.platform !== 'web') return;

  const needsOf = (path) => [...modules.get(path).dependencies.values()].filter((need) => need.absolutePath);
  const isLater = (need) => need.data.data.asyncType !== null;

  function reach(paths) {
    const reached = new Set(paths);
    for (const path of reached) {
      for (const need of needsOf(path)) if (!isLater(need)) reached.add(need.absolutePath);
    }
    return reached;
  }

  function addNeed(path, needed) {
    const [{ data }] = needsOf(path);
    const need = {
      absolutePath: needed,
      data: { ...data, name: needed, data: { ...data.data, asyncType: null } },
    };
    modules.get(path).dependencies.set(`shared: ${needed}`, need);
  }

  const lists = new Map();
  for (const path of modules.keys()) {
    const screens = LIST.test(path) ? needsOf(path).filter(isLater) : [];
    if (screens.length > 0)
      lists.set(
        path.match(LIST)[1],
        screens.map((screen) => screen.absolutePath),
      );
  }
  const first = lists.get(FIRST);
  // A page without the app, such as the gallery of the kit.
  if (!first) return;
  const isThere = reach([...entryPoints, ...first]);
  const later = [...lists.keys()].filter((list) => list !== FIRST && list !== SIGNED_OUT);

  const users = Map.groupBy(
    [...later, SIGNED_OUT].flatMap((list) => [...reach(lists.get(list))]),
    (path) => path,
  );
  const shared = [...users].flatMap(([path, { length }]) => (length > 1 && !isThere.has(path) ? path : []));

  for (const screens of lists.values()) {
    for (const [index, screen] of screens.entries()) addNeed(screen, screens[(index + 1) % screens.length]);
  }
  for (const list of later) {
    const [screen] = lists.get(list);
    for (const path of [first[0], ...shared]) addNeed(screen, path);
  }
};
