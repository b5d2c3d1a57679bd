// @vitest-environment node
import { createHmac } from 'node:crypto';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { startBackOffice } from '../testing';
import { expireKeys, issueKeys } from './storeKeys';
import { storeFile } from './uploads';

/**
 * Twice as wide as high, so the sizes expected below follow from the ratio, and in one plain
 * colour, so that whatever differs must be a watermark.
 */
const photo = await sharp({ create: { width: 800, height: 400, channels: 3, background: '#3a6' } })
  .jpeg()
  .toBuffer();

const base64 = (text: string) => Buffer.from(text).toString('base64url');

// The second case scales by the smaller of 750/800 and 360/400, which is 0.9, and gives 720×360.
// The third stays at 800×400 because only `m_fill` may enlarge. In the fifth, height 75 gives
// 150×75 and the turn then swaps the sides.
test.each([
  ['image/resize,m_fill,h_160,w_240', { width: 240, height: 160, format: 'jpeg' }],
  ['image/resize,m_lfit,h_360,w_750/auto-orient,1', { width: 720, height: 360, format: 'jpeg' }],
  ['image/resize,h_1080,w_1920', { width: 800, height: 400, format: 'jpeg' }],
  ['image/resize,p_50', { width: 400, height: 200, format: 'jpeg' }],
  ['image/resize,m_fill,h_75/rotate,90', { width: 75, height: 150, format: 'jpeg' }],
  ['image/resize,h_240,w_240/format,png', { width: 240, height: 120, format: 'png' }],
])('%s of an uploaded photo', async (steps, expected) => {
  const { app } = await startBackOffice();
  const path = storeFile({ name: 'a.jpg', type: 'image/jpeg', bytes: photo });
  const { rawPayload, headers } = await app.inject(`/files${path}?x-oss-process=${steps}`);
  expect(await sharp(rawPayload).metadata()).toMatchObject(expected);
  expect(headers['content-type']).toBe(`image/${expected.format}`);
});

/** The corners where the picture differs from its plain background: there is the watermark. */
async function markedCorner(picture: Buffer) {
  const { data, info } = await sharp(picture).raw().toBuffer({ resolveWithObject: true });
  const marked = new Set<string>();
  for (let pixel = 0; pixel < info.width * info.height; pixel++) {
    // Compares the first channel only, which is 0x33 in #3a6. The tolerance of 40 absorbs JPEG
    // loss, while white text (204 away) and a black shadow (51 away) still count.
    if (Math.abs(data[pixel * info.channels]! - 0x33) < 40) continue;
    const down = Math.floor(pixel / info.width) < info.height / 2 ? 'n' : 's';
    marked.add(down + (pixel % info.width < info.width / 2 ? 'w' : 'e'));
  }
  return [...marked];
}

// A mark that reaches over a middle line would report a second corner, so these cases also check
// that it stays within its quarter. P_16 makes the picture 128 wide on a photo of 800.
test.each([
  [`text_${base64('某某地产')},size_30,t_100,g_nw,color_FFFFFF,shadow_1`, ['nw']],
  [`image_${base64('http://any.host/files/avatar/1.png?x-oss-process=image/resize,P_16')},t_100,g_se,x_25,y_20`, ['se']],
])('a watermark %s stands in its corner', async (mark, corner) => {
  const { app } = await startBackOffice();
  const path = storeFile({ name: 'a.jpg', type: 'image/jpeg', bytes: photo });
  const { rawPayload } = await app.inject(`/files${path}?x-oss-process=image/auto-orient,1/watermark,${mark}`);
  expect(await markedCorner(rawPayload)).toEqual(corner);
});

function form(fields: Record<string, string>, file: string) {
  // The file part comes last, because the store judges the form by the fields it has read when it
  // meets the file. The boundary `x` must match the content-type header of the request.
  const parts = Object.entries(fields).map(([name, value]) => `--x\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`);
  return `${parts.join('')}--x\r\nContent-Disposition: form-data; name="file"; filename="a.mp4"\r\nContent-Type: video/mp4\r\n\r\n${file}\r\n--x--\r\n`;
}

const policyOf = (most: number) =>
  Buffer.from(JSON.stringify({ expiration: '2999-01-01T00:00:00.000Z', conditions: [['content-length-range', 0, most]] })).toString(
    'base64',
  );

// The last case allows 3 bytes, while the body `film` has 4.
test.each([
  ['a signed film', {}, 200],
  ['a forged signature', { Signature: 'AAAA' }, 403],
  ['another token', { 'x-oss-security-token': 'other' }, 403],
  ['a key outside of the bucket', { key: '../../etc/a.mp4' }, 400],
  ['more than the policy allows', {}, 400, 3],
])('the object store answers %s', async (_, changed, status, most = 100) => {
  const { app } = await startBackOffice();
  const { accessKey, accessKeySecret, securityToken } = issueKeys();
  const policy = policyOf(most);
  // The signature covers the base64 text of the policy, not the JSON inside it.
  const signed = {
    key: 'erp/a.mp4',
    OSSaccessKeyId: accessKey,
    policy,
    Signature: createHmac('sha1', accessKeySecret).update(policy).digest('base64'),
    success_action_status: '200',
    'x-oss-security-token': securityToken,
  };
  const post = (fields: object) =>
    app.inject({
      method: 'POST',
      url: '/files',
      payload: form({ ...signed, ...fields }, 'film'),
      headers: { 'content-type': 'multipart/form-data; boundary=x' },
    });
  expect((await post(changed)).statusCode).toBe(status);
  // The unchanged form must now fail, so expiry alone is enough to end a key.
  expireKeys();
  expect((await post({})).statusCode).toBe(403);
});
