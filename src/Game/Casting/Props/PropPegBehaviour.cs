/*
 * Turns the closeness of an active prop to a peg into a suggestion for the peg service. It changes
 * no owner itself; that is left to whoever accepts the suggestion, such as NonActorPropHandler.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers the dragged prop to the pegs that it comes near.</summary>
public sealed class PropPegBehaviour : PropBehaviour
{
    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    protected override void OnStart()
    {
        IProp prop = Get<IProp>()!;
        // AllowsProps is asked when a peg arrives in the stream, not again at each approach.
        Observable<ISnapPeg> pegs = snapPegService.AllSnapPegs.Each.Where(peg => peg.AllowsProps());
        new PegBehaviourSuggestedPeggingStream(pegs, IsActive, Get<IAnchoringComponent>()!, Get<ITouchInputComponent>()!, mainCamera,
            zPlane).SuggestedPeggingStream
            .Subscribe(suggestion =>
                snapPegService.SuggestPropPegging(prop, Nearest(suggestion.SnapPeg, suggestion.Anchors),
                    suggestion.SnapPeg, isManual: true))
            .AddTo(this);
    }

    /// <summary>
    /// Squared distances give the same order as real ones: 1 and 2 compare as 1 and 4. The list
    /// must not be empty, or MinBy throws.
    /// </summary>
    private static string Nearest(ISnapPeg peg, List<(string Anchor, Vector3 Place)> anchors) =>
        anchors.MinBy(anchor => Vector3.DistanceSquared(anchor.Place, peg.ApproachPosition())).Anchor;
}
