/*
 * Joins every peg that arrives in a stream with the drags of one thing, and emits the peg with the
 * anchors that would snap to it. Each peg is tested on its own, so a single drag update can bring
 * several suggestions. Nothing is pegged here; that is left to the subscriber.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Tells for one dragged thing onto which pegs it could snap now, and by which of its anchors.</summary>
public sealed class PegBehaviourSuggestedPeggingStream
{
    private readonly IAnchoringComponent anchoringComponent;
    private readonly Camera mainCamera;
    private readonly IDragZPlaneProvider zPlane;

    public PegBehaviourSuggestedPeggingStream(
        Observable<ISnapPeg> snapPegStream,
        ReadOnlyObservableValue<bool> active,
        IAnchoringComponent anchoringComponent,
        ITouchInputComponent touchInputComponent,
        Camera mainCamera,
        IDragZPlaneProvider zPlane)
    {
        this.anchoringComponent = anchoringComponent;
        this.mainCamera = mainCamera;
        this.zPlane = zPlane;
        // Both the thing and the peg are checked again at each drag update, since either may be
        // taken between two of them. A destroyed peg ends its own part and leaves the others
        // running.
        SuggestedPeggingStream = snapPegStream.SelectMany(peg => touchInputComponent.OnDragUpdate
            .Where(_ => active.Value && !anchoringComponent.IsPegged())
            .Select(pointer => (SnapPeg: peg, Anchors: AnchorsThatSnap(peg, pointer)))
            .Where(suggestion => suggestion.Anchors.Count > 0 && !peg.PeggedActors.Value.Exists())
            .Until(peg.OnDestroyed));
    }

    public Observable<(ISnapPeg SnapPeg, List<(string Anchor, Vector3 Place)> Anchors)> SuggestedPeggingStream { get; }

    private List<(string Anchor, Vector3 Place)> AnchorsThatSnap(ISnapPeg peg, PointerData pointer)
    {
        List<(string Anchor, Vector3 Place)> found = [];
        foreach (string anchor in anchoringComponent.Anchors)
        {
            // A peg without a type matches no anchor.
            if (peg.GetPegType is not { } kind || !anchoringComponent.GetAllowedPegTypes(anchor).Contains(kind))
            {
                continue;
            }

            // Each anchor is tested where it would lie itself under this drag, so one may snap
            // while another is still too far away.
            Vector3 candidate = mainCamera.DraggedAnchor(pointer, zPlane, anchoringComponent, anchor);
            if (peg.CanSnap(candidate, pointer.Movement()))
            {
                found.Add((anchor, candidate));
            }
        }

        return found;
    }
}
