/*
 * Packs the gallery's content, prints any problems, then runs the game regardless.
 */
using Gallery;

foreach (var problem in TestGames.Pack(GalleryGame.Name)) Console.Error.WriteLine(problem);
return Game.Run(GalleryGame.Options(Path.Combine(Path.GetTempPath(), "gallery-data")));
