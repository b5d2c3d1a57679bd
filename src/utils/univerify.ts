import { plugin } from '@/platform/plugins';
import { policyUrl } from './edition';

/** Signs in with the phone's own number. The carrier's service shows its own page and confirms the number. */
function service() {
  const found = plugin('univerify');
  if (!found) throw new Error('This phone has no carrier login');
  return found;
}

const authorisationPage = () => ({
  fullScreen: true,
  background: '#FFFFFF',
  closeIcon: ' ',
  numberColor: '#000000',
  sloganColor: '#FFFFFF',
  loginButton: { title: '本机号码一键登录', color: '#007AFF', radius: 10 },
  otherButton: { title: '其他号码登录/注册' },
  consent: {
    ticked: false,
    size: 16,
    pictures: { unticked: '/static/login/unticked.png', ticked: '/static/login/ticked.png' },
    text: '登录即表示你已阅读并同意',
    policies: [
      { title: '用户协议', url: policyUrl('about') },
      { title: '隐私政策', url: policyUrl('privacy') },
    ],
  },
});

/** Resolves if the service can be used on this phone. */
export const preLogin = async () => void (await service().preLogin());

/** Opens the service's page and resolves once the user has agreed there; it stays open until `close`. */
export const login = async () => (await service().login(authorisationPage())).authResult;

export const close = async () =>
  void (await plugin('univerify')
    ?.close()
    .catch(() => {}));

/** The user left the page or chose another number, so no message is needed. */
const quietCodes = [30002, 30003, 30008];

export const isQuiet = (failure: unknown) => quietCodes.includes(Number((failure as { code?: number | string } | undefined)?.code));
