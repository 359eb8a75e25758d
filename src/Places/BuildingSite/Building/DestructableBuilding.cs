namespace Bravonauts.Places.BuildingSite;

/// <summary>A building that puts itself together when it wakes: tidy rows, each brick joined to the one before, the lower the firmer.</summary>
public sealed class DestructableBuilding : Component
{
    private const float SameRow = 0.001f;

    public float minJointBreakForce = 100;
    public float maxJointBreakForce = 300;

    /// <summary>From the height of a joint in the building, 0 to 1, to its share between the two forces.</summary>
    public Curve jointForceDistribution = Curve.Linear(0, 1, 1, 0);

    private readonly Dictionary<PhysicsBuildingPiece, Bounds> rows = [];
    private PhysicsBuildingPiece[] pieces = [];

    /// <summary>The lowest first, as they lie now.</summary>
    public IEnumerable<PhysicsBuildingPiece> BuildingPieces => pieces.OrderBy(static piece => piece.PiecePosition.Y);

    public static float Rouding(float amountToRound, float nearstOf, float fairness) => MathF.Floor(amountToRound / nearstOf + fairness) * nearstOf;

    protected override void OnWake()
    {
        pieces = [.. SceneObject.GetAllInChildren<InstantiatePhysicsBuildingPieceAndReparent>().ToArray()
            .Select(static place => place.BuildingPiece)];
        AlignRows();
        pieces = [.. BuildingPieces];
        JoinPieces();
    }

    /// <summary>Each row is centred over the lowest one and rests on the one below it, however carelessly the template was put together.</summary>
    private void AlignRows()
    {
        Bounds? below = null;
        foreach (IGrouping<float, PhysicsBuildingPiece> row in pieces.GroupBy(static piece => Rouding(piece.PiecePosition.Y, SameRow, 0.5f))
            .OrderBy(static row => row.Key).ToArray())
        {
            float height = row.Average(static piece => piece.PiecePosition.Y);
            foreach (PhysicsBuildingPiece piece in row)
            {
                piece.Transform.Position = piece.PiecePosition with { Y = height };
            }

            Bounds box = row.Select(static piece => piece.Get<BoxCollider>()!.Bounds).Aggregate(static (all, one) => all.Including(one));
            Vector3 move = below is { } floor
                ? new Vector3(floor.Center.X - box.Center.X, floor.Max.Y - box.Min.Y, floor.Center.Z - box.Center.Z)
                : new Vector3(0, -box.Min.Y, 0);
            if (below == null)
            {
                Transform.Position += move;
            }
            else
            {
                foreach (PhysicsBuildingPiece piece in row)
                {
                    piece.Transform.Position += move;
                }
            }

            box = new Bounds(box.Min + move, box.Max + move);
            below = box;
            foreach (PhysicsBuildingPiece piece in row)
            {
                rows[piece] = box;
            }
        }
    }

    private void JoinPieces()
    {
        if (pieces.Length == 0)
        {
            return;
        }

        float ground = pieces[0].PiecePosition.Y;
        float height = pieces[^1].PiecePosition.Y - ground;
        for (int i = 1; i < pieces.Length; i++)
        {
            // One row alone has no height to share out.
            float share = height > 0 ? (pieces[i - 1].PiecePosition.Y - ground) / height : 0;
            float force = float.Lerp(minJointBreakForce, maxJointBreakForce, jointForceDistribution.Evaluate(share));
            pieces[i].SetUpFixedJoint(pieces[i - 1].PieceRigidbody, force, pieces[i].Transform.ToLocalPoint(rows[pieces[i]].Center));
        }

        foreach (PhysicsBuildingPiece piece in pieces)
        {
            piece.SetUpRigidbody();
        }
    }
}
