import { xchacha20poly1305 } from '@noble/ciphers/chacha.js';
import { bytesToHex, bytesToUtf8, hexToBytes, managedNonce, utf8ToBytes } from '@noble/ciphers/utils.js';
import { sha256 } from '@noble/hashes/sha2.js';

/** Texts that only those who know the pass phrase can make and read. */
export function createCipher(passPhrase: string) {
  const cipher = managedNonce(xchacha20poly1305)(sha256(utf8ToBytes(passPhrase)));
  return {
    encrypt: (text: string) => bytesToHex(cipher.encrypt(utf8ToBytes(text))),
    /** Empty for a text that was made with another pass phrase, or with none. */
    decrypt(text: string) {
      try {
        return bytesToUtf8(cipher.decrypt(hexToBytes(text)));
      } catch {
        return '';
      }
    },
  };
}

/** Of local builds alone: there the local back office issues the codes. */
export const localPassPhrase = 'KestrumLocal001';
export const localMark = 'k:';
