import type { World } from './world.ts';

const TEAM_MESSAGE = 3;

/** An evening's talk a line: somebody begins, two answer. */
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
Belt or no belt for triples? | Belt from eighty percent. | No belt, more ego.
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
The clock is five minutes fast. | That explains my times. | Fixed.
Birthday burpees for Dana? | One for each year. | I am twelve this year.
Grip gives up before my back. | Hook grip, it hurts for a week. | Then never again.
Can I move my session to tomorrow? | In the menu of the session. | Works, thanks.
Great work today, everybody. | That last round! | Same again on the next one?
`
  .trim()
  .split('\n')
  .map((talk) => talk.split(' | '));

/** Varsity's channel, which `admin` has not opened for weeks. */
export function addTeamChat({ db, people, calendars, day, moment }: World) {
  const stream_id = db.insert('stream', { team_id: calendars.varsity });
  for (const [index, talk] of TALKS.entries()) {
    for (const [place, content] of talk.entries()) {
      const user_id = people.teammates[(5 * index + 4 * place) % people.teammates.length];
      const timestamp = moment(day(index - TALKS.length), `20:${10 + 7 * place}`);
      db.insert('comment', { stream_id, user_id, content, timestamp });
      db.insert('notification', {
        user_id: people.admin,
        actor_id: user_id,
        notificationEventEnum: TEAM_MESSAGE,
        timestampCreated: timestamp,
        title: 'New message in Varsity',
        body: content,
      });
    }
  }
}
