/*
 * Lets a mirror ball scatter the beam that meets it. AddTo builds the rays once and hands them to
 * the component with the light; from then on OnUpdate asks the light each frame whether it meets
 * the ball, and derives sound, glow, spin and rays from the answer. A touch only raises the spin,
 * which OnUpdate slows down again.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A ball of little mirrors. A beam that meets it goes on in all colours and in all directions, and the ball begins to spin.</summary>
public sealed class ScattersLight : Component
{
    private const int Rays = 12;
    private const float Length = 9;
    private const float Radius = 0.62f;

    /// <summary>From where it hangs.</summary>
    private static readonly Vector3 Middle = new(0, -0.9f, -0.4f);

    [Required] public BeamLight? light;
    [Required] public List<LineRenderer> rays = [];

    private float glow;
    private float spin;
    private float turn;

    internal static void AddTo(SceneObject ball, BeamLight light)
    {
        ball.AnswerTouch("sfx_tot_lantern", Particles.Sparkle, new Vector3(0, -1.2f, -0.8f), swing: 10);
        List<LineRenderer> rays = [.. Enumerable.Range(0, Rays).Select(i => ball.Scene!.Create("Scattered ray").Add<LineRenderer>(ray =>
        {
            Color color = Beam.Colors[i % Beam.Colors.Count];
            ray.SharedMaterial = EffectPictures.Beam;
            ray.addsLight = true;
            ray.startWidth = 0.12f;
            ray.endWidth = 0.95f;
            (ray.startColor, ray.endColor) = (color.WithAlpha(0.75f), color.WithAlpha(0));
            ray.Enabled = false;
        }))];
        ball.Add<ScattersLight>(it => (it.light, it.rays) = (light, rays));
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => spin = 400).AddTo(this);

    protected override void OnUpdate()
    {
        Vector3 middle = Transform.Position + Middle;
        bool isHit = light!.On(middle, Radius) != null;
        if (isHit && glow == 0)
        {
            Transform.PlaySound("sfx_tot_scatter");
        }

        // From dark to full takes 1 / 4 = 0.25 seconds, and back 1 / 5 = 0.2. The clamp ends at
        // exactly 0, which the test for the sound relies on: a beam that returns sooner stays
        // silent.
        glow = Math.Clamp(glow + (isHit ? 4 : -5) * Time.Delta, 0, 1);
        // In degrees a second, at least 70 in the beam and 14 outside it. After a touch, 400 falls
        // by 160 a second and so reaches 70 after about 2 seconds.
        spin = MathF.Max(isHit ? 70 : 14, spin - 160 * Time.Delta);
        turn += spin * Time.Delta;
        Transform.LocalEulerAngles = Transform.LocalEulerAngles with { Y = turn % 360 };
        for (int i = 0; i < rays.Count; i++)
        {
            rays[i].Enabled = glow > 0;
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Rays + Time.Now * 0.35f + 0.2f * MathF.Sin(Time.Now * 0.9f + i * 2));
            rays[i].SetPoints(middle + new Vector3(cosine, sine, 0) * 0.4f, middle + new Vector3(cosine, sine, 0) * (Length * glow));
        }
    }
}
