import { onScopeDispose, reactive, shallowReactive } from 'vue';
import { choose, tell, $toast } from '@/app/overlay';
import { stayHere } from '@/app/stack';
import { dial } from '@/platform/phone';
import { copyText } from '@/utils/copyText';
import type { ApiReply } from '@/utils/request';
import { dialLine, numbersIn } from './call';

/** An owner or a customer, and the number as the user may see it. */
export interface Contact {
  name?: string;
  tel?: string;
  wechat?: string;
}

/** How a company protects the numbers of its owners and customers. */
export interface TelProtection {
  /** 0 not at all, 1 calls go through privacy numbers, 2 that service is unpaid, 3 the company's certificate has run out. */
  virtualTelStatus?: 0 | 1 | 2 | 3;
  /** Whether the real numbers are shown too. */
  virtualTelShowOwnerTel?: boolean;
  /** Whether the user may ask for the real numbers. */
  viewRealTel?: boolean;
  /** The number from which the user must call. */
  currentTel?: string;
}

/** What a reply about contacts says of their protection. */
export const protectionOf = ({
  virtualTelStatus = 0,
  virtualTelShowOwnerTel = false,
  viewRealTel = false,
  currentTel = '',
}: Partial<TelProtection>): TelProtection => ({ virtualTelStatus, virtualTelShowOwnerTel, viewRealTel, currentTel });

export interface VirtualCall {
  /** The privacy number to dial. */
  tel?: string;
  /** 3: the carrier calls the user back. */
  type?: number;
  errCode?: string | number;
  errMsg?: string;
  /** Minutes for which the carrier takes no more calls. */
  time?: number;
}

/** Asks the service to connect two numbers. */
export type Connect = (called: string, caller: string) => Promise<ApiReply<VirtualCall>>;

const callerUnknown = 400303;
const restricted = 111;

/** Calls through privacy numbers. After a call, the same number cannot be called again for some time. */
export function useVirtualCalls(connect: Connect) {
  /** The seconds until each number can be called again. */
  const rests = shallowReactive<Record<string, number>>({});
  const timers: Record<string, ReturnType<typeof setInterval>> = {};
  const limit = reactive({ shown: false, minutes: 30 });

  function rest(tel: string, seconds: number) {
    clearInterval(timers[tel]);
    rests[tel] = seconds;
    timers[tel] = setInterval(() => {
      rests[tel]!--;
      if (!rests[tel]) clearInterval(timers[tel]);
    }, 1000);
  }
  onScopeDispose(() => Object.values(timers).forEach(clearInterval));

  async function call(called: string, caller: string) {
    rest(called, 10);
    const isHere = stayHere();
    try {
      const { ok, code, msg, data = {} } = await connect(called, caller);
      if (code === restricted) Object.assign(limit, { shown: true, minutes: data.time ?? 30 });
      else if (!ok) $toast(msg || '呼叫失败');
      else if (Number(data.errCode) === callerUnknown) {
        if (isHere()) void tell('首次拨打，运营商将给你的号码发送认证短信，请按要求进行认证。', '主叫暂未认证', '好');
      } else if (Number(data.errCode) > 0) $toast(data.errMsg ?? '呼叫失败', { icon: 'warning', duration: 3000 });
      else if (data.type === 3) {
        $toast('请注意接听来电');
        rest(called, 60);
      } else if (!data.tel) $toast('呼叫失败');
      else if (isHere()) await dial(data.tel);
    } catch (error) {
      console.warn('隐号呼叫', error);
      $toast('呼叫失败');
    }
  }

  return { rests, limit, call };
}

/** What can be done with a number that is shown. If the text holds several numbers, each has its own line. */
export async function copyOrDial(tel: string) {
  const numbers = numbersIn(tel);
  const position = await choose(['复制电话', ...(numbers.length > 1 ? numbers.map(dialLine) : ['拨打电话'])]);
  if (position === 0) await copyText(String(tel));
  else if (position) dial(numbers[position - 1]!).catch(() => $toast('该设备无法拨打电话'));
}
