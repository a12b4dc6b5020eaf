import sharp from 'sharp';
import { createAccount } from '../rules/accounts.ts';
import { startSession } from '../rules/sessions.ts';
import { testServer } from '../testing.ts';

function setUp() {
  const { app, db, as } = testServer();
  const ann = createAccount(db, { username: 'ann', email: 'ann@example.com' });
  const { session_id } = startSession(db, ann);

  /** As the app does it: one part, always named "file", often with a wrong type. */
  async function upload(path: string, content: Buffer) {
    const part = '--edge\r\nContent-Disposition: form-data; name="file"; filename="file"\r\n';
    const reply = await app.inject({
      method: 'POST',
      url: `/${path}`,
      headers: { 'session-token': session_id, 'content-type': 'multipart/form-data; boundary=edge' },
      payload: Buffer.concat([
        Buffer.from(`${part}Content-Type: video/mp4\r\n\r\n`),
        content,
        Buffer.from('\r\n--edge--\r\n'),
      ]),
    });
    return { status: reply.statusCode, body: reply.json() };
  }
  const load = (address: string, headers = {}) => {
    const { pathname, search } = new URL(address);
    return app.inject({ url: pathname + search, headers });
  };
  return { as, ann, upload, load };
}

const picture = () =>
  sharp({ create: { width: 600, height: 300, channels: 3, background: '#f1fd53' } })
    .jpeg()
    .toBuffer();
const video = Buffer.concat([Buffer.from('\0\0\0\x18ftypisom\0\0\0\0'), Buffer.alloc(5000, 7)]);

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

  expect((await upload(`v5/users/${ann}/profileImage`, video)).status).toBe(400);
  expect((await upload('v5/users/1/profileImage', await picture())).status).toBe(404);
});

test('files are told by their content: videos end in .mp4 and can be loaded in parts', async () => {
  const { upload, load } = setUp();
  const { body } = await upload('1.0/utility/files?check=any&type=video', video);
  expect(body).toEqual({ fullPath: expect.stringMatching(/\.mp4\?/), rotation: 0 });
  const part = await load(body.fullPath, { range: 'bytes=4-7' });
  expect([part.statusCode, part.body]).toEqual([206, 'ftyp']);

  // What arrives as a video may be a picture.
  const sent = await upload('1.0/utility/files?check=any&type=feed', await picture());
  expect(sent.body.fullPath).toMatch(/\.jpg\?/);

  const page = Buffer.from('<script>alert(1)</script>');
  expect((await upload('1.0/utility/files?type=feed', page)).body).toMatchObject({ status: 400 });
  expect((await upload('1.0/utility/files?type=../feed', video)).status).toBe(400);
});
