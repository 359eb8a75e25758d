using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// The pegs that one owner uses together: the seats of a ride, the hands of a character. It tells the owner what is
/// suggested for them and what the child pulls off; the owner decides.
/// </summary>
public sealed class SnapPegCollection : Component
{
    public List<MonoSnapPeg> snapPegs = [];

    [Inject]
    private readonly ISnapPegService snapPegSerivce = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    public void SnapPegs_Add(MonoSnapPeg monoSnapPeg)
    {
        if (!snapPegs.Contains(monoSnapPeg))
        {
            snapPegSerivce?.RegisterSnapPeg(monoSnapPeg);
            snapPegs.Add(monoSnapPeg);
        }
    }

    public void SnapPegs_Remove(MonoSnapPeg monoSnapPeg)
    {
        if (snapPegs.Contains(monoSnapPeg))
        {
            monoSnapPeg.UnpegActor();
            monoSnapPeg.UnpegProp();
            snapPegs.Remove(monoSnapPeg);
        }
    }

    public IReadOnlyList<ISnapPeg> AllPegs() => [.. snapPegs];

    public IReadOnlyList<ISnapPeg> GetSnapPegsOfType(PegType pegType) => [.. snapPegs.Where(peg => peg.pegType == pegType)];

    public Observable<SuggestedActorPegging> SuggestedActorPeggingStream() =>
        snapPegSerivce.SuggestedActorPeggings.Where(suggestion => IsListed(suggestion.SnapPeg));

    public Observable<(IActor Actor, ISnapPeg SnapPeg)> SuggestedActorUnpeggingStream() =>
        snapPegSerivce.SuggestedActorUnpeggings.Where(suggestion => IsListed(suggestion.SnapPeg));

    public Observable<SuggestedPropPegging> SuggestedPropPeggingStream() =>
        snapPegSerivce.SuggestedPropPeggings.Where(suggestion => IsListed(suggestion.SnapPeg));

    /// <summary>For actors that the owner has pegged: each drag that pulls one off its peg, with the point under the finger.</summary>
    public Observable<(IActor Actor, Vector3 Place, ISnapPeg SnapPeg)> ActorToBeUnpeggedStream(Observable<(IActor, string, ISnapPeg)> owned) =>
        owned.SelectMany(pegged =>
        {
            (IActor actor, _, ISnapPeg peg) = pegged;
            IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
            return (actor.GetActorComponent<ITouchInputComponent>()?.OnDragUpdate ?? Observable.Empty<PointerData>())
                .Select(pointer => CanBeUnpegged(pointer, peg, anchoring))
                .Where(test => test.IsPulledOff)
                .Select(test => (actor, test.Place, peg))
                .Until(peg.PeggedActors.Skip(1).Where(now => now != actor));
        });

    /// <summary>For props that the owner has pegged: each drag that pulls one off, and each suggestion to take it off.</summary>
    public Observable<(IProp Prop, Vector3 Place, ISnapPeg SnapPeg)> PropToBeUnpeggedStream(Observable<(IProp, string, ISnapPeg)> owned) =>
        owned.SelectMany(pegged =>
        {
            (IProp prop, _, ISnapPeg peg) = pegged;
            IAnchoringComponent anchoring = prop.GetPropComponent<IAnchoringComponent>()!;
            Observable<(IProp Prop, Vector3 Place, ISnapPeg SnapPeg)> pulled = (prop.GetPropComponent<ITouchInputComponent>()?.OnDragUpdate
                ?? Observable.Empty<PointerData>())
                .Where(_ => prop.CanBeDragged)
                .Select(pointer => CanBeUnpegged(pointer, peg, anchoring))
                .Where(test => test.IsPulledOff)
                .Select(test => (prop, test.Place, peg));
            Observable<(IProp Prop, Vector3 Place, ISnapPeg SnapPeg)> suggested = snapPegSerivce.SuggestedPropUnpeggings
                .Where(suggestion => suggestion == prop)
                .Select(_ => (prop, peg.ApproachPosition(), peg));
            return pulled.Merge(suggested).Until(peg.PeggedProps.Skip(1).Where(now => now != prop));
        });

    /// <summary>Whether this drag pulls the thing off the peg, and the point under the finger.</summary>
    public (bool IsPulledOff, Vector3 Place) CanBeUnpegged(PointerData eventData, ISnapPeg snapPeg, IAnchoringComponent anchoringComponent) =>
        (snapPeg.CanUnsnap(mainCamera.DraggedAnchor(eventData, zPlane, anchoringComponent, "base"), eventData.Movement()),
            mainCamera.DraggedAnchor(eventData, zPlane, anchoringComponent, "drag"));

    protected override void OnStart()
    {
        foreach (MonoSnapPeg peg in snapPegs)
        {
            snapPegSerivce.RegisterSnapPeg(peg);
        }
    }

    private bool IsListed(ISnapPeg peg) => peg is MonoSnapPeg listed && snapPegs.Contains(listed);
}
