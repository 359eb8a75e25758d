using System.Numerics;

namespace Engine;

/// <summary>Everyone who stands or walks on the ground in this frame, and how they keep out of each other's way.</summary>
internal sealed class Crowd
{
    /// <summary>So many seconds ahead a walker sees others coming.</summary>
    private const float Foresight = 1.2f;

    private const int MostNeighbours = 12;

    /// <summary>How much being about to bump into someone weighs against leaving one's way.</summary>
    private const float FearOfBumps = 2.5f;

    private static readonly Vector2[] Turns =
        [.. new float[] { 0, 12, -12, 25, -25, 40, -40, 60, -60, 90, -90, 130, -130 }.Select(AsTurn)];

    private readonly List<Body> bodies = [];

    public void Clear() => bodies.Clear();

    /// <summary>Answers the body's number.</summary>
    public int Add(in Body body)
    {
        bodies.Add(body);
        return bodies.Count - 1;
    }

    /// <summary>The velocity nearest to the wished one that bumps into nobody soon.</summary>
    public Vector2 Steer(int self, Vector2 wish, GroundGrid grid, int cell, Passage passage)
    {
        Body me = bodies[self];
        Span<Meeting> meetings = stackalloc Meeting[MostNeighbours];
        int count = FindMeetings(me, self, meetings);
        float speed = wish.Length();
        if (count == 0 || speed < 1e-3f)
        {
            return wish;
        }

        Vector2 best = Vector2.Zero;
        float least = float.PositiveInfinity;

        // First of all the way that one already goes: or one would waver between the two beside it.
        for (int i = me.Velocity == Vector2.Zero ? 0 : -1; i < Turns.Length; i++)
        {
            Vector2 way = i < 0 ? me.Velocity.Normalized() * speed : Turned(wish, Turns[i]);
            int at = cell;
            bool isWalled = i != 0
                && !GroundWalk.Go(grid, ref at, NavMesh.Flat(me.Place), NavMesh.Flat(me.Place) + way * 0.2f, passage, out _, out _);
            for (float pace = 1; pace > 0.3f; pace -= 0.5f)
            {
                Vector2 candidate = way * pace;
                float cost = (Vector2.Distance(candidate, wish) + 0.4f * Vector2.Distance(candidate, me.Velocity)) / speed
                    + FearOfBumps * Danger(candidate, meetings[..count]) + (isWalled ? 1 : 0);
                if (cost < least)
                {
                    least = cost;
                    best = candidate;
                }
            }
        }

        return 1.2f + FearOfBumps * Danger(Vector2.Zero, meetings[..count]) < least ? Vector2.Zero : best;
    }

    /// <summary>How far a walker is pushed out of those it stands too close to. Who has the right of way isn't pushed.</summary>
    public Vector2 MakeRoom(int self)
    {
        Body me = bodies[self];
        Vector2 push = Vector2.Zero;
        for (int i = 0; i < bodies.Count; i++)
        {
            Body other = bodies[i];
            if (i == self || !AreInTouch(me, other, me.Radius + other.Radius, out Vector2 away) || GivesWay(other, me))
            {
                continue;
            }

            float distance = away.Length();
            float overlap = me.Radius + other.Radius - distance;
            Vector2 direction = distance > 1e-3f ? away / distance : AsTurn(self * 77);
            push += direction * (overlap * (IsEqual(me, other) ? 0.5f : 1));
        }

        return push;
    }

    /// <summary>Whether someone rests at a goal, and others round it up to where one has come.</summary>
    public bool IsFull(int self, Vector3 goal, float distance)
    {
        Body me = bodies[self] with { Place = goal, IsPassing = false };
        float taken = 0;
        bool isGoalTaken = false;
        for (int i = 0; i < bodies.Count; i++)
        {
            Body other = bodies[i];
            if (i != self && !other.IsWalking && AreInTouch(me, other, distance + me.Radius, out Vector2 away))
            {
                taken += other.Radius * other.Radius;
                isGoalTaken |= away.Length() < me.Radius + other.Radius;
            }
        }

        return isGoalTaken && taken > 0.2f * distance * distance;
    }

