/*
 * Builds the cover picture by hand. Three small models (bun, sausage and crumb) are described once
 * as static fields, and Pose sets the camera, two heroes and those models into the shoot's scene.
 * Nearly everything is placed relative to Face, so moving that point moves the whole picture; the
 * crumbs hang on the camera's place instead, which itself follows Face.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.PartyTower;

/// <summary>Seen from the crumbs: Pintor, as large as she arrives, bites into a hot dog, and Hummera is off with the sausage.</summary>
internal static class PartyTowerCover
{
    /// <summary>
    /// Multiplies Pintor's size and also the drop from Face to her feet, so her head stays at Face
    /// when this number changes.
    /// </summary>
    private const float Giant = 2.5f;

    private static readonly Vector3 Face = new(-2.4f, 3.9f, -1.6f);

    private static readonly Color Crust = Color.FromHex("E8AE62");

    private static readonly Model Bun = new("Empty bun", make =>
    {
        make.IsOffGround = true;
        make.Ball(new Vector3(1.15f, 0.3f, 0.46f), new Vector3(0, 0.26f, 0), Crust);
        make.Ball(new Vector3(1.15f, 0.26f, 0.46f), new Vector3(0, -0.26f, 0), Crust);
        make.Ball(new Vector3(1, 0.12f, 0.36f), new Vector3(0, 0.05f, -0.06f), Color.FromHex("FFE9C2"));
        make.Ball(new Vector3(1, 0.1f, 0.36f), new Vector3(0, -0.07f, -0.06f), Color.FromHex("FFE9C2"));
    });

    /// <summary>
    /// Bent upwards at both ends, with a ball closing each end of the tube.
    /// </summary>
    private static readonly Model Sausage = new("Stolen sausage", make =>
    {
        make.IsOffGround = true;
        make.Tube([new(-0.95f, 0.16f, 0), new(-0.5f, 0.02f, 0), new(0, -0.04f, 0), new(0.5f, 0.02f, 0), new(0.95f, 0.16f, 0)],
            0.19f, Color.FromHex("D5553B"));
        make.Ball(new Vector3(0.2f), new Vector3(-0.95f, 0.16f, 0), Color.FromHex("D5553B"));
        make.Ball(new Vector3(0.2f), new Vector3(0.95f, 0.16f, 0), Color.FromHex("D5553B"));
        // The mustard: thirteen points from x -0.84 to 0.84, where odd ones lie 0.14 higher and
        // make the zigzag. The squared term follows the sausage's bend: it adds 0.14 at the ends
        // (i = 0 or 12) and nothing in the middle (i = 6). The negative z puts it on the side that
        // faces the camera.
        make.Tube([.. Enumerable.Range(0, 13)
            .Select(static i => new Vector3(-0.84f + i * 0.14f, i % 2 * 0.14f - 0.05f + 0.14f * MathF.Pow((i - 6) / 6f, 2), -0.19f))],
            0.045f, Color.FromHex("FFC928"));
    });

    private static readonly Model Crumb = new("Large crumb", make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(0.7f, 0.52f, 0.6f), default, Crust, new Vector3(10, 20, 8), round: 0.2f);
        make.Block(new Vector3(0.5f, 0.4f, 0.44f), new Vector3(0.16f, 0.2f, -0.1f), Color.FromHex("FFE0A8"), new Vector3(0, 50, -16), round: 0.16f);
    });

    public static void Pose(CoverShoot shoot)
    {
        // Below and in front of the face: with Face at (-2.4, 3.9, -1.6) the eye is at (-2.2, 1.6,
        // -8), so it looks up at her.
        Vector3 eye = Face + new Vector3(0.2f, -2.3f, -6.4f);
        shoot.LookFrom(eye, Face - new Vector3(-0.1f, 0.35f, 0), 44);
        // Her origin lands at y 3.9 - 1.62 * 2.5 = -0.15. Engine.Pose is written out because Pose
        // alone means this method here.
        shoot.Put(
            Heroes.Pintor with { Size = Heroes.Pintor.Size * Giant },
            Face - new Vector3(-0.6f, 1.62f * Giant, 0),
            turn: 8,
            Engine.Pose.Rest.Upright().Chest(bow: 6).Head(nod: 8, tilt: -7).Arms(forward: 74, outward: 14, bend: 66),
            Expressions.Biting);
        Bun.AddTo(shoot.Scene, Face + new Vector3(0.46f, -1.98f, -1.5f), 0, 0.84f);
        // The head turns back by the 50 that the body is turned, so her face stays towards the
        // viewer.
        shoot.Put(
            Heroes.Hummera,
            Face + new Vector3(-1.5f, -0.95f, -1),
            turn: 50,
            Engine.Pose.Rest.Upright().Arms(forward: 70, outward: 20, bend: 20).Head(turn: -50).Legs(forward: -30, knee: 40),
            Expressions.Laughing,
            tilt: -24);
        // Lies 0.62 nearer to the camera than Hummera, in front of her.
        Sausage.AddTo(shoot.Scene, Face + new Vector3(-1.4f, -0.42f, -1.62f), 0, 0.64f);
        foreach ((float x, float y, float z, float size) in (ReadOnlySpan<(float, float, float, float)>)[(-0.72f, -0.66f, 2, 0.5f),
            (0.76f, -0.7f, 2.1f, 0.6f), (0.86f, 0.1f, 2.6f, 0.16f), (-0.3f, -0.72f, 2.4f, 0.16f), (0.75f, 0.95f, 3, 0.14f)])
        {
            // Measured from the eye, 2 to 3 units ahead of it, so the crumbs frame the picture
            // wherever the camera goes.
            Crumb.AddTo(shoot.Scene, eye + new Vector3(x, y + 0.6f, z), x * 40, size);
        }
    }
}
