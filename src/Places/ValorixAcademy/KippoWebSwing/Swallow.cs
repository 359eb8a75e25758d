/*
 * Models a swallow from balls and rods, and moves it frame by frame. The state that decides is
 * flownSeconds: below LoopSeconds, OnUpdate lets Fly carry the bird along its loop; otherwise it
 * only turns to look about. A touch sets it back to 0, and touches during a flight are dropped.
 * OnStart takes the place where the bird then stands as home, so it has to be placed before that.
 */
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Sits on a wire and looks about. Touched, it flies a loop and lands where it was.</summary>
public sealed class Swallow : Component
{
    private const float LoopSeconds = 1.7f;
    private const float LoopSize = 1.1f;

    private static readonly Color Feathers = Color.FromHex("4A3F7A");

    private static readonly Model Look = new("Swallow", make =>
    {
        make.IsOffGround = true;
        make.Ball(new Vector3(0.17f, 0.21f, 0.19f), new Vector3(0, 0.24f, 0), Feathers);
        make.Ball(new Vector3(0.12f, 0.16f, 0.1f), new Vector3(0, 0.2f, -0.12f), Bright.Cream);
        make.Ball(0.15f, new Vector3(0, 0.47f, -0.02f), Feathers);
        make.Ball(0.07f, new Vector3(0, 0.41f, -0.11f), Bright.Tangerine);
        make.Turned([new(0.045f, 0), new(0, 0.12f)], new Vector3(0, 0.45f, -0.15f), Bright.Sun, new Vector3(-90, 0, 0), round: 0.01f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.035f, new Vector3(side * 0.075f, 0.51f, -0.13f), Color.White);
            make.Ball(0.02f, new Vector3(side * 0.078f, 0.51f, -0.158f), Bright.Ink);
            make.Rod(new Vector3(side * 0.04f, 0.1f, 0.08f), new Vector3(side * 0.13f, -0.24f, 0.16f), 0.03f, Feathers, 0.01f);
            // OnStart finds the wings by these names. The ball hangs 0.12 below the part's origin,
            // so turning the part swings the wing from the shoulder.
            make.Part(side < 0 ? "Left wing" : "Right wing", new Vector3(side * 0.14f, 0.3f, 0.02f), wing =>
                wing.Ball(new Vector3(0.05f, 0.2f, 0.1f), new Vector3(side * 0.03f, -0.12f, 0), Feathers));
        }
    });

    private Transform left = null!;
    private Transform right = null!;
    private Vector3 home;
    /// <summary>
    /// Starts full, so that the bird sits at first and the first touch counts.
    /// </summary>
    private float flownSeconds = LoopSeconds;
    private float phase;

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject swallow = Look.AddTo(scene, place);
        swallow.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(0.9f));
        swallow.Add<Swallow>();
    }

    protected override void OnStart()
    {
        left = SceneObject.Find("Left wing")!.Transform;
        right = SceneObject.Find("Right wing")!.Transform;
        home = Transform.Position;
        // Shifts the sine in OnUpdate, so that several swallows don't turn in step.
        phase = Rng.Range(0, 20f);
        Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => flownSeconds >= LoopSeconds).Subscribe(_ =>
        {
            flownSeconds = 0;
            Transform.PlaySound("sfx_birds");
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (flownSeconds < LoopSeconds)
        {
            Fly();
            return;
        }

        // A look to one side, then to the other.
        float look = MathF.Sin((Time.Now + phase) * 0.9f);
        // Four times the sine, capped at 1, holds each look at 35 degrees and turns quickly
        // between them: a sine of 0.1 gives 14 degrees, 0.25 or more gives the full 35.
        Transform.LocalEulerAngles = new Vector3(0, 35 * MathF.Sign(look) * MathF.Min(1, MathF.Abs(look) * 4), 0);
    }

    private void Fly()
    {
        flownSeconds += Time.Delta;
        float share = Math.Clamp(flownSeconds / LoopSeconds, 0, 1);
        // Eases in and out over one full turn: a share of 0.25 gives about 56 degrees, 0.5 gives
        // 180, and 1 gives 360, where the offsets below come back to zero.
        float angle = MathF.Tau * share * share * (3 - 2 * share);
        Transform.Position = home + new Vector3(MathF.Sin(angle) * LoopSize, (1 - MathF.Cos(angle)) * LoopSize * 0.6f, -MathF.Sin(angle / 2) * 1.2f);
        Transform.LocalEulerAngles = new Vector3(0, MathF.Cos(angle) > 0 ? -60 : 60, 0);
        // Swings between 10 and 100 degrees. The last frame sets 0, because nothing moves the
        // wings once Fly is no longer called.
        float flap = share < 1 ? 55 + 45 * MathF.Sin(flownSeconds * 38) : 0;
        (left.LocalEulerAngles, right.LocalEulerAngles) = (new Vector3(0, 0, -flap), new Vector3(0, 0, flap));
    }
}
