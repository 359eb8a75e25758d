namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A few who go from door to door together.</summary>
public interface IHalloweenParty
{
    IActor Leader { get; }

    IReadOnlyList<IActor> Followers { get; }
}

/// <summary>Collects a party. Each follower joins the smallest one, and each leader gets one to lead.</summary>
public sealed class PartyBuilder
{
    private readonly List<IActor> followers = [];

    public IActor? Leader { get; set; }

    public int FollowersCount => followers.Count;

    public static IReadOnlyList<IHalloweenParty> Split(IEnumerable<IActor> actors, Trait follower)
    {
        List<PartyBuilder> parties = [];
        foreach (IActor actor in actors)
        {
            if (parties.Count == 0)
            {
                parties.Add(new PartyBuilder());
            }

            PartyBuilder smallest = parties.MinBy(static party => party.FollowersCount)!;
            if (actor.Has(follower))
            {
                smallest.AddFollower(actor);
            }
            else if (smallest.Leader == null)
            {
                smallest.Leader = actor;
            }
            else
            {
                parties.Add(new PartyBuilder { Leader = actor });
            }
        }

        return [.. parties.Where(static party => party.Leader != null).Select(static party => party.Build())];
    }

    public void AddFollower(IActor actor)
    {
        if (actor != Leader && !followers.Contains(actor))
        {
            followers.Add(actor);
        }
    }

    public IHalloweenParty Build() => new HalloweenParty(Leader!, [.. followers]);

    private sealed record HalloweenParty(IActor Leader, IReadOnlyList<IActor> Followers) : IHalloweenParty;
}

/// <summary>The places along the street that are worth a visit.</summary>
[Authored]
public sealed class PointsOfInterest
{
    public List<Transform> points = [];

    /// <summary>Any of them, rather one that is far away.</summary>
    public Vector3 GetPointOfInterest(Vector3 reference)
    {
        return Rng.Pick([.. points.OrderBy(Way)], Way)?.Position ?? reference;

        float Way(Transform point) => Vector3.DistanceSquared(reference, point.Position);
    }
}
