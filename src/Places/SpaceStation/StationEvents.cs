using System.Runtime.CompilerServices;

namespace Bravonauts.Places.SpaceStation;

/// <summary>By what its corners tell each other.</summary>
internal static class StationEvents
{
    /// <summary>Is on while somebody is there whom the airlock can send home.</summary>
    public static readonly SceneEvent VisitorsWait = Named();

    /// <summary>Told once, at the press of the button.</summary>
    public static readonly SceneEvent AirlockOpens = Named();

    /// <summary>Told once, when a plant gets water in place of sun, or sun in place of water.</summary>
    public static readonly SceneEvent WrongNeedMet = Named();

    /// <summary>Is on while the lab's machine makes something.</summary>
    public static readonly SceneEvent MachineWorks = Named();

    /// <summary>Told once, when somebody has come into the lab.</summary>
    public static readonly SceneEvent LabIsNew = Named();

    private static SceneEvent Named([CallerMemberName] string name = "") => new() { Name = name };
}
