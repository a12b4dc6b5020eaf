/** Babel: `import(x)` becomes a `require` that runs when it is reached. On a phone all code lies in one bundle. */
module.exports = ({ template }) => {
  const load = template.expression('Promise.resolve().then(() => require(PATH))');
  return {
    visitor: {
      CallExpression(path) {
        const [PATH] = path.node.arguments;
        if (path.node.callee.type === 'Import') path.replaceWith(load({ PATH }));
      },
    },
  };
};
