using System.Numerics;

namespace Engine;

/// <summary>
/// An agent's feet: where it stands on the ground, and its way from there. Each frame it prepares,
/// looks at the others once all have, and moves once all have looked.
/// </summary>
internal sealed class Walker(NavAgent agent)
{
    /// <summary>As high as an object may hang over the ground and still be set down on it.</summary>
    private const float SetDownReach = 10;

    /// <summary>Seconds between two looks for a better way while the ground changes.</summary>
    private const float PlanPause = 0.25f;

    /// <summary>Who gets no farther for this long pushes past others, and then gives up.</summary>
    private const float PushesPastAfter = 0.8f;
    private const float GivesUpAfter = 1.6f;

    private const int Never = -1;

    private readonly NavPath path = new();
    private Patience patience;
    private NavMesh? mesh;
    private int cell;
    private Vector3 place;
    private Vector2 velocity;
    private Vector2 chosen;
    private Vector3 objectPosition;
    private Vector3 lag;
    private int next;
    private float restOfPath;
    private int plannedVersion;
    private float sincePlan;
    private float passing;
    private int body;
    private bool mustBeSetDown;
    private Vector3 switchedOnAt;

    public bool IsPathPending { get; private set; }

    public Vector3 Destination { get; private set; }

    public bool HasPath => path.Exists;

    public float RemainingDistance => IsPathPending ? float.PositiveInfinity : Left;

    public Vector3 NextCorner => HasPath ? mesh!.ToWorld(path.Points[next]) : agent.Transform.Position;

    public bool IsOnMesh => mesh is { IsInUse: true } || TryStand(agent.Transform.Position);

    public Vector3 Velocity
    {
        get => velocity == Vector2.Zero ? Vector3.Zero : mesh!.ToWorldDirection(new Vector3(velocity.X, 0, velocity.Y));
        set => velocity = IsOnMesh ? NavMesh.Flat(mesh!.ToLocalDirection(value)) : Vector2.Zero;
    }

    private Passage Passage => new(agent.areaMask, IsForWalking: true);

    private float Left => HasPath ? restOfPath + FlatDistance(place, path.Points[next]) : 0;

    private NavigationWorld World => agent.Stage.Get<NavigationWorld>();

    public void Begin()
    {
        mustBeSetDown = true;
        switchedOnAt = agent.Transform.Position;
    }

    public void End()
    {
        Rest();
        IsPathPending = false;
        mustBeSetDown = false;
        mesh = null;
    }

    public void SetDestination(Vector3 point)
    {
        Destination = point;
        IsPathPending = true;
    }

    public bool Warp(Vector3 position)
    {
        World.LiftObstacleOf(agent);
        if (!TryStand(position))
        {
            return false;
        }

        Rest();
        IsPathPending = false;
        mustBeSetDown = false;
        lag = Vector3.Zero;
        WriteObject();
        return true;
    }

    /// <summary>Finds out where the agent is and where it wants to go, and joins the crowd.</summary>
    public void Prepare(Crowd crowd, float seconds)
    {
        Vector3 position = agent.Transform.Position;
        if (mustBeSetDown || mesh is not { IsInUse: true } || position != objectPosition || !Passage.Allows(mesh.Grid, cell))
        {
            Follow(position);
        }

        if (mesh == null)
        {
            return;
        }

        sincePlan += seconds;
        if (IsPathPending || (HasPath && !agent.IsStopped && MustPlanAgain()))
        {
            Plan();
        }

        bool isWalking = HasPath && !agent.IsStopped;
        if (!isWalking && seconds > 0)
        {
            velocity = Vector2.Zero;
        }

        passing = isWalking ? passing - seconds : 0;
        body = crowd.Add(new Crowd.Body(mesh, place, velocity, agent.speed, agent.radius, agent.priority, isWalking, passing > 0));
    }

    /// <summary>Chooses a velocity, with an eye on the others.</summary>
    public void Look(Crowd crowd, float seconds)
    {
        chosen = Vector2.Zero;
        if (!HasPath || agent.IsStopped || mesh == null)
        {
            return;
        }

        PassCorners();
        Vector2 way = NavMesh.Flat(path.Points[next] - place);
        float braking = MathF.Sqrt(2 * agent.acceleration * MathF.Max(Left - agent.stoppingDistance, 0)) + 0.1f;
        Vector2 wish = way.Normalized() * MathF.Min(agent.speed, braking);
        Vector2 steered = crowd.Steer(body, wish, mesh.Grid, cell, Passage);
        Vector2 change = steered - velocity;
        float most = 2 * agent.acceleration * seconds;
        chosen = change.Length() <= most ? steered : velocity + change.Normalized() * most;
    }

    public void Move(Crowd crowd, float seconds)
    {
        if (!HasPath || agent.IsStopped || mesh == null)
        {
            return;
        }

        float before = Left;
        if (before <= agent.stoppingDistance)
        {
            // Sent to where it already stands, it doesn't creep closer.
            Rest();
            return;
        }

        var from = NavMesh.Flat(place);
        Vector2 step = chosen * seconds;
        Vector2 push = crowd.MakeRoom(body);
        float most = agent.speed * seconds;
        step += push.Length() <= most / 2 ? push : push.Normalized() * (most / 2);
        Vector2 end = NavMesh.Flat(path.Points[next]);
        bool getsThere = next == path.Points.Count - 1 && Vector2.Distance(from, end) <= MathF.Max(step.Length(), 0.005f);
        Vector2 reached = GroundWalk.Slide(mesh.Grid, ref cell, from, getsThere ? end : from + step, Passage);
        place = mesh.OnGround(cell, reached);
        velocity = (reached - from) / seconds;
        lag = Vectors.MoveToward(lag, Vector3.Zero, most);
        WriteObject();
        Turn(seconds);
        if (agent.speed > 0.01f)
        {
            patience.Note(seconds, most, before - Left);
        }

        if (getsThere || Left <= agent.stoppingDistance || HasHadEnough(crowd))
        {
            Rest();
        }
    }