    private static Vector2 Turned(Vector2 way, Vector2 turn) => new(way.X * turn.X - way.Y * turn.Y, way.X * turn.Y + way.Y * turn.X);

    private static Vector2 AsTurn(float degrees)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(cosine, sine);
    }

    private static bool AreInTouch(in Body me, in Body other, float reach, out Vector2 away)
    {
        away = new Vector2(me.Place.X - other.Place.X, me.Place.Z - other.Place.Z);
        return away.LengthSquared() < reach * reach && me.Mesh == other.Mesh
            && MathF.Abs(me.Place.Y - other.Place.Y) < me.Mesh.Settings.agentHeight
            && !me.IsPassing && !other.IsPassing;
    }

    /// <summary>Whether the other one is to step aside. Who rests never does.</summary>
    private static bool GivesWay(in Body other, in Body me) => other.IsWalking && other.Priority > me.Priority;

    private static bool IsEqual(in Body me, in Body other) => other.IsWalking && other.Priority == me.Priority;

    /// <summary>Whom a walker has to mind; the nearest, if they are many.</summary>
    private int FindMeetings(in Body me, int self, Span<Meeting> meetings)
    {
        int count = 0;
        for (int i = 0; i < bodies.Count; i++)
        {
            Body other = bodies[i];
            float reach = me.Radius + other.Radius;
            float sight = reach + Foresight * (me.Speed + other.Velocity.Length());
            if (i == self || !AreInTouch(me, other, sight, out Vector2 away) || GivesWay(other, me))
            {
                continue;
            }

            // Equals each do half of it; so each counts on the other's half.
            Meeting meeting = IsEqual(me, other)
                ? new Meeting(-away, (me.Velocity + other.Velocity) / 2, reach, 2)
                : new Meeting(-away, other.Velocity, reach, 1);
            if (count < meetings.Length)
            {
                meetings[count++] = meeting;
                continue;
            }

            int farthest = Farthest(meetings);
            if (away.LengthSquared() < meetings[farthest].Way.LengthSquared())
            {
                meetings[farthest] = meeting;
            }
        }

        return count;
    }

    private static int Farthest(ReadOnlySpan<Meeting> meetings)
    {
        int farthest = 0;
        for (int i = 1; i < meetings.Length; i++)
        {
            if (meetings[i].Way.LengthSquared() > meetings[farthest].Way.LengthSquared())
            {
                farthest = i;
            }
        }

        return farthest;
    }

    /// <summary>0 if nobody is met for a while, 1 for an immediate bump.</summary>
    private static float Danger(Vector2 velocity, ReadOnlySpan<Meeting> meetings)
    {
        float worst = 0;
        foreach (ref readonly Meeting meeting in meetings)
        {
            float time = meeting.TimeToBump(velocity);
            worst = MathF.Max(worst, 1 - time / Foresight);
        }

        return worst;
    }

    /// <summary>Someone as the crowd sees them. Places are those of the mesh's own space.</summary>
    public readonly record struct Body(NavMesh Mesh, Vector3 Place, Vector2 Velocity, float Speed, float Radius, int Priority,
        bool IsWalking, bool IsPassing);

    private readonly record struct Meeting(Vector2 Way, Vector2 Velocity, float Reach, float Share)
    {
        public float TimeToBump(Vector2 mine)
        {
            Vector2 closing = (mine - Velocity) * Share;
            float approach = Vector2.Dot(closing, Way);
            float apart = Way.LengthSquared() - Reach * Reach;
            if (approach <= 0)
            {
                return float.PositiveInfinity;
            }

            if (apart <= 0)
            {
                return 0;
            }

            float squared = closing.LengthSquared();
            float discriminant = approach * approach - squared * apart;
            return discriminant <= 0 ? float.PositiveInfinity : (approach - MathF.Sqrt(discriminant)) / squared;
        }
    }
}
