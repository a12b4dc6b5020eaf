import { MessageChannel, receiveMessageOnPort, Worker } from 'node:worker_threads';
import type { Answer, Person, Question } from './server';

const channel = new MessageChannel();
const isAnswered = new Int32Array(new SharedArrayBuffer(4));
const server = new Worker(`${__dirname}/server.ts`, {
  workerData: { port: channel.port2, isAnswered },
  transferList: [channel.port2],
});
server.unref();

/** Asks the server and sleeps until it has answered: the same seed then always runs in the same order. */
export function ask<Reply extends Answer | Person>(question: Question): Reply {
  Atomics.store(isAnswered, 0, 0);
  channel.port1.postMessage(question);
  Atomics.wait(isAnswered, 0, 0);
  return receiveMessageOnPort(channel.port1)?.message;
}

export const stopServer = () => server.terminate();
