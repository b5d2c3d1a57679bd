import { randomInt } from 'node:crypto';

type Purpose = '登录' | '修改密码' | '注册';

const sent = new Map<string, { code: string; expires: number }>();

/** No text message leaves the house: the code stands in the service's own output. */
export function sendCode(tel: string, purpose: Purpose) {
  const code = process.env.DEMO_CODE ?? String(randomInt(100_000, 1_000_000));
  sent.set(`${purpose} ${tel}`, { code, expires: Date.now() + 5 * 60_000 });
  console.log(`  SMS to ${tel}: ${purpose}验证码 ${code}`);
}

/** Each code counts once. */
export function checkCode(tel: string, purpose: Purpose, code: unknown) {
  const known = sent.get(`${purpose} ${tel}`);
  if (!known || known.expires < Date.now() || known.code !== String(code).trim()) return false;
  return sent.delete(`${purpose} ${tel}`);
}
