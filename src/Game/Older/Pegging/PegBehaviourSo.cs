using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// While a finger drags the actor, suggests it to each free peg that it comes near; whoever owns the peg decides. Seats that look for
/// themselves, such as <see cref="Seats.ComposablePeggedActivity"/>, need none of this.
/// </summary>
public sealed class PegBehaviourSo : BehaviourSo<PegBehaviour, PegBehaviourSo>
{
    protected override void Register(IActor actor, PegBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class PegBehaviour(IActor actor, PegBehaviourSo settings) : SimpleBehaviour<PegBehaviourSo>(actor, settings)
{
    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    protected override void OnActive(CompositeDisposable work)
    {
        Observable<ISnapPeg> pegs = snapPegService.AllSnapPegs.Each.Where(static peg => peg.AllowsActors());
        new PegBehaviourSuggestedPeggingStream(pegs, IsActive, Need<IAnchoringComponent>(), Need<ITouchInputComponent>(), mainCamera,
            zPlane).SuggestedPeggingStream
            .Subscribe(suggestion =>
            {
                Vector3 seat = suggestion.SnapPeg.ApproachPosition();
                string nearest = suggestion.Anchors.MinBy(anchor => Vector3.DistanceSquared(anchor.Place, seat)).Anchor;
                snapPegService.SuggestActorPegging(Actor, nearest, suggestion.SnapPeg);
            })
            .AddTo(work);
    }
}
