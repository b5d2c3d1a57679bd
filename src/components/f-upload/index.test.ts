/*
 * Drives the upload grid with uploads that end only when the test says so. `grid` mounts it,
 * chooses files and collects the callbacks of each upload in `ends`. Files are sent one after the
 * other, so the last entry is the upload that is running, and ending it lets the next one start.
 */
import { flushPromises, mount } from '@vue/test-utils';
import { expect, test, vi } from 'vitest';
import { useGlobal } from '@/modules/global';
import { chooseImage } from '@/utils/overwrite';
import { uploadFile, type StoredFile } from '@/utils/files/uploadFile';
import FUpload from './index.vue';

vi.mock('@/utils/overwrite', () => ({ chooseImage: vi.fn() }));
// The rest of the module stays real, so `isStorageFull` itself judges the failures that the tests
// hand in.
vi.mock(import('@/utils/files/uploadFile'), async (original) => ({ ...(await original()), uploadFile: vi.fn(), tellStorageFull: vi.fn() }));

type End = { answer: (reply: Partial<StoredFile>) => void; fail: (failure: object) => void };

/** A grid with one stored picture, to which `names` are added. `ends` lets the test end each upload. */
async function grid(...names: string[]) {
  const ends: End[] = [];
  vi.mocked(uploadFile).mockImplementation(() => new Promise((answer, fail) => ends.push({ answer: answer as End['answer'], fail })));
  vi.mocked(chooseImage).mockResolvedValue(names.map((name) => ({ path: `file:///${name}`, name, size: 1, type: 'image/jpeg' })));
  const wrapper = mount(FUpload, { props: { fileList: [{ url: 'old' }] }, global: { stubs: { FImage: true } } });
  const stored = () =>
    wrapper
      .emitted<[{ url: string }[]]>('update:fileList')
      ?.at(-1)![0]
      .map(({ url }) => url);
  await (wrapper.vm as unknown as { selectCompressFile(): Promise<void> }).selectCompressFile();
  // A file is prepared asynchronously before it is sent, so the first entry of `ends` is there
  // only after this.
  await flushPromises();
  const end = async (run: (upload: End) => void) => {
    run(ends.at(-1)!);
    await flushPromises();
  };
  const remove = (position: number) => wrapper.findAll('[aria-label="删除"]')[position]!.trigger('click');
  return { wrapper, stored, end, remove, ends };
}

const answer = (imgUrl: string) => (upload: End) => upload.answer({ ok: true, imgUrl });
const fail = (upload: End) => upload.fail({ msg: '上传失败', data: { ok: false } });

test('a failed file is neither among the stored ones nor in the way of removing one', async () => {
  const { wrapper, stored, end, remove } = await grid('a', 'b', 'c');
  await end(answer('A'));
  await end(fail);
  await end(answer('C'));
  expect(stored()).toEqual(['old', 'A', 'C']);

  // Failed files come after the stored ones, so position 2 is C and not the failed b.
  await remove(2);
  expect(stored()).toEqual(['old', 'A']);
  expect(wrapper.emitted('onRemove')).toEqual([[2]]);
  // The file was never stored, so the user needs no right to remove it.
  await wrapper.setProps({ deletable: false });
  // The stored files have lost their buttons, so the first one left belongs to the failed file.
  await remove(0);
  expect(wrapper.emitted('onRemoveUnfinished')).toHaveLength(1);
  expect(stored()).toEqual(['old', 'A']);
});

test('a full storage space ends the whole choice, and each file can be tried again', async () => {
  const { wrapper, stored, end, ends } = await grid('a', 'b');
  await end((upload) => upload.fail({ msg: '', data: { ok: false, code: 96 } }));
  // The second file was never sent: a full storage marks all pending files as failed, which also
  // takes them out of the global count.
  expect(ends).toHaveLength(1);
  expect(useGlobal().imageUploading).toBe(0);
  expect(wrapper.findAll('.retry')).toHaveLength(2);
  // Only b is tried again; a keeps its error and is passed over.
  await wrapper.findAll('.retry')[1]!.trigger('click');
  await flushPromises();
  await end(answer('B'));
  expect(stored()).toEqual(['old', 'B']);
});

test('counts the uploads of all grids, and those of a closed one no more', async () => {
  const first = await grid('a', 'b');
  const second = await grid('c');
  // The count is shared by all tests of the file. It is exact here because those before leave no
  // upload running.
  expect(useGlobal().imageUploading).toBe(3);
  first.wrapper.unmount();
  expect(useGlobal().imageUploading).toBe(1);
  // This answer comes after the grid has gone, which already took its two files off the count, so
  // it must not be counted again.
  await first.end(answer('A'));
  await second.end(answer('C'));
  expect(useGlobal().imageUploading).toBe(0);
  expect(first.ends).toHaveLength(1);
});
