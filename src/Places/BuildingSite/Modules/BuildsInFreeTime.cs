using Bravonauts.Leisure;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>While nobody plays, a hero fetches a piece that lies about and puts it on a house. So the child sees how it is done.</summary>
public sealed class BuildsInFreeTime : Activity, IPastime
{
    /// <summary>What is higher is the child's own work.</summary>
    private const float HighestHouse = 4;
    private const float Farthest = 9;
    private const float SecondsOfLift = 0.8f;

    /// <summary>Two at least stay for the child.</summary>
    private const int FewestPieces = 3;

    [Required] public PlaceBuildingModulesActivity? building;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    public bool TryBegin(IActor actor)
    {
        if (!modules.CanPegModulesToActor || actor.GetActorComponent<IActorPropHandler>()?.AllPegs is not [var hands, ..] || !hands.IsEmpty()
            || PieceNear(actor) is not { } piece || !HasRoomOnTop(actor, piece) || Borrow(actor) is not { } stay)
        {
            return false;
        }

        // From the side on which he stands, not out of the middle of it.
        Vector3 beside = piece.Transform.Position + new Vector3(MathF.Sign(actor.Place().X - piece.Transform.Position.X) * 1.2f, 0, -0.8f);
        stay.FreeAfter(Can.GoTo.GoTo(actor, beside with { Y = 0 }, 0.4f).SelectMany(_ =>
        {
            if (piece.Exists() && piece.IsIdle.Value && piece.IsDraggable && modules.CanPegModulesToActor)
            {
                piece.IsPlacedUnasked = true;
                snapPegService.SuggestPropPegging(piece.Prop!, "base", hands, isManual: true);
            }

            return After.Seconds(SecondsOfLift);
        }));
        stay.Ended.Subscribe(_ =>
        {
            if (!hands.IsEmpty())
            {
                After.Frames(2).Subscribe(_ => building!.ThrowToNearest(actor)).AddTo(this);
            }
        });
        return true;
    }

    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => true;

    private BuildingModule? PieceNear(IActor actor)
    {
        BuildingModule[] free = [.. modules.AllRootBuildingModules.Where(static module => module.IsIdle.Value && module.IsDraggable
            && module.IsPartiallyVisible())];
        return free.Length < FewestPieces ? null : free
        .Where(module => !module.IsRoof && !module.HasOthersOnTop && Vector3.Distance(module.Transform.Position, actor.Place()) < Farthest)
        .MinBy(module => Vector3.Distance(module.Transform.Position, actor.Place()));
    }

    private bool HasRoomOnTop(IActor actor, BuildingModule piece) =>
        building!.GetClosestRootBuildingModule(actor, besides: piece) is { } house && house.TopTarget.Transform.Position.Y < HighestHouse
            && house.IsPartiallyVisible();
}
