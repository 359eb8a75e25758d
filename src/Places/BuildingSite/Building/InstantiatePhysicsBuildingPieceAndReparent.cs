namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Stands in a building's template where a brick belongs, and carries what one sees of it. The brick is made when it is first asked for.
/// </summary>
public sealed class InstantiatePhysicsBuildingPieceAndReparent : Component
{
    [Required] public PhysicsBuildingPiece? pieceTemplate;

    private PhysicsBuildingPiece? buildingPiece;

    public PhysicsBuildingPiece BuildingPiece => buildingPiece ??= Make();

    private PhysicsBuildingPiece Make()
    {
        PhysicsBuildingPiece made = pieceTemplate!.Spawn(Transform.Position, Transform.Rotation, Transform.Parent);
        Transform.SetParent(made.Transform);
        return made;
    }
}
