const day = 1440;

/** Full days are told as such; just at the end of a day the minutes are. */
export function waitText(limitTime: number | string) {
  const minutes = Math.trunc(Number(limitTime));
  const days = Math.min(3, Math.floor(minutes / day));
  return days && minutes !== days * day ? `${days}天后` : `${minutes}分钟后`;
}
