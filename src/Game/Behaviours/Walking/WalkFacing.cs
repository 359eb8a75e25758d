using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Turns an actor the way it goes. Ways too short to tell a direction don't turn it.</summary>
internal static class WalkFacing
{
    private const float ShortestWay = 0.1f;

    public static void Follow(IAnchoringComponent anchoring, GroundedDeltaStreamGetter ground, CompositeDisposable work)
    {
        Vector3 way = Vector3.Zero;
        ground.GroundedDeltaStream.Subscribe(step =>
        {
            way += step with { Y = 0 };
            if (way.LengthSquared() > ShortestWay * ShortestWay)
            {
                anchoring.SetActorForwardDirection(Vector3.Normalize(way));
                way = Vector3.Zero;
            }
        }).AddTo(work);
    }
}
