/*
 * Lays out one row with a push and an email switch, each acting on all settings of its channel at
 * once. Both read `isAllOn` and write through `turnAll` of the same `switches` object. A single
 * setting that is off makes its channel's switch show off, and the next tap then turns all of them
 * on.
 */
import { Paragraph } from '@/common/kit/text/Paragraph';
import { NotificationSettingsRowTemplate } from './NotificationSettingsRowTemplate';
import { NotificationSettingToggle } from './NotificationSettingToggle';
import type { SettingSwitches } from './useSettingSwitches';

type NotificationSettingsAllRowProps = { titleText?: string; switches: SettingSwitches };

/** Turns a whole channel. */
export const NotificationSettingsAllRow = ({
  titleText = 'All notifications',
  switches,
}: NotificationSettingsAllRowProps) => (
  <NotificationSettingsRowTemplate
    rowStyles={{ paddingVertical: 24 }}
    firstColumn={
      <Paragraph numberOfLines={1} adjustsFontSizeToFit>
        {titleText}
      </Paragraph>
    }
    secondColumn={
      <NotificationSettingToggle
        aria-label={`${titleText} as push`}
        checked={switches.isAllOn('push')}
        onPress={(enabled) => switches.turnAll('push', enabled)}
      />
    }
    thirdColumn={
      <NotificationSettingToggle
        aria-label={`${titleText} as email`}
        checked={switches.isAllOn('email')}
        onPress={(enabled) => switches.turnAll('email', enabled)}
      />
    }
  />
);
