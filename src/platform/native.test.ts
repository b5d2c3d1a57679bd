/*
 * Runs the phone side of the platform modules against a fake native bridge on window, and checks
 * their results and the plug-in calls that reach it. The bridge must stand before any module
 * loads, because whether the app is native is decided once, at import. Calls travel from a module
 * through Capacitor to the table of answers, which a test may replace, while events come back
 * through the stored listeners. Files, listeners and replaced answers last from one test to the
 * next, so the order of the tests matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';

/** A phone as the app sees it: plug-ins that answer from a table and record their calls. */
const phone = vi.hoisted(() => {
  // Typed as strings for short. Numbers arrive as well, such as the time limits of a request, so
  // an answer converts what it needs.
  type Answer = (options: Record<string, string>) => unknown;
  const files = new Map<string, string>();
  const asked: { call: string; options: Record<string, unknown> }[] = [];
  // By plug-in, then by method. The headers below are made from this table once, so a method must
  // stand here from the start even if a test replaces its answer later. An empty entry still gets
  // the two listener methods.
  const answers: Record<string, Record<string, Answer>> = {
    App: {},
    AppLauncher: { openUrl: () => ({ completed: true }), canOpenUrl: () => ({ value: true }) },
    CapacitorWechat: { share: () => new Promise(() => {}), openMiniProgram: () => new Promise(() => {}) },
    Share: { share: () => ({}) },
    Camera: {
      checkPermissions: () => ({ camera: 'prompt' }),
      requestPermissions: () => ({ camera: 'denied' }),
      getPhoto() {
        files.set('file:///pictures/1.jpg', 'photo');
        return { path: 'file:///pictures/1.jpg', format: 'jpeg' };
      },
    },
    CapacitorHttp: { request: () => ({ status: 200, headers: { 'Set-Cookie': 'a=1' }, data: '{"ok":true}' }) },
    FileTransfer: { uploadFile: () => ({ responseCode: '200', response: '{"ok":true}' }) },
    Filesystem: {
      writeFile({ path, data }) {
        const uri = `file:///cache/${path}`;
        files.set(uri, data!);
        return { uri };
      },
      deleteFile: ({ path }) => files.delete(path!),
      mkdir: () => {},
      getUri: ({ path }) => ({ uri: `file:///cache/${path}` }),
      // Counts the characters of the stored text, and fails for a file that is not in the table.
      stat: ({ path }) => ({ size: files.get(path!)!.length }),
    },
    FilePicker: {
      // Some makers' file apps answer with the file's own address, and without its size and type.
      pickFiles: () => ({ files: [{ path: 'file:///recordings/1.mp3', name: '1.mp3', size: 0 }] }),
      copyFile: ({ from, to }) => void files.set(to!, files.get(from!)!),
    },
    PushNotifications: { register: () => listeners.get('registration')?.({ value: 'client-7' }) },
  };
  // By event name alone, whatever the plug-in; a later listener for the same event replaces the
  // earlier one.
  const listeners = new Map<string, (event: unknown) => void>();
  // Capacitor takes a window with "androidBridge" for an Android phone, and extends a "Capacitor"
  // object that is already there instead of replacing it.
  Object.assign(window, {
    androidBridge: {},
    Capacitor: {
      PluginHeaders: Object.entries(answers).map(([name, methods]) => ({
        name,
        methods: [
          ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
          { name: 'addListener', rtype: 'callback' },
          { name: 'removeListener', rtype: 'callback' },
        ],
      })),
      convertFileSrc: (path: string) => path,
      // The call is recorded before it is answered, so failed calls are listed too. Being async,
      // it turns an answer that throws into a rejected promise.
      async nativePromise(plugin: string, method: string, options: Record<string, string>) {
        asked.push({ call: `${plugin}.${method}`, options });
        return answers[plugin]![method]!(options);
      },
      async nativeCallback(_plugin: string, _method: string, options: { eventName: string }, listener: () => void) {
        listeners.set(options.eventName, listener);
        return options.eventName;
      },
    },
  });
  return { answers, asked, files, listeners };
});

