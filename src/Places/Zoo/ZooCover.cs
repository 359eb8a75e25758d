/*
 * Sets up a cover picture: Pose points the camera, poses the hero and puts a ring of leaves with
 * three pairs of eyes between the two. Eye ties them together, since the camera looks from it
 * along z and the ring hangs one unit before it. The hero stands 2.75 units away, so the leaves
 * frame him from in front.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.Zoo;

/// <summary>Nightclaw tiptoes past with his lantern, seen from inside a bush, among six eyes.</summary>
internal static class ZooCover
{
    private static readonly Vector3 Eye = new(-4.7f, 1.32f, -7.3f);

    /// <summary>Leaves all around the picture, and three who hold their breath. Large, so that it is round from near by.</summary>
    private static readonly Model Thicket = new("Thicket", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        const int leaves = 26;
        for (int i = 0; i < leaves; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / leaves);
            // Radii of 4.3, 4.5 and 4.7 in turn keep the rim ragged.
            float far = 4.3f + i % 3 * 0.2f;
            make.Ball(new Vector3(1.1f, 0.75f, 0.3f), new Vector3(cosine * far, sine * far, i % 4 * 0.12f),
                i % 2 == 0 ? Color.FromHex("17523F") : ZooLook.Jungle, new Vector3(0, 0, i * 360f / leaves + 35));
            // A second, darker ring lies farther out and behind the deepest leaf, at 0.5 against
            // 0.36.
            make.Ball(new Vector3(1.4f, 1.4f, 0.3f), new Vector3(cosine * (far + 1.3f), sine * (far + 1.3f), 0.5f), Color.FromHex("123F33"));
        }

        make.Finish = Finish.Shiny;
        AddEyes(new Vector3(-2.85f, 2.35f, -0.6f), 0.34f);
        AddEyes(new Vector3(2.9f, 1.4f, -0.6f), 0.3f);
        AddEyes(new Vector3(-2.8f, -2, -0.6f), 0.38f);

        // The pupils shift towards the middle of the ring: for the pair at (-2.85, 2.35) with size
        // 0.34 that is 0.119 in x and -0.068 in y.
        void AddEyes(Vector3 at, float size)
        {
            make.Ball(new Vector3(size * 3, size * 1.9f, 0.2f), at + new Vector3(0, 0, 0.2f), Color.FromHex("0E2F28"));
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Ball(new Vector3(size, size * 1.1f, 0.12f), at + new Vector3(side * size * 1.25f, 0, 0), Bright.White);

                // All look at him.
                make.Ball(new Vector3(size * 0.5f, size * 0.6f, 0.08f),
                    at + new Vector3(side * size * 1.25f - MathF.Sign(at.X) * size * 0.35f, -MathF.Sign(at.Y) * size * 0.2f, -0.1f),
                    Bright.Ink);
            }
        }
    });

    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(Eye, Eye + Vector3.UnitZ, 44);
        shoot.Put(
            Heroes.Nightclaw,
            new Vector3(-4.72f, 0.12f, -4.55f),
            turn: 34,
            Engine.Pose.Rest.Upright().Chest(bow: 12).Head(turn: -20, tilt: 6).LeftArm(forward: 70, outward: 20, bend: 95)
                .RightArm(forward: 62, outward: 24, bend: 100).RightLeg(forward: 70, knee: 92).LeftLeg(forward: -6, toes: 40),
            Expressions.Surprised);
        // At a tenth of its size and one unit away, the ring's radius of 4.3 becomes 0.43, about
        // 23 degrees off the line of sight.
        Thicket.AddTo(shoot.Scene, Eye + new Vector3(0, 0, 1), scale: 0.1f);
    }
}
