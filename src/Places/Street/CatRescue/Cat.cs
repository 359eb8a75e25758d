/*
 * Moves the cat by coroutines that jump, turn or walk. Each order passes through BeginOrder, which
 * halts the nav agent and raises aiCoroutineID; a running routine compares its own id with that
 * field and ends when they differ, without its callback. The agent moves the cat only while it
 * walks, whereas jumps and turns write the transform themselves. Which peg it hangs on decides
 * whether it is held, on a perch or neither, and leaving a holder's peg is reported to the corner.
 */
using System.Collections;
using quillory.prototyping;
using JumpCurve = quillory.JumpCurve;

namespace Bravonauts.Places.Street;

/// <summary>
/// Climbs up, can't get down, and is carried home, again and again. It takes one order at a time, and the newest holds.
/// </summary>
internal sealed partial class Cat : Component, IPointerClickHandler
{
    private const float JumpGravity = 40;

    /// <summary>Degrees. It turns farther in a hop.</summary>
    private const float MostSteppedTurn = 45;
    /// <summary>
    /// For a turn of exactly MostSteppedTurn; smaller ones take proportionally less.
    /// </summary>
    private const float SecondsOfSteppedTurn = 0.5f;
    private const float SecondsOfHop = 0.2f;

    private static readonly AnimatorName WalkSpeed = "walkSpeed";

    /// <summary>As all animals call it: they are in the air already.</summary>
    private static readonly AnimatorName JumpTrigger = "JumpInstantly";
    private static readonly AnimatorName HopTrigger = "Jump";

    /// <summary>Units per second. It runs twice as fast.</summary>
    public float maxWalkSpeed = 2;

    private NavAgent navMeshAgent = null!;
    private DragAndConnectAgent connectivityAgent = null!;
    private Animator animator = null!;
    /// <summary>
    /// The id of the newest order. A routine may touch the cat only while its own id equals this.
    /// </summary>
    private int aiCoroutineID;

    public Animator Animator => animator;

    public DragAndConnectAgent DragAndConnectAgent => connectivityAgent;

    public MyLookingController LookingController { get; private set; } = null!;

    /// <summary>
    /// Kept in the animator alone: it sets how the walk looks, not how fast the cat moves.
    /// </summary>
    public float CurrentWalkSpeed
    {
        get => animator.GetFloat(WalkSpeed);
        set => animator.SetFloat(WalkSpeed, value);
    }

    /// <summary>Whoever has it in the arms.</summary>
    public Brickling? Holder => HolderOf(connectivityAgent.AttachedPeg.OrNull());

    /// <summary>On a branch, from which somebody has to save it.</summary>
    public bool IsOnPerch => connectivityAgent.AttachedPeg.OrNull() is { IsHoldPeg: false };

    private static CatRescueActivityController Corner => CatRescueActivityController.Instance!;

    public CatMoods Moods { get; private set; } = null!;

    /// <summary>Who taps a cat in somebody's arms means him.</summary>
    public void OnPointerClick(PointerData data)
    {
        if (data.IsDragging)
        {
            return;
        }

        // A hold peg gives a holder and any other peg a perch, so both can't apply. On no peg at
        // all, a tap does nothing.
        if (Holder is { } holder)
        {
            Corner.NextHeroAction(holder);
        }
        else if (IsOnPerch)
        {
            Moods.Answer();
        }
    }

    /// <summary>
    /// Lasts until the next walk, which sets the priority to 0.
    /// </summary>
    public void SetNavAgentPriority(int priority) => navMeshAgent.priority = priority;

    /// <summary>
    /// The callback runs only if the cat reaches the target before another order comes.
    /// </summary>
    public void JumpTo(Vector3 targetPos, Action? callback = null, float jumpHeightMultiplier = 1)
    {
        Stage.Get<SoundSystem>().Fire("Jump", Transform);
        StartRoutine(JumpToCoroutine(targetPos, callback, jumpHeightMultiplier));
    }

    public void TurnTo(Vector3 targetPos, Action? callback = null) => StartRoutine(TurnToCoroutine(targetPos, callback));

    /// <summary>It runs while it is farther than this.</summary>
    public void GoToDestination(Vector3 destination, Action? callback = null, float minRunningDistance = 0) =>
        StartRoutine(GoToDestinationCoroutine(destination, callback, minRunningDistance));

    protected override void OnWake()
    {
        navMeshAgent = Get<NavAgent>()!;
        connectivityAgent = Get<DragAndConnectAgent>()!;
        animator = GetInChildren<Animator>()!;
        (LookingController, Moods) = (Get<MyLookingController>()!, Get<CatMoods>()!);
        // Goes by the peg that was left, not by Holder, which looks at the peg it has now. Leaving
        // a branch yields no holder and is not reported.
        connectivityAgent.OnRemovedFromPeg.Listen(peg =>
        {
            if (HolderOf(peg) is { } holder)
            {
                Corner.CatReleased(holder);
            }
        });
    }

