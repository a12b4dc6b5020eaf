type Account = {
  /** Kilograms when true; undefined while no account is loaded. */
  read: () => boolean | undefined;
  change: (isMetric: boolean) => void;
};

let account: Account | undefined;

/** Hands over the account as this device knows it. */
export const keepInStep = (known: Account) => {
  account = known;
};

export const knownUnit = () => account?.read();

/**
 * Each answer names the unit of the account, which may have been changed on another device. When the unit has changed on
 * this device since the call was sent, its answer is ignored: it may still name the old unit.
 */
export function compareUnits(named: string | null, knownAtCall: boolean | undefined) {
  const isMetric = named === 'kg';
  if (!named || !account || knownAtCall === undefined || knownAtCall !== account.read()) return;
  if (isMetric !== knownAtCall) account.change(isMetric);
}
