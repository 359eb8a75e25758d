namespace Bravonauts.Places.Underwater;

/// <summary>On its laps the submarine swims over whales or under them, and over or under whoever plays with them.</summary>
internal sealed class GivesWay : Component
{
    /// <summary>Whales are longer than high. Beyond half of one there is room for the submarine, and for a diver.</summary>
    private const float HeightOfWhale = 0.45f;
    private const float RoomAbove = 3;
    private const float RoomAside = 4.5f;

    /// <summary>Nearer to the sand it would plough.</summary>
    private const float Lowest = 2.2f;
    private const float SecondsToGiveWay = 0.5f;

    [Required] public SubmarinePatrolController? patrol;

    private TakesRoom[] others = [];

    /// <summary>How far it is above its lap.</summary>
    private float height;
    private float change;
    private TakesRoom? passed;
    private float side;

    protected override void OnStart() =>
        others = [.. SceneObject.Scene!.FindAll<TakesRoom>(includeInactive: true).Where(large => large.SceneObject != SceneObject)];

    /// <summary>The lap goes on from where it would be. Whoever stops it wants it where it is.</summary>
    protected override void OnUpdate()
    {
        if (!patrol!.IsOnPatrol.Value)
        {
            (height, change) = (0, 0);
        }

        Rise(-height);
    }

    protected override void OnLateUpdate()
    {
        if (patrol!.IsOnPatrol.Value)
        {
            height = SmoothDamp.Float(height, WantedHeight(Transform.Position), ref change, SecondsToGiveWay);
        }

        // Also if it was stopped since the update, which took the height away.
        Rise(height);
    }

    private void Rise(float way) => Transform.Position += new Vector3(0, way, 0);

    private float WantedHeight(Vector3 place)
    {
        foreach (TakesRoom other in others)
        {
            Vector3 way = place - other.Middle;
            float aside = MathF.Abs(way.X) / (other.radius + RoomAside);
            if (!other.SceneObject.ActiveInHierarchy || aside >= 1)
            {
                continue;
            }

            float halfHeight = other.radius * HeightOfWhale + RoomAbove;
            float room = halfHeight * MathF.Sqrt(1 - aside * aside * aside * aside);

            // It stays with its choice until it has passed.
            if (passed != other)
            {
                passed = other;
                side = way.Y < 0 && other.Middle.Y - halfHeight > Lowest ? -1 : 1;
            }

            return side * MathF.Max(0, room - side * way.Y);
        }

        passed = null;
        return 0;
    }
}
