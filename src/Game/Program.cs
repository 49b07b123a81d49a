return VQ.Game.Client.Run(args);
