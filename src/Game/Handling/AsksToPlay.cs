/*
 * At a fixed interval, gathers the actors who are bored, humanoid, empty-handed, idle and in view,
 * then suggests one random gesture to one of them. When nobody qualifies, that turn passes and the
 * next one looks again.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>Now and then somebody in view who is bored waves or stamps, and so asks the child to play.</summary>
public sealed class AsksToPlay : Component
{
    private const float SecondsBetween = 9;

    /// <summary>The animator's layer of moves.</summary>
    private const int Body = 1;

    private static readonly BehaviourDescriptor[] Gestures =
        [Can.Wave, Can.Do("AttractAttention"), Can.Do("Impatient1"), Can.Do("Impatient2"), Can.Do("Impatient3")];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Refilled on each turn and kept only to spare a new list; it holds nothing of use between
    /// turns.
    /// </summary>
    private readonly List<IActor> bored = [];

    protected override void OnStart() => Every.Seconds(SecondsBetween).SelectMany(_ => Gesture()).Subscribe().AddTo(this);

    private Observable<Unit> Gesture()
    {
        bored.Clear();
        foreach (IActor actor in castingService.AllActors)
        {
            if (actor.Has(Traits.Bored) && actor.Has(Traits.Humanoid) && !actor.Has(Traits.HoldingItem) && StandsIdle(actor)
                && actor.IsSeenBy(mainCamera))
            {
                bored.Add(actor);
            }
        }

        return bored.Count == 0 ? Observable.Empty<Unit>() : Rng.Pick(Gestures).Suggest(castingService, Rng.Pick(bored));
    }

    /// <summary>
    /// The next state must be null as well, since an animator already blending out of Idle still
    /// reports Idle as its current state.
    /// </summary>
    private static bool StandsIdle(IActor actor) =>
        actor.GetActorComponent<IAnimatorComponent>()?.Animator is { } animator && animator.CurrentState(Body).Name == "Idle"
            && animator.NextState(Body) == null;
}
