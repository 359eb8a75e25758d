/*
 * Hangs bats on lamps and lets each fly to a free one, either after a random wait or on touch.
 * Both ways lead through FlyOn, which books the new lamp in the set that all bats share before the
 * jump begins. The flag isFlying blocks a second start in the air and also tells Flap, called each
 * frame, which movement the wings make.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A bat folded from paper. It hangs on a lamp for a while and flutters over to the next free one; a touch sends it off at once.</summary>
public sealed class PaperBat : Component
{
    private const float Speed = 3.4f;
    private const float WingBeats = 7;

    /// <summary>Below the shade of a lamp, beside the light.</summary>
    private static readonly Vector3 Perch = new(0.42f, 3.1f, -0.3f);

    private static readonly Model Look = new("Paper bat", make =>
    {
        Color paper = Color.FromHex("7B5CC8");
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(0.13f, 0.17f, 0.1f), default, paper);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Cutout([new(-0.05f, 0), new(0.05f, 0), new(0, 0.12f)], 0.04f, new Vector3(side * 0.07f, 0.14f, 0), paper, round: 0.01f);
            make.Ball(0.035f, new Vector3(side * 0.05f, 0.05f, -0.09f), Bright.Sun);
            // Each wing is a part with its own pivot at the shoulder, and OnStart finds it by this
            // name.
            make.Part(side < 0 ? "Left wing" : "Right wing", new Vector3(side * 0.1f, 0.03f, 0), wing =>
                wing.Cutout([new(0, -0.08f), new(side * 0.14f, -0.14f), new(side * 0.22f, -0.05f), new(side * 0.38f, -0.1f),
                    new(side * 0.44f, 0.12f), new(side * 0.2f, 0.14f), new(0, 0.08f)], 0.03f, default,
                    Color.Lerp(paper, Bright.White, 0.15f), round: 0.01f));
        }
    });

    [Required] public List<SceneObject> lamps = [];
    /// <summary>
    /// Index into lamps: where the bat hangs or, in flight, where it is heading.
    /// </summary>
    public int lamp;

    /// <summary>Shared by all: no two want the same lamp.</summary>
    [Required] public HashSet<int> taken = [];

    private Transform left = null!;
    private Transform right = null!;
    private bool isFlying;

    internal static void AddTo(Scene scene, IReadOnlyList<SceneObject> lamps, int count)
    {
        // Bat number i starts on lamp i, so a count of 2 books lamps 0 and 1. There must be at
        // least as many lamps as bats.
        HashSet<int> taken = [.. Enumerable.Range(0, count)];
        for (int i = 0; i < count; i++)
        {
            SceneObject bat = Look.AddTo(scene, lamps[i].Transform.Position + Perch);
            bat.AddTouchBox(default, new Vector3(1, 0.7f, 0.4f));
            bat.Add<AnswersTouch>(it => it.soundGroup = "sfx_squeak");
            bat.Add<PaperBat>(it => (it.lamps, it.lamp, it.taken) = ([.. lamps], i, taken));
        }
    }

    protected override void OnStart()
    {
        left = SceneObject.Find("Left wing")!.Transform;
        right = SceneObject.Find("Right wing")!.Transform;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => FlyOn()).AddTo(this);
        StartRoutine(GetBored());
        Every.Frame.Subscribe(_ => Flap()).AddTo(this);
    }

    private IEnumerator GetBored()
    {
        while (true)
        {
            // Goes on counting regardless of touches, so a bat just sent off may soon leave again.
            yield return Wait.Seconds(Rng.Range(5f, 11f));
            FlyOn();
        }
    }

    private void FlyOn()
    {
        // The bat's own lamp is still booked here, so it is never picked again. Without a free
        // lamp the bat stays where it is.
        int[] free = [.. Enumerable.Range(0, lamps.Count).Where(number => !taken.Contains(number))];
        if (isFlying || free.Length == 0)
        {
            return;
        }

        // The old lamp is free from take-off, not from landing, so another bat may head for it at
        // once.
        taken.Remove(lamp);
        lamp = Rng.Pick(free);
        taken.Add(lamp);
        isFlying = true;
        Vector3 goal = lamps[lamp].Transform.Position + Perch;
        // The time grows with the way: 6.8 units at 3.4 a second take 2 seconds.
        Transform.JumpTo(goal, 1.1f, Vector3.Distance(goal, Transform.Position) / Speed).Ease(Ease.InOutSine).OnComplete(() => isFlying = false);
    }

    /// <summary>At rest the wings are folded before the belly.</summary>
    private void Flap()
    {
        // In flight the wings swing 50 degrees to either side seven times a second; at rest they
        // move gently between 58 and 66. The opposite signs below mirror the two wings.
        float turn = isFlying ? 50 * MathF.Sin(Time.Now * WingBeats * MathF.Tau) : 62 + 4 * MathF.Sin(Time.Now * 2);
        left.LocalEulerAngles = new Vector3(0, -turn, 0);
        right.LocalEulerAngles = new Vector3(0, turn, 0);
    }
}
