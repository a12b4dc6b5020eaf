/**
 * Keeps a page in step with the server's state: its test accounts, its switches, and the mails and
 * pushes it has sent. Requests go through ask, which draws the state that comes back, whether it
 * was asked for by the poll every three seconds or came as the answer to a change made here. A
 * change also writes its outcome to the status line, where failures appear too.
 */
const byId = (id) => document.getElementById(id);

/**
 * Strings in the content become text nodes, so markup in a mail shows as plain text. The
 * attributes are set as DOM properties, such as href or id.
 */
function element(name, content, attributes = {}) {
  const made = document.createElement(name);
  made.append(...[content].flat());
  return Object.assign(made, attributes);
}

// Links in mails can be followed; everything else in them is text.
const linked = (text) =>
  text
    .split(/(https?:\/\/\S+)/)
    .map((part, index) =>
      index % 2 ? element('a', part, { href: part, target: '_blank', rel: 'noopener' }) : part,
    );

/** Adds the new messages to a list. Drawing it anew would close a message that somebody is reading. */
function showSent(name, messages) {
  byId(`no-${name}`).hidden = messages.length > 0;
  const list = byId(name);
  const shown = new Set([...list.children].map(({ id }) => id));
  // The list's name is part of the id, as in mails-3 and pushes-3, so equal numbers in the two
  // lists do not clash.
  const added = messages.filter(({ id }) => !shown.has(`${name}-${id}`));
  list.prepend(
    ...added.map(({ id, subject, to, sent_at, body }) =>
      element(
        'details',
        [
          element('summary', [
            subject,
            element('small', `To ${to}, ${new Date(sent_at * 1000).toLocaleTimeString()}`),
          ]),
          element('pre', linked(body)),
        ],
        { id: `${name}-${id}` },
      ),
    ),
  );
}

function show({ accounts, switches, mails, pushes }) {
  byId('password').textContent = accounts.password;
  byId('accounts').replaceChildren(
    ...accounts.people.map(({ email, who }) => element('div', [element('dt', email), element('dd', who)])),
  );
  for (const name of ['maintenance', 'captcha']) {
    document.querySelector(`[name=${name}]`).checked = switches[name];
  }
  const version = byId('lowest');
  // A poll must not overwrite the version while somebody is typing it.
  if (document.activeElement !== version) version.value = switches.lowestAppVersion;

  showSent('mails', mails);
  showSent('pushes', pushes);
}

const STOPPED = 'The server does not answer. Its terminal says why, and npm start starts it again.';

/**
 * Without a body this is a GET. An empty object still counts as a body and makes a POST, which
 * endSessions relies on. A failed connection throws STOPPED, a refusal the server's own message.
 */
async function ask(path, body) {
  const request = body && {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  };
  const reply = await fetch(`/panel/${path}`, request).catch(() => {
    throw new Error(STOPPED);
  });
  const answer = await reply.json();
  if (!reply.ok) throw new Error(answer.message);
  show(answer);
}

const say = (text) => {
  byId('status').textContent = text;
};

const flip = (path, body, done) =>
  ask(path, body).then(
    () => say(done),
    (error) => say(error.message),
  );

for (const input of document.querySelectorAll('.switch')) {
  const label = input.closest('label').querySelector('span').firstChild.textContent;
  input.addEventListener('change', () =>
    flip('switches', { [input.name]: input.checked }, `${label} is ${input.checked ? 'on' : 'off'}.`),
  );
}

byId('version').addEventListener('submit', (event) => {
  event.preventDefault();
  const lowestAppVersion = byId('lowest').value;
  const done = lowestAppVersion
    ? `Apps older than ${lowestAppVersion} ask for an update.`
    : 'All app versions are welcome.';
  flip('switches', { lowestAppVersion }, done);
});

byId('end-sessions').addEventListener('click', () => flip('endSessions', {}, 'All sessions have ended.'));

/**
 * Clears just the notice of a stopped server, so that a message such as "All sessions have ended."
 * outlives the next poll.
 */
const refresh = () =>
  ask('state').then(
    () => byId('status').textContent === STOPPED && say(''),
    (error) => say(error.message),
  );
refresh();
setInterval(() => document.hidden || refresh(), 3000);
