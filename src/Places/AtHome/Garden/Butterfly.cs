using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>Flutters about its place, over the flowers and heads. Touched, it whirls up, and comes back.</summary>
public sealed class Butterfly : Component
{
    private const float Roaming = 2.6f;
    private const float CalmAgainPerSecond = 0.45f;
    private const float StartledPerSecond = 8;

    private Transform left = null!;
    private Transform right = null!;
    private Vector3 home;
    private float fright;

    /// <summary>Follows its fright. It can't be up there from one frame to the next.</summary>
    private float excitement;
    private float time;

    protected override void OnStart()
    {
        (left, right) = (SceneObject.Find("Left wing")!.Transform, SceneObject.Find("Right wing")!.Transform);
        home = Transform.Position;
        time = Rng.Range(0, 100);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Startle()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        fright = MathF.Max(0, fright - CalmAgainPerSecond * Time.Delta);
        excitement = Scalars.MoveToward(excitement, fright, StartledPerSecond * Time.Delta);
        time += Time.Delta * (1 + excitement * 2);
        Vector3 before = Transform.Position;
        Transform.Position = home + new Vector3(
            (Scalars.Noise(time * 0.22f, 3.7f) - 0.5f) * 2 * Roaming + MathF.Sin(time * 5) * excitement * 0.6f,
            MathF.Sin(time * 2.3f) * 0.18f + excitement * 1.6f,
            (Scalars.Noise(8.3f, time * 0.2f) - 0.5f) * 2);

        // It leans into its way, and its back is always in sight.
        Transform.LocalEulerAngles = new Vector3(-38, Math.Clamp((Transform.Position.X - before.X) * 900, -40, 40), 0);
        float flap = 20 + 50 * MathF.Sin(time * 17);
        left.LocalEulerAngles = new Vector3(0, flap, 0);
        right.LocalEulerAngles = new Vector3(0, -flap, 0);
    }

    private void Startle()
    {
        fright = 1.5f;
        Transform.PlaySound("sfx_sparkle");
        Particles.Sparkle.Spawn(Transform.Position, Quaternion.Identity);
    }
}
