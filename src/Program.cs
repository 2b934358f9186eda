return GameApp.HasFiles() ? Game.Run(GameApp.Options()) : 1;
