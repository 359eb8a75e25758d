using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Who is taken out of a jump, and not carried off, comes down: whoever has taken him may leave him where he is.</summary>
internal static class BrokenOffJump
{
    /// <summary>Units per second and second.</summary>
    private const float Gravity = 30;

    private const float FarthestGround = 50;

    public static void ComeDown(IAnchoringComponent jumper)
    {
        SceneObject figure = ((Component)jumper).SceneObject;
        Vector3 left = figure.Transform.Position;
        float speed = 0;

        // As soon as anybody else moves him, he is theirs.
        Every.LateFrame.Until(figure.WhenDestroyed)
            .TakeWhile(_ => figure.Transform.Position.IsNear(left) && !jumper.IsPegged())
            .Select(_ => HeightOf(jumper))
            .TakeWhile(static height => height > 0)
            .Subscribe(height =>
            {
                speed += Gravity * Time.Delta;
                left = figure.Transform.Position -= new Vector3(0, MathF.Min(speed * Time.Delta, height), 0);
            });
    }

    private static float HeightOf(IAnchoringComponent jumper) =>
        jumper.ProbeGround("base", FarthestGround).Ground is { Collider: not null } ground ? jumper.GetPosition("base").Y - ground.Point.Y : 0;
}
