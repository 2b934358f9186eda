// Runs the game if its built content exists, and otherwise ends with exit code 1.
return GameApp.CheckContentExists() ? Game.Run(GameApp.CreateOptions()) : 1;
