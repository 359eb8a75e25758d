using System.Runtime.CompilerServices;

namespace Bravonauts.Places.RobotTraining;

/// <summary>What only the robot training knows of actors.</summary>
internal static class RobotTraits
{
    /// <summary>Waits on the course for something that a hero brings.</summary>
    public static readonly Trait Wisher = Named();

    private static Trait Named([CallerMemberName] string name = "") => new() { Name = name };
}
