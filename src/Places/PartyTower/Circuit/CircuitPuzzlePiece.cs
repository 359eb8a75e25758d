using Bravonauts.Mixing;
using Bravonauts.Puzzles;

namespace Bravonauts.Places.PartyTower;

/// <summary>A wire that turns in quarters. How it is put into the circuit is how it is right.</summary>
public sealed class CircuitPuzzlePiece : BasePuzzlePiece
{
    public PieceType pieceType;
    public RotationAxis rotationAxis = RotationAxis.Y;

    private IReadOnlyList<IRotationMapping>? rotationMappings;

    public enum PieceType
    {
        /// <summary>Also right when it stands on its head.</summary>
        Straight,
        Elbow,
    }

    protected override IReadOnlyList<IRotationMapping> RotationMappings => rotationMappings ??= MakeMappings();

    private List<IRotationMapping> MakeMappings()
    {
        Vector3 placed = Transform.EulerAngles;
        Vector3 quarter = 90 * rotationAxis switch
        {
            RotationAxis.X => Vector3.UnitX,
            RotationAxis.Y => Vector3.UnitY,
            _ => Vector3.UnitZ,
        };
        return [.. Enumerable.Range(0, 4)
            .Select(turns => new CircuitPieceRotationMapping(placed + quarter * turns,
                turns == 0 || (turns == 2 && pieceType == PieceType.Straight)))];
    }
}

public sealed class CircuitPieceRotationMapping(Vector3 rotation, bool isCorrect) : IRotationMapping
{
    public Vector3 Rotation => rotation;

    public bool IsCorrect => isCorrect;
}
