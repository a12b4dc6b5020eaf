import { useEffect, useEffectEvent, useRef } from 'react';

type WidgetFrameProps = {
  html: string;
  site: string;
  title: string;
  height: number;
  onAnswer: (text: string) => void;
};

const ANSWER = "<script>const answer = (text) => parent.postMessage(text, '*');</script>";

/** Somebody else's widget within a screen of ours. Its frame is sandboxed, so that it can't read what the app has stored. */
export function WidgetFrame({ html, title, height, onAnswer }: WidgetFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    // Any window can send messages to this one.
    if (source === frame.current?.contentWindow && typeof data === 'string') onAnswer(data);
  });
  useEffect(() => {
    const listener = (message: MessageEvent) => hear(message);
    addEventListener('message', listener);
    return () => removeEventListener('message', listener);
  }, []);
  return (
    <iframe
      ref={frame}
      title={title}
      srcDoc={ANSWER + html}
      sandbox="allow-scripts allow-forms allow-popups"
      style={{ width: '100%', height, border: 0, colorScheme: 'auto' }}
    />
  );
}
