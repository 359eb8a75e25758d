// The game with the gallery's scenes beside its own.
return Bravonauts.GameProgram.Run(args, Gallery.GalleryScenes.Register);