// Empties the array in place, because the bridge keeps pushing to this same one.
beforeEach(() => void (phone.asked.length = 0));

const { pathOf } = await import('./files');
const { send, upload } = await import('./http');

test('a call goes through the phone’s own client, cookies and all', async () => {
  const headers = { Cookie: 'JSESSIONID=1', 'Request-From': 3 };
  const answer = await send({ url: 'https://api.invalid/名', method: 'post', headers, data: { a: 1 } }).response;
  expect(answer).toEqual({ statusCode: 200, header: { 'set-cookie': 'a=1' }, data: { ok: true } });
  // The character 名 is E5 90 8D in UTF-8, hence the escaped address.
  expect(phone.asked[0]!.options).toMatchObject({
    url: 'https://api.invalid/%E5%90%8D',
    method: 'POST',
    headers: { cookie: 'JSESSIONID=1', 'request-from': '3' },
    data: 'a=1',
  });

  // The phone's time-out message is in its own language, so the app's own limit must come first.
  phone.answers.CapacitorHttp!.request = ({ connectTimeout }) =>
    new Promise((_, failed) => setTimeout(failed, Number(connectTimeout), new Error('failed to connect after 50ms')));
  // The phone is given 50 + 10,000 ms, so its failure would come after 10,050 ms and the app's
  // timer ends the call at 50 ms.
  await expect(send({ url: 'https://api.invalid/', timeout: 50 }).response).rejects.toMatchObject({ reason: 'timeout' });
});

test('a long number is an answer, though the phone reports it as a failure', async () => {
  // The message is the same in both cases, so only the code decides whether the number in it
  // counts as an answer.
  const refused = (code: string) => () => Promise.reject(Object.assign(new Error('For input string: "13800000003"'), { code }));
  phone.answers.CapacitorHttp!.request = refused('NumberFormatException');
  await expect(send({ url: 'https://api.invalid/' }).response).resolves.toMatchObject({ statusCode: 200, data: 13800000003 });
  phone.answers.CapacitorHttp!.request = refused('MalformedURLException');
  await expect(send({ url: 'https://api.invalid/' }).response).rejects.toMatchObject({ reason: 'network' });
});

test('an upload streams the whole form from a file, and a refusal is an answer', async () => {
  const filePath = await pathOf(new Blob(['film']), 'a.mp4');
  vi.stubGlobal('fetch', async () => new Response('film'));
  let form = '';
  phone.answers.FileTransfer!.uploadFile = ({ path }) => {
    // Read during the call, because the upload deletes the form's file as soon as it ends.
    form = atob(phone.files.get(path!)!);
    expect(path).toMatch(/\.\w+$/);
    throw Object.assign(new Error('HTTP error'), { data: { httpStatus: 403, body: 'no' } });
  };
  const { statusCode, data } = await upload({ url: 'https://oss.invalid/', filePath, name: 'file' }).response;
  expect({ statusCode, data }).toEqual({ statusCode: 403, data: 'no' });
  expect(form).toContain('name="file"; filename="a.mp4"');
  // The deletion is not awaited by the upload, hence the polling. Only the form goes; the caller's
  // film stays. The table must hold no files from earlier tests here.
  await vi.waitFor(() => expect([...phone.files.keys()]).toEqual([filePath]));
  vi.unstubAllGlobals();
});

