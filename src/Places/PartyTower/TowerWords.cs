namespace Bravonauts.Places.PartyTower;

/// <summary>What happens in the tower, for all who want to answer to it.</summary>
internal static class TowerEvents
{
    /// <summary>Somebody holds something that the giant table would like. Lasts.</summary>
    public static readonly SceneEvent FoodIsAbout = new() { Name = "Food for the table is about" };

    /// <summary>Something was carried onto the giant table. Lasts from then on.</summary>
    public static readonly SceneEvent TableIsLaid = new() { Name = "The giant table is laid" };

    /// <summary>The circuit was repaired, and the tower celebrates it. Lasts.</summary>
    public static readonly SceneEvent CircuitCelebration = new() { Name = "The tower has light again" };

    /// <summary>The broken door lamp would like to be looked at.</summary>
    public static readonly SceneEvent CircuitInvitation = new() { Name = "The door lamp calls" };

    /// <summary>The child has caught balloons since it left the menu. Lasts.</summary>
    public static readonly SceneEvent BalloonsCaught = new() { Name = "Balloons were caught" };

    public static readonly SceneEvent BalloonsCelebrated = new() { Name = "Caught balloons were celebrated" };
}

/// <summary>What is remembered between the tower's rooms, until the child goes home.</summary>
internal static class TowerMemory
{
    /// <summary>How many balloons were caught in the latest hunt.</summary>
    public const string Balloons = "Balloon";

    /// <summary>How many circuits were repaired and not celebrated yet.</summary>
    public const string CircuitPuzzleWins = "circuitPuzzleWins";
}
