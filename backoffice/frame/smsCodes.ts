import { randomInt } from 'node:crypto';
import { must } from './endpoints';
import { table } from './table';

type Purpose = '登录' | '修改密码' | '注册';

interface SentCode {
  /** The purpose and the phone number. */
  id: string;
  code: string;
  time: number;
}

const lifetime = 5 * 60_000;
const pause = 60_000;

const sent = table<SentCode>('id');

/** No SMS is sent. This server prints the code instead. */
export function sendCode(tel: string, purpose: Purpose) {
  const id = `${purpose} ${tel}`;
  must(Date.now() - (sent.get(id)?.time ?? 0) >= pause, '验证码发送过于频繁，请稍后再试');
  const code = process.env.DEMO_CODE ?? String(randomInt(100_000, 1_000_000));
  sent.add({ id, code, time: Date.now() });
  console.log(`  SMS to ${tel}: ${purpose}验证码 ${code}`);
}

/** Each code can be used only once. */
export function checkCode(tel: string, purpose: Purpose, code: unknown) {
  const known = sent.get(`${purpose} ${tel}`);
  if (!known || Date.now() - known.time > lifetime || known.code !== String(code).trim()) return false;
  return sent.remove(known.id);
}
