/*
 * Describes the crane as parts within parts: the cabin sits on the crawlers, the arm on the cabin,
 * and rope and ball hang from a hook at the arm's end. Turning the cabin therefore takes the
 * operator's place, arm and ball along. Positions count from the part that holds them.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>A crane on crawlers with a long arm, an open cabin and a ball.</summary>
internal static class CraneLook
{
    /// <summary>
    /// From the hook to the middle of the ball. The rope is drawn shorter by the ball's radius, 2.9
    /// - 0.56 = 2.34, and so ends at its surface.
    /// </summary>
    public const float RopeLength = 2.9f;
    public const float BallRadius = 0.56f;

    /// <summary>The end of the arm, as the arm sees it.</summary>
    public static readonly Vector3 Tip = new(0, 3.5f, 5);

    private static readonly Color Paint = SiteLook.Yellow;
    private static readonly Color Trim = SiteLook.Blue;

    public static readonly Model Crane = new("Wrecking crane", static make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.6f, 0.76f, 3), new Vector3(side * 0.98f, 0, 0), Bright.Ink, round: 0.36f);
            for (int wheel = -1; wheel <= 1; wheel++)
            {
                // Lying on its side the can runs from its starting point towards negative X.
                // Starting half its length, 0.34, further out centres it on the crawler, and with
                // 0.68 against 0.6 it shows 0.04 on both sides.
                make.Can(0.24f, 0.68f, new Vector3(side * 0.98f + 0.34f, 0.38f, wheel * 0.94f), Bright.Silver, turn: new Vector3(0, 0, 90));
            }
        }

        make.Block(new Vector3(1.7f, 0.4f, 2), new Vector3(0, 0.38f, 0), Trim, round: 0.08f);
        make.Can(0.75f, 0.22f, new Vector3(0, 0.76f, 0), Bright.Silver);
        // 0.02 below the top of the silver can (0.76 + 0.22), so that no gap shows between them.
        make.Part("Cabin", new Vector3(0, 0.96f, 0), AddCabin);
        make.Obstacle(new Vector3(2.8f, 1, 3), default);
    });

    private static void AddCabin(ModelBuilder cabin)
    {
        cabin.Block(new Vector3(2.2f, 0.18f, 2.5f), new Vector3(0, 0, -0.1f), Bright.Ink, round: 0.07f);
        cabin.Block(new Vector3(1.02f, 0.84f, 1.5f), new Vector3(0.5f, 0.16f, -0.5f), Paint, round: 0.14f);
        cabin.Block(new Vector3(2.3f, 0.86f, 0.6f), new Vector3(0, 0.1f, -1.24f), Trim, round: 0.2f);
        cabin.Part("Operator's place", new Vector3(-0.56f, 0.18f, 0.2f), static place =>
        {
            place.Block(new Vector3(1.06f, 0.46f, 0.1f), new Vector3(0, 0, 0.66f), Paint, round: 0.045f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                place.Block(new Vector3(0.09f, 0.42f, 1.3f), new Vector3(side * 0.49f, 0, 0), Paint, round: 0.04f);
                place.Rod(new Vector3(side * 0.47f, 0, -0.6f), new Vector3(side * 0.47f, 2, -0.6f), 0.05f, Paint);
            }

            place.Block(new Vector3(0.72f, 0.22f, 0.56f), new Vector3(0, 0, -0.16f), Bright.Ink, round: 0.06f);
            place.Block(new Vector3(1.2f, 0.12f, 1.5f), new Vector3(0, 2, 0.04f), Trim, round: 0.055f);
            // Just above the cushion, which is 0.22 high. CraneCorner puts the operator's peg
            // here.
            place.Spot("Seat", new Vector3(0, 0.24f, -0.1f));
        });
        cabin.Part("Arm", new Vector3(0.4f, 0.5f, 0.7f), AddArm);
    }

    /// <summary>
    /// Four bars run together towards the tip: half the width shrinks from 0.27 to 0.12, half the
    /// height from 0.36 to 0.12.
    /// </summary>
    private static void AddArm(ModelBuilder arm)
    {
        const int fields = 8;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            arm.Rod(Chord(0, side, 1), Chord(1, side, 1), 0.075f, Paint);
            arm.Rod(Chord(0, side, -1), Chord(1, side, -1), 0.065f, Paint);
            for (int i = 0; i < fields; i++)
            {
                int up = i % 2 == 0 ? 1 : -1;
                // Each strut starts on the bar where the last one ended: field 0 climbs from the
                // lower to the upper bar, field 1 goes back down. Without the cast to float,
                // whole-number division would start each at share 0.
                arm.Rod(Chord((float)i / fields, side, -up), Chord((i + 1f) / fields, side, up), 0.042f, Paint);
            }
        }

        arm.Can(0.24f, 0.3f, Tip + new Vector3(0.15f, 0, 0), Bright.Silver, turn: new Vector3(0, 0, 90));
        arm.Part("Hook", Tip, static hook =>
        {
            hook.Part("Rope", default, static rope => rope.Rod(default, new Vector3(0, -RopeLength + BallRadius, 0), 0.035f, Bright.Ink));
            hook.Part("Ball", new Vector3(0, -RopeLength, 0), static ball =>
            {
                ball.Ball(BallRadius, default, Color.FromHex("3B4560"));
                ball.Can(0.13f, 0.14f, new Vector3(0, BallRadius - 0.08f, 0), Bright.Silver);
            });
        });
    }

    /// <summary>A point of one of the four bars that the arm is made of.</summary>
    private static Vector3 Chord(float share, int side, int up) =>
        Tip * share + new Vector3(side * (0.27f - 0.15f * share), up * (0.36f - 0.24f * share), 0);
}
