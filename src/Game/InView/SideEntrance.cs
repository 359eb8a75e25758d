using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.InView;

/// <summary>Lets those who are far away come into the picture from its sides, by turns from the right and from the left.</summary>
internal sealed class SideEntrance(Camera camera)
{
    /// <summary>How far outside they appear, as a share of the picture's width.</summary>
    private const float Beside = 0.1f;
    private const float SecondsBeforeRight = 0.3f;

    /// <summary>Low in the middle of the picture.</summary>
    private static readonly Vector2 Landing = new(0.5f, 0.2f);

    private bool isLeft;

    /// <summary>Puts somebody beside the picture and answers between which points it may land, and after how many seconds it sets out.</summary>
    /// <param name="z">The depth at which it appears.</param>
    public (Vector3 Side, Vector3 Middle, float Delay) Place(IActor actor, float z)
    {
        float depth = MathF.Abs(camera.Transform.Position.Z - z);
        Vector3 side = camera.ViewportToWorld(new Vector3(isLeft ? -Beside : 1 + Beside, 1f / Rng.Range(2, 5), depth));
        actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(side, AnchoringComponent.OwnAnchor);
        float delay = isLeft ? 0 : SecondsBeforeRight;
        isLeft = !isLeft;
        return (side, camera.ViewportToWorld(new Vector3(Landing, depth)), delay);
    }
}
