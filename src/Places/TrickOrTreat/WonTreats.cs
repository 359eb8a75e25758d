namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// The games behind the doors of the greedy house. Whoever wins one writes its number under <see cref="Key"/> into what is remembered
/// until the child goes home; back in the foyer, the treat is handed over.
/// </summary>
internal static class WonTreats
{
    public const string Key = "recoveredCandy";

    public const int Cups = 0;
    public const int Laser = 1;
    public const int Maze = 2;
}
