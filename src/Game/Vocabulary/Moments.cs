using System.Runtime.CompilerServices;
using Bravonauts.Behaviours;

namespace Bravonauts;

/// <summary>Moments of moves that activities can wait for. Clips mark them by these names.</summary>
public static class Moments
{
    /// <summary>The thing leaves the hand.</summary>
    public static readonly BehaviourEmission Release = Named();
    public static readonly BehaviourEmission Shot = Named();
    public static readonly BehaviourEmission Grab = Named();
    public static readonly BehaviourEmission Impact = Named();
    public static readonly BehaviourEmission Lifted = Named();
    public static readonly BehaviourEmission Shown = Named();
    public static readonly BehaviourEmission Click = Named();

    /// <summary>What matters has been done: something new can begin.</summary>
    public static readonly BehaviourEmission Ready = Named();

    // Somebody drinks power: a line to his right, one to his left, and he is full.
    public static readonly BehaviourEmission LineRight = Named();
    public static readonly BehaviourEmission LineLeft = Named();
    public static readonly BehaviourEmission Charged = Named();

    public static IReadOnlyList<BehaviourEmission> All { get; } =
        [Release, Shot, Grab, Impact, Lifted, Shown, Click, Ready, LineRight, LineLeft, Charged];

    private static BehaviourEmission Named([CallerMemberName] string name = "") => new() { Name = name.ToLowerInvariant() };
}