    protected override void OnLateUpdate()
    {
        // Once the agent is stopped the value is left alone, so that TurnToCoroutine can show
        // steps on the spot.
        if (navMeshAgent is { IsOn: true, IsStopped: false })
        {
            CurrentWalkSpeed = navMeshAgent.Velocity.Length();
        }
    }

    private static Brickling? HolderOf(SnapPeg? peg) => peg is { IsHoldPeg: true } ? peg.GetInParents<Brickling>() : null;

    /// <summary>Ends whatever it was doing.</summary>
    private int BeginOrder()
    {
        navMeshAgent.IsStopped = true;
        navMeshAgent.Enabled = false;
        CurrentWalkSpeed = 0;
        // The raised number goes to the caller, and every routine still running holds an older one
        // from here on.
        return ++aiCoroutineID;
    }

    private IEnumerator JumpToCoroutine(Vector3 target, Action? callback, float heightMultiplier)
    {
        int id = BeginOrder();
        yield return StartRoutine(Leap(target, heightMultiplier, id));
        if (id == aiCoroutineID)
        {
            callback?.Invoke();
        }
    }

    /// <summary>
    /// Takes the caller's id instead of beginning an order, so that ClimbTreeCoroutine can string
    /// several leaps together under one.
    /// </summary>
    private IEnumerator Leap(Vector3 target, float heightMultiplier, int id)
    {
        animator.SetTrigger(JumpTrigger);
        Transform.Rotation = Facing(target);
        var arc = new JumpCurve(Transform.Position, target, heightMultiplier);
        float duration = arc.CalculateTotalJumpDuration(JumpGravity);
        for (float seconds = 0; seconds < duration && id == aiCoroutineID; seconds += Time.Delta)
        {
            Transform.Position = arc.Evaluate(seconds / duration);
            yield return null;
        }

        // The loop stops short of the end of the arc, so the exact target is set here, unless a
        // newer order has taken over the cat.
        if (id == aiCoroutineID)
        {
            Transform.Position = target;
        }
    }

    private IEnumerator TurnToCoroutine(Vector3 target, Action? callback)
    {
        int id = BeginOrder();
        (Quaternion from, Quaternion to) = (Transform.Rotation, Facing(target));
        float angle = Rotations.Angle(from, to);
        bool hops = angle > MostSteppedTurn;
        if (hops)
        {
            animator.SetTrigger(HopTrigger);
        }

        // 30 degrees take a third of a second in steps, 90 degrees take 0.2 seconds in a hop. If
        // it faces the target already, the duration is 0, the loop is skipped and the callback
        // runs at once.
        float duration = hops ? SecondsOfHop : angle / MostSteppedTurn * SecondsOfSteppedTurn;
        for (float seconds = 0; seconds < duration && id == aiCoroutineID; seconds += Time.Delta)
        {
            Transform.Rotation = Quaternion.Slerp(from, to, seconds / duration);
            CurrentWalkSpeed = hops ? 0 : maxWalkSpeed;
            yield return null;
        }

        if (id == aiCoroutineID)
        {
            Transform.Rotation = to;
            CurrentWalkSpeed = 0;
            callback?.Invoke();
        }
    }

    private IEnumerator GoToDestinationCoroutine(Vector3 destination, Action? callback, float minRunningDistance)
    {
        int id = BeginOrder();
        if (connectivityAgent.AttachedPeg.Exists())
        {
            connectivityAgent.RemoveFromPeg();
        }

        // BeginOrder has switched the agent off, so it must be on again before it gets a
        // destination.
        navMeshAgent.Enabled = true;
        navMeshAgent.IsStopped = false;
        navMeshAgent.priority = 0;
        navMeshAgent.SetDestination(destination);
        // While the path is pending the distance doesn't count, so a walk can't pass for finished
        // before it has a path.
        while (id == aiCoroutineID && (navMeshAgent.IsPathPending || navMeshAgent.RemainingDistance > navMeshAgent.stoppingDistance))
        {
            // With the default of 0 it runs at 4 units per second for as long as any distance
            // remains; with 3 it walks the last 3 units at 2.
            bool runs = !navMeshAgent.IsPathPending && navMeshAgent.RemainingDistance > minRunningDistance;
            navMeshAgent.speed = runs ? 2 * maxWalkSpeed : maxWalkSpeed;
            yield return null;
        }

        // A replaced walk leaves the agent as it is, because it belongs to the newer order by now.
        if (id == aiCoroutineID)
        {
            navMeshAgent.IsStopped = true;
            CurrentWalkSpeed = 0;
            callback?.Invoke();
        }
    }

    private Quaternion Facing(Vector3 target)
    {
        // Without the height the cat stays upright. A target less than 0.01 away on the ground
        // plane, such as one straight above, gives no direction, so it keeps its rotation.
        Vector3 way = (target - Transform.Position) with { Y = 0 };
        return way.LengthSquared() < 0.0001f ? Transform.Rotation : Rotations.Look(way);
    }
}
