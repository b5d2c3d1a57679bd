/*
 * Runs a simulated face check from start to finish. A signed-in user first gets a verify token,
 * and a page that needs no session then posts the chosen result against that token. The page moves
 * on to the address its query gives for that result, provided it is http or https. The two closing
 * pages post their message to the app, through its bridge if there is one and otherwise to the
 * parent window. The last call accepts the token for the user who started the check and then
 * removes it.
 */
import { endpoints, must, ok, open } from '../../frame/endpoints';
import { faceChecks, startFaceCheck } from '../../world/account/faceChecks';

/** In minutes. */
const interval = 8 * 60;

const html = (body: string) => `<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width" />
  <title>人脸验证</title>
  <style>
    body { display: grid; gap: 16px; margin: 0; padding: 48px 22px; color: #1c1d1f; font: 16px/1.7 system-ui, sans-serif; text-align: center; }
    img { width: 200px; height: 200px; margin: 0 auto; border: 4px solid #007aff; border-radius: 50%; }
    button { height: 46px; border: 0; border-radius: 23px; background: #007aff; color: #fff; font: inherit; }
    button + button { background: #f2f2f4; color: #1c1d1f; }
  </style>
  ${body}
</html>`;

/** There is no camera here: the user chooses the result of the check. */
const detection = html(`<img src="/files/avatar/14.png" alt="" />
  <p>演示环境不使用摄像头，请选择验证结果</p>
  <button value="successUrl">验证通过</button>
  <button value="failedUrl">验证失败</button>
  <script>
    const query = new URLSearchParams(location.search);
    for (const button of document.querySelectorAll('button'))
      button.onclick = async () => {
        const passed = button.value === 'successUrl';
        await fetch('result', { method: 'POST', body: new URLSearchParams({ token: query.get('token'), passed }) });
        const next = new URL(query.get(button.value));
        if (/^https?:$/.test(next.protocol)) location.replace(next);
      };
  </script>`);

/** The check ends on one of these two pages, which tells the app the result. */
const told = (type: string, text: string) =>
  open(() =>
    html(`<p>${text}</p>
  <script>
    const message = { type: '${type}' };
    if (window.mobileApp) mobileApp.postMessage({ detail: message });
    else parent.postMessage(message, '*');
  </script>`),
  );

export default endpoints({
  '/faceprint/get-init-data.json': ({ user }) => ok({ data: { interval, verifyToken: startFaceCheck(user.userId) } }),

  '/face/print/detection': open(() => detection),
  '/face/print/result': open(({ data }) => {
    // The page posts a form, so its boolean arrives as text and is compared with 'true'; other
    // values count as a failed check. A token without a running check is refused.
    must(faceChecks.update(data.token, { passed: data.passed === 'true' }), '验证已过期');
    return ok();
  }),
  '/faceprintSuccess.html': told('faceprintSuccess', '验证通过'),
  '/faceprintFail.html': told('faceprintFail', '验证失败'),

  '/faceprint/accomplish.json': ({ data, user }) => {
    // An unknown token, a check not yet passed and a check of another user get the same refusal.
    // Removal comes after the test, so a failed attempt keeps the check, while a passed one cannot
    // be used twice.
    const check = faceChecks.get(data.verifyToken);
    must(check?.passed && check.userId === user.userId, '人脸验证未通过，请重新验证');
    faceChecks.remove(data.verifyToken);
    return ok();
  },
});
