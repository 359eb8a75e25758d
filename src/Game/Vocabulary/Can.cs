using System.Runtime.CompilerServices;
using Bravonauts.Casting;

namespace Bravonauts;

/// <summary>
/// What activities can ask characters for, by tag. Who can do what stands in the content's abilities;
/// every move of the shared animator can be asked for too: <c>Can.Do(Emotions.Salute)</c>.
/// </summary>
public static class Can
{
    public static readonly BehaviourDescriptor GoTo = Named();
    public static readonly BehaviourDescriptor JumpTo = Named();
    public static readonly BehaviourDescriptor TurnTo = Named();
    public static readonly BehaviourDescriptor RunInPlace = Named();
    public static readonly BehaviourDescriptor Fall = new() { mustHaves = [Tag(nameof(Fall))], cannotHaves = [Tag(nameof(FromHigh))] };

    /// <summary>The same with time to show something: whoever has a way of its own of coming down takes that.</summary>
    public static readonly BehaviourDescriptor FromHigh = new() { mustHaves = [Tag(nameof(Fall))], niceToHaves = [Tag(nameof(FromHigh))] };
    public static readonly BehaviourDescriptor SlowFall = Named();
    public static readonly BehaviourDescriptor FloatTo = Named();

    /// <summary>Up and down in the air.</summary>
    public static readonly BehaviourDescriptor Bob = Named();

    public static readonly BehaviourDescriptor Sit = Named();

    /// <summary>Lies back at its ease.</summary>
    public static readonly BehaviourDescriptor Recline = Named();
    public static readonly BehaviourDescriptor Drag = Named();
    public static readonly BehaviourDescriptor Peg = Named();
    public static readonly BehaviourDescriptor HoldRight = Named();
    public static readonly BehaviourDescriptor HoldLeft = Named();

    /// <summary>Holds a thing straight ahead: a lamp, a hose.</summary>
    public static readonly BehaviourDescriptor PointRight = Named();
    public static readonly BehaviourDescriptor PointLeft = Named();
    public static readonly BehaviourDescriptor Eat = Named();
    public static readonly BehaviourDescriptor Drink = Named();
    public static readonly BehaviourDescriptor Sleep = Named();
    public static readonly BehaviourDescriptor Dance = Named();

    /// <summary>One dance after the other.</summary>
    public static readonly BehaviourDescriptor KeepDancing = Named();

    /// <summary>Something high that takes the hero off the ground, its own if it has one. Only for who has it to itself.</summary>
    public static readonly BehaviourDescriptor Stunt = new() { mustHaves = [Tag(nameof(Stunt))], niceToHaves = [Tag("OwnStunt")] };

    // Feelings and gestures.
    public static readonly BehaviourDescriptor Wave = Named();
    public static readonly BehaviourDescriptor Happy = Named();
    public static readonly BehaviourDescriptor Cheer = Named();
    public static readonly BehaviourDescriptor Laugh = Named();

    /// <summary>What it is best at.</summary>
    public static readonly BehaviourDescriptor ShowOff = Named();
    public static readonly BehaviourDescriptor Sad = Named();
    public static readonly BehaviourDescriptor NegativeReaction = Named();
    public static readonly BehaviourDescriptor FreakOut = Named();
    public static readonly BehaviourDescriptor LoseBalance = Named();
    public static readonly BehaviourDescriptor FallOver = Named();
    public static readonly BehaviourDescriptor Taunt = Named();
    public static readonly BehaviourDescriptor Threaten = Named();
    public static readonly BehaviourDescriptor Hit = Named();
    public static readonly BehaviourDescriptor AimRight = Named();
    public static readonly BehaviourDescriptor AimLeft = Named();

    /// <summary>What only some can do, such as "WebSwing". Nothing happens if nobody can.</summary>
    public static BehaviourDescriptor Do(string tag) => new() { mustHaves = [Tag(tag)] };

    private static ScriptableBehaviourTag Tag(string name) => new() { Name = name };

    private static BehaviourDescriptor Named([CallerMemberName] string tag = "") => Do(tag);
}
