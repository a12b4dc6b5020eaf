import { mkdtempSync, readdirSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { Agent, type IncomingMessage, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { addDemoWorld, type World } from '../demo/world.ts';
import { createAccount } from '../rules/accounts.ts';
import { startSession } from '../rules/sessions.ts';
import { deleteUnfinishedUploads, deleteUnusedUploads } from '../rules/uploads.ts';
import { testServer } from '../testing.ts';

const START =
  '--edge\r\nContent-Disposition: form-data; name="file"; filename="file"\r\nContent-Type: video/mp4\r\n\r\n';
const END = '\r\n--edge--\r\n';

function setUp(files?: string) {
  const { app, db, as } = testServer(undefined, files);
  const ann = createAccount(db, { username: 'ann', email: 'ann@example.com' });
  const { session_id } = startSession(db, ann);

  /** As the app does it: one part, always named "file", often with a wrong type. */
  async function upload(path: string, content: Buffer) {
    const reply = await app.inject({
      method: 'POST',
      url: `/${path}`,
      headers: { 'session-token': session_id, 'content-type': 'multipart/form-data; boundary=edge' },
      payload: Buffer.concat([Buffer.from(START), content, Buffer.from(END)]),
    });
    return { status: reply.statusCode, body: reply.json() };
  }
  const load = (address: string, headers = {}) => {
    const { pathname, search } = new URL(address);
    return app.inject({ url: pathname + search, headers });
  };
  return { app, db, as, ann, session_id, upload, load };
}

/** As a phone takes it: turned on its side, and with the place. */
const picture = () =>
  sharp({ create: { width: 600, height: 300, channels: 3, background: '#f1fd53' } })
    .withExif({ IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '51/1 30/1 0/1' } })
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer();
const box = (type: string, ...content: string[]) => {
  const text = content.join('');
  return `\0\0\0${String.fromCharCode(text.length + 8)}${type}${text}`;
};
const video = Buffer.from(
  box('ftyp', 'isom\0\0\0\0') +
    box(
      'moov',
      box('mvhd', 'head'),
      box('udta', box('\xa9xyz', '+51.5000-000.1200/')),
      box('trak', 'track'),
    ) +
    box('mdat', 'x'.repeat(100)),
  'latin1',
);

/** By our clock: that of the disk may be another one. */
function setAge(path: string, hours: number) {
  const written = Date.now() / 1000 - hours * 3600;
  utimesSync(path, written, written);
}

test('a profile picture gets a square thumbnail and shows in the account', async () => {
  const { as, ann, upload, load } = setUp();
  const { status, body } = await upload(`v5/users/${ann}/profileImage`, await picture());
  expect(status).toBe(200);
  // The app shows only pictures whose address contains this.
  expect(body.fullPath).toMatch(/\.jpg\?via=https:\/\/$/);
  expect(await sharp((await load(body.thumbFullPath)).rawPayload).metadata()).toMatchObject({
    width: 256,
    height: 256,
  });
  const { image_avatar } = (await as(ann).get(`v5/users/${ann}`)).body;
  expect(image_avatar.thumb_full_path).toBe(body.thumbFullPath);

  // Stored upright, and nobody can read from it where it was taken.
  expect((await sharp(await picture()).metadata()).exif).toBeDefined();
  const stored = await sharp((await load(body.fullPath)).rawPayload).metadata();
  expect(stored).toMatchObject({ width: 300, height: 600 });
  expect(stored.exif).toBeUndefined();

  // The next one takes its place.
  const next = (await upload(`v5/users/${ann}/profileImage`, await picture())).body;
  const statuses = [body.fullPath, body.thumbFullPath, next.fullPath, next.thumbFullPath].map(
    async (address) => (await load(address)).statusCode,
  );
  expect(await Promise.all(statuses)).toEqual([404, 404, 200, 200]);

  expect((await upload(`v5/users/${ann}/profileImage`, video)).status).toBe(400);
  expect((await upload('v5/users/1/profileImage', await picture())).status).toBe(404);
});

/** Each frame has another colour, or they would become one. */
async function gif(width: number, height: number, frames: number) {
  const colours = Array.from({ length: frames }, (_, frame) => ({ r: 40 * frame, g: 0, b: 0 }));
  const drawn = colours.map((background) =>
    sharp({ create: { width, height, channels: 3, background } })
      .png()
      .toBuffer(),
  );
  return sharp(await Promise.all(drawn), { join: { animated: true } })
    .gif()
    .toBuffer();
}

test('pictures are kept in the size that the app sends, GIFs go on moving, and one is converted at a time', async () => {
  const { upload, load } = setUp();
  let atOnce = 0;
  const count = () => {
    const { queue, process } = sharp.counters();
    atOnce = Math.max(atOnce, queue + process);
  };
  const photo = await sharp(await picture())
    .resize(5000, 2500)
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer();
  const [large, small] = [await gif(3000, 300, 4), await gif(300, 30, 4)];
  sharp.queue.on('change', count);
  const sent = await Promise.all(
    [photo, large, small].map((content) => upload('1.0/utility/files?type=feed', content)),
  );
  sharp.queue.off('change', count);
  expect(atOnce).toBe(1);

  const stored = await Promise.all(sent.map(async ({ body }) => (await load(body.fullPath)).rawPayload));
  const sizes = await Promise.all(stored.map((content) => sharp(content).metadata()));
  expect(sizes.map(({ width, height, pages }) => [width, height, pages])).toEqual([
    [1024, 2048, undefined],
    [2048, 205, 4],
    [300, 30, 4],
  ]);
  expect(stored[2]).toEqual(small);
});

test('a small file that would become a huge picture is refused by its header, with all its frames', async () => {
  const { upload } = setUp();
  const size = Buffer.alloc(4);
  size.writeUInt16LE(5000, 0);
  size.writeUInt16LE(5000, 2);
  const frame = Buffer.from('21f90400080000002c0000000001000100000202440100', 'hex');
  const moving = (frames: number) =>
    Buffer.concat([
      Buffer.from('GIF89a'),
      size,
      Buffer.from('800000f1fd53050310', 'hex'),
      ...Array(frames).fill(frame),
      Buffer.from(';'),
    ]);
  const huge = await sharp({ create: { width: 12_000, height: 12_000, channels: 3, background: '#f1fd53' } })
    .png()
    .toBuffer();
  const statuses = [moving(2), moving(6), huge].map(
    async (content) => (await upload('1.0/utility/files?type=feed', content)).status,
  );
  expect(await Promise.all(statuses)).toEqual([200, 413, 413]);
});

test('a picture that arrives after the account was deleted is not kept', async () => {
  const files = mkdtempSync(join(tmpdir(), 'vantorix-files-'));
  const { as, ann, upload } = setUp(files);
  const uploading = upload(`v5/users/${ann}/profileImage`, await picture());
  expect((await as(ann).post(`v5/users/${ann}/disable`)).status).toBe(200);
  expect((await uploading).status).toBe(404);
  expect(readdirSync(files)).toEqual([]);
  rmSync(files, { recursive: true });
});

test('people and teams come with thumbnails: their pictures may be photos of many megabytes', async () => {
  const worlds: World[] = [];
  const { as } = testServer((db) => {
    worlds.push(addDemoWorld(db, ''));
  });
  const [{ people, day }] = worlds;
  for (const [person, path] of [
    [people.coach, 'v5/athletes'],
    [people.coach, '1.0/coach/teams'],
    [people.sam, 'user/mobile'],
    [people.sam, `3.0/athlete/programworkout/range?startDate=${day(-7)}&endDate=${day(7)}`],
  ] as const) {
    const addresses = JSON.stringify((await as(person).get(path)).body).match(/\/files\/[^?"]+/g) ?? [];
    expect(addresses).not.toEqual([]);
    expect(addresses.filter((address) => !address.includes('.thumb.'))).toEqual([]);
  }
});

test('files are told by their content: videos end in .mp4 and can be loaded in parts', async () => {
  const { upload, load } = setUp();
  const { body } = await upload('1.0/utility/files?check=any&type=video', video);
  expect(body).toEqual({ fullPath: expect.stringMatching(/\.mp4\?/), rotation: 0 });
  const part = await load(body.fullPath, { range: 'bytes=4-7' });
  expect([part.statusCode, part.body]).toEqual([206, 'ftyp']);
  // Where it was taken is gone, and everything else in its place.
  const stored = (await load(body.fullPath)).rawPayload.toString('latin1');
  const [before, after] = video.toString('latin1').split(/udta.*(?=\0\0\0.trak)/s);
  expect(stored).toBe(`${before}free${'\0'.repeat(26)}${after}`);

  // Made up to keep the server busy.
  const pieces = Buffer.from(box('ftyp', 'isom\0\0\0\0') + box('free').repeat(200_000), 'latin1');
  expect((await upload('1.0/utility/files?type=video', pieces)).status).toBe(400);

  // What arrives as a video may be a picture.
  const sent = await upload('1.0/utility/files?check=any&type=feed', await picture());
  expect(sent.body.fullPath).toMatch(/\.jpg\?/);

  const page = Buffer.from('<script>alert(1)</script>');
  expect((await upload('1.0/utility/files?type=feed', page)).body).toMatchObject({ status: 400 });
  expect((await upload('1.0/utility/files?type=../feed', video)).status).toBe(400);
});

test('what was attached and never sent is deleted after four weeks, and the pictures of the server stay', async () => {
  const files = mkdtempSync(join(tmpdir(), 'vantorix-files-'));
  const { db, ann, upload } = setUp(files);
  const send = async () => {
    const { body } = await upload('1.0/utility/files?type=feed', await picture());
    return new URL(body.fullPath).pathname.slice('/files/'.length);
  };
  const [sent, forgotten, young] = [await send(), await send(), await send()];
  await upload(`v5/users/${ann}/profileImage`, await picture());
  const team_id = db.get<{ id: number }>`SELECT id FROM team`?.id ?? 0;
  const stream_id = db.insert('stream', { team_id });
  db.insert('comment', { stream_id, user_id: ann, content: '', imageUrl: sent, timestamp: 0 });
  writeFileSync(join(files, 'gym.png'), 'drawn by the server');

  const before = readdirSync(files);
  for (const name of before) setAge(join(files, name), name.startsWith(young.slice(0, 32)) ? 0 : 29 * 24);
  deleteUnusedUploads({ db, files });
  expect(readdirSync(files)).toEqual(before.filter((name) => !name.startsWith(forgotten.slice(0, 32))));
  expect(db.all`SELECT 1 FROM upload`).toHaveLength(3);
  rmSync(files, { recursive: true });
});

test('an upload that fails leaves nothing behind, and the next call on its connection is answered', async () => {
  const files = mkdtempSync(join(tmpdir(), 'vantorix-files-'));
  const { app, ann, session_id } = setUp(files);
  const log = jest.spyOn(console, 'error').mockImplementation();
  await app.listen({ port: 0 });
  const { port } = app.server.address() as AddressInfo;
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  const call = (method: string, path: string, type: string, body = '') =>
    new Promise<number | undefined>((resolve, reject) => {
      const headers = { 'session-token': session_id, 'content-type': type };
      request({ port, agent, method, path, headers }, async (reply: IncomingMessage) => {
        await reply.toArray();
        resolve(reply.statusCode);
      })
        .on('error', reject)
        .end(body, 'latin1');
    });

  const form = 'multipart/form-data; boundary=edge';
  const long = video.toString('latin1') + 'x'.repeat(3_000_000);
  const next = () => call('GET', `/v5/users/${ann}`, 'application/json');
  for (const [type, body] of [
    [form, START + long],
    [form, `${START}${'x'.repeat(3_000_000)}${END}`],
    [form, START.slice(0, 30)],
    [form, 'x'],
    [form, ''],
    ['multipart/form-data', START + long + END],
    ['multipart/form-data; boundary=other', START + long + END],
  ]) {
    expect([await call('POST', '/1.0/utility/files?type=feed', type, body), await next()]).toEqual([
      400, 200,
    ]);
  }
  expect(readdirSync(files)).toEqual([]);

  // A server that was killed could not tidy up.
  for (const name of ['old.part', 'young.part']) {
    writeFileSync(join(files, name), 'half');
    setAge(join(files, name), name === 'old.part' ? 2 : 0);
  }
  expect((await app.inject('/files/young.part')).statusCode).toBe(404);
  deleteUnfinishedUploads({ files });
  expect(readdirSync(files)).toEqual(['young.part']);

  // The disk fails.
  rmSync(files, { recursive: true });
  expect(await call('POST', '/1.0/utility/files?type=feed', form, START + long + END)).toBe(500);
  expect(await next()).toBe(200);
  log.mockRestore();
  agent.destroy();
  await app.close();
});
