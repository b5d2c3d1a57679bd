/*
 * Produces one short WAV file in memory and stores it on the first request; later requests reuse
 * its address.
 */
import { storeFile } from '../../frame/uploads';

const rate = 8000;
const seconds = 6;

/** A ringing tone, instead of real speech. */
function ringing() {
  // Each 3 seconds hold 1 second of a 450 Hz tone and 2 of silence. In unsigned 8-bit sound 128 is
  // silence, so the tone swings between 88 and 168.
  const samples = Uint8Array.from({ length: rate * seconds }, (_, at) =>
    at % (rate * 3) < rate ? 128 + 40 * Math.sin((at * 450 * 2 * Math.PI) / rate) : 128,
  );
  const head = Buffer.alloc(44);
  head.write('RIFF');
  // This size leaves out the first 8 bytes: 36 + 48000 = 48036.
  head.writeUInt32LE(36 + samples.length, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(rate, 24);
  head.writeUInt32LE(rate, 28);
  head.writeUInt16LE(1, 32);
  head.writeUInt16LE(8, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.length, 40);
  return Buffer.concat([head, samples]);
}

let address = '';

/** The address of the one recording that all calls use. */
export const sampleCall = () => (address ||= `/files${storeFile({ name: 'call.wav', type: 'audio/wav', bytes: ringing() }, '/recording')}`);
