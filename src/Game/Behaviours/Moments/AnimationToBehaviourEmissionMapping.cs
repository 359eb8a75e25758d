using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Behaviours;

/// <summary>A moment of an animation, and all that happens at it.</summary>
[Authored]
public sealed class AnimationToBehaviourEmissionMapping
{
    public AnimationPhase animationPhase;

    /// <summary>Waits for <see cref="normalizedTime"/>, and then counts once in each run. Otherwise every report of the phase counts.</summary>
    public bool emitNormalizedTime;
    public float normalizedTime;

    /// <summary>What the caller is told at that moment.</summary>
    public BehaviourEmission? emitEvent;
    public List<SoundId> playSounds = [];
    public List<string> playSoundGroups = [];
    public List<ParticleAnchorMapping> spawnParticles = [];
    public List<Trait> addTraits = [];
    public List<Trait> removeTraits = [];
    public FacialExpressionSequencePresetSo? playFacialExpressionSequence;

    public bool isUpdatePhase => animationPhase == AnimationPhase.Update;

    public bool EmitNormalizedTime => emitNormalizedTime;

    public AnimationPhase AnimationPhase => animationPhase;

    public float NormalizedTime => normalizedTime;

    public BehaviourEmission? BehaviourEmission => emitEvent;

    public List<SoundId> SoundIds => playSounds;

    public List<string> SoundGroups => playSoundGroups;

    public List<ParticleAnchorMapping> Particles => spawnParticles;

    public List<Trait> AddTraits => addTraits;

    public List<Trait> RemoveTraits => removeTraits;

    public FacialExpressionSequenceVo? PlayFacialExpressionSequence => playFacialExpressionSequence?.Vo;

    /// <summary>Watches for the moment in one run of the animation.</summary>
    public BehaviourEmissionValidator NewValidator() => new(new BehaviourEmissionValidatorData(animationPhase, emitNormalizedTime, normalizedTime));
}
