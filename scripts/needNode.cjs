// Tells what a machine lacks, before anything else fails with words that help nobody.
const { existsSync } = require('node:fs');
const { join } = require('node:path');

/** What to do about it; nothing, if all is well. */
function findProblem() {
  // The Node that runs npm. This here is the project's own, if that is installed.
  const [machine, major, minor] = /node\/v(\d+)\.(\d+)\S*/.exec(process.env.npm_config_user_agent) || [];
  if (major < 20 || (major === '20' && minor < 9)) {
    return `This machine's Node (${machine.slice(5)}) is too old: with it npm leaves out packages that the project needs. Install Node 20.9 or later, and then once more:

  npm install`;
  }
  // npm writes its list last, and fastify is only there with all that development needs.
  if (
    !['.package-lock.json', 'fastify'].every((name) => existsSync(join(__dirname, '../node_modules', name)))
  ) {
    return `The project's packages are not installed, or not all of them. This brings them:

  npm install --include=dev`;
  }
  // Older ones can't read TypeScript. "npm install" brings the right one along, but not with --ignore-scripts.
  if (!process.features.typescript) {
    return `This machine's Node ${process.version} is too old, and the project's own was not installed with the rest. This brings it:

  npm rebuild node --ignore-scripts=false`;
  }
}

const problem = findProblem();
if (problem) {
  console.error(`\n${problem}\n`);
  process.exit(1);
}
