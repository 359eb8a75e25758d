/*
 * Flies five paper geese over the town in a wedge. No goose knows the others: each reckons its
 * position in OnUpdate from its own time and its place in the flock, and they keep together
 * because all use the same formula. A touch sets fright to 1; OnUpdate lets it run down to 0 and
 * takes the dip, the somersault and the faster wing beat from it.
 */
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// A paper bag that takes itself for a goose. It flies over the town in a flock; touched, it honks, turns a somersault and hurries back to
/// its place.
/// </summary>
public sealed class PaperGoose : Component
{
    private const int InFlock = 5;
    private const float Speed = 1.5f;
    /// <summary>
    /// A round is 54 long and takes 36 seconds at this speed.
    /// </summary>
    private const float HalfRound = 27;

    /// <summary>They come to the mill when the storm of the intro is over, and leave Sparkjaw the sky for himself.</summary>
    private const float Start = 5;
    private const float WingBeats = 1.9f;
    private const float SecondsOfFright = 1.3f;

    /// <summary>
    /// One for the whole flock, spawned at whichever goose is touched.
    /// </summary>
    private static readonly SceneObject Scraps = Particles.Feathers(Color.FromHex("E8C49A"));

    /// <summary>From one goose to the next, on each side of the leader.</summary>
    private static readonly Vector3 Behind = new(-1.25f, 0.16f, 0.9f);

    private static readonly Model Look = new("Paper goose", make =>
    {
        Color paper = Color.FromHex("D9A878");
        Color inside = Color.FromHex("B98555");
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;

        // The open end is the tail, and a strip of paper the neck.
        make.Block(new Vector3(0.66f, 0.36f, 0.32f), new Vector3(-0.08f, -0.18f, 0), paper, round: 0.05f);
        make.Within(new Vector3(-0.42f, 0.1f, 0), new Vector3(0, 0, -28),
            () => make.Block(new Vector3(0.3f, 0.05f, 0.3f), default, paper, round: 0.015f));
        make.Within(new Vector3(-0.42f, -0.12f, 0), new Vector3(0, 0, 14),
            () => make.Block(new Vector3(0.26f, 0.05f, 0.28f), default, inside, round: 0.015f));
        make.Within(new Vector3(0.2f, 0.02f, 0), new Vector3(0, 0, -62),
            () => make.Block(new Vector3(0.13f, 0.52f, 0.16f), default, paper, round: 0.04f));
        make.Block(new Vector3(0.24f, 0.2f, 0.2f), new Vector3(0.72f, 0.18f, 0), paper, round: 0.06f);
        make.Block(new Vector3(0.2f, 0.07f, 0.14f), new Vector3(0.9f, 0.21f, 0), Bright.Tangerine, round: 0.03f);
        make.Ball(0.06f, new Vector3(0.75f, 0.32f, -0.1f), Bright.White);
        make.Ball(0.033f, new Vector3(0.775f, 0.32f, -0.145f), Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Parts of their own, set at the roots, so each wing swings around its joint. OnStart
            // finds them by these names.
            make.Part(side < 0 ? "Near wing" : "Far wing", new Vector3(-0.1f, 0.12f, side * 0.12f), wing =>
                wing.Sheet(at => new Vector3((at.X - 0.5f) * (0.5f - at.Y * 0.2f) - at.Y * 0.1f, 0, side * at.Y * 0.62f),
                    1, 3, paper, thickness: 0.03f));
        }
    });

    /// <summary>0 leads.</summary>
    public int place;
    public float height = 6;
    public float depth = 7;

    private Transform near = null!;
    private Transform far = null!;
    /// <summary>
    /// 1 right after a touch, 0 when calm again.
    /// </summary>
    private float fright;
    private float time;

    internal static void AddTo(Scene scene)
    {
        for (int i = 0; i < InFlock; i++)
        {
            SceneObject goose = Look.AddTo(scene, default);
            goose.AddTouchBox(default, new Vector3(1.3f, 0.9f, 0.6f));
            goose.Add<PaperGoose>(it => it.place = i);
        }
    }

    protected override void OnStart()
    {
        (near, far) = (SceneObject.Find("Near wing")!.Transform, SceneObject.Find("Far wing")!.Transform);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Startle()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        time += Time.Delta;
        fright = MathF.Max(0, fright - Time.Delta / SecondsOfFright);
        // Place 0 is alone in front, 1 and 2 make the first row, 3 and 4 the second. Place 3 gets
        // row 2 and side -1, so it flies 2.5 behind the leader, 0.32 higher and 1.8 to the near
        // side.
        int row = (place + 1) / 2;
        int side = place % 2 == 0 ? 1 : -1;
        // Runs from -27 to 27 and starts over; the rows hang on the same value, so the flock leaps
        // back as one. It begins at -22.
        float way = (time * Speed + Start) % (2 * HalfRound) - HalfRound;
        // The 0.9 for each place keeps the geese from beating in step.
        float beat = time * WingBeats * (1 + fright) * MathF.Tau + place * 0.9f;
        // The sine of fright is zero at 1 and at 0, so the dip starts and ends at the goose's
        // place and is deepest, 1.1, halfway.
        Transform.Position = new Vector3(way, height + 0.5f * MathF.Sin(time * 0.35f), depth) + Behind * new Vector3(row, row, row * side)
            + new Vector3(0, 0.07f * MathF.Sin(beat) - 1.1f * MathF.Sin(fright * MathF.PI), 0);
        // At fright 1 this is a full turn, which looks like none, so nothing jerks at the touch.
        // The square makes it quick at first: at 0.5 just 90 degrees are left.
        Transform.LocalEulerAngles = new Vector3(0, 0, 360 * fright * fright + 4 * MathF.Sin(beat));
        float flap = 42 * MathF.Sin(beat) + 8;
        near.LocalEulerAngles = new Vector3(flap, 0, 0);
        // Mirrored, since the wings are hinged on opposite sides; both rise and fall together.
        far.LocalEulerAngles = new Vector3(-flap, 0, 0);
    }

    private void Startle()
    {
        Transform.PlaySound("sfx_kvs_goose");
        // Touched again meanwhile, it just honks: setting fright back to 1 would make the
        // somersault jump.
        if (fright > 0)
        {
            return;
        }

        fright = 1;
        Scraps.Spawn(Transform.Position, Quaternion.Identity);
    }
}
