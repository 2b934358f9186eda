return Game.Run(GameApp.Options());
