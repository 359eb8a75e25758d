using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// As long as nothing comes into the open bin, now and then a piece hops that belongs there. Later somebody looks at it, too, and at once if
/// the child sees the bin alone: a hero's touch may have led the picture away. Who plays elsewhere isn't called.
/// </summary>
public sealed class RubbishHints : Component
{
    private const float SecondsBetweenLooks = 1;
    private const float Pause = 8;
    private const float Hop = 0.5f;
    private const float SecondsOfHop = 0.35f;

    [Required] public BinsActivity? sorting;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks)
        .Select(_ => (Bin: sorting!.OpenBin, Left: sorting.OpenBin?.ActiveJunkCount))
        .DistinctUntilChanged()
        .Select(static now => now.Bin is { } bin
            ? Every.Seconds(Pause).Select((_, call) => (Bin: bin, Call: call)) : Observable.Empty<(Bin Bin, int Call)>())
        .Switch()
        .SelectMany(now => HopInSight(now.Bin, now.Call))
        .Subscribe()
        .AddTo(this);

    /// <summary>A finger that takes it ends the hop.</summary>
    private Observable<Unit> HopInSight(Bin bin, int call)
    {
        IActor[] pieces = [.. castingService.AllActors.Where(actor => bin.JunkCorrect(actor) && actor.Has(Traits.Idle))];
        if (Array.Find(pieces, piece => piece.IsSeenBy(mainCamera)) is not { } piece)
        {
            return mainCamera.Sees(bin.BinEntrance) && pieces.Nearest(mainCamera.Transform.Position) is { } hidden
                ? castingService.PointOut(hidden.Place(), mainCamera) : Observable.Empty<Unit>();
        }

        Vector3 place = piece.Place();
        Observable<Unit> hop = piece.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(place, Hop, SecondsOfHop, Ease.Linear)
            .Until(piece.GetTrait(Traits.Idle).Where(static isIdle => !isIdle));
        return call < PointingOut.CallsInVain ? hop : hop.Merge(castingService.PointOut(place, mainCamera));
    }
}
