/*
 * Models the three toys that can be won at the range, each from simple shapes around an origin on
 * the ground. They face towards negative Z, so eyes and noses have the smallest Z values. The
 * mouse and the frog get their key from AddKey, while the robot has an antenna instead.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>Wind-up toys.</summary>
internal static class PrizeLooks
{
    public static readonly Model Mouse = new("Wind-up mouse", make =>
    {
        make.Ball(new Vector3(0.3f, 0.24f, 0.36f), new Vector3(0, 0.25f, 0.02f), Bright.Silver);
        make.Ball(0.05f, new Vector3(0, 0.24f, -0.36f), Bright.Pink);
        make.Tube([new(0, 0.14f, 0.34f), new(0.2f, 0.1f, 0.5f), new(0.34f, 0.24f, 0.46f)], 0.03f, Bright.Pink);
        // Paired parts are made once for each side, with side as the sign of X.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.14f, 0.05f, new Vector3(side * 0.19f, 0.48f, -0.06f), Bright.Pink, new Vector3(-90, 0, 0));
            make.Ball(0.035f, new Vector3(side * 0.1f, 0.33f, -0.28f), Bright.Ink);
        }

        // The key's foot lies slightly below the top of the back, so that no gap shows on the
        // curve.
        AddKey(make, new Vector3(0, 0.46f, 0.12f));
    });

    public static readonly Model Frog = new("Wind-up frog", make =>
    {
        make.Ball(new Vector3(0.34f, 0.25f, 0.3f), new Vector3(0, 0.26f, 0), Bright.Leaf, low: Bright.Lime);
        make.Tube([new(-0.2f, 0.24f, -0.25f), new(0, 0.17f, -0.31f), new(0.2f, 0.24f, -0.25f)], 0.025f, Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.12f, new Vector3(side * 0.17f, 0.5f, -0.08f), Bright.Leaf);
            make.Ball(0.075f, new Vector3(side * 0.17f, 0.52f, -0.16f), Bright.White);
            // The pupil's centre lies 0.06 in front of the white's; at the same depth the larger
            // white ball would swallow it.
            make.Ball(0.035f, new Vector3(side * 0.16f, 0.52f, -0.22f), Bright.Ink);
            make.Ball(new Vector3(0.16f, 0.09f, 0.2f), new Vector3(side * 0.3f, 0.09f, -0.05f), Bright.Lime);
        }

        AddKey(make, new Vector3(0, 0.48f, 0.1f));
    });

    public static readonly Model Robot = new("Wind-up robot", make =>
    {
        // A block's height counts up from its place: the body reaches from 0.16 to 0.52, and the
        // legs end at 0.17, just inside it.
        make.Block(new Vector3(0.42f, 0.36f, 0.28f), new Vector3(0, 0.16f, 0), RobotLook.Orange, round: 0.06f);
        make.Block(new Vector3(0.34f, 0.27f, 0.26f), new Vector3(0, 0.53f, 0), RobotLook.Yellow, round: 0.06f);
        make.Rod(new Vector3(0, 0.78f, 0), new Vector3(0, 0.9f, 0), 0.02f, Bright.Silver);
        make.Ball(0.05f, new Vector3(0, 0.92f, 0), Bright.Cherry);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.055f, new Vector3(side * 0.08f, 0.69f, -0.13f), Bright.White);
            make.Ball(0.025f, new Vector3(side * 0.08f, 0.69f, -0.18f), Bright.Ink);
            make.Block(new Vector3(0.15f, 0.17f, 0.24f), new Vector3(side * 0.12f, 0, -0.02f), Bright.Sky, round: 0.04f);
            make.Ball(0.09f, new Vector3(side * 0.28f, 0.36f, 0), Bright.Sky);
        }
    });

    /// <summary>
    /// The place is the foot of the shaft. The two wings sit 0.18 above it and 0.09 to each side,
    /// close enough to touch in the middle.
    /// </summary>
    private static void AddKey(ModelBuilder make, Vector3 at)
    {
        make.Rod(at, at + new Vector3(0, 0.14f, 0), 0.03f, RobotLook.Yellow);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.1f, 0.07f, 0.025f), at + new Vector3(side * 0.09f, 0.18f, 0), RobotLook.Yellow);
        }
    }
}
