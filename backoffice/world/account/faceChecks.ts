import { randomUUID } from 'node:crypto';
import { table } from '../../frame/table';

/** Somebody who must show their face to a camera, known by a token. */
interface FaceCheck {
  token: string;
  userId: number;
  passed: boolean;
}

export const faceChecks = table<FaceCheck>('token');

export const startFaceCheck = (userId: number) => faceChecks.add({ token: randomUUID(), userId, passed: false }).token;
