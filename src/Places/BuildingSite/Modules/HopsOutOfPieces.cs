using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Pieces come down where people stand, and people where pieces lie. Whoever is in one hops out.</summary>
internal sealed class HopsOutOfPieces : Component
{
    /// <summary>Who stands nearer to a wall is half in it.</summary>
    private static readonly Vector3 HalfABody = new(0.25f, 0, 0.25f);

    [Inject]
    private readonly BuildingModuleController modules = null!;

    [Inject]
    private readonly MakesRoom room = null!;

    protected override void OnStart() => Every.Seconds(1).Subscribe(_ => LookForPeople()).AddTo(this);

    private void LookForPeople()
    {
        foreach (BuildingModule piece in modules.AllRootBuildingModules)
        {
            if (piece.IsDraggable && piece.IsAtRest && !piece.IsInHand)
            {
                Bounds walls = piece.myCollider!.Bounds;
                room.ClearOut(new Bounds(walls.Min - HalfABody, walls.Max + HalfABody));
            }
        }
    }
}
