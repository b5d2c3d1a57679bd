/*
 * Declares what two template pages answer to their opener: a chosen template, or a bare signal.
 */
import type { TextTemplate } from '@/services/share/textApi';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseTimeline/timelineTemp/index': { answers: { onSelect: TextTemplate } };
    '/pages/houseTimeline/customTemp/index': { answers: { getTempList: void } };
  }
}
