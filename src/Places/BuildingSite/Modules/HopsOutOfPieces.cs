using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Pieces come down where people stand, and people where pieces lie. Whoever is in one hops out.</summary>
internal sealed class HopsOutOfPieces : Component
{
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
                room.ClearOut(piece.myCollider!.Bounds);
            }
        }
    }
}
