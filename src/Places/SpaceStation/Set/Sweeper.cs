/*
 * Lays a wavy cable along the front and sets sweepers moving beside it, each to and fro around the
 * place where it started. Sweep moves one every frame and turns it back at the farthest point. A
 * touch runs TurnBack, which reverses it and makes Sweep wait until the spin is over. The two
 * methods share way and goesOnAt.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Sweeps the front of the station all day, along a cable that nobody dares to pull. Touched, it turns on the spot and goes the other way.
/// </summary>
internal sealed class Sweeper : Component
{
    private const float UnitsPerSecond = 0.55f;
    private const float SecondsOfTurn = 0.8f;
    private const float Front = -4.7f;

    private static readonly Model Look = new("Sweeper", make =>
    {
        make.Turned([new(0, 0.05f), new(0.34f, 0.05f), new(0.36f, 0.15f), new(0.22f, 0.27f), new(0, 0.3f)], default,
            Bright.Teal, round: 0.04f, sides: 22);
        make.Tube(Rings.Level(0.35f, 0.08f, 22, wave: 0.03f), 0.05f, StationLook.Cream, steps: 2);
        make.Rod(new Vector3(-0.06f, 0.28f, 0.05f), new Vector3(-0.12f, 0.46f, 0.08f), 0.02f, StationLook.Cream);
        make.Ball(0.05f, new Vector3(-0.125f, 0.48f, 0.085f), StationLook.Coral);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.075f, new Vector3(0.05f + side * 0.1f, 0.25f, -0.17f), Bright.White);
            make.Ball(0.038f, new Vector3(0.065f + side * 0.1f, 0.255f, -0.23f), Bright.Ink);
        }
    });

    private static readonly Model Cable = new("Cable", make =>
    {
        const int waves = 44;
        float length = StationPlan.Right - StationPlan.Left + 24;
        // Makes 89 points about 0.74 apart, in turn 0.15 before and behind the middle line; the
        // tube runs through them.
        make.Tube(
            [.. Enumerable.Range(0, waves * 2 + 1)
                .Select(i => new Vector3(StationPlan.Left - 12 + length * i / (waves * 2), 0.06f, (i % 2 - 0.5f) * 0.3f))],
            0.055f,
            StationLook.Coral,
            steps: 4);
    });

    /// <summary>Turns back at this distance from its place.</summary>
    public float farthest = 3.2f;

    /// <summary>
    /// 1 goes right and -1 goes left; the code only ever flips the sign, as it also serves as a
    /// factor for step and spin.
    /// </summary>
    private int way = 1;
    private float goesOnAt;

    public static void AddTo(Scene scene)
    {
        Cable.AddTo(scene, new Vector3(0, 0, Front - 0.42f));
        // Gives five sweepers, at -21, -11.8, -2.6, 6.6 and 15.8.
        for (float x = StationPlan.Left + 3; x < StationPlan.Right; x += 9.2f)
        {
            SceneObject sweeper = Look.AddTo(scene, new Vector3(x, 0, Front), 0, 1.1f);
            // Comes with the touch input that OnStart asks for.
            sweeper.AddTouchBox(new Vector3(0, 0.2f, 0), new Vector3(0.8f, 0.5f, 0.7f));
            sweeper.Add<Sweeper>();
        }
    }

    protected override void OnStart()
    {
        float home = Transform.Position.X;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => TurnBack()).AddTo(this);
        Every.Frame.Subscribe(_ => Sweep(home)).AddTo(this);
    }

    private void TurnBack()
    {
        // Flipped first, because the spin below goes round in the new direction.
        way = -way;
        goesOnAt = Time.Now + SecondsOfTurn;
        Transform.PlaySound("sfx_squeak");
        Particles.Sparkle.Spawn(Transform.Position + new Vector3(0, 0.4f, 0), Quaternion.Identity);
        // Brings a running spin and squash to their end before new ones start. Otherwise quick
        // touches would leave the sweeper crooked or out of shape.
        Transform.CompleteTweens();
        Transform.PunchScale(new Vector3(0.12f, -0.15f, 0.12f), SecondsOfTurn, vibrato: 6);
        Transform.RotateLocalTo(new Vector3(0, 360 * way, 0), SecondsOfTurn, RotateMode.AddLocalAxes).Ease(Ease.OutQuad);
    }

    private void Sweep(float home)
    {
        if (Time.Now < goesOnAt)
        {
            return;
        }

        float offset = Transform.Position.X - home;
        // Is positive only on the way out. At 3.21 with way 1 it turns; in the next frame the
        // product is -3.21, so it doesn't turn again while still outside.
        if (offset * way > farthest)
        {
            way = -way;
        }

        Transform.Position += new Vector3(way * UnitsPerSecond * Time.Delta, 0, 0);
    }
}