test('a chosen recording stays where the user keeps it, but a photo taken in the app moves to the files that are cleaned up', async () => {
  const { chooseFiles } = await import('./picker');
  const { takePicture } = await import('./camera');
  phone.files.set('file:///recordings/1.mp3', 'sound');
  const [recording] = await chooseFiles();
  // The picker said 0; the size 5 is the length of "sound".
  expect(recording).toMatchObject({ name: '1.mp3', size: 5 });
  const photo = await takePicture();
  // The original photo may still be there for a moment after the picture is returned.
  await vi.waitFor(() => expect([...phone.files.keys()]).not.toContain('file:///pictures/1.jpg'));
  for (const path of ['file:///recordings/1.mp3', recording!.path, photo!.path]) expect(phone.files.has(path)).toBe(true);
  expect(photo!.path).toMatch(/^file:\/\/\/cache\//);
});

test('the system’s answers to a permission are told apart', async () => {
  const { askPermission, permissionState } = await import('./permissions');
  expect(await permissionState('CAMERA')).toBe('undecided');
  expect(await askPermission('CAMERA')).toBe('blocked');
  // CALL_PHONE is not among the listed services, so it counts as granted without a call to the
  // phone.
  expect(await askPermission('CALL_PHONE')).toBe('granted');
});

test('a number goes to the dial screen, and the push service names this phone', async () => {
  const { dial } = await import('./phone');
  const { pushClientId } = await import('./push');
  await dial('13800000000');
  // Compares the whole record, so it must come before the push service is asked, which adds a
  // call.
  expect(phone.asked).toEqual([{ call: 'AppLauncher.openUrl', options: { url: 'tel:13800000000' } }]);
  // The id comes as a "registration" event, not as the result of the call, so the listener has to
  // be in place before registering.
  expect(await pushClientId()).toBe('client-7');
});

test('a push service that never answers gives no id', async () => {
  const { pushClientId } = await import('./push');
  vi.useFakeTimers();
  // Sends no event, and moves the fake clock on by 10 seconds so that the wait runs out at once.
  phone.answers.PushNotifications!.register = () => void vi.advanceTimersByTimeAsync(10_000);
  expect(await pushClientId()).toBe('');
  vi.useRealTimers();
});

const { share } = await import('./share');
const { launchMiniProgram } = await import('./miniProgram');
const poster = { provider: 'weixin', scene: 'WXSceneSession', type: 2, imageUrl: 'file:///cache/a.png' } as const;
const card = { ...poster, scene: 'WXSenceTimeline', type: 0, href: 'https://portal.invalid/', title: '三室' } as const;

test.each([
  ['a poster', () => share(poster), { scene: 0, type: 'image', imageUrl: poster.imageUrl }, undefined],
  ['a link', () => share(card), { scene: 1, type: 'link', link: card.href, title: '三室', thumbUrl: card.imageUrl }, undefined],
  ['a mini program', () => launchMiniProgram({ id: 'gh_1', path: 'pages/a' }), { username: 'gh_1', path: 'pages/a', type: 0 }, true],
])('%s is handed to WeChat, whose answer nobody waits for', async (_, hand, options, result) => {
  // Not awaited yet: the kit's promise stays open for good, and only the pause event below settles
  // the result.
  const handed = hand();
  await vi.waitFor(() => expect(phone.asked.find(({ call }) => call.startsWith('CapacitorWechat'))?.options).toEqual(options), 5000);
  // The app going to the background is what counts as WeChat having opened.
  (await vi.waitUntil(() => phone.listeners.get('pause'), 5000))({});
  expect(await handed).toBe(result);
});

test('what WeChat’s kit refuses goes by the share sheet, but not what the user cancelled', async () => {
  phone.answers.CapacitorWechat!.share = () => Promise.reject(new Error('User cancelled'));
  await expect(share(poster)).rejects.toThrow('cancelled');
  phone.answers.CapacitorWechat!.share = () => Promise.reject(new Error('Failed to send request to WeChat.'));
  await share(poster);
  // One entry for two attempts: the cancelled one did not reach the share sheet.
  expect(phone.asked.filter(({ call }) => call === 'Share.share')).toEqual([
    { call: 'Share.share', options: { files: [poster.imageUrl] } },
  ]);
});