    private static float FlatDistance(Vector3 a, Vector3 b) => Vector2.Distance(NavMesh.Flat(a), NavMesh.Flat(b));

    /// <summary>Something else has moved the object, or the ground under it has changed.</summary>
    private void Follow(Vector3 position)
    {
        NavMesh? before = mesh;
        bool isFarOff = Vector3.DistanceSquared(position, objectPosition) > 0.1f;
        bool isSetDown = mustBeSetDown && !IsCarriedByTween(position);
        mustBeSetDown = false;
        if (!TryStand(position))
        {
            LoseGround(position);
        }
        else if (isSetDown)
        {
            // Who stands close to a wall stays there; who hangs beyond the edge comes back.
            lag = lag.Length() <= mesh!.Settings.agentRadius * 1.5f ? lag : Vector3.Zero;
            WriteObject();
        }
        else if (isFarOff || mesh != before)
        {
            plannedVersion = Never;
        }
    }

    private void LoseGround(Vector3 position)
    {
        if (HasPath || IsPathPending)
        {
            Log.Warning($"{agent} has no ground to walk on near {position}.");
        }

        Rest();
        IsPathPending = false;
        mesh = null;
    }

    /// <summary>Whether a tween has moved the object since its agent was switched on, as at the beginning of a jump.</summary>
    private bool IsCarriedByTween(Vector3 position)
    {
        bool isPlaying = false;
        if (position != switchedOnAt)
        {
            agent.Stage.Get<Tweener>().ForEach(agent.Transform, tween => isPlaying |= tween.IsPlaying);
        }

        return isPlaying;
    }

    /// <summary>Finds the ground under an object that is here, or nearest to it.</summary>
    private bool TryStand(Vector3 position)
    {
        if (World.FindGround(position, agent.heightOffset, SetDownReach, Passage, out int foundCell, out Vector3 foundPlace) is not { } found)
        {
            return false;
        }

        (mesh, cell, place) = (found, foundCell, foundPlace);
        objectPosition = position;
        lag = mesh.ToLocal(position) - place;
        lag.Y = 0;
        return true;
    }

    private bool MustPlanAgain() => plannedVersion == Never
        || (sincePlan > PlanPause && (plannedVersion != mesh!.Version || !Sees(path.Points[next])));

    private void Plan()
    {
        bool isNew = IsPathPending || plannedVersion == Never;
        IsPathPending = false;
        sincePlan = 0;
        plannedVersion = mesh!.Version;
        path.Clear();
        if (!mesh.TryLocate(mesh.ToLocal(Destination), float.PositiveInfinity, Passage, out int goalCell, out Vector3 goal))
        {
            return;
        }

        mesh.Search.Find(cell, place, goalCell, goal, Passage, path);
        next = Math.Min(1, path.Points.Count - 1);
        restOfPath = 0;
        for (int i = next + 1; i < path.Points.Count; i++)
        {
            restOfPath += FlatDistance(path.Points[i - 1], path.Points[i]);
        }

        if (isNew)
        {
            patience = Patience.For(Left);
        }
    }

    /// <summary>Turns to the corner after the next one as soon as it can be seen, or the next one lies behind.</summary>
    private void PassCorners()
    {
        while (next + 1 < path.Points.Count && (HasPassed(path.Points[next]) || Sees(path.Points[next + 1])))
        {
            next++;
            restOfPath -= FlatDistance(path.Points[next - 1], path.Points[next]);
        }
    }

    private bool HasPassed(Vector3 corner)
    {
        Vector2 way = NavMesh.Flat(corner - place);
        float distance = way.Length();
        return distance < 0.03f || (distance < 0.25f && Vector2.Dot(way, velocity) < 0);
    }

    private bool Sees(Vector3 corner) =>
        GroundWalk.IsStraight(mesh!.Grid, cell, NavMesh.Flat(place), NavMesh.Flat(corner), Passage);

    private bool HasHadEnough(Crowd crowd)
    {
        bool isHeldUp = patience.Blocked > 0 || velocity.Length() < 0.1f * agent.speed;
        if (isHeldUp && crowd.IsFull(body, path.Points[^1], Left))
        {
            return true;
        }

        if (patience.Blocked >= PushesPastAfter && passing <= 0)
        {
            passing = 1;
        }

        return patience.Blocked >= GivesUpAfter || patience.IsLost;
    }

    /// <summary>The way ends here, wherever that is.</summary>
    private void Rest()
    {
        path.Clear();
        velocity = Vector2.Zero;
        passing = 0;
    }

    private void WriteObject()
    {
        objectPosition = mesh!.ToWorld(place + lag) + mesh.Up * agent.heightOffset;
        agent.Transform.Position = objectPosition;

        // What hangs on another object may come to stand a hair beside where it was put.
        objectPosition = agent.Transform.Position;
    }

    private void Turn(float seconds)
    {
        if (agent.turnsObject && velocity.LengthSquared() > 0.01f)
        {
            Quaternion ahead = Rotations.Look(Velocity, mesh!.Up);
            agent.Transform.Rotation = Rotations.TurnToward(agent.Transform.Rotation, ahead, agent.turnSpeed * seconds);
        }
    }
}
