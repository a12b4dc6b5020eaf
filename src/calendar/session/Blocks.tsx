/*
 * Draws the blocks of a session or a plan, the prescribed ones first and the added ones under a
 * heading of their own. Blocks passes its settings down to Block, which chooses between one row
 * for a circuit and a row per exercise. Whether launchBlock is given decides if a block can be
 * opened and edited. The button for that lies behind the rows, so the styles here must let taps
 * through wherever a row has no use for them.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { GREEN_TEXT_COLOR } from '@/common/kit/look/typography';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { H4 } from '@/common/kit/text/H4';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isLeaderboardValueSet, leaderboardEnumToText } from '@/common/parameterTypes';
import { blockLetter } from '@/common/text';
import { UnitConversionUtility } from '@/common/units';
import { isCircuit } from '@/training/completion';
import type { TrainingBlock } from '@/training/trainingTransform';
import { CircuitRow } from './CircuitRow';
import { ExerciseRows } from './ExerciseRows';

/** What the rollup shows of a block, logged or only planned. */
export type RollupBlock = Pick<
  TrainingBlock,
  | 'id'
  | 'sessionId'
  | 'title'
  | 'instruction'
  | 'notes'
  | 'completed'
  | 'exercises'
  | 'isPlainText'
  | 'isAdded'
  | 'isMetric'
  | 'hasLeaderboard'
  | 'leaderboardType'
  | 'leaderboardValue'
  | 'workoutSetId'
>;

type BlocksProps = {
  prescribedBlocks?: RollupBlock[];
  addedBlocks?: RollupBlock[];
  /** Without it the rollup is read-only. */
  launchBlock?: (blockId: number) => void;
  /** Opens what lies behind such a read-only rollup. */
  openBehind?: () => void;
  /** The blocks list exercises of a coach's plan, not of an athlete's session. */
  hasWorkoutSetExercises?: boolean;
  /** Such exercises show all that is planned, not only how many sets. */
  hasPrescriptions?: boolean;
  /** The session lies on the user's own personal calendar. */
  isAthleteCalendar?: boolean;
};

export function Blocks({
  prescribedBlocks = [],
  addedBlocks = [],
  launchBlock,
  openBehind,
  hasWorkoutSetExercises = false,
  hasPrescriptions = false,
  isAthleteCalendar = false,
}: BlocksProps) {
  // Called once per list, so letters start again at A for the added blocks. The first block gets
  // false in place of a divider, which React draws as nothing: three blocks have two dividers
  // between them. The dividers need keys of their own, as they are siblings of the blocks.
  const drawBlocks = (blocks: RollupBlock[]) =>
    blocks.flatMap((block, index) => [
      index > 0 && <Divider key={`above ${block.id}`} />,
      <Block
        key={block.id}
        block={block}
        index={index}
        launchBlock={launchBlock && (() => launchBlock(block.id))}
        openBehind={openBehind}
        hasWorkoutSetExercises={hasWorkoutSetExercises}
        hasPrescriptions={hasPrescriptions}
        isAthleteCalendar={isAthleteCalendar}
      />,
    ]);
  // The heading comes with its own divider, because drawBlocks puts none above its first block.
  // With no added blocks, neither appears.
  return (
    <>
      {drawBlocks(prescribedBlocks)}
      {addedBlocks.length > 0 && (
        <>
          <Divider />
          <BlockTitle title="Added Exercises" />
          {drawBlocks(addedBlocks)}
        </>
      )}
    </>
  );
}

type BlockProps = {
  block: RollupBlock;
  index: number;
  /**
   * Already bound to the id of this block, and left undefined when the rollup is read-only.
   */
  launchBlock?: () => void;
  openBehind?: () => void;
  hasWorkoutSetExercises: boolean;
  hasPrescriptions: boolean;
  isAthleteCalendar: boolean;
};

