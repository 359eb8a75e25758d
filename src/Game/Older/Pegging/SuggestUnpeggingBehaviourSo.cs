using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>Asks whoever owns the peg on which the actor sits to take it off, and answers when that had time to happen.</summary>
public sealed class SuggestUnpeggingBehaviourSo : BehaviourSo<SuggestUnpeggingBehaviour, SuggestUnpeggingBehaviourSo>
{
    protected override void Register(IActor actor, SuggestUnpeggingBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class SuggestUnpeggingBehaviour(IActor actor, SuggestUnpeggingBehaviourSo settings)
    : ActorBehaviour<SuggestUnpeggingBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private const int FramesToGetOff = 5;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    public Observable<Unit> Activate() => Cold.Defer(() =>
    {
        if (Actor.GetActorComponent<IAnchoringComponent>() is { parentSnapPeg: { } peg })
        {
            snapPegService.SuggestActorUnpegging(Actor, peg);
        }

        return After.Frames(FramesToGetOff);
    });

    /// <summary>Whoever was asked has heard it already.</summary>
    public override void Stop() { }
}
