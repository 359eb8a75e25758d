using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Rides;

/// <summary>One flight on a blower's air, which ends as soon as something is in the way.</summary>
internal sealed class AirTravel
{
    /// <summary>Of the body that needs a free way, above the feet.</summary>
    private const float LowerEnd = 0.5f;
    private const float UpperEnd = 1.5f;
    private const float Radius = 0.5f;
    private const string Body = AnchoringComponent.OwnAnchor;

    private readonly AirBlowerActivity blower;
    private readonly Stay traveller;
    private readonly IAnchoringComponent anchoring;
    private readonly Vector3 way;
    private readonly Hit[] hitResults = new Hit[5];

    /// <summary>The traveller's own, and those of what it holds.</summary>
    private readonly HashSet<Collider> own = [];

    /// <summary>Seconds until the arc begins; below 0 it has begun.</summary>
    private float rise;

    public AirTravel(AirBlowerActivity blower, Stay traveller)
    {
        this.blower = blower;
        this.traveller = traveller;
        anchoring = traveller.Actor.GetActorComponent<IAnchoringComponent>()!;
        Transform stream = blower.airStreamBase!;
        way = stream.Up;
        float gone = Vector2.Distance(stream.Position.XY(), anchoring.GetPosition(Body).XY());
        rise = MathF.Max(blower.airStreamDistance - gone, 0) / blower.speed;
        foreach (IActor flying in traveller.Actor.Held().Append(traveller.Actor))
        {
            if (flying.GetActorComponent<IColliderComponent>()?.Collider is { } collider)
            {
                own.Add(collider);
            }
        }
    }

    public void Move(float seconds)
    {
        rise -= seconds;
        float time = -rise;
        Vector3 step = time <= 0
            ? way * blower.speed * seconds
            : (way * blower.speedOverTime.Evaluate(time) * blower.speed - Vector3.UnitY
                * blower.gravityOverTime.Evaluate(time) * blower.gravity) * seconds;
        Vector3 place = anchoring.GetPosition(Body);
        if (WillCollisionOccur(place, place + step))
        {
            traveller.Free();
            return;
        }

        anchoring.SetPosition(place + step, Body);
        if (time >= blower.fallTime)
        {
            traveller.Free();
        }
    }

    private bool WillCollisionOccur(Vector3 currentPosition, Vector3 newPosition)
    {
        Vector3 step = newPosition - currentPosition;
        var body = Solid.Capsule(currentPosition + new Vector3(0, LowerEnd, 0), currentPosition + new Vector3(0, UpperEnd, 0), Radius);
        int count = blower.Stage.Get<PhysicsWorld>().CastAll(body, step.Normalized(), hitResults, step.Length(), blower.layerMask);
        foreach (Hit hit in hitResults.AsSpan(0, count))
        {
            // What it stands on or leans against at the start is not in its way.
            if (hit.Distance > 0 && !own.Contains(hit.Collider))
            {
                return true;
            }
        }

        return false;
    }
}
