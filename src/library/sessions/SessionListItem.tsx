import { Pressable, StyleSheet, View } from 'react-native';
import { AddToCalendarButton } from '@/calendar/adding/AddToCalendarButton';
import type { Addition } from '@/calendar/adding/addToCalendar';
import { isDay } from '@/common/age';
import { ThreeDotMenuButton } from '@/common/kit/buttons/ThreeDotMenuButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { H3 } from '@/common/kit/text/H3';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { launchActionSheet, type MenuOption } from '@/common/kit/windows/launchActionSheet';
import { capitalizeEachWord } from '@/common/text';
import { useProfileImageUrl } from '@/core/user/useProfileImageUrl';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { afterWindows } from '@/platform/windows/windows';
import { PreviewModal } from './PreviewModal';
import { SessionPreview } from './SessionPreview';
import { usePreview } from './usePreview';

type SessionListItemProps = {
  workoutId: number;
  title: string;
  /** The session's day, if it stands on a calendar. */
  date?: string;
  /** What it consists of. */
  contents: string[];
  addition: Addition;
  menu: MenuOption[];
  /** A menu's choice is being carried out. */
  isBusy: boolean;
  /** Opens the editor, which only templates have. */
  edit?: () => void;
  /** Called before its preview opens. */
  onOpen?: () => void;
};

/** One of the person's own sessions: to look at, to put on a calendar, and with a menu. */
export function SessionListItem({
  workoutId,
  title,
  date,
  contents,
  addition,
  menu,
  isBusy,
  edit,
  onOpen,
}: SessionListItemProps) {
  const name = title || 'Session';
  // Without a title, or with a day for one, a session is told from others by what it holds: a screen reader says that.
  const subject = title && !isDay(title) ? title : [name, ...contents].join(', ');
  const preview = usePreview(name, addition);
  const picture = <Avatar url={useProfileImageUrl()} />;

  function open() {
    onOpen?.();
    preview.open();
    trackLibraryAction('Session List View', 'Open Session Preview', title);
  }

  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={`Preview ${subject}`}
        onPress={open}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
      />
      {picture}
      <View style={styles.text}>
        <View style={styles.titleRow}>
          <View style={styles.title}>
            <H3 numberOfLines={2} style={styles.titleText}>
              {name}
            </H3>
          </View>
          <AddToCalendarButton title={subject} onPress={preview.addToCalendar} />
          <ThreeDotMenuButton
            aria-label={`Menu of ${subject}`}
            isBusy={isBusy}
            onPress={() => launchActionSheet(title, menu)}
          />
        </View>
        <View style={styles.still}>
          {date && <Paragraph style={styles.date}>{date}</Paragraph>}
          <Paragraph numberOfLines={2} style={styles.contents}>
            {capitalizeEachWord(contents.join(', '))}
          </Paragraph>
        </View>
      </View>
      <PreviewModal
        preview={preview}
        logo={picture}
        edit={
          edit &&
          (() => {
            preview.close();
            afterWindows(edit);
            trackLibraryAction('Session Preview', 'Edit', title);
          })
        }
      >
        <SessionPreview workoutId={workoutId} />
      </PreviewModal>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedTopLeft,
    gap: 1.5 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.GRAY,
    backgroundColor: COLORS.WHITE,
  },
  pressed: { backgroundColor: COLORS.BACKGROUND_GRAY },
  text: { flex: 1, pointerEvents: 'box-none' },
  titleRow: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, pointerEvents: 'box-none' },
  // These styles are for views around the texts: on Android a text itself takes the touches that are meant for the row.
  title: { flex: 1, pointerEvents: 'none' },
  still: { pointerEvents: 'none' },
  titleText: { color: COLORS.BLUE },
  date: { fontFamily: FontStyles.italicFont, fontSize: 12 },
  contents: { marginTop: PADDING_INCREMENT / 2, fontSize: 14 },
});
