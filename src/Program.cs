return GameApp.CheckContent() ? Game.Run(GameApp.Options()) : 1;
