using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;

namespace Bravonauts.Rides;

/// <summary>Lets whoever is on a peg shrink to a beam of light, and grow out of one. The peg is squeezed, so nobody stays thin.</summary>
internal static class Beam
{
    private const float SecondsOut = 0.45f;
    private const float SecondsIn = 0.4f;

    private static readonly Vector3 Thin = new(0.01f, 1.6f, 0.01f);

    public static void Out(MonoSnapPeg peg)
    {
        peg.Transform.KillTweens();
        peg.Transform.LocalScale = Vector3.One;
        peg.Transform.ScaleTo(Thin, SecondsOut).Ease(Ease.InBack);
    }

    public static void In(MonoSnapPeg peg, IActor actor)
    {
        // It comes out here, and not by the way between.
        actor.GetActorComponent<SoftBody>()?.BeginAnew();
        peg.Transform.KillTweens();
        peg.Transform.LocalScale = Thin;
        peg.Transform.ScaleTo(Vector3.One, SecondsIn).Ease(Ease.OutBack);
    }
}
