/*
 * Loads the details and the results of a circuit, and shows them in three tabs once both are
 * there. The chosen tab is kept here, above the loading check, so it survives a return to the
 * loading state.
 */
import { useState } from 'react';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { TabListView } from '@/common/kit/screens/TabListView';
import { useCircuitDetailQuery, useCircuitHistoryQuery } from '@/history/api';
import { Instruction } from '@/history/exercise/Instruction';
import { useHeaderTitle } from '@/history/useHeaderTitle';
import type { ViewedUser } from '@/history/viewedUser';
import { CircuitHistory } from './CircuitHistory';
import { CircuitTrends } from './CircuitTrends';

/**
 * Each key must also be a key of scenes below, which is how a route finds its content; "as const"
 * lets the compiler check that.
 */
const TABS = [
  { key: 'history', title: 'History' },
  { key: 'stats', title: 'Stats' },
  { key: 'instruction', title: 'Instruction' },
] as const;

type CircuitHistoryTabViewProps = { circuitId: number; user: ViewedUser };

export function CircuitHistoryTabView({ circuitId, user }: CircuitHistoryTabViewProps) {
  const [tab, setTab] = useState(0);
  const detail = useCircuitDetailQuery({ userId: user.id, circuitId });
  const results = useCircuitHistoryQuery({ userId: user.id, circuitId });
  const [circuit, record] = [detail.currentData, results.currentData];
  useHeaderTitle(circuit?.title);

  // Asks for both again, whichever of the two failed.
  function retry() {
    detail.refetch();
    results.refetch();
  }
  // Errors matter only while one of the answers is missing: a failed reload with both at hand
  // leaves the tabs in place.
  if (!circuit || !record) {
    const error = detail.error ?? results.error;
    return error ? (
      <LoadFailed what="History" error={error} retry={retry} />
    ) : (
      <LoadingState customText="history" />
    );
  }
  const scenes = {
    history: <CircuitHistory record={record} user={user} />,
    stats: <CircuitTrends record={record} />,
    instruction: <Instruction exercises={circuit.exercises} />,
  };
  return (
    <TabListView
      routes={TABS}
      navigationIndex={tab}
      onIndexChange={setTab}
      renderScene={({ route }) => scenes[route.key]}
    />
  );
}
