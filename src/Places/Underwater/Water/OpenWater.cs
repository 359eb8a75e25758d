/*
 * Fills the water between sand and surface. AddTo sets six giant weeds far back and eighteen
 * jellyfish in front of them, from models that are made once and shared. Each jellyfish carries a
 * Pulses, which moves and scales it around the place where it stood at its start, and makes it
 * yield to whatever has a TakesRoom. RisesWithView doesn't depend on these: it lifts its own
 * object as the main camera goes up.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>Between the reef and the surface: giant weeds to climb along, and jellyfish that bounce.</summary>
internal static class OpenWater
{
    private const float LowestJelly = 14;

    private static readonly Model[] Jellies =
        [Jelly("Pink jellyfish", Bright.Pink), Jelly("Yellow jellyfish", Bright.Sun), Jelly("Violet jellyfish", Bright.Grape)];

    private static readonly Model[] GiantWeeds = Model.Variants("Giant weed", 2, static (make, dice) =>
    {
        const float height = SeaSurface.Height - 1.5f;
        (make.Finish, make.Detail, make.CastsShadow) = (Finish.Dull, 0.5f, false);
        Color stalk = Color.FromHex("3C9C8C");
        Vector3[] line = [.. Enumerable.Range(0, 27).Select(i => Place(i * height / 26))];
        make.Tube(line, 0.22f, stalk, 0.1f, steps: 1);
        for (float up = 2; up < height; up += dice.Range(1.7f, 2.6f))
        {
            float side = dice.Value < 0.5f ? -1 : 1;
            // Leaf and berry follow the same curve as the stalk, so they stay attached where it
            // bends: at 4.5 it is sin(1.575) * 0.5, about 0.5 to the side.
            Vector3 at = Place(up);
            make.Ball(0.17f, at + new Vector3(side * 0.2f, 0, 0), Color.FromHex("C8DE7A"));
            make.Ball(new Vector3(1.05f, 0.26f, 0.07f), at + new Vector3(side * 0.95f, 0.35f, 0),
                Color.Lerp(stalk, Color.FromHex("9AD67C"), dice.Value), new Vector3(0, 0, side * 24));
        }

        static Vector3 Place(float up) => new(MathF.Sin(up * 0.35f) * 0.5f, up, 0);
    });

    public static void AddTo(Scene scene)
    {
        var dice = new RandomSource(12);
        for (int i = 0; i < 6; i++)
        {
            // Columns are 14 apart, from -37 to 33, and moved by at most 2, so they can't change
            // places. Depth goes 12, 15, 18 and starts again.
            GiantWeeds[i % 2].AddTo(scene, new Vector3(-37 + (i * 14) + dice.Range(-2f, 2f), 0, 12 + (i % 3 * 3)), dice.Range(-20f, 20f));
        }

        for (int i = 0; i < 18; i++)
        {
            // Each jellyfish has its own eighteenth of the way from 14 to 49, about 1.9 high, and
            // the dice choose just the place within it. So no stretch of water stays empty.
            float up = float.Lerp(LowestJelly, SeaSurface.Height - 4, (i + dice.Value) / 18);
            // Seven and eighteen share no divisor, so i * 7 % 18 takes each of the 18 columns
            // once: 0, 7, 14, 3 and so on. Neighbours in height are thus far apart sideways.
            SceneObject jelly = Jellies[i % 3].AddTo(scene, new Vector3(-20 + (i * 7 % 18 * 2.35f), up, 2 + (i % 2)), 0, dice.Range(0.8f, 1.3f));
            jelly.AnswerTouch("sfx_boing", Particles.Bubbles, new Vector3(0, 0.6f, 0), swing: 16);
            jelly.Add<Pulses>();
        }
    }

    private static Model Jelly(string name, Color color) => new(name, make =>
    {
        make.IsOffGround = true;
        make.Turned([new(0, 0.1f), new(0.62f, 0), new(0.72f, 0.2f), new(0.6f, 0.6f), new(0.3f, 0.82f), new(0, 0.88f)],
            new Vector3(0, 0.1f, 0), color, round: 0.06f, sides: 20);
        foreach (int side in (int[])[-1, 1])
        {
            make.Ball(new Vector3(0.09f, 0.13f, 0.05f), new Vector3(side * 0.2f, 0.55f, -0.62f), Bright.Ink);
            make.Ball(new Vector3(0.09f, 0.05f, 0.03f), new Vector3(side * 0.36f, 0.38f, -0.66f), Bright.Rose);
        }

        for (int i = 0; i < 6; i++)
        {
            (float z, float x) = MathF.SinCos(i * MathF.Tau / 6);
            make.Tube([new(x * 0.4f, 0.15f, z * 0.4f), new(x * 0.52f, -0.3f, z * 0.45f), new(x * 0.36f, -0.75f, z * 0.35f),
                new(x * 0.5f, -1.1f, z * 0.45f)], 0.07f, Color.Lerp(color, Color.White, 0.35f), 0.03f);
        }
    });
}

/// <summary>Opens and closes like an umbrella, and rises a little with each stroke. Gives way to whales and boats.</summary>
internal sealed class Pulses : Component
{
    private const float SecondsOfStroke = 2.6f;
    private const float SecondsToGiveWay = 0.8f;

    private Vector3 home;
    private Vector3 size;
    private float start;
    private List<TakesRoom> largeOnes = [];
    private Vector3 pushed;
    private Vector3 drift;

    protected override void OnStart()
    {
        // Looked up once, together with the inactive ones, because a large one may be switched on
        // later. OnUpdate skips it until then.
        largeOnes = SceneObject.Scene!.FindAll<TakesRoom>(includeInactive: true);
        (home, size) = (Transform.Position, Transform.LocalScale);
        start = home.X;
    }

    protected override void OnUpdate()
    {
        float stroke = MathF.Sin((Time.Now + start) / SecondsOfStroke * MathF.Tau);
        Vector3 push = default;
        foreach (TakesRoom large in largeOnes)
        {
            // Measured from home and not from the pushed place. Otherwise the push would shrink as
            // the jellyfish yields, and it would stop too near.
            push += large.SceneObject.ActiveInHierarchy ? large.PushAway(home) : default;
        }

        pushed = SmoothDamp.Vector(pushed, push, ref drift, SecondsToGiveWay);
        // The rise follows the stroke by one radian, about 0.4 of the 2.6 seconds.
        Transform.Position = home + pushed
            + new Vector3(0.3f * MathF.Sin((Time.Now * 0.4f) + start),
                0.45f * MathF.Sin(((Time.Now + start) / SecondsOfStroke * MathF.Tau) - 1), 0);
        Transform.LocalScale = size * new Vector3(1 + (0.08f * stroke), 1 - (0.1f * stroke), 1 + (0.08f * stroke));
    }
}

/// <summary>Rays and bubbles are wherever the child looks, up to the surface.</summary>
internal sealed class RisesWithView : Component
{
    public float highest;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private float height;
    private float lowestEye;

    protected override void OnStart() => (height, lowestEye) = (Transform.Position.Y, mainCamera.Transform.Position.Y);

    /// <summary>
    /// An object at 5 goes to 11 when the camera is 6 above its first height, or to highest if that
    /// is lower. A camera below its first height counts as no rise.
    /// </summary>
    protected override void OnLateUpdate() =>
        Transform.Position = Transform.Position with { Y = MathF.Min(highest, height + MathF.Max(0, mainCamera.Transform.Position.Y - lowestEye)) };
}
