/*
 * Models a sparrow and moves it between two perches. A timer and a touch both end in Go, which
 * starts Skate unless a crossing is under way; isAway is set when Skate begins and cleared after
 * its last movement. Skate runs its steps in order: hop down, slide, hop up, shake.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// A sparrow on the boards. Now and then it throws itself onto the ice and skates across on its belly; a touch sends it off at once.
/// </summary>
public sealed class BellySparrow : Component
{
    private const float SecondsAcross = 1.5f;
    private const float OnIce = 0.2f;

    private static readonly Model Look = new("Sparrow", make =>
    {
        Color brown = Color.FromHex("B5794C");
        make.IsOffGround = true;
        make.Ball(new Vector3(0.2f, 0.19f, 0.23f), default, brown);
        make.Ball(new Vector3(0.16f, 0.14f, 0.17f), new Vector3(0, -0.06f, -0.07f), Bright.Cream);
        make.Ball(0.15f, new Vector3(0, 0.2f, -0.1f), brown);
        make.Turned([new(0.155f, 0), new(0.16f, 0.05f), new(0.1f, 0.12f), new(0, 0.14f)], new Vector3(0, 0.22f, -0.1f), WinterLook.Red, round: 0.03f);
        make.Ball(0.05f, new Vector3(0, 0.38f, -0.1f), WinterLook.Snow);
        make.Rod(new Vector3(0, 0.19f, -0.24f), new Vector3(0, 0.17f, -0.34f), 0.035f, Bright.Tangerine, 0.01f);
        make.Block(new Vector3(0.12f, 0.04f, 0.2f), new Vector3(0, 0.02f, 0.27f), Color.FromHex("8E5A36"), new Vector3(-18, 0, 0), round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.028f, new Vector3(side * 0.065f, 0.22f, -0.23f), Bright.Ink);
            // OnStart finds the wings by these names. Each part has its origin at the shoulder, so
            // turning it swings the wing rather than spinning it in place.
            make.Part(side < 0 ? "Left wing" : "Right wing", new Vector3(side * 0.17f, 0.04f, 0), wing =>
                wing.Ball(new Vector3(0.15f, 0.035f, 0.12f), new Vector3(side * 0.12f, 0, 0.02f), Color.FromHex("8E5A36")));
        }
    });

    /// <summary>On the boards, on both sides.</summary>
    [Required] public Vector3[] perches = [];

    private Transform left = null!;
    private Transform right = null!;
    /// <summary>
    /// Index of the perch it sits on or, during a crossing, of the one it is heading for. It flips
    /// between 0 and 1, so perches must hold two places.
    /// </summary>
    private int perch;
    private bool isAway;

    /// <param name="perches">One on each side, for each sparrow.</param>
    public static void AddTo(Scene scene, params ReadOnlySpan<(Vector3 Left, Vector3 Right)> perches)
    {
        foreach ((Vector3 near, Vector3 far) in perches)
        {
            SceneObject sparrow = Look.AddTo(scene, near, -60, 1.2f);
            sparrow.AddTouchBox(new Vector3(0, 0.1f, 0), new Vector3(0.6f));
            sparrow.Add<BellySparrow>(it => it.perches = [near, far]);
        }
    }

    protected override void OnStart()
    {
        (left, right) = (SceneObject.Find("Left wing")!.Transform, SceneObject.Find("Right wing")!.Transform);
        Fold(70);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            Transform.PlaySound("sfx_birds");
            Go();
        }).AddTo(this);
        StartRoutine(GetBored());
    }

    private IEnumerator GetBored()
    {
        while (true)
        {
            // The clock runs on during a crossing and a touch does not reset it. If it runs out
            // while the sparrow is away, that turn is skipped.
            yield return Wait.Seconds(Rng.Range(4f, 12f));
            Go();
        }
    }

    private void Go()
    {
        if (!isAway)
        {
            StartRoutine(Skate());
        }
    }

    private IEnumerator Skate()
    {
        const float run = 0.7f;
        isAway = true;
        Vector3 from = perches[perch];
        perch = 1 - perch;
        Vector3 to = perches[perch];
        Vector3 way = (to - from).Normalized();
        // The beak points to -Z in the model, so -90 turns it towards +X and the sparrow goes head
        // first.
        Transform.LocalEulerAngles = new Vector3(0, way.X > 0 ? -90 : 90, 0);
        Fold(0);
        // It touches down 0.7 along the way and takes off 0.7 before the other perch: with perches
        // 6 apart it slides 4.6.
        yield return Transform.JumpTo((from + way * run) with { Y = OnIce }, 0.45f, 0.4f);
        Transform.PlaySound("sfx_bws_hockey_skate");
        // Not waited for, so this full turn runs during the slide below, takes just as long and
        // ends at the heading it began with.
        Transform.RotateLocalTo(new Vector3(0, 360, 0), SecondsAcross, RotateMode.AddLocalAxes).Ease(Ease.OutSine);
        yield return Transform.MoveTo((to - way * run) with { Y = OnIce }, SecondsAcross).Ease(Ease.OutSine);
        yield return Transform.JumpTo(to, 0.5f, 0.45f);

        // And shakes off the snow, with its face to the child.
        Fold(70);
        Transform.RotateLocalTo(new Vector3(0, way.X > 0 ? 50 : -50, 0), 0.3f);
        yield return Transform.PunchScale(new Vector3(0.2f, -0.2f, 0.2f), 0.5f);
        isAway = false;
    }

    /// <summary>Spread at 0.</summary>
    private void Fold(float degrees)
    {
        // Opposite signs let both wings hang: at 70 the middle of a wing, 0.12 out from the
        // shoulder, drops by about 0.11.
        left.LocalEulerAngles = new Vector3(0, 0, degrees);
        right.LocalEulerAngles = new Vector3(0, 0, -degrees);
    }
}
