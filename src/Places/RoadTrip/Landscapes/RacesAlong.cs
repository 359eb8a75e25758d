/*
 * Moves one shared body beside the riders and shows whichever racer belongs to the landscape
 * there. Timers and touches only set a wished speed; OnUpdate brings the real speed towards it,
 * then works out place, hops and roll from that. The road scrolls while the riders keep their
 * place, so only the difference to the road's speed shifts the body. Racers builds the models and
 * hands them over in the order of the landscapes.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Rolls along beside the riders, now a little ahead and now behind, and lies still when they stop. In each landscape somebody else does.
/// A touch makes it leap ahead.
/// </summary>
internal sealed class RacesAlong : Component
{
    private const float Radius = 0.34f;
    private const float Edge = 8;

    /// <summary>Those who take turns, in the order of <see cref="RoadTraits.Landscapes"/>.</summary>
    [Required] public List<SceneObject> racers = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    private float speed;
    private float wish = 8;
    private float rolled;
    private float height;
    private float rise;

    protected override void OnStart()
    {
        Every.FewSeconds(1.5f, 4).Subscribe(_ => wish = driving.DrivingSpeed.Value + Rng.Range(-2.4f, 2.4f)).AddTo(this);
        foreach (SceneObject racer in racers)
        {
            racer.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Leap()).AddTo(this);
        }

        // Looks once a second as well as when a piece arrives, because the closest piece also
        // changes as the road moves on.
        Every.Seconds(1).Merge(road.ModulesStream.AsUnitObservable()).Subscribe(_ => TakeTurns()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        float seconds = Time.Delta;
        float roadSpeed = driving.DrivingSpeed.Value;
        // Changes by at most 5 a second, and aims for 0 as soon as the road is slower than 1,
        // whatever the wish.
        speed = Scalars.MoveToward(speed, roadSpeed < 1 ? 0 : wish, 5 * seconds);
        // At speed 10 on a road of 8 it gains 2 units a second to the right.
        float x = Transform.Position.X + (speed - roadSpeed) * seconds;
        if (MathF.Abs(x) > Edge)
        {
            // Past 8 on either side it wishes itself back: at x = 9 and a road speed of 8 the wish
            // becomes 6. The clamp holds it within 14 until that takes effect.
            wish = roadSpeed - MathF.Sign(x) * 2;
            x = Math.Clamp(x, -Edge - 6, Edge + 6);
        }

        // A fall of 14 per second squared: a leap with a rise of 5 gets about 0.9 high and lasts
        // about 0.7 seconds.
        rise -= 14 * seconds;
        height += rise * seconds;
        if (height <= 0)
        {
            // Never quite round.
            (height, rise) = (0, speed > 2 ? Rng.Range(0.5f, 1.8f) : 0);
        }

        Transform.Position = new Vector3(x, height + Radius, Transform.Position.Z);
        // Way divided by radius gives the angle, so it rolls without sliding: 0.34 units are one
        // radian, about 57 degrees. Negative, as it rolls to the right.
        rolled -= float.RadiansToDegrees(speed * seconds / Radius);
        Transform.LocalEulerAngles = new Vector3(0, 0, rolled % 360);
    }

    private void Leap()
    {
        (rise, wish) = (5, driving.DrivingSpeed.Value + 4);
        // The push comes at once only on a moving road; at a stop it just hops on the spot.
        speed += driving.DrivingSpeed.Value > 1 ? 2 : 0;
    }

    private void TakeTurns()
    {
        if (road.GetModuleClosestTo(Transform.Position) is { } here)
        {
            for (int i = 0; i < racers.Count; i++)
            {
                // Racer and landscape are matched by index alone, so both lists need the same
                // order, and there may be no more racers than landscapes.
                racers[i].SetActive(here.HasTrait(RoadTraits.Landscapes[i]));
            }
        }
    }
}

/// <summary>Who races the motorbikes: dry scrub, a hedgehog that is late, and a snowball.</summary>
internal static class Racers
{
    private static readonly Model Tumbleweed = new("Tumbleweed", make =>
    {
        (make.IsOffGround, make.Finish) = (true, Finish.Dull);
        for (int i = 0; i < 7; i++)
        {
            int turn = i;
            make.Within(default, new Vector3(i * 51, i * 37, i * 23),
                () => make.Tube(Rings.Level(0.33f, 0, 12), 0.035f,
                    turn % 2 == 0 ? Color.FromHex("D9B45E") : Color.FromHex("B98A48"), steps: 1));
        }

        make.Finish = Finish.Shiny;
        Eyes(make, -0.3f);
    });

    private static readonly Model Hedgehog = new("Rolling hedgehog", make =>
    {
        make.IsOffGround = true;
        make.Ball(0.27f, default, Bright.Chocolate);
        foreach (Vector3 way in Sunflower.OnBall(46))
        {
            make.Rod(way * 0.22f, way * 0.36f, 0.03f, Bright.Toffee, 0.008f);
        }

        make.Ball(new Vector3(0.14f, 0.12f, 0.12f), new Vector3(0.08f, -0.02f, -0.26f), Bright.Honey);
        Eyes(make, -0.36f);
    });

    private static readonly Model Snowball = new("Rolling snowball", make =>
    {
        make.IsOffGround = true;
        make.Ball(0.34f, default, Calm.Snow, low: Color.FromHex("D5E3FA"));
        make.Rod(new Vector3(0.05f, -0.03f, -0.32f), new Vector3(0.05f, -0.05f, -0.56f), 0.05f, Bright.Tangerine, 0.012f);
        Eyes(make, -0.31f);
    });

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject racer = scene.Create("Racer", place);
        racer.Add<RacesAlong>(it => it.racers = [.. ((Model[])[Tumbleweed, Hedgehog, Snowball]).Select(model =>
        {
            SceneObject one = model.Make(racer.Transform);
            one.AddTouchBox(default, new Vector3(0.95f));
            one.Add<HeardWhenTouched>(sound => sound.soundGroup = "sfx_boing_small");
            return one;
        })]);
    }

    /// <summary>
    /// Eyes sit on the near side, at negative z. The roll turns about z, so they circle but stay in
    /// view.
    /// </summary>
    private static void Eyes(ModelBuilder make, float z)
    {
        foreach (int side in (int[])[-1, 1])
        {
            make.Ball(0.075f, new Vector3(0.05f + side * 0.1f, 0.09f, z), Bright.White);
            make.Ball(0.04f, new Vector3(0.06f + side * 0.1f, 0.09f, z - 0.05f), Bright.Ink);
        }
    }
}
