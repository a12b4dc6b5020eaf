const { readFileSync } = require('node:fs');
const { stripVTControlCharacters } = require('node:util');

const script = require.resolve('./showErrors.js');

/** Answers with a script that shows the reason, where the browser would find none and leave the page empty. */
const answerWithReason = (answer, metro) => (request, response, next) => {
  const { pathname, searchParams } = new URL(request.url, 'http://localhost');
  if (pathname === '/nextChange') {
    metro
      .getBundler()
      .getBundler()
      .getWatcher()
      .once('change', () => response.end());
    return;
  }
  if (!pathname.endsWith('.bundle') || searchParams.get('platform') !== 'web')
    return answer(request, response, next);

  const { writeHead, end } = response;
  let hasFailed = false;
  response.writeHead = (status, ...headers) => {
    hasFailed = status >= 400;
    return hasFailed
      ? writeHead.call(response, 200, { 'Content-Type': 'text/javascript; charset=UTF-8' })
      : writeHead.call(response, status, ...headers);
  };
  response.end = (body, ...rest) => {
    if (!hasFailed) return end.call(response, body, ...rest);
    const { message } = JSON.parse(body);
    const reload = `showError(${JSON.stringify(stripVTControlCharacters(message))}, () => location.reload());`;
    return end.call(response, `${readFileSync(script, 'utf8')}\n${reload}`);
  };
  answer(request, response, next);
};

/** Lets the browser's page say what is wrong with the app. */
exports.showErrorsOnPage = ({ serializer, server }) => {
  serializer.polyfillModuleNames = [script];
  server.enhanceMiddleware = answerWithReason;
};
