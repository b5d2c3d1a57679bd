/*
 * Gives the simulated phone its native plug-ins. `standIn` takes a plug-in's answers from the
 * `plugins` setting or from `usual`, and makes an async method of each entry, so a fixed value and
 * a function are called in the same way.
 */
import type { bench } from './bench';
import { fileSize, pathOf, readPart } from './files';
import type { Plugins } from './plugins';

type Answers = Record<string, unknown>;

/** What the plug-ins of the simulated phone return: a value, or a function that gets the options. */
const usual: { [Name in keyof Plugins]?: Answers } = {
  'KJ-FileSlice': {
    async start({ pathFileName, sliceSize }: { pathFileName: string; sliceSize: number }) {
      const size = await fileSize(pathFileName);
      const slices: { filePath: string }[] = [];
      // With a size of 25 and slices of 10, the parts are 0 to 10, 10 to 20 and 20 to 25. An empty
      // file gives no slices.
      for (let start = 0; start < size; start += sliceSize) {
        const slice = await readPart(pathFileName, { start, end: Math.min(size, start + sliceSize) });
        slices.push({ filePath: await pathOf(slice, `${slices.length + 1}.slice`) });
      }
      return { slices, error: '' };
    },
  },
  'AThree-AlternateIcons': { change: { code: 0, msg: '' } },
  'KuaiShou-SdkWX': {
    getVideoAssets: ({ files }: { files: string[] }) => ({ assets: files }),
    getImageAssets: ({ files }: { files: string[] }) => ({ assets: files }),
    shareMedia: { errorCode: 1 },
  },
  'Html5app-Tiktok': { share: {} },
};

/** A simulated plug-in: it records every call, and answers from the table. */
export function standIn<Name extends keyof Plugins>(device: NonNullable<typeof bench>, name: Name): Plugins[Name] | undefined {
  // The setting replaces the whole table: once it is set, a plug-in that it doesn't list is
  // missing, even if `usual` has it.
  const answers: Answers | undefined = (device.setting('plugins') ?? usual)[name];
  if (!answers) return undefined;
  const methods = Object.entries(answers).map(([method, answer]) => [
    method,
    async (options?: object) => {
      device.record(name, { method, ...options });
      return typeof answer === 'function' ? answer(options) : answer;
    },
  ]);
  return Object.fromEntries(methods);
}
