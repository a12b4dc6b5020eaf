import { COLORS } from '@/common/kit/look/theme';
import {
  RefreshControl as PlatformRefreshControl,
  type RefreshControlProps,
} from '@/platform/scrolling/RefreshControl';

/** Pulling a list down loads it again. Goes into the `refreshControl` of the list. */
export function RefreshControl(props: RefreshControlProps) {
  return (
    <PlatformRefreshControl
      tintColor={COLORS.FOREGROUND}
      colors={[COLORS.FOREGROUND]}
      progressBackgroundColor={COLORS.BACKGROUND_GRAY}
      {...props}
    />
  );
}
