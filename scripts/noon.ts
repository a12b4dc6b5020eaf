/** Tests ask for today's sessions: whatever imports this runs where midnight is far away. */
const hoursToNoon = 12 - new Date().getUTCHours();
process.env.TZ ??= `Etc/GMT${hoursToNoon < 0 ? '+' : '-'}${Math.abs(hoursToNoon)}`;
