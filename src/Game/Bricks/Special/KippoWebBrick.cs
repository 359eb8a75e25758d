/*
 * Plays one show in two strengths: DoPrompt and DoTap differ only in the values that they hand to
 * Shine, which fades a glow in and out, throws particles, pulses two pictures and plays a sound.
 * The sound component is looked up in OnWake, and without one the show is silent. Glow and
 * pictures start afresh at each call, so a tap can cut a prompt short.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;

namespace Bravonauts.BrickBuilding;

/// <summary>A ball of yarn in a brick: it glows and throws a net.</summary>
public sealed class KippoWebBrick : Component, ISpecialBrickInteraction
{
    /// <summary>
    /// The same for prompt and tap: at a tap the pictures are at rest again long before the glow of
    /// 2 seconds is gone.
    /// </summary>
    private const float SecondsOfPulse = 0.4f;

    [Required] public SoundMapSo? promptSoundMap;
    [Required] public SoundMapSo? onTapSoundMap;

    /// <summary>The two pictures that pulse.</summary>
    [Required] public Transform? webDecalScalerTop;
    [Required] public Transform? webDecalScalerBtm;
    [Required] public ParticleSystem? promptVfxPrefab;
    [Required] public SpriteRenderer? glowSprite;
    [Required] public ParticleSystem? webVfxPrefab;

    /// <summary>Where both effects begin, and which way they fly.</summary>
    [Required] public Transform? webVfxLocator;
    public float promptDecalScaleAmount = 0.2f;
    public float tapDecalScaleAmount = 0.5f;

    /// <summary>There and back.</summary>
    public float glowPromptDuration = 0.4f;
    public float glowTapDuration = 2;
    public float glowPromptAlpha = 0.66f;
    public float glowTapAlpha = 0.9f;
    public Ease glowEaseOut = Ease.OutElastic;
    public Ease glowEaseIn = Ease.InElastic;

    private ISoundComponent? soundComponent;
    private Tween? glowTween;

    public void DoPrompt() => Shine(glowPromptDuration, glowPromptAlpha, promptVfxPrefab!, promptDecalScaleAmount, promptSoundMap!);

    public void DoTap() => Shine(glowTapDuration, glowTapAlpha, webVfxPrefab!, tapDecalScaleAmount, onTapSoundMap!);

    protected override void OnWake() => soundComponent = Get<ISoundComponent>();

    private static void Pulse(Transform web, float amount)
    {
        web.KillTweens();
        // A punch that is cut off can leave the scale somewhere in between, and the next would
        // swing around that. The pictures therefore have to be made for a scale of one.
        web.LocalScale = Vector3.One;
        web.PunchScale(new Vector3(amount), SecondsOfPulse, vibrato: 1, elasticity: 0.1f);
    }

    private void Shine(float seconds, float alpha, ParticleSystem effect, float amount, SoundMapSo sound)
    {
        glowTween?.Kill();
        // Half of the time for each way: with 2 seconds and 0.9, the glow reaches 0.9 after one
        // second and 0 after the other.
        glowTween = new TweenSequence()
            .Append(glowSprite!.FadeTo(alpha, seconds / 2).Ease(glowEaseIn))
            .Append(glowSprite!.FadeTo(0, seconds / 2).Ease(glowEaseOut));
        effect.Burst(webVfxLocator!.Position, webVfxLocator.Rotation);
        Pulse(webDecalScalerTop!, amount);
        Pulse(webDecalScalerBtm!, amount);
        soundComponent?.PlaySoundOnSelf(sound);
    }
}
