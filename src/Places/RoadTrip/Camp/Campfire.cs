/*
 * Builds a campfire and wires it up for touch, light and smoke. AddTo places the logs, finds the
 * flame by its part name, and gives the flame its own touch area and lamp. Fireplace receives the
 * flame, the smoke and the touch input, while Flickers reads the flame's scale in every update and
 * turns it into brightness.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>Logs in a ring of stones. Each tap blows into the fire.</summary>
internal static class Campfire
{
    private static readonly Model Logs = new("Campfire", make =>
    {
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 9);
            make.Ball(new Vector3(0.2f, 0.15f, 0.18f), new Vector3(cosine * 0.68f, 0.08f, sine * 0.62f), i % 2 == 0 ? Calm.Stone : Calm.DarkStone);
        }

        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 5 + 0.3f);
            // Each log starts on the ring and ends 0.08 past the middle on the other side, so the
            // tips cross as in a real pile.
            make.Rod(new Vector3(cosine * 0.46f, 0.08f, sine * 0.42f), new Vector3(-cosine * 0.08f, 0.5f, -sine * 0.08f), 0.085f,
                i % 2 == 0 ? Calm.Bark : Bright.Chocolate);
        }

        // A part of its own, since it turns and is scaled apart from the logs. AddTo finds it by
        // this name.
        make.Part("Flame", new Vector3(0, 0.14f, 0), static flame =>
        {
            (flame.Finish, flame.IsOffGround, flame.CastsShadow) = (Finish.Glowing, true, false);
            flame.Turned([new(0, 0), new(0.34f, 0.12f), new(0.36f, 0.4f), new(0.16f, 0.95f), new(0, 1.35f)], default, Bright.Tangerine,
                round: 0.1f, low: Bright.Cherry);
            flame.Turned([new(0, 0), new(0.2f, 0.1f), new(0.24f, 0.35f), new(0.08f, 0.75f), new(0, 0.95f)],
                new Vector3(0, 0.02f, -0.2f), Bright.Sun, round: 0.08f);
            foreach (int side in (int[])[-1, 1])
            {
                flame.Turned([new(0, 0), new(0.14f, 0.08f), new(0.15f, 0.25f), new(0, 0.66f)], new Vector3(side * 0.3f, 0, -0.06f),
                    Bright.Tangerine, new Vector3(0, 0, -side * 16), 0.06f);
            }
        });
    });

    public static SceneObject AddTo(Scene scene, Vector3 place)
    {
        SceneObject fire = Logs.AddTo(scene, place);
        TouchInputComponent touch = fire.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(1.5f, 0.6f, 0.6f));
        Transform flame = fire.Find("Flame")!.Transform;

        // It is touched only as far up as it burns: behind it is a tent.
        flame.SceneObject.Feel(new Vector3(0, 0.6f, 0), new Vector3(0.8f, 1.2f, 0.4f));
        Lamp shine = flame.SceneObject.Shine(new Vector3(0, 0.7f, -0.3f), reach: 6.5f, halo: 3.4f);
        // The lamp has to exist before this, because Flickers uses it in each update without a
        // check.
        flame.SceneObject.Add<Flickers>(it => it.lamp = shine);
        ParticleSystem smoke = fire.AddParticles("Smoke", new Vector3(0, 1, 0), static it =>
        {
            it.SharedMaterial = EffectPictures.Soft;
            it.ratePerSecond = 3;
            it.lifetime = (1.6f, 2.6f);
            it.speed = (0.5f, 0.9f);
            it.size = (0.3f, 0.7f);
            (it.towards, it.spread) = (Vector3.UnitY, (0, 16));
            it.startColors = new Gradient(Color.White.WithAlpha(0.3f), Color.FromHex("D8D0E0").WithAlpha(0.3f));
            it.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White), (1, Color.White.WithAlpha(0)));
        });
        fire.Add<Fireplace>(it =>
        {
            it.touchInputComponent = touch;
            it.interactive = true;
            it.states = 3;
            it.flame = flame;
            it.smoke = smoke;
        });
        return fire;
    }
}

/// <summary>A flame is never still, and the larger it is, the brighter. Without one there are embers left, which call for a tap.</summary>
internal sealed class Flickers : Component
{
    /// <summary>
    /// Brightness left when the flame's Y scale is zero.
    /// </summary>
    private const float Embers = 0.25f;

    [Required] public Lamp? lamp;

    protected override void OnUpdate()
    {
        float time = Time.Now;
        // The three speeds differ, so the movement doesn't visibly repeat. The turn about Y runs
        // from 0 to 36 degrees in nine seconds and then starts over.
        Transform.LocalEulerAngles = new Vector3(4 * MathF.Sin(time * 7.3f), time * 40 % 360 * 0.1f, 5 * MathF.Sin(time * 5.1f));
        // The Y scale blends from embers to full fire: 0 gives 0.25, 0.5 about 0.63, and 1 wavers
        // between 0.9 and 1.1. The blend isn't clamped, so a larger flame shines brighter still.
        lamp!.intensity = float.Lerp(Embers, 1 + 0.1f * MathF.Sin(time * 11), Transform.LocalScale.Y);
    }
}
