import { onScopeDispose, reactive, watch } from 'vue';
import { useGlobal } from '@/modules/global';
import { audioPlayer, type AudioPlayer } from '@/platform/audio';
import { twoDigits } from '@/utils/twoDigits';

/** Plays one recording and counts its seconds. */
export function usePlayer() {
  const state = reactive({ current: 0, duration: 0, paused: true });
  let player: AudioPlayer | undefined;
  let tick: ReturnType<typeof setInterval> | undefined;

  const stopTick = () => clearInterval(tick);
  function startTick() {
    stopTick();
    tick = setInterval(() => {
      if (state.current >= state.duration) stopTick();
      else state.current++;
    }, 1000);
  }
  function rest() {
    stopTick();
    state.paused = true;
  }

  function load(source: string) {
    player?.close();
    player = audioPlayer(source, {
      measured() {
        const isFirst = !state.duration;
        state.duration = Math.ceil(player!.duration);
        // The recording may play already. The clock stands still as long as the duration is not known.
        if (isFirst && !state.paused) startTick();
      },
      playing() {
        if (state.current >= state.duration) state.current = 0;
        state.paused = false;
        startTick();
      },
      paused: rest,
      ended() {
        rest();
        state.current = state.duration;
      },
    });
  }

  const toggle = () => (state.paused ? player?.play() : player?.pause());

  /** Plays on from where the user released the slider. */
  function seek() {
    player?.seek(state.current);
    if (state.paused) player?.play();
    else startTick();
  }

  watch(
    () => useGlobal().paused,
    () => player?.pause(),
  );
  onScopeDispose(() => {
    stopTick();
    player?.close();
  });

  return { state, load, toggle, hold: stopTick, seek };
}

/** "mm:ss"; with hours when the recording has them. */
export function clock(seconds: number, duration: number, hourDigits = 1) {
  const minutes = `${twoDigits(Math.floor((seconds % 3600) / 60))}:${twoDigits(seconds % 60)}`;
  return duration >= 3600 ? `${String(Math.floor(seconds / 3600)).padStart(hourDigits, '0')}:${minutes}` : minutes;
}
