/*
 * Supplies the trigger for an animation behaviour, either one fixed entry or a random pick from a
 * list.
 */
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
    public List<AnimationTriggerVo> animationsList = [];

    /// <summary>
    /// An empty list gives null instead of a pick, and the animation behaviour then uses its own
    /// trigger.
    /// </summary>
    public override AnimationTriggerVo? GetAnimation() => animationsList.Count == 0 ? null : Rng.Pick(animationsList);
}
