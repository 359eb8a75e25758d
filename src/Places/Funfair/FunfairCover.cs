/*
 * Poses the cover picture: one figure on the ground, another on the roof of the wheel, and between
 * them a long arm that is a model of its own. Pose clears away the arrivals, sets the camera, puts
 * both figures and adds the arm at Shoulder. The arm takes its length from Roof and Shoulder, so
 * it follows when Feet or Roof move, but not when only a figure's pose changes.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.Funfair;

/// <summary>Seen from the ground: Zuvia's arm reaches up to Cacklor on top of the ferris wheel, and tickles him.</summary>
internal static class FunfairCover
{
    private static readonly Vector3 Eye = new(1.1f, 0.85f, -5.3f);
    private static readonly Vector3 Roof = FairSet.Wheel + new Vector3(0.05f, 6.2f, -1.2f);
    private static readonly Vector3 Feet = new(0.43f, -0.15f, -3.4f);
    /// <summary>
    /// Must stay below Feet, because static fields get their values in the order in which they are
    /// written.
    /// </summary>
    private static readonly Vector3 Shoulder = Feet + new Vector3(-0.2f, 1.12f, 0.02f);

    private static readonly Model Arm = new("Endless arm", static make =>
    {
        Color lime = Color.FromHex("A9DC2E"), coral = Color.FromHex("FF6B5C");
        make.IsOffGround = true;
        const int pleats = 74;
        // Measured from the shoulder, where the model is added. The offset lets the hand end
        // beside the figure on the roof.
        Vector3 way = Roof + new Vector3(-0.25f, 0.75f, -0.55f) - Shoulder;
        for (int i = 0; i <= pleats; i++)
        {
            float share = i / (float)pleats;
            // Both bends are zero at share 0 and 1, so the arm begins exactly at the shoulder and
            // ends exactly in the hand. The second bend is full after an eighth of the way and
            // then fades.
            Vector3 place = way * share
                + new Vector3(-1.3f * MathF.Sin(share * MathF.PI) - 0.5f * MathF.Sin(MathF.Min(1, share * 8) * MathF.PI / 2) * (1 - share),
                    0.5f * MathF.Sin(share * MathF.PI), 0);
            make.Ball(new Vector3(0.13f + 0.09f * share), place, i % 2 == 0 ? lime : coral);
        }

        // The hand, with fingers that tickle.
        make.Ball(0.3f, way, coral);
        foreach (float side in (ReadOnlySpan<float>)[-1, 0, 1])
        {
            make.Tube([way, way + new Vector3(side * 0.26f, 0.3f, 0.05f), way + new Vector3(side * 0.3f + 0.16f, 0.42f, 0.12f)], 0.1f,
                coral, steps: 3);
        }
    });

    public static void Pose(CoverShoot shoot)
    {
        // Nobody arrives any more.
        shoot.Scene.FindAll<JollopIntroActivity>().ForEach(static intro => intro.SceneObject.SetActive(false));
        shoot.LookFrom(Eye, new Vector3(0.1f, 5.1f, 3), 56);
        shoot.Put(
            Heroes.Zuvia,
            Feet,
            turn: -14,
            Engine.Pose.Rest.Upright().Chest(bow: -4, tilt: -6).Head(nod: 12, tilt: 10).RightArm(forward: -50, outward: -20)
                .LeftArm(outward: 30, bend: 70),
            Expressions.Laughing);
        shoot.Put(
            Villains.Cacklor with { Size = 1.45f },
            Roof,
            turn: 8,
            Engine.Pose.Rest.Upright().Chest(bow: -10, tilt: 10).Head(nod: 16, tilt: -10).Arms(outward: 130, bend: 20)
                .RightLeg(forward: 60, knee: 70),
            Expressions.Giggling,
            tilt: 8);
        Arm.AddTo(shoot.Scene, Shoulder);
    }
}
