/*
 * Arranges the underwater cover: camera, hero, two whales and some weeds. Hero, whales and camera
 * are placed from Face, and the weeds from the camera, so moving Face shifts the whole group and
 * keeps the composition. The rest of the scene stays where it is.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.Underwater;

/// <summary>Seen from the seabed: Voltan pats the baby whale, and the wall behind him has an eye.</summary>
internal static class UnderwaterCover
{
    private const float Giant = 12;

    private static readonly Vector3 Face = new(-0.5f, 4.1f, -2);

    private static readonly Model Weeds = new("Weeds before the eye", make =>
    {
        make.Finish = Finish.Dull;
        make.Tube([new(0, -1, 0), new(0.12f, 0.2f, 0), new(-0.1f, 1.2f, 0), new(0.1f, 2.1f, 0)], 0.16f, Color.FromHex("2F9E7E"), 0.04f);
        make.Tube([new(0.5f, -1, 0.1f), new(0.36f, -0.1f, 0.1f), new(0.6f, 0.7f, 0.1f), new(0.46f, 1.3f, 0.1f)], 0.14f,
            Color.FromHex("8FD672"), 0.04f);
    });

    public static void Pose(CoverShoot shoot)
    {
        // Comes to (-0.2, 2.4, -7.2). The point it looks at is 1.3 higher and 5.2 farther in, so
        // the picture is taken upward at about 14 degrees.
        Vector3 eye = Face + new Vector3(0.3f, -1.7f, -5.2f);
        shoot.LookFrom(eye, Face + new Vector3(0.35f, -0.4f, 0), 46);
        shoot.Put(
            Heroes.Voltan,
            Face - new Vector3(0.1f, 1.75f, 0),
            turn: -26,
            Engine.Pose.Rest.Upright().Chest(bow: 8, tilt: 6).Head(tilt: 10, turn: 16).RightArm(forward: -10, outward: 50, bend: 30)
                .LeftArm(forward: 74, outward: 30, bend: 10).Legs(forward: -10, knee: 40),
            Expressions.Laughing,
            tilt: 6);
        shoot.Put(Swimmers.BabyWhale with { Size = 1.5f }, Face + new Vector3(1.15f, -1.55f, -0.5f), turn: 34,
            Engine.Pose.Rest, Expressions.Happy, tilt: -8);

        // So large that only a part of her has room.
        shoot.Put(Swimmers.MotherWhale with { Size = Giant }, Face + new Vector3(-3.6f, -4.1f, 9), turn: 0, Engine.Pose.Rest, Expressions.Happy);
        // The scene must already have its submarine, or this fails.
        shoot.Scene.Find("Submarine")!.SetActive(false);
        // The weeds stand 2.3 and 2.5 before the camera, less than half as far as the face, one on
        // each side to frame it.
        Weeds.AddTo(shoot.Scene, eye + new Vector3(-1.05f, -0.35f, 2.3f), 0, 0.5f);
        Weeds.AddTo(shoot.Scene, eye + new Vector3(1.2f, -0.45f, 2.5f), 160, 0.5f);
    }
}
