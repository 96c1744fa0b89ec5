/** Local date and time with the distance to UTC: "2024-03-05T14:07:09+03:00". */
export function formatDateWithTZ(date: Date): string {
  const day = [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':');
  const minutesToUtc = date.getTimezoneOffset();
  const sign = minutesToUtc > 0 ? '-' : '+';
  const distance = Math.abs(minutesToUtc);
  return `${day}T${time}${sign}${twoDigits(Math.floor(distance / 60))}:${twoDigits(distance % 60)}`;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');
