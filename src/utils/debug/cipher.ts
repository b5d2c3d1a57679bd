import { xchacha20poly1305 } from '@noble/ciphers/chacha.js';
import { bytesToHex, bytesToUtf8, hexToBytes, managedNonce, utf8ToBytes } from '@noble/ciphers/utils.js';
import { sha256 } from '@noble/hashes/sha2.js';

/** Makes and reads texts that need the pass phrase. */
export function createCipher(passPhrase: string) {
  const cipher = managedNonce(xchacha20poly1305)(sha256(utf8ToBytes(passPhrase)));
  return {
    encrypt: (text: string) => bytesToHex(cipher.encrypt(utf8ToBytes(text))),
    /** Empty if the text was made with another pass phrase, or with none. */
    decrypt(text: string) {
      try {
        return bytesToUtf8(cipher.decrypt(hexToBytes(text)));
      } catch {
        return '';
      }
    },
  };
}

/** Only for local builds, where the local back office makes the codes. */
export const localPassPhrase = 'KestrumLocal001';
export const localMark = 'k:';
