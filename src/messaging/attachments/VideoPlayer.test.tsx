import { fireEvent, render, screen } from '@testing-library/react';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { VideoPlayer } from './VideoPlayer';

jest.mock('@/core/usage/EventTrackingService');

test('a video that does not load is tried once more, then asks for a tap', () => {
  render(<VideoPlayer url="https://example.com/files/3fa9.mp4?via=https://" />);
  const fail = () => fireEvent.error(screen.getByLabelText('Video'));
  fail();
  fail();
  expect(screen.queryByLabelText('Video')).toBeNull();
  fireEvent.click(screen.getByRole('button', { name: 'Load the video again' }));
  fail();
  expect(screen.getByRole('button')).toBeTruthy();
  // The usage event leaves out the file's name: whoever knows the whole address can see the video.
  expect(JSON.stringify(jest.mocked(EventTrackingService.track).mock.calls)).not.toContain('3fa9');
});
