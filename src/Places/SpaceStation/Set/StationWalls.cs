/*
 * Models the floor and the back wall of the station. The wall comes in stretches: WindowWall is a
 * model of its own so that it can move, and AddTo places the plain ones to the left of the
 * window's bay and to the right of the airlock. Each model calls Prepare first, and the stretches
 * share AddPanels for their cushions and ribs. In these models an obstacle's position is the
 * middle of its underside.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>Floor and walls.</summary>
internal static class StationWalls
{
    private const float Height = 11;
    private const float Depth = StationPlan.Back;

    /// <summary>The window in its stretch of wall, which can roll up. Its origin is below the window, on the floor.</summary>
    public static readonly Model WindowWall = new("Window wall", make =>
    {
        const float radius = StationPlan.WindowRadius;
        float half = StationPlan.Bay.Width / 2;
        // The model's origin is at the window's x, so the bay is moved into its terms: a middle of
        // 1.2 less 1.2 gives 0, and the wall reaches from -10.4 to 10.4.
        float middle = StationPlan.Bay.Middle - StationPlan.Window.X;
        var center = new Vector3(0, StationPlan.Window.Y, 0);
        Prepare(make);

        // From the round window to the square wall around it.
        make.Sheet(
            at =>
            {
                (float sine, float cosine) = MathF.SinCos(-at.X * MathF.Tau);
                // Stretches a circle into a square: at 0 degrees it is 1, at 45 degrees 1.414,
                // which puts the corner at (1, 1). The larger of the two is never below 0.7, so
                // nothing is divided by zero. The 64 steps must stay a multiple of 8, or no step
                // falls on a corner.
                float reach = 1 / MathF.Max(MathF.Abs(cosine), MathF.Abs(sine));

                // It ends on the floor: what hung below would show when the wall rolls up.
                float height = sine < 0 ? center.Y : 7.4f;
                // at.Y goes from the window's rim at 0 to the square at 1. Upwards the square ends
                // at 3.62 + 7.4 = 11.02, level with the panels beside it.
                return center + new Vector3(float.Lerp(radius, 5.2f * reach, at.Y) * cosine, float.Lerp(radius, height * reach, at.Y) * sine, 0);
            },
            64,
            1,
            StationLook.Wall);
        AddPanels(make, middle - half, -5.2f);
        AddPanels(make, 5.2f, middle + half);

        // A finger reaches through the glass, but not through the wall.
        const float hole = radius * 0.8f;
        // Leaves a square opening of 2.5 to each side of the window's middle. Each side block
        // fills the rest, from 2.5 to 5.2, where the obstacle of the panels begins.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Obstacle(new Vector3(5.2f - hole, Height, 0.2f), new Vector3(side * (5.2f + hole) / 2, 0, 0.1f));
        }

        // Below the opening, from the floor up to 1.12; the next one starts above it at 6.12.
        make.Obstacle(new Vector3(2 * hole, center.Y - hole, 0.2f), new Vector3(0, 0, 0.1f));
        make.Obstacle(new Vector3(2 * hole, Height, 0.2f), new Vector3(0, center.Y + hole, 0.1f));

        make.Finish = Finish.Shiny;
        make.Tube([.. Rings.Upright(radius + 0.12f, 40).Select(point => point + center)], 0.3f, StationLook.Cream, steps: 2);
        make.Tube([.. Rings.Upright(radius + 0.42f, 40).Select(point => point + center + new Vector3(0, 0, 0.02f))],
            0.16f, StationLook.Coral, steps: 2);
        // The half step keeps the studs off the exact top, bottom and sides: the first sits at
        // 11.25 degrees. They share the cream ring's radius and stand out towards the front.
        for (int i = 0; i < 16; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 16);
            make.Can(0.12f, 0.08f, center + new Vector3(cosine, sine, 0) * (radius + 0.12f) + new Vector3(0, 0, -0.26f),
                StationLook.Sunshine, new Vector3(-90, 0, 0), round: 0.03f);
        }

        // A gleam on the glass.
        make.Finish = Finish.Glass;
        // Each arc covers 48 degrees at the upper left, the first from 156 down to 108.
        foreach ((float from, float inner, float outer) in (ReadOnlySpan<(float, float, float)>)[(108, 2.75f, 3.05f), (112, 2.45f, 2.58f)])
        {
            make.Sheet(
                at =>
                {
                    (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(from + 48 - at.X * 48));
                    return center + new Vector3(cosine, sine, 0) * float.Lerp(inner, outer, at.Y);
                },
                16,
                1,
                Color.White);
        }
    });

    /// <summary>The floor carries the collider on which everybody stands.</summary>
    public static SceneObject AddFloor(Scene scene) => Floor.AddTo(scene, default);

    /// <summary>All but the one with the window and that around the airlock.</summary>
    public static List<SceneObject> AddTo(Scene scene) =>
    [
        Panels(StationPlan.Left - 14, StationPlan.Bay.Left).AddTo(scene, new Vector3(0, 0, Depth)),
        Panels(AirlockCorner.Door.X + AirlockLook.WallWidth / 2, StationPlan.Right + 14).AddTo(scene, new Vector3(0, 0, Depth)),
    ];

    private static readonly Model Floor = new("Floor", make =>
    {
        const float tile = 2.4f;
        const float front = -20;
        float from = StationPlan.Left - 14;
        float to = StationPlan.Right + 14;
        Prepare(make);
        SetFloor.Add(make, from, to, front, Depth, StationLook.Cream, onStage: 1);
        Color joint = Color.Lerp(StationLook.Cream, Bright.Toffee, 0.22f);
        for (float x = from; x < to; x += tile)
        {
            // Lies 0.003 above the floor, and the yellow line at 0.006 above both, so that neither
            // flickers.
            make.Sheet(at => new Vector3(x + at.X * 0.045f, 0.003f, float.Lerp(front, Depth, at.Y)), 1, 1, joint);
        }

        for (float z = Depth - 1.2f; z > front; z -= tile)
        {
            make.Sheet(at => new Vector3(float.Lerp(from, to, at.X), 0.003f, z + at.Y * 0.045f), 1, 1, joint);
        }

        // A line leads along all corners.
        make.Sheet(at => new Vector3(float.Lerp(from, to, at.X), 0.006f, 3.3f + at.Y * 0.34f), 1, 1, StationLook.Sunshine);
        // Two high and placed at -2, so its top is level with the floor at 0. It reaches from z -9
        // to the wall, and 6 beyond the walkable stretch at either end.
        make.Obstacle(new Vector3(StationPlan.Right - StationPlan.Left + 12, 2, Depth + 9),
            new Vector3((StationPlan.Left + StationPlan.Right) / 2, -2, (Depth - 9) / 2));
    });

    private static Model Panels(float left, float right) => new("Wall", make =>
    {
        Prepare(make);
        AddPanels(make, left, right);
    });

    /// <summary>
    /// Has to run before any part is added, since a part takes the settings that hold at that
    /// moment.
    /// </summary>
    private static void Prepare(ModelBuilder make)
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        make.UnseenSide = Vector3.UnitZ;
    }

    /// <summary>A stretch of wall with ribs, cushions and a rail.</summary>
    private static void AddPanels(ModelBuilder make, float left, float right)
    {
        const float usual = 3.1f;
        // Rounds to whole panels, then stretches them to fit: 5.2 gives 2 panels of 2.6, and 28.8
        // gives 9 of 3.2. At least one, or a narrow stretch would divide by zero.
        int count = Math.Max(1, (int)MathF.Round((right - left) / usual));
        float width = (right - left) / count;
        // Set again because this method ends on Shiny, and the window wall calls it twice.
        make.Finish = Finish.Dull;
        make.Sheet(at => new Vector3(float.Lerp(left, right, at.X), float.Lerp(0, Height, at.Y), 0), 1, 1, StationLook.Wall,
            low: Color.Lerp(StationLook.Wall, StationLook.Coral, 0.25f));
        for (int i = 0; i < count; i++)
        {
            float middle = left + (i + 0.5f) * width;
            make.Block(new Vector3(width - 0.5f, 1.5f, 0.14f), new Vector3(middle, 0.3f, -0.05f), StationLook.Cream, round: 0.07f);
            make.Block(new Vector3(width - 0.5f, 4.1f, 0.1f), new Vector3(middle, 2.15f, -0.03f),
                Color.Lerp(StationLook.Wall, Color.White, 0.28f), round: 0.05f);
        }

        make.Obstacle(new Vector3(right - left, Height, 0.2f), new Vector3((left + right) / 2, 0, 0.1f));
        make.Finish = Finish.Shiny;
        // One rib more than panels, so both ends have one. Where two stretches meet, each brings
        // its own, and the seam stays covered when the window wall is gone.
        for (int i = 0; i <= count; i++)
        {
            make.Block(new Vector3(0.3f, Height, 0.32f), new Vector3(left + i * width, 0, -0.06f), StationLook.Cream, round: 0.1f);
        }
    }
}
