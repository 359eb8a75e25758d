namespace Bravonauts.Places.Street;

/// <summary>Where the riding lane runs: it leaves the street's road, swings forward to the child, and joins the road again.</summary>
internal static class RidingPlan
{
    public const float LaneWidth = 3;

    /// <summary>Both ends lie on the street's road.</summary>
    public const float LeftEnd = 5;
    public const float RightEnd = 29.4f;

    /// <summary>Between them it swings forward.</summary>
    public const float Swing = 10;
    private const float Forward = 4.3f;
    private const int Nodes = 8;

    private static readonly StreetRoom Room = StreetPlan.Motorbike;

    /// <summary>Where he comes from at the beginning, and where he gets off.</summary>
    public static readonly Vector3 Arrival = MiddleAt(Room.Right - 3);
    public static readonly Vector3 GettingOff = MiddleAt(Room.Left - 2);

    /// <summary>Places for the motorbike in front of the lane, each with the way it looks.</summary>
    public static readonly (Vector3 Place, float Turn)[] ParkSpots =
        [(Room.At(1.2f, -2.8f), 70), (Room.At(-4.4f, -1.6f), 90), (Room.At(4.4f, -1.6f), 90)];

    /// <summary>They stand in its way.</summary>
    public static readonly Vector3[] Cones = [MiddleAt(Room.Middle - 3.6f), MiddleAt(Room.Middle + 0.4f), MiddleAt(Room.Middle + 4.4f)];

    /// <summary>Stretches of the lane on which a lemon tree and an arch hide whoever stops there.</summary>
    private static readonly (float Left, float Right)[] Hidden = [(Room.Left - 1.6f, Room.Left + 2.4f), (Room.Right - 2.4f, Room.Right + 1.3f)];

    /// <summary>Where a ride may end that would end at x: behind nothing, a little farther on if need be.</summary>
    /// <param name="towards">Positive for a ride to the right.</param>
    public static float InSight(float x, float towards)
    {
        foreach ((float left, float right) in Hidden)
        {
            if (x > left && x < right)
            {
                return towards > 0 ? right : left;
            }
        }

        return x;
    }

    /// <summary>The middle of the lane.</summary>
    public static Vector3 MiddleAt(float x) => new(x, 0, StreetPlan.Road - Forward * (1 + MathF.Cos(PhaseAt(x))) / 2);

    /// <summary>Along the lane, to the right.</summary>
    public static Vector3 AheadAt(float x) => new(1, 0, Forward * MathF.Sin(PhaseAt(x)) * MathF.PI / Swing / 2);

    /// <summary>From the right to the left, so that the child is to the left of the way.</summary>
    public static BezierNode[] AddNodes(SceneObject road)
    {
        const float apart = (RightEnd - LeftEnd) / (Nodes - 1);
        return [.. Enumerable.Range(0, Nodes).Select(static i => RightEnd - i * apart)
            .Select(x => BezierNode.AddTo(road, MiddleAt(x), AheadAt(x) * (-apart / 3)))];
    }

    private static float PhaseAt(float x) => Math.Clamp((x - Room.Middle) / Swing, -1, 1) * MathF.PI;
}
