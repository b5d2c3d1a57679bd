import dayjs from 'dayjs';

const timeFormat = 'YYYY-MM-DD HH:mm:ss';

/** Times are texts such as "2026-03-09 14:05:00"; they sort as they stand. */
export const now = () => dayjs().format(timeFormat);

export const minutesAgo = (minutes: number) => dayjs().subtract(minutes, 'minute').format(timeFormat);

export const daysAgo = (days: number) => minutesAgo(days * 24 * 60);
