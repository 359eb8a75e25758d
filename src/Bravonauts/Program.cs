// Passes the arguments on and returns the game's result as exit code.
return Bravonauts.GameProgram.Run(args);
