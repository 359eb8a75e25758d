/*
 * Describes four doors as models that differ only in colour and sign, and puts them into a scene
 * behind purple curtains. Each field hands a drawing action to Door, which builds frame, leaf,
 * round plate and knob and runs the action in front of the plate. A sign is therefore drawn around
 * its own origin, without regard to where it hangs.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The doors between the rooms of the academy. What hangs on a door tells what is behind it.</summary>
internal static class AcademyDoors
{
    public static readonly Model ToBalance = Door("Door to the bricks", Bright.Sky, make =>
    {
        make.Brick(4, 1, 1, new Vector3(0, -0.5f, 0), Bright.Cherry);
        // Each further brick lies one BrickGrid.Layer higher, a little shifted and tilted, so that
        // the pile looks wobbly.
        make.Brick(2, 1, 1, new Vector3(-0.16f, -0.5f + BrickGrid.Layer, 0), Bright.Sun, new Vector3(0, 0, 5));
        make.Brick(3, 1, 1, new Vector3(0.1f, -0.46f + BrickGrid.Layer * 2, 0), Bright.Lime, new Vector3(0, 0, -8));
    });

    /// <summary>With a hole as Zuvia would make it.</summary>
    public static readonly Model ToPoses = Door("Door to the poses", Bright.Lime, make =>
    {
        make.Cutout(Outlines.Circle(0.19f), 0.05f, new Vector3(0, 0.32f, 0), Bright.Ink, round: 0.01f);
        make.Tube([new(-0.52f, 0.42f, 0), new(-0.3f, 0.02f, 0), new(0, 0, 0), new(0.3f, 0.06f, 0), new(0.46f, -0.3f, 0)], 0.07f, Bright.Ink);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, -0.32f, 0), 0.13f, Bright.Ink);
        make.Tube([new(-0.36f, -0.72f, 0), new(-0.26f, -0.46f, 0), new(0, -0.34f, 0), new(0.1f, -0.55f, 0), new(0.16f, -0.78f, 0)], 0.08f,
            Bright.Ink);
    });

    public static readonly Model ToYarn = Door("Door to the yarn", Bright.Tangerine, make =>
    {
        make.Ball(new Vector3(0.46f, 0.46f, 0.16f), default, Bright.Pink);
        for (int i = -2; i <= 2; i++)
        {
            // Shortens the threads towards the edge of the ball: about 0.45 in the middle and 0.25
            // at i = 2. At i = 3 the root would be of a negative number, so more threads need a
            // smaller factor.
            float half = MathF.Sqrt(0.2f - i * i * 0.034f);
            make.Tube([new(-half, i * 0.18f - 0.09f, -0.04f), new(0, i * 0.17f, -0.17f), new(half, i * 0.18f + 0.09f, -0.04f)], 0.035f, Bright.Rose);
        }

        make.Tube([new(0.3f, -0.36f, -0.03f), new(0.52f, -0.62f, -0.03f), new(0.2f, -0.78f, -0.03f), new(-0.3f, -0.7f, -0.03f)], 0.04f, Bright.Rose);
    });

    /// <summary>Back to the hall, with the dumb-bell that hangs there on every door.</summary>
    public static readonly Model ToHall = Door("Door to the hall", Bright.Grape, make =>
    {
        make.Rod(new Vector3(-0.5f, 0, 0), new Vector3(0.5f, 0, 0), 0.06f, Bright.Silver);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The shift is half the can's length, here 0.16 / 2. It isn't multiplied by side,
            // since both cans are turned the same way.
            make.Can(0.3f, 0.16f, new Vector3(side * 0.28f - 0.08f, 0, 0), Bright.Sun, new Vector3(0, 0, -90));
            make.Can(0.2f, 0.12f, new Vector3(side * 0.43f - 0.06f, 0, 0), Bright.Cherry, new Vector3(0, 0, -90));
        }
    });

    /// <summary>To be called once in each scene of the pack.</summary>
    public static void AddTo(Scene scene, params (SceneObject Door, SceneName Behind)[] doors) =>
        scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, doors);

    /// <param name="sign">Hangs around its origin.</param>
    private static Model Door(string name, Color color, Action<ModelBuilder> sign) => new(name, make =>
    {
        const float width = 1.7f;
        const float height = 2.9f;
        // Half the height plus 0.1 is half of the taller frame, so frame and leaf both stand on
        // the floor. The falling Z values bring each later layer further to the front.
        make.Cutout(Outlines.Arched(width + 0.4f, height + 0.2f), 0.3f, new Vector3(0, height / 2 + 0.1f, 0.06f), AcademyRooms.Cream, round: 0.07f);
        make.Cutout(Outlines.Arched(width, height), 0.2f, new Vector3(0, height / 2, -0.08f), color, round: 0.05f,
            low: Color.Lerp(color, Bright.Ink, 0.16f));
        make.Cutout(Outlines.Circle(0.72f), 0.08f, new Vector3(0, 1.9f, -0.18f), AcademyRooms.Cream, round: 0.03f);
        // At 0.8 of its size, a sign reaching 0.9 from its origin just fills the plate's radius of
        // 0.72; anything wider hangs over the edge.
        make.Within(new Vector3(0, 1.9f, -0.3f), default, () => sign(make), 0.8f);
        make.Ball(0.1f, new Vector3(0.62f, 1.05f, -0.26f), Bright.Sun);
        make.Obstacle(new Vector3(width + 0.4f, height + 0.1f, 0.4f), default);
    });
}
