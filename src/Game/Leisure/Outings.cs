using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;

namespace Bravonauts.Leisure;

/// <summary>Who has found something to do while nobody plays. Everybody comes back to where the child knows him to be.</summary>
internal sealed class Outings(FreeTime freeTime, ICastingService castingService, float zPlane)
{
    /// <summary>So long somebody stays on a seat or a ride at least, and is on his way home at most.</summary>
    private const float SecondsOfRide = 16;
    private const float NearHome = 1.5f;
    private const float ArrivalRadius = 0.1f;

    private readonly List<Outing> outings = [];

    /// <summary>When a finger was last on the screen.</summary>
    private double playedAt;

    public int Count => outings.Count;

    public IEnumerable<IActor> Busy => outings.Where(outing => !IsOver(outing)).Select(static outing => outing.Actor);

    public void Add(IActor actor, Vector3 home, bool isOnTheSpot) => outings.Add(new Outing(actor, home) { IsOnTheSpot = isOnTheSpot });

    /// <summary>Puts somebody elsewhere, as if he had been out, and lets him come back. Answers whether he has time for it.</summary>
    public bool TryComeFrom(Vector3 place, IActor actor)
    {
        var outing = new Outing(actor, actor.Place());
        if (freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        ((Component)actor).Transform.Position = place;
        GoHome(outing, stay, outing.Home);
        outings.Add(outing);
        return true;
    }

    /// <summary>To be called now and then: who has been out for long enough comes home.</summary>
    public void GoOn()
    {
        for (int i = outings.Count - 1; i >= 0; i--)
        {
            Outing outing = outings[i];
            if (!IsOver(outing))
            {
                if (Math.Max(outing.Since, playedAt) + SecondsOfRide < Time.Now)
                {
                    outing.Since = Time.Now;
                    End(outing.Actor);
                }
            }

            // Whom the child has called away meanwhile stays where it has him.
            else if (outing.Since < playedAt || !TryGoHome(outing))
            {
                freeTime.Lately.CatchBreath(outing.Actor);
                outings.RemoveAt(i);
            }
        }
    }

    /// <summary>To be called as long as a finger is on the screen.</summary>
    public void Wait() => playedAt = Time.Now;

    /// <summary>
    /// The child plays: whoever walks about or dances has time for it at once. Who sits, rides or makes music stays, and comes home when nobody
    /// has played for as long as a ride. Whoever is touched himself is the child's, and stays where it has him.
    /// </summary>
    public void GiveWay(IActor? touched)
    {
        for (int i = outings.Count - 1; i >= 0; i--)
        {
            Outing outing = outings[i];
            bool isOurs = IsOurs(outing.Actor);
            if (isOurs)
            {
                castingService.Free(outing.Actor, freeTime);
            }

            if (isOurs || outing.Actor == touched)
            {
                outings.RemoveAt(i);
            }
        }
    }

    private static void GoHome(Outing outing, Stay stay, Vector3 home)
    {
        (outing.IsOnWayHome, outing.Since) = (true, Time.Now);
        stay.FreeAfter(Can.GoTo.Arrive(outing.Actor, home, ArrivalRadius));
    }

    private bool IsOurs(IActor actor) => castingService.IsOwner(actor, freeTime);

    /// <summary>Also when somebody else has called him away from a dance, or on his way home: that is no business of ours any more.</summary>
    private bool IsOver(Outing outing) => outing.IsOver || ((outing.IsOnTheSpot || outing.IsOnWayHome) && !IsOurs(outing.Actor));

    private void End(IActor actor)
    {
        if (IsOurs(actor))
        {
            castingService.Free(actor, freeTime);
        }
        else if (freeTime.Take(actor) is { } stay)
        {
            Vector3 place = actor.Place();
            stay.HopTo(freeTime.Ground.Before(place, zPlane, actor));
        }
    }

    private bool TryGoHome(Outing outing)
    {
        IActor actor = outing.Actor;
        if (outing.IsOnWayHome || !actor.Exists() || !actor.Has(Traits.Idle) || Vector3.Distance(actor.Place(), outing.Home) < NearHome
            || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        // Somebody else may have come there meanwhile.
        GoHome(outing, stay, freeTime.Ground.Near(outing.Home, actor));
        return true;
    }

    private sealed class Outing(IActor actor, Vector3 home)
    {
        public IActor Actor => actor;

        public Vector3 Home => home;

        /// <summary>Since when he does what he does now.</summary>
        public double Since { get; set; } = Time.Now;

        public bool IsOnTheSpot { get; init; }

        public bool IsOnWayHome { get; set; }

        public bool IsOver => !actor.Exists() || actor.Has(Traits.Idle) || actor.Has(Traits.Dragged);
    }
}
