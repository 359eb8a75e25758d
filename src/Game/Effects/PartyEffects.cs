/*
 * Holds small, independent effects that mostly set themselves going on start. The party wash is
 * the one with a state to keep: its routine field tells whether it runs, and both the boom box and
 * a regular look at the camera's view switch it through the same method. The others fade, sway,
 * turn or pulse one thing, or spawn a random effect when asked.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.TapToys;
using R3;

namespace BulkaValorix.VFX;

/// <summary>Washes the picture in changing colours while a boom box plays in it.</summary>
public sealed class PartyEffect : Component
{
    private const float SecondsBetweenLooks = 2;
    private static readonly Color Clear = new(0, 0, 0, 0);

    [Required] public BoomBox? boomBox;
    public float fadeDuration = 0.5f;
    public float colorChangeInterval = 1;
    public float maxOpacity = 1;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private SpriteRenderer? spriteRenderer;
    private Routine? wash;

    /// <summary>
    /// Can be called when nothing runs, as both fields are tested. Clearing the routine is what
    /// lets a later party start.
    /// </summary>
    public void StopParty()
    {
        wash?.Stop();
        wash = null;
        if (spriteRenderer != null)
        {
            // The last change of colour would otherwise go on and stay.
            Tweens.Kill(spriteRenderer);
            spriteRenderer.color = Clear;
        }
    }

    protected override void OnStart()
    {
        spriteRenderer = Get<SpriteRenderer>();
        if (spriteRenderer == null)
        {
            // Nothing is subscribed without a renderer, so the wash can count on having one.
            Log.Error("SpriteRenderer component not found!");
            return;
        }

        spriteRenderer.color = Clear;
        // A change of the boom box acts at once, without asking whether it is in view.
        boomBox!.IsActive.Subscribe(isActive => Party(isActive)).AddTo(this);
        // This look stops the wash when the box is out of sight and starts it again when it is
        // back, up to 2 seconds late.
        Every.Seconds(SecondsBetweenLooks)
            .Subscribe(_ => Party(boomBox.IsActive.Value && mainCamera.Sees(boomBox.Transform.Position))).AddTo(this);
    }

    private void Party(bool isOn)
    {
        if (!isOn)
        {
            StopParty();
        }
        else
        {
            // A running wash is kept; otherwise each look would start another one over it.
            wash ??= StartRoutine(Wash());
        }
    }

    /// <summary>
    /// One round with the default values takes 0.5 seconds to clear, 0.5 to the new colour and 1 of
    /// rest, so 2 in all. It has no end of its own: StopParty ends it.
    /// </summary>
    private IEnumerator Wash()
    {
        while (true)
        {
            Color next = new(Rng.Value, Rng.Value, Rng.Value, maxOpacity);
            yield return spriteRenderer!.ColorTo(Clear, fadeDuration).Ease(Ease.Linear);
            yield return spriteRenderer!.ColorTo(next, fadeDuration).Ease(Ease.Linear);
            yield return Wait.Seconds(colorChangeInterval);
        }
    }
}

/// <summary>Fades soon after it came, and ends its object.</summary>
public sealed class FadeAwayAndDestroy : Component
{
    public float fadeAwayDuration = 0.5f;
    public float delayBeforeFadeOut = 0.25f;

    /// <summary>What fades.</summary>
    [Required] public SceneObject? webMaterialObj;

    protected override void OnStart()
    {
        Material material = webMaterialObj!.Get<Renderer>()!.Material;
        After.Seconds(delayBeforeFadeOut).SelectMany(_ => Every.Frame).Subscribe(_ =>
        {
            // The loss per frame follows the time passed, so an alpha of 1 is gone after
            // fadeAwayDuration, and one of 0.5 after half of it.
            material.Color = material.Color.WithAlpha(material.Color.A - Time.Delta / fadeAwayDuration);
            if (material.Color.A <= 0)
            {
                SceneObject.Destroy();
            }
        }).AddTo(this);
    }
}

/// <summary>Lets each weed sway in its own time.</summary>
public sealed class KelpAnimationRandomizer : Component
{
    [Required] public Animator? animator;

    protected override void OnStart()
    {
        // The offset spreads the weeds over the loop, and the differing speeds keep them from
        // falling into step later.
        animator!.SetFloat("loopCycleOffset", Rng.Range(0f, 1));
        animator.SetFloat("speedMultiplier", Rng.Range(0.8f, 1.2f));
    }
}

/// <summary>Lets the particles beside it begin as their object is turned.</summary>
public sealed class ParticlesStartRotation : Component
{
    /// <summary>
    /// Repeat brings the angle into one turn before the sign is changed: -90 becomes 270, then
    /// -270. It is read once, so later turns of the object do not count.
    /// </summary>
    protected override void OnStart() => Get<ParticleSystem>()!.rotation = -Scalars.Repeat(Transform.EulerAngles.Z, 360);
}

/// <summary>Plays any one of several effects.</summary>
public sealed class RandomParticleSpawner : Component
{
    [Required] public Transform? spawnPosition;

    /// <summary>Templates. They remove themselves.</summary>
    public List<ParticleSystem> particleSystems = [];

    /// <summary>
    /// The copy is not marked here to destroy itself, so the template must already see to that.
    /// </summary>
    public void PlayRandom() => Rng.Pick(particleSystems).Spawn(spawnPosition!.Position, Quaternion.Identity).Play();
}

/// <summary>Lets a picture fade in and out for ever.</summary>
public sealed class SpriteAlphaPulse : Component
{
    [Required] public SpriteRenderer? spriteRenderer;
    public float minAlpha;

    /// <summary>Above 1 it is solid sooner.</summary>
    public float maxAlpha = 255;
    public float duration = 1;

    protected override void OnStart() => FadeTo(minAlpha);

    /// <summary>
    /// Each fade starts the opposite one when it completes, so there and back takes twice the
    /// duration. The exact comparison works because alpha is handed on unchanged.
    /// </summary>
    private void FadeTo(float alpha) =>
        spriteRenderer!.FadeTo(alpha, duration).Ease(Ease.InOutSine).OnComplete(() => FadeTo(alpha == minAlpha ? maxAlpha : minAlpha));
}
