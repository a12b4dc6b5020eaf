// Older ones can't read TypeScript. "npm install" brings the right one along, but not with --ignore-scripts.
if (!process.features.typescript) {
  console.error(`
This machine's Node ${process.version} is too old, and the project's own was not installed with the rest. This brings it:

  npm rebuild node --ignore-scripts=false
`);
  process.exit(1);
}
