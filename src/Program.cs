if (Directory.Exists(Path.Combine(App.BuiltContentFolder, "builtin"))) return Game.Run(GameApp.Options());
Log.Error($"The game's files are missing in '{App.BuiltContentFolder}'. Please build or install it anew.");
return 1;
