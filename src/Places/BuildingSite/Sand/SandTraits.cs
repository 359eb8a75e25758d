using System.Runtime.CompilerServices;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What only the fight in the sand knows of things.</summary>
internal static class SandTraits
{
    /// <summary>Heroes throw it, and it hurts the villain.</summary>
    public static readonly Trait Boulder = Named();

    /// <summary>What he is made of: it does him good.</summary>
    public static readonly Trait SandCake = Named();

    /// <summary>In the air, on its way to where it bursts.</summary>
    public static readonly Trait Thrown = Named();

    /// <summary>Of what calls everybody to the fight.</summary>
    public static readonly Trait Fight = Named();

    private static Trait Named([CallerMemberName] string name = "") => new() { Name = name };
}
