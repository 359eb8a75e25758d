using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>When everybody was swept or flung away, somebody soon looks in from the side, comes nearer and waves: no child is left alone.</summary>
public sealed class VisitAfterSweep : Activity
{
    private const float SecondsAlone = 4;
    private const float SecondsAtEdge = 0.7f;
    private const float Radius = 0.2f;

    /// <summary>Where it comes from, stops and looks in, and where it goes then: shares of the picture's width.</summary>
    private static readonly float[] Way = [-0.07f, 0.14f, 0.3f];

    [Required] public BapUIController? bar;

    /// <summary>Who may come.</summary>
    [Required] public CharacterCollectionController? friends;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IBuildAndPlaySpawnLimitService spawnLimitService = null!;

    /// <summary>Whoever is flung away can't be flung a second time.</summary>
    private Observable<Unit> SomebodyFlung => CastingService.ActorsStream()
        .SelectMany(static actor => actor.GetTrait(Traits.FlickDestroy).Skip(1).Where(static isHere => !isHere).Until(actor.OnDestroyed))
        .AsUnitObservable();

    protected override void OnStart() => bar!.HooverButtonClicked().Merge(SomebodyFlung)
        .Select(static _ => After.Seconds(SecondsAlone))
        .Switch()
        .Where(_ => spawnLimitService.GetCanSpawnProperty(IBuildAndPlaySpawnLimitService.SpawnType.Character).Value
            && !CastingService.AllActors.Any(IsCompany))
        .Subscribe(_ => LookIn())
        .AddTo(this);

    /// <summary>Also who still comes down from above the picture.</summary>
    private bool IsCompany(IActor actor) =>
        !actor.HasAny([Traits.Cached, Traits.Brick, Traits.Thing])
            && (actor.HasAny([Traits.InAir, Traits.InStunt]) || actor.IsSeenBy(mainCamera));

    private void LookIn()
    {
        bool isFromRight = Rng.Range(0, 2) == 1;
        Vector3[] way = [.. Way.Select(share => PlaceAt(isFromRight ? 1 - share : share))];
        IActor friend = friends!.Bring(Rng.Pick(friends.items), way[0]);
        if (Borrow(friend) is { } stay)
        {
            stay.FreeAfter(Go(friend, way[1])
                .SelectMany(static _ => After.Seconds(SecondsAtEdge))
                .SelectMany(_ => Go(friend, way[2]))
                .SelectMany(_ => Can.Wave.Play(friend)));
        }
    }

    private Vector3 PlaceAt(float share) =>
        mainCamera.ViewportToWorld(new Vector3(share, 0.5f, friends!.zPlane - mainCamera.Transform.Position.Z)) with { Y = 0 };

    private Observable<Unit> Go(IActor friend, Vector3 place) =>
        Can.GoTo.GoTo(friend, place, Radius).SelectMany(_ => Can.TurnTo.Turn(friend, mainCamera.Transform.Position));
}