function Block({
  block,
  index,
  launchBlock,
  openBehind,
  hasWorkoutSetExercises,
  hasPrescriptions,
  isAthleteCalendar,
}: BlockProps) {
  const blockLabel = blockLetter(index);
  // Such a block is drawn as one row with its title inside, so it needs no title line above.
  const isWhole = isCircuit(block);
  // The title also stays away for added blocks, which stand under a shared heading, and on the
  // user's own calendar. A leaderboard still brings up the line, then with the score alone.
  const showBlockTitle = !block.isAdded && !isAthleteCalendar && !isWhole;
  const isReadOnly = !launchBlock;
  // Text with links keeps its taps from the button behind it, so CircuitRow gets the action
  // directly. It is launchBlock where there is one, and openBehind only for a read-only rollup,
  // where no button is drawn here.
  return (
    <View>
      {launchBlock && (
        // Behind the rows, not around them: they hold buttons and links of their own.
        <Pressable
          role="button"
          aria-label={`Log block ${blockLabel}, ${block.title}`}
          onPress={launchBlock}
          style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
        />
      )}
      <View style={styles.rows}>
        {(showBlockTitle || block.hasLeaderboard) && (
          <BlockTitle title={block.title} showBlockTitle={showBlockTitle}>
            {block.hasLeaderboard && <Score block={block} />}
          </BlockTitle>
        )}
        <View style={styles.spacer} />
        {isWhole ? (
          <CircuitRow
            block={block}
            blockLabel={blockLabel}
            canRemove={isAthleteCalendar && !isReadOnly}
            onPressText={launchBlock ?? openBehind}
          />
        ) : (
          <ExerciseRows
            block={block}
            blockLabel={blockLabel}
            isReadOnly={isReadOnly}
            hasWorkoutSetExercises={hasWorkoutSetExercises}
            hasPrescriptions={hasPrescriptions}
            isAthleteCalendar={isAthleteCalendar}
          />
        )}
      </View>
    </View>
  );
}

type BlockTitleProps = { title: string; showBlockTitle?: boolean; children?: React.ReactNode };

/**
 * The title shows unless it is turned off, which is why the heading of the added exercises passes
 * nothing but its text.
 */
function BlockTitle({ title, showBlockTitle = true, children }: BlockTitleProps) {
  return (
    <View style={styles.titleRow}>
      {showBlockTitle && <H4 style={styles.title}>{title}</H4>}
      {children}
    </View>
  );
}

/** The score of a block, or the kind of score to go for. */
function Score({ block }: { block: RollupBlock }) {
  // The default of 0 stands in for a type that is undefined, not for one that is null.
  const { leaderboardType = 0, leaderboardValue, isMetric } = block;
  // One test decides both colour and words: a recorded value is green and formatted in the block's
  // units, and without one the kind of score follows "For" in blue.
  const isRecorded = isLeaderboardValueSet(leaderboardValue);
  const color = isRecorded ? GREEN_TEXT_COLOR : COLORS.BLUE;
  return (
    <View style={styles.score}>
      <TrophyIcon fillColor={color} height={14} />
      <Paragraph style={[styles.scoreText, { color }]}>
        {isRecorded
          ? UnitConversionUtility.formatValue(leaderboardType, leaderboardValue, true, isMetric)
          : `For ${leaderboardEnumToText(leaderboardType)}`}
      </Paragraph>
    </View>
  );
}

function Divider() {
  return <View style={styles.divider} />;
}

/**
 * The spacer and title line ignore taps themselves, while rows ignores them just for its own area
 * and leaves its children theirs. Without this the content would cover the button behind it. The
 * auto margin keeps a score at the right edge even when no title stands before it.
 */
const styles = StyleSheet.create({
  rows: { pointerEvents: 'box-none' },
  spacer: { height: PADDING_INCREMENT, pointerEvents: 'none' },
  pressed: { backgroundColor: COLORS.BACKGROUND_GRAY, borderRadius: 8 },
  titleRow: { ...Layout.rowRowSpaceBetween, minHeight: 24, pointerEvents: 'none' },
  title: { flexShrink: 1 },
  score: { ...Layout.rowRowJustifiedRight, marginLeft: 'auto' },
  scoreText: { fontSize: 16, fontWeight: 'bold', marginLeft: 4 },
  divider: {
    height: StyleSheet.hairlineWidth,
    marginVertical: PADDING_INCREMENT,
    backgroundColor: COLORS.LIGHT_GRAY,
  },
});
