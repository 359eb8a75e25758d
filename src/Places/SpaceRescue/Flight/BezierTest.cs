using Bezier = quillory.Bezier;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>For trying out curves: touched, it calls the hero, who arrives from the side to which it looks.</summary>
internal sealed class BezierTest : Component, ICanWarp
{
    public void OnTap()
    {
        Voltan hero = Voltan.Instance!;
        Vector3 from = hero.JetBootsFlyingAgent.Transform.Position;
        Vector3 goal = Transform.Position;
        hero.FollowCurve(new Bezier(from, from, goal + Transform.Forward * (2 * Vector3.Distance(from, goal)), goal));
    }

    public void Warp(Vector3 shift) => Transform.ShiftBy(shift);

    protected override void OnStart() => EndlessSpaceGenerator.Instance?.RegisterWarpable(this);
}
