using System.Runtime.CompilerServices;

namespace Bravonauts.Places.RobotTraining;

/// <summary>By what the corners of the pack tell each other.</summary>
internal static class RobotEvents
{
    /// <summary>The child comes from the main menu.</summary>
    public static readonly SceneEvent ComesFromMenu = Named();

    /// <summary>The child comes back from one of the games.</summary>
    public static readonly SceneEvent ComesBack = Named();

    public static readonly SceneEvent LeaveRange = Named();

    /// <summary>Somebody has shot for a while, and is back.</summary>
    public static readonly SceneEvent PracticeIsOver = Named();

    private static SceneEvent Named([CallerMemberName] string name = "") => new() { Name = name };
}
