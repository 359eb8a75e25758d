using Bravonauts.Leisure;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// A hero fetches a piece that lies about and puts it on a house: by himself while nobody plays, so that the child sees how it is done, and
/// whenever the child taps one. Then he waits a moment for another tap, which says where it goes.
/// </summary>
public sealed class BuildsInFreeTime : Activity, IPastime
{
    /// <summary>What is higher is the child's own work.</summary>
    private const float HighestHouse = 4;
    private const float Farthest = 9;
    private const float SecondsOfLift = 0.8f;
    private const float SecondsToChoose = 5;

    /// <summary>Two at least stay for the child.</summary>
    private const int FewestPieces = 3;

    [Required] public PlaceBuildingModulesActivity? building;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    public bool TryBegin(IActor actor) =>
        PieceNear(actor) is { } piece && HasRoomOnTop(actor, piece) && TryFetch(actor, piece, isAsked: false);

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold;

    protected override void OnStart() => modules.Taps
        .Where(tapped => IsFree(tapped) && !tapped.HasOthersOnTop && modules.AllRootBuildingModules.Contains(tapped))
        .Subscribe(SendSomebody).AddTo(this);

    /// <summary>Unless somebody has a piece already: then a tap says where it goes.</summary>
    private void SendSomebody(BuildingModule piece)
    {
        IActor[] heroes = [.. CastingService.AllActors.Where(static actor => actor.Has(Traits.Hero))];
        if (!Array.Exists(heroes, static hero => HandsOf(hero)?.IsEmpty() == false))
        {
            _ = heroes.Where(hero => hero.Has(Traits.Idle) && IsNear(hero, piece) && building!.GetClosestRootBuildingModule(hero, besides: piece) != null)
                .OrderBy(hero => Distance(hero, piece))
                .Any(hero => TryFetch(hero, piece, isAsked: true));
        }
    }

    private bool TryFetch(IActor actor, BuildingModule piece, bool isAsked)
    {
        if (!modules.CanPegModulesToActor || HandsOf(actor) is not { } hands || !hands.IsEmpty() || Borrow(actor) is not { } stay)
        {
            return false;
        }

        // From the side on which he stands, not out of the middle of it.
        Vector3 beside = piece.Transform.Position + new Vector3(MathF.Sign(actor.Place().X - piece.Transform.Position.X) * 1.2f, 0, -0.8f);
        stay.FreeAfter(Can.GoTo.GoTo(actor, beside with { Y = 0 }, 0.4f).SelectMany(_ =>
        {
            if (piece.Exists() && IsFree(piece) && modules.CanPegModulesToActor)
            {
                piece.IsPlacedUnasked = !isAsked;
                snapPegService.SuggestPropPegging(piece.Prop!, "base", hands, isManual: true);
            }

            return After.Seconds(SecondsOfLift);
        }));
        stay.Ended.Where(_ => !hands.IsEmpty()).SelectMany(_ => isAsked ? After.Seconds(SecondsToChoose) : After.Frames(2))
            .Where(_ => !hands.IsEmpty())
            .Subscribe(_ => building!.ThrowToNearest(actor)).AddTo(this);
        return true;
    }

    private BuildingModule? PieceNear(IActor actor)
    {
        BuildingModule[] free = [.. modules.AllRootBuildingModules.Where(static module => IsFree(module) && module.IsPartiallyVisible())];
        return free.Length < FewestPieces ? null : free
            .Where(module => !module.IsRoof && !module.HasOthersOnTop && IsNear(actor, module))
            .MinBy(module => Distance(actor, module));
    }

    private bool HasRoomOnTop(IActor actor, BuildingModule piece) =>
        building!.GetClosestRootBuildingModule(actor, besides: piece) is { } house && house.TopTarget.Transform.Position.Y < HighestHouse
            && house.IsPartiallyVisible();

    private static bool IsFree(BuildingModule module) => module.IsIdle.Value && module.IsDraggable;

    private static bool IsNear(IActor actor, BuildingModule module) => Distance(actor, module) < Farthest;

    private static float Distance(IActor actor, BuildingModule module) => Vector3.Distance(module.Transform.Position, actor.Place());

    private static ISnapPeg? HandsOf(IActor actor) => actor.GetActorComponent<IActorPropHandler>()?.AllPegs is [var hands, ..] ? hands : null;
}
