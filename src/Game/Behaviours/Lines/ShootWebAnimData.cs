using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>A movement with one hand on a line, and its moment.</summary>
[Authored]
public sealed class ShootWebAnimData
{
    public AnimationTriggerVo animTrigger = new();
    public float normalizedTime;
    public string handAnchor = "";
}
