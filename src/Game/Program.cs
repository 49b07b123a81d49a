/*
 * Runs the client and returns its result, disposing the signals afterwards.
 */
using VQ.Game;

using var signals = new StopSignals(GameLoop.Stop);
return Client.Run(args);
