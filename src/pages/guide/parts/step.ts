import { $toast } from '@/app/overlay';
import { stayHere } from '@/app/stack';
import { corpConfigApi } from '@/services/corp/api';
import { once } from '@/utils/once';

/** Stores how far the company has come, then goes on. If the user stops in the middle, the guide starts again at its first page. */
export const finishStep = (step: number, goOn: () => unknown) =>
  once(async () => {
    const isHere = stayHere();
    try {
      await corpConfigApi.editGuideStatus(step);
    } catch {
      return $toast('网络异常');
    }
    if (isHere()) goOn();
  });
