import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** The files of a native project, by their path in its folder. */
export function filesOf(folder: string) {
  const read = (path: string) => readFileSync(join(folder, path), 'utf8');

  function write(path: string, content: string | Buffer) {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), content);
  }

  /** Fails if the place is not found, so that a newer template cannot drop a declaration unnoticed. */
  function replace(path: string, place: RegExp, text: string) {
    const before = read(path);
    if (!place.test(before)) throw new Error(`${join(folder, path)} holds no ${place}`);
    write(path, before.replace(place, text));
  }

  /** Inserts code after a line, and removes the code that an earlier run inserted there. */
  function insert(path: string, behind: RegExp, code: string) {
    const [start, end] = ['// Written again by every run, from here …', '// … to here.'];
    write(path, read(path).replace(new RegExp(`\\n${start}[^]*?${end}`), ''));
    replace(path, behind, `$&\n${start}${code}\n${end}`);
  }

  function remove(paths: RegExp) {
    for (const path of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
      if (paths.test(path.replaceAll('\\', '/'))) rmSync(join(folder, path), { recursive: true, force: true });
    }
  }

  return { read, write, replace, insert, remove };
}
