/*
 * Models a crane and turns it into a working DemolitionCrane. AddTo places the shared model, makes
 * chassis, cabin and arm touchable and passes it to Equip, which looks up the moving parts by name
 * and connects them with dust, sound and the curves of their motion. The names "Cabin", "Arm",
 * "Rope" and "Ball" therefore have to agree between the model and Equip. Tip ties the arm's beams,
 * its touch box, the rope and the dust together.
 */
using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>A crane on crawlers, to spin and to wobble, with a ball that falls at the first touch.</summary>
public static class WreckingCrane
{
    /// <summary>
    /// Full periods of the sine in the wobble curve.
    /// </summary>
    private const int Swings = 3;

    /// <summary>
    /// As the arm sees it. It stands before Crane because static fields are set in the order of the
    /// text, and building the crane reads it.
    /// </summary>
    private static readonly Vector3 Tip = new(0, 2.1f, 2.3f);

    private static readonly Model Crane = new("Wrecking crane", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.5f, 0.55f, 2.2f), new Vector3(side * 0.75f, 0, 0), Bright.Ink, round: 0.26f);
            for (int wheel = -1; wheel <= 1; wheel++)
            {
                // A can grows from its base, so it begins 0.28, half its length, beside the middle
                // of the crawler. It is 0.06 longer than the crawler is wide and shows 0.03 on
                // either side.
                make.Can(0.2f, 0.56f, new Vector3(side * 0.75f - 0.28f, 0.28f, wheel * 0.66f), Bright.Silver, turn: new Vector3(0, 0, -90));
            }
        }

        make.Block(new Vector3(1.2f, 0.3f, 1.5f), new Vector3(0, 0.28f, 0), Bright.Tangerine);
        make.Can(0.5f, 0.2f, new Vector3(0, 0.54f, 0), Bright.Silver);
        make.Part("Cabin", new Vector3(0, 0.7f, 0), AddCabin);
        make.Obstacle(new Vector3(2.2f, 1, 2.4f), default);
    });

    public static DemolitionCrane AddTo(Scene scene, Standing place)
    {
        // From its side one sees most of it.
        SceneObject crane = Crane.AddTo(scene, place with { Turn = place.Turn + 70 });
        crane.Feel(new Vector3(0, 0.4f, 0), new Vector3(2.1f, 0.8f, 2.3f));
        crane.Find("Cabin")!.Feel(new Vector3(0, 0.7f, -0.1f), new Vector3(1.4f, 1.5f, 1.9f));
        // Centred halfway along the arm, (0, 1.05, 1.15), so that the box spans everything from
        // the joint to the tip.
        crane.Find("Arm")!.Feel(Tip / 2, new Vector3(0.6f, Tip.Y, Tip.Z));
        return Equip(crane, Tip);
    }

    /// <summary>For cranes that look otherwise: with parts "Cabin", "Arm", "Rope" and "Ball".</summary>
    /// <param name="tip">From which the rope hangs, as the arm sees it.</param>
    public static DemolitionCrane Equip(SceneObject crane, Vector3 tip)
    {
        (SceneObject cabin, SceneObject arm) = (crane.Find("Cabin")!, crane.Find("Arm")!);
        crane.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        return crane.Add<DemolitionCrane>(it =>
        {
            it.cabinTransform = cabin.Transform;
            it.armObject = arm;
            // Cabin and arm are used right here, so a crane without them fails at once; rope and
            // ball are passed on as found, even if that is null.
            it.stringGO = crane.Find("Rope");
            it.ballGO = crane.Find("Ball");
            // This dust belongs to the arm and turns with it, the other stays with the chassis.
            it.dustParticlesString = arm.AddParticles("Dust of the rope", tip, MakeDust);
            it.dustParticlesFloor = crane.AddParticles("Dust on the ground", default, MakeDust);
            it.pivotLoopAudioSource = cabin.Add<AudioSource>(sound => (sound.clip, sound.loop) = (GameSounds.ClipOf("Rides", "wheel_loop"), true));
            // Volume reaches its top at 180, pitch only at 360, so beyond 180 a faster spin is
            // heard mainly as a higher tone.
            it.volumeMap = new Map(new Vector2(0, 180), new Vector2(0, 0.7f));
            (it.pitchMap, it.maxPitch) = (new Map(new Vector2(0, 360), new Vector2(0.6f, 1.5f)), 1.6f);
            // 37 points make 36 steps, twelve to a swing. The sine fades with the square of the
            // time left: at i = 3 it is 1 and the value (11/12)² = 0.84, at i = 36 the value is 0,
            // so the crane comes to rest where it began.
            it.wobbleCurve = Curve.Through([.. Enumerable.Range(0, 37)
                .Select(static i => (i / 36f, MathF.Sin(i / 36f * Swings * MathF.Tau) * MathF.Pow(1 - i / 36f, 2)))]);
        });
    }

    private static void MakeDust(ParticleSystem dust)
    {
        // First, so that the settings below have the last word.
        Particles.MakePuffs(dust);
        dust.towards = Vector3.UnitY;
        dust.spread = (50, 85);
        dust.speed = (1, 4);
        dust.lifetime = (0.6f, 1.1f);
        dust.size = (0.15f, 0.4f);
        dust.startColors = new Gradient(Color.FromHex("EFE3CF"), Color.FromHex("D8C6A8"));
    }

    private static void AddCabin(ModelBuilder make)
    {
        make.Block(new Vector3(1.3f, 0.7f, 1.8f), new Vector3(0, 0, -0.1f), Bright.Sun, round: 0.12f);
        make.Block(new Vector3(1.34f, 0.5f, 0.5f), new Vector3(0, 0.1f, -0.95f), Bright.Tangerine, round: 0.14f);
        make.Block(new Vector3(0.62f, 0.8f, 0.85f), new Vector3(-0.36f, 0.62f, 0.3f), Bright.Sky, round: 0.1f);
        make.Block(new Vector3(0.74f, 0.12f, 0.97f), new Vector3(-0.36f, 1.4f, 0.3f), Bright.Tangerine, round: 0.05f);
        make.Part("Arm", new Vector3(0.3f, 0.5f, 0.5f), arm =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The two beams start 0.2 from the middle and draw together to 0.08 at the tip.
                arm.Rod(new Vector3(side * 0.2f, 0, 0), Tip + new Vector3(side * 0.08f, 0, 0), 0.06f, Bright.Cherry);
            }

            for (int i = 1; i < 6; i++)
            {
                // Just the beams' distance from the middle at i/6 of the way: 0.18 for i = 1, 0.1
                // for i = 5. So each brace starts on the left beam and ends near the right one,
                // half a step further up.
                float wide = 0.2f - i * 0.02f;
                arm.Rod(Tip * (i / 6f) - new Vector3(wide, 0, 0), Tip * ((i + 0.5f) / 6) + new Vector3(wide, 0, 0), 0.035f, Bright.Cherry);
            }

            arm.Can(0.16f, 0.24f, Tip - new Vector3(0.12f, 0, 0), Bright.Silver, turn: new Vector3(0, 0, -90));
            // The rope ends 0.8 below the tip and the ball's top is at 1.2 - 0.42 = 0.78, so the
            // two overlap slightly. They are separate parts, side by side, and moving one doesn't
            // move the other.
            arm.Part("Rope", Tip, rope => rope.Rod(default, new Vector3(0, -0.8f, 0), 0.03f, Bright.Ink));
            arm.Part("Ball", Tip - new Vector3(0, 1.2f, 0), ball =>
            {
                ball.Ball(0.42f, default, Bright.Ink);
                ball.Can(0.1f, 0.12f, new Vector3(0, 0.36f, 0), Bright.Silver);
            });
        });
    }
}
