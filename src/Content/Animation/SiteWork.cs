using Bravonauts.Content.Figures;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>What keeps somebody busy on a building site.</summary>
public static class SiteWork
{
    /// <summary>Both hands on the handles of a jackhammer, which shakes all of him.</summary>
    public static readonly Clip Drilling = Loop("Drilling", 0.5f, time => Pose.Rest
        .Chest(bow: 16 + 2 * Wave(time * 6), tilt: 3 * Wave(time))
        .Head(nod: -12 + 5 * Wave(time * 6 + 0.2f), tilt: 7 * Wave(time * 2))
        .RightHand(0.24f, 0.02f + 0.03f * Wave(time * 6), 0.36f)
        .LeftHand(-0.24f, 0.02f + 0.03f * Wave(time * 6), 0.36f))
        .Bone(Skeleton.Topping).Swing(x: 16, z: 14, cycles: 6);
}
