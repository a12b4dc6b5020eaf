/**
 * Tests ask for today's sessions, and would fail if midnight came in between. So whatever imports this runs in a time zone
 * in which it is about noon.
 */
const hoursToNoon = 12 - new Date().getUTCHours();
process.env.TZ ??= `Etc/GMT${hoursToNoon < 0 ? '+' : '-'}${Math.abs(hoursToNoon)}`;
