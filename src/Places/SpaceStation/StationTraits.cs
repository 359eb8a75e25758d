using System.Runtime.CompilerServices;

namespace Bravonauts.Places.SpaceStation;

/// <summary>What only the station knows of actors and activities.</summary>
internal static class StationTraits
{
    public static readonly Trait Alien = Named();

    /// <summary>Has come out of space, and goes back there through the airlock.</summary>
    public static readonly Trait FromSpace = Named();

    /// <summary>Of the game at the console.</summary>
    public static readonly Trait AsteroidGame = Named();

    /// <summary>Of the pipe along the ceiling, for those who would rather sleep.</summary>
    public static readonly Trait CeilingPipe = Named();

    public static readonly Trait Plant = Named();
    public static readonly Trait Seed = Named();
    public static readonly Trait WateringCan = Named();

    /// <summary>Of a plant that is awake.</summary>
    public static readonly Trait FullyGrown = Named();

    public static readonly Trait LabBrick = Named();

    /// <summary>Of a brick that the machine has swallowed.</summary>
    public static readonly Trait InMachine = Named();

    /// <summary>Has come out of the machine.</summary>
    public static readonly Trait LabToy = Named();

    /// <summary>Tastes whatever the lab makes.</summary>
    public static readonly Trait Taster = Named();

    private static Trait Named([CallerMemberName] string name = "") => new() { Name = name };
}
