/*
 * Spins the layers of a galaxy all the time and answers a touch with a burst of speed, size and
 * light. Play starts two routines: Spin writes the strength, from which OnUpdate takes speed and
 * scale, and Glow fades the light in and out. A new touch stops both and starts them from the
 * state they had reached.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A whirl of stars far away. Touched, it spins, swells, lights up and glitters.</summary>
internal sealed class Galaxy : SkyToy
{
    private const float SecondsOfSpin = 2;
    private const float SecondsToLightUp = 0.5f;
    private const float SecondsToFade = 1;

    /// <summary>
    /// Goes by index with the speeds below, which must be at least as many.
    /// </summary>
    public List<Transform> spinTransforms = [];

    /// <summary>In degrees per second, of each layer.</summary>
    public List<float> spinSpeeds = [];
    public Curve spinAnimCurve = Curve.Through((0, 0), (0.2f, 1), (0.5f, 0.7f), (1, 0));
    public float tapSpinSpeed = 90;

    /// <summary>How much it grows on top of its size.</summary>
    public float swelling = 0.25f;

    [Required] public SpriteRenderer? glowSprite;

    private Routine? spinning;
    private Routine? glowing;
    /// <summary>
    /// From 0 at rest to 1 at the height of the burst.
    /// </summary>
    private float strength;

    protected override void Play()
    {
        // Two routines at once would both write the strength.
        spinning?.Stop();
        spinning = StartRoutine(Spin());
        glowing?.Stop();
        glowing = StartRoutine(Glow());
        Transform.Fire("galaxy_spin");
        VisualEffects.Instance?.DoSparkles(Transform.Position, 30, 8);
    }

    protected override void OnEnable()
    {
        // Begins calm and dark, whatever an interrupted burst left behind.
        strength = 0;
        glowSprite!.SceneObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < spinTransforms.Count; i++)
        {
            Transform layer = spinTransforms[i];
            // At full strength a layer turns 91 times as fast as by itself, at rest just at its
            // own speed.
            layer.LocalRotation *= Rotations.About(-Vector3.UnitZ, spinSpeeds[i] * (1 + strength * tapSpinSpeed) * Time.Delta);
            layer.LocalScale = new Vector3(1 + swelling * strength);
        }
    }

    private IEnumerator Glow()
    {
        // Touched once more, it goes on from the light and the size that it has.
        float lit = glowSprite!.SceneObject.ActiveSelf ? MathF.Sqrt(glowSprite.color.A) : 0;
        glowSprite.SceneObject.SetActive(true);
        // The light is the square of the elapsed share, so its root gives that share back: an
        // alpha of 0.25 means 0.5, and the fade starts at 0.25 seconds.
        for (float elapsed = lit * SecondsToLightUp; elapsed < SecondsToLightUp; elapsed += Time.Delta)
        {
            glowSprite.color = Color.White.WithAlpha(quillory.Easing.Quadratic.In(elapsed / SecondsToLightUp));
            yield return null;
        }

        for (float elapsed = 0; elapsed < SecondsToFade; elapsed += Time.Delta)
        {
            glowSprite.color = Color.White.WithAlpha(1 - quillory.Easing.Quadratic.InOut(elapsed / SecondsToFade));
            yield return null;
        }

        glowSprite.SceneObject.SetActive(false);
    }

    private IEnumerator Spin()
    {
        float before = strength;
        for (float elapsed = 0; elapsed < SecondsOfSpin; elapsed += Time.Delta)
        {
            float now = spinAnimCurve.Evaluate(elapsed / SecondsOfSpin);
            // Holds the old strength until the curve has caught up, then drops it for good. With
            // 0.7 left over, the galaxy stays at 0.7 until the curve passes that, and then follows
            // it up and down.
            before = now < before ? before : 0;
            strength = MathF.Max(now, before);
            yield return null;
        }

        // The loop ends just before the curve reaches 0.
        strength = 0;
    }
}
