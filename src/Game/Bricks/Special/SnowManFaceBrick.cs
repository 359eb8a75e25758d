/*
 * Answers a prompt with a wobble and a sound, and a tap with particles, a wobble of its own
 * strength and two sounds, the second of them delayed. Both ways lead through Wobble, which keeps
 * the running tween so that two never turn the same target at once. Sounds go through the
 * component that OnWake looks up, and are left out if there is none.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A face that wobbles, and bursts into snow when it is tapped.</summary>
public sealed class SnowManFaceBrick : Component, ISpecialBrickInteraction
{
    public float explosionSfxDelay = 0.5f;
    [Required] public SoundMapSo? explosionSoundMap;
    [Required] public SoundMapSo? promptSoundMap;
    [Required] public SoundMapSo? onTapSoundMap;

    /// <summary>What wobbles.</summary>
    [Required] public Transform? tweenTarget;
    [Required] public ParticleSystem? vfxPrefab;
    [Required] public Transform? vfxLocator;

    /// <summary>In degrees, as all amounts.</summary>
    public float promptTweenAmount = 15;
    public float promptTweenDuration = 2;
    public float promptElasticity = 0.1f;
    public int promptVibrato = 1;
    public float tapTweenAmount = 30;
    public float tapTweenDuration = 2;
    public float tapElasticity = 0.1f;
    public int tapVibrato = 1;

    private ISoundComponent? soundComponent;
    private Tween? decalTween;

    public void DoPrompt()
    {
        Wobble(promptTweenAmount, promptTweenDuration, promptVibrato, promptElasticity);
        soundComponent?.PlaySoundOnSelf(promptSoundMap!);
    }

    public void DoTap()
    {
        vfxPrefab!.Burst(vfxLocator!.Position, vfxLocator.Rotation);
        Wobble(tapTweenAmount, tapTweenDuration, tapVibrato, tapElasticity);
        soundComponent?.PlaySoundOnSelf(onTapSoundMap!);
        // Each tap starts its own delay, so two quick taps are followed by two of these sounds.
        // The subscription ends with this component.
        After.RealSeconds(explosionSfxDelay).Subscribe(_ => soundComponent?.PlaySoundOnSelf(explosionSoundMap!)).AddTo(this);
    }

    protected override void OnWake() => soundComponent = Get<ISoundComponent>();

    /// <summary>Each begins at rest, or the face would slowly turn away.</summary>
    private void Wobble(float degrees, float seconds, int vibrato, float elasticity)
    {
        // Completing jumps to the end of the old punch, where the face is upright again; merely
        // killing it would leave the face at an angle.
        decalTween?.Complete();
        decalTween = tweenTarget!.PunchRotation(new Vector3(0, 0, degrees), seconds, vibrato, elasticity);
    }
}
