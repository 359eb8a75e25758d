using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Chooses an animation.</summary>
public abstract class GetAnimationStrategyBaseSo : DataAsset
{
    public abstract AnimationTriggerVo? GetAnimation();
}

public sealed class GetAnimationStrategyOneOnly : GetAnimationStrategyBaseSo
{
    public AnimationTriggerVo animationTriggerVo = new();

    public override AnimationTriggerVo GetAnimation() => animationTriggerVo;
}

public sealed class GetAnimationStrategyRandomSo : GetAnimationStrategyBaseSo
{
    public List<AnimationTriggerVo> animationTriggerVos = [];

    public override AnimationTriggerVo? GetAnimation() => animationTriggerVos.Count == 0 ? null : animationTriggerVos[Rng.Range(0, animationTriggerVos.Count)];
}
