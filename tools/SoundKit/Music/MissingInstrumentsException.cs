namespace SoundKit;

/// <summary>A sound has notes, and nobody is there to play them.</summary>
public sealed class MissingInstrumentsException(string file)
    : Exception($"The instruments are missing in {file}: sudo apt-get install fluid-soundfont-gm");
