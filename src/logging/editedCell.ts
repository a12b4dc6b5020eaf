import { isDeepEqual } from '@/common/equality';
import type { Cell } from './cell';

const ACTIONS = {
  CELL_OPENED: 'cell-opened',
  CELL_CLOSED: 'cell-closed',
} as const;

type Action = { type: typeof ACTIONS.CELL_OPENED; cell: Cell } | { type: typeof ACTIONS.CELL_CLOSED };

/** The cell that the keypad is open on. */
export function editedCell(state: Cell | null = null, action: Action): Cell | null {
  switch (action.type) {
    case ACTIONS.CELL_OPENED:
      return isDeepEqual(state, action.cell) ? state : action.cell;
    case ACTIONS.CELL_CLOSED:
      return null;
    default:
      return state;
  }
}

export const openCell = (cell: Cell) => ({ type: ACTIONS.CELL_OPENED, cell });

/** The keypad goes away. What was typed and not saved is dropped. */
export const closeCell = () => ({ type: ACTIONS.CELL_CLOSED });
