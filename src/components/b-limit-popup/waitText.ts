const day = 1440;

/** Shows the number of full days. A wait of exactly 1, 2 or 3 days is shown in minutes. */
export function waitText(limitTime: number | string) {
  const minutes = Math.trunc(Number(limitTime));
  const days = Math.min(3, Math.floor(minutes / day));
  return days && minutes !== days * day ? `${days}天后` : `${minutes}分钟后`;
}
