using Gallery;

return Game.Run(GalleryScene.Options(args));
