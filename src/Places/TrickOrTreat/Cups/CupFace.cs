using System.Collections;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Lets a cup be somebody: it looks after the finger or where it runs, hops as it goes, blinks, and giggles when it is tickled.
/// All do it alike, so that nobody gives away who sits on the treat.
/// </summary>
public sealed class CupFace : Component
{
    private const float FarthestGaze = 0.06f;
    private const float GazePerSecond = 12;
    private const float Running = 0.4f;
    private const float HopsPerUnit = 1.1f;
    private const float HopHeight = 0.13f;

    /// <summary>What goes farther in a frame was put elsewhere.</summary>
    private const float Leap = 1;

    [Required] public SceneObject? look;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Transform[] eyes = [];
    private Transform[] pupils = [];
    private Vector2 gaze;
    private Vector3 last;
    private float way;
    private Routine? squint;

    protected override void OnStart()
    {
        eyes = [.. look!.Transform.Children.Where(static part => part.SceneObject.Name == "Eye")];
        pupils = [.. eyes.Select(static eye => eye.SceneObject.Find("Pupil")!.Transform)];
        last = Transform.Position;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            Transform.PlaySound("sfx_tot_cup_giggles");
            Squint(0.7f);
        }).AddTo(this);
        StartRoutine(Blink());
    }

    protected override void OnUpdate()
    {
        Vector3 step = Transform.Position - last;
        last = Transform.Position;
        float speed = step.Length() > Leap || Time.Delta <= 0 ? 0 : step.Length() / Time.Delta;
        bool isRunning = speed > Running;
        Vector2 wanted = (isRunning ? step : mainCamera.PointOnPlane(Stage.Get<Pointers>().Position, Transform.Position.Z) - Transform.Position).XY();
        gaze = Vector2.Lerp(gaze, wanted.LengthSquared() > 0 ? Vector2.Normalize(wanted) : default, 1 - MathF.Exp(-GazePerSecond * Time.Delta));
        foreach (Transform pupil in pupils)
        {
            pupil.LocalPosition = new Vector3(gaze * FarthestGaze, pupil.LocalPosition.Z);
        }

        // In whole hops: it always comes down again.
        way = isRunning ? way + new Vector2(step.X, step.Z).Length() * HopsPerUnit : 0;
        look!.Transform.LocalPosition = new Vector3(0, MathF.Abs(MathF.Sin(way * MathF.PI)) * HopHeight, 0);
    }

    private IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(2f, 5f));
            Squint(0.12f);
        }
    }

    private void Squint(float seconds)
    {
        squint?.Stop();
        squint = StartRoutine(Close(seconds));
    }

    private IEnumerator Close(float seconds)
    {
        SetOpen(0.12f);
        yield return Wait.Seconds(seconds);
        SetOpen(1);
    }

    private void SetOpen(float share)
    {
        foreach (Transform eye in eyes)
        {
            eye.LocalScale = new Vector3(1, share, 1);
        }
    }
}
