/*
 * Plays a walk without moving anybody: Activate notes the goal and returns Answer, and the walk
 * lasts until a test pushes true or false into Answer or completes it.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Handling;

/// <summary>A way to somewhere that ends as the test says.</summary>
public sealed class Walk : Component, IGoToBehaviour
{
    public Subject<bool> Answer { get; } = new();

    public List<Vector3> Goals { get; } = [];

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.GoTo, StandardBehaviourTags.Walk };

    public Observable<bool> Activate((Vector3, float) target)
    {
        Goals.Add(target.Item1);
        return Answer;
    }

    public void Stop()
    {
    }
}
