import { showFile, type FilePath } from './files';

export interface AudioPlayer {
  readonly paused: boolean;
  /** In seconds; 0 as long as it is not known. */
  readonly duration: number;
  play(): void;
  pause(): void;
  seek(seconds: number): void;
  /** Stops the sound and releases the recording. */
  close(): void;
}

interface AudioEvents {
  /** The duration is known, or has changed. */
  measured?(): void;
  playing?(): void;
  paused?(): void;
  ended?(): void;
  failed?(): void;
}

/** Plays a recording from the phone or from a web address. */
export function audioPlayer(source: FilePath, { measured, playing, paused, ended, failed }: AudioEvents): AudioPlayer {
  const audio = new Audio(showFile(source));
  const listeners = { durationchange: measured, play: playing, pause: paused, ended, error: failed };
  const closed = new AbortController();
  for (const [event, listener] of Object.entries(listeners)) {
    if (listener) audio.addEventListener(event, () => listener(), { signal: closed.signal });
  }
  return {
    get paused() {
      return audio.paused;
    },
    get duration() {
      return Number.isFinite(audio.duration) ? audio.duration : 0;
    },
    // If playing fails, the "failed" event comes too.
    play: () => void audio.play().catch(() => {}),
    pause: () => audio.pause(),
    seek: (seconds) => void (audio.currentTime = seconds),
    close() {
      closed.abort();
      audio.pause();
      audio.removeAttribute('src');
    },
  };
}
