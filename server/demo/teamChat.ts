/*
 * Fills the channel of the varsity team with forty evenings of talk and leaves a notification for
 * `admin` with each message. The talks are lines of text, split into messages when the module
 * loads; read() then separates the words of a message from what is attached. Teammates take turns
 * by a fixed calculation, so the same list of people gives the same speakers. The last talk gets a
 * thread of answers and some reactions, which need the id remembered in the loop.
 */
import { previewOf } from '../rules/messages.ts';
import { PHOTO, VIDEOS } from './pictures.ts';
import type { World } from './world.ts';

const TEAM_MESSAGE = 3;

/** An evening's talk a line: somebody begins, two answer. What is sent along stands behind an "@". */
const TALKS = `
Anyone up for the early slot tomorrow? | Me, if there is coffee. | There is always coffee.
Who has the small plates? | In the blue box behind the rack. | Found them, thanks.
The new bar bites. | Chalk helps. | So does whining less.
Is the gym open on the holiday? | From nine to noon. | See you there.
Hit five plates today! | Massive! | Video or it did not happen.
My wrists hurt in the front squat. | Let the elbows do the work. | Straps around the bar helped me.
Does the circuit count for the board? | Yes, total time. | Then I need new shoes.
Lost a black hoodie. | Hanging at the door. | Legend.
How long do you rest on heavy days? | Three minutes. | Until I can read the clock again.
Who can spot me at five? | I can. | Me too, bench two.
Anybody else sore from the lunges? | I take the lift today. | Stairs down are worse.
What do you eat before squats? | Rice and eggs. | Toast with honey, an hour before.
Is it deload week? | You wish. | Next one.
The rower on the left squeaks again. | Oil is in the drawer. | Done, quiet as a mouse.
Who is driving to the meet? | I have three seats. | Taking one.
Belt or no belt for triples? | Belt from eighty percent. | This one made it clear: https://www.youtube.com/watch?v=aqz-KE-bpKQ
I forgot my lock code. | Ask at the desk. | It is your birthday, like everybody’s.
Anyone tried the pause squats? | Two seconds feel like ten. | They fixed my bottom position.
Team photo on Friday? | Bring the white shirts. | Mine used to be white.
Rain all week, run inside? | Treadmills are free at six. | I run in the rain.
What is a good time for the row? | Under two minutes is fine. | Breathe out on the pull.
Pull-ups stuck at eight. | More sets, fewer reps. | Slow ones down did it for me.
Who left the bands on the floor? | Sorry, back in a minute. | All tidy now.
Next week we test, right? | Squat on the first day. | Sleep early, people.
My knee clicks, does yours? | Clicks are fine, pain is not. | Tell the coach anyway.
Shoes for deadlifts? | Socks. | Flat ones, anything flat.
Can we get a second kettlebell of 24? | Ordered. | Finally!
Somebody has my foam roller. | The grey one? On the mats. | That is the one.
Is the session up for next week? | Coach is on it. | I see it now.
First muscle-up today! | No way! | Teach me.
Two more sleeves in the lost box. | One is mine. | The other one too.
Morning group beat our time. | By how much? | Twelve seconds, we can do that.
How heavy for the carry? | So that forty yards are hard. | And do not set it down.
Took a rest day. | Good. | I should as well.
Anyone stretching after? | Ten minutes on the mats. | I bring the speaker.
Birthday burpees for Dana? @gif-trophy | One for each year. | I am twelve this year.
Grip gives up before my back. | Hook grip, it hurts for a week. | More on https://example.com/grip before you try.
Are these deep enough? @morning | Deeper. | Better? @evening
The rack is free! @photo | @gif-flame | On my way. @gif-coffee
Great work today, everybody. | That last round! | Same again on the next one?
`
  .trim()
  .split('\n')
  .map((talk) => talk.split(' | '));

/**
 * The names that may follow an "@", apart from those beginning with "gif-". A name that is missing
 * here leaves the message without its attachment, and no error tells of it.
 */
const FILES: { [name: string]: string } = { photo: PHOTO, morning: VIDEOS[0], evening: VIDEOS[1] };

function read(message: string) {
  const [text, attached = ''] = message.split(/ ?@/);
  // Whoever reads it gets the address that they reach the server by.
  const gif = attached.startsWith('gif-') ? `GIF: http://localhost/files/${attached}.gif` : '';
  return { content: text + gif, imageUrl: FILES[attached] ?? null };
}

const ANSWERS = ['You too!', 'Felt great.', 'My legs disagree.', 'See you on the next one.'];

/** Varsity's channel, which `admin` has not opened for weeks. */
export function addTeamChat({ db, people, calendars, day, moment }: World) {
  // This one stream holds the talks, the answers and the reactions.
  const stream_id = db.insert('stream', { team_id: calendars.varsity });
  let latest = 0;
  // One talk an evening, the last of them yesterday: with forty talks, index 0 falls 40 days back
  // and index 39 one day back.
  for (const [index, talk] of TALKS.entries()) {
    for (const [place, message] of talk.entries()) {
      const { content, imageUrl } = read(message);
      // Steps of four within a talk give it three speakers, unless the number of teammates is 1,
      // 2, 4 or 8: then the third message comes from whoever began.
      const user_id = people.teammates[(5 * index + 4 * place) % people.teammates.length];
      // The three messages of a talk stand at 20:10, 20:17 and 20:24.
      const timestamp = moment(day(index - TALKS.length), `20:${10 + 7 * place}`);
      const id = db.insert('comment', { stream_id, user_id, content, imageUrl, timestamp });
      // Keeps the opening message of a talk. After the loops that is the opening of the last one,
      // which the answers and reactions below belong to.
      if (place === 0) latest = id;
      db.insert('notification', {
        user_id: people.admin,
        actor_id: user_id,
        notificationEventEnum: TEAM_MESSAGE,
        timestampCreated: timestamp,
        title: 'New message in Varsity',
        body: previewOf({ content, imageUrl }),
      });
    }
  }

  // The evening of the last talk, from 20:30 on and so after its final message. `minute` has to
  // stay below 30 to give a valid time.
  const answeredAt = (minute: number) => moment(day(-1), `20:${30 + minute}`);
  for (const [index, content] of ANSWERS.entries()) {
    // Takes the teammates at 1, 3, 5 and 7, so there must be at least eight of them.
    const user_id = people.teammates[2 * index + 1];
    db.insert('comment', { stream_id, parent_id: latest, user_id, content, timestamp: answeredAt(index) });
  }
  // Two people share reaction 1, and one of them adds reaction 2, so the message shows both a
  // count above one and two reactions by the same person.
  for (const [user_id, reactionId] of [
    [people.coach, 1],
    [people.kim, 1],
    [people.kim, 2],
  ]) {
    // Minute 9 puts the reactions at 20:39, after the answers, which end at 20:33.
    db.insert('reaction', { comment_id: latest, stream_id, user_id, reactionId, timestamp: answeredAt(9) });
  }
}
