using System.Runtime.CompilerServices;

namespace Bravonauts.Places.Underwater;

/// <summary>What only the sea knows of its people.</summary>
internal static class SeaTraits
{
    /// <summary>Sits in the submarine.</summary>
    public static readonly Trait SubmarineDriver = Named();

    /// <summary>Has lost his way in a cave.</summary>
    public static readonly Trait Diver = Named();

    /// <summary>Helps somebody.</summary>
    public static readonly Trait OnMission = Named();

    /// <summary>Brings somebody what he lacks.</summary>
    public static readonly Trait PickingUp = Named();

    /// <summary>Sees something that he can blast.</summary>
    public static readonly Trait ReadyToBlast = Named();

    private static Trait Named([CallerMemberName] string name = "") => new() { Name = name };
}
