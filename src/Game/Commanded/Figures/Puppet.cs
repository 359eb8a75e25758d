using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>
/// A figure that does what it is told: walk there, then turn, then wave. Each order takes a callback for what comes next;
/// a newer order, or a finger that drags the figure off, ends the older one without its callback.
/// Its object also carries an <see cref="IPeggable"/>, a <see cref="DragAgent"/>, and a <see cref="NavAgent"/> if it can walk.
/// </summary>
public abstract partial class Puppet : Component, IRemembersPlaces
{
    /// <summary>The layer whose state tells whether the body is busy.</summary>
    private const int BodyLayer = 1;

    private static readonly AnimatorName Idle = "Idle";
    private static readonly AnimatorName Walk = "Walk";
    private static readonly AnimatorName WalkSpeed = "walkSpeed";

    /// <summary>Units per second. It runs twice as fast.</summary>
    public float maxWalkSpeed = 2;

    /// <summary>Where the floor is for who can't walk, and where there is no ground to walk on.</summary>
    public float floorLevel;

    /// <summary>The layers of the ground on which a finger can set it down. Without any it stands on the floor.</summary>
    public int walkableLayerMask;

    /// <summary>The smaller number has the right of way.</summary>
    public int navPriority;

    /// <summary>What tells whether it is in the picture.</summary>
    public Renderer? bodyRenderer;
    [Required] public Transform? headRefTransform;

    /// <summary>The one on its own object, if it is not set.</summary>
    public Gaze? lookingController;
    [Required] public SnapPeg? itemHoldPeg;

    /// <summary>Where the hold peg goes while it holds something for one hand.</summary>
    [Required] public Transform? handAttachParent_Right;

    /// <summary>Seconds without anything to do until it thinks of something itself.</summary>
    public float idleTimeOut = 8;

    /// <summary>Others slap its hand lower down.</summary>
    public bool isChild;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Animator animator = null!;
    private IPeggable connectivityAgent = null!;
    private DragAgent finger = null!;
    private Vector3 prevPosition;
    private bool prevBodyRendererVisibleState;

    public float MaxWalkSpeed
    {
        get => maxWalkSpeed;
        set => maxWalkSpeed = value;
    }

    public Transform HeadTransform => headRefTransform!;

    public Gaze LookingController => lookingController!;

    public SnapPeg ItemHoldPeg => itemHoldPeg!;

    public Animator Animator => animator;

    public EyeBlinks? EyeBlinksController { get; private set; }

    /// <summary>None for who can't walk.</summary>
    protected NavAgent? NavMeshAgent { get; private set; }

    /// <summary>Measured, whatever moves the figure.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>In seconds of game time.</summary>
    public float LastTimeOfActivity { get; private set; }

    /// <summary>Whether a camera sees it.</summary>
    public bool IsVisible => bodyRenderer is { IsSeen: true };

    /// <summary>What the legs go by, in units per second.</summary>
    public float CurrentWalkSpeed
    {
        get => animator.GetFloat(WalkSpeed);
        set => animator.SetFloat(WalkSpeed, value);
    }

    /// <summary>Counts the orders; see <see cref="Order"/>.</summary>
    public int aiCoroutineID { get; private set; }

    /// <summary>What it was told last. Who begins something with it ends together with that.</summary>
    public Order CurrentOrder => new(this, aiCoroutineID, flights);

    public virtual void ResetIdleTimeOut(float timeOffset = 0) => LastTimeOfActivity = Time.Now + timeOffset;

    /// <summary>It thinks of something itself so many seconds later.</summary>
    public void PushIdleTimer(float amount) => LastTimeOfActivity += amount;

    public virtual void HandleIdleTimeOut() => ResetIdleTimeOut();

    /// <summary>Whether it is free for something new.</summary>
    public virtual bool IsIdle()
    {
        AnimatorName state = animator.CurrentState(BodyLayer).Name;
        return !IsLanding && (state.Hash == Idle.Hash || (state.Hash == Walk.Hash && CurrentWalkSpeed == 0));
    }

    /// <summary>Ends whatever it was told to do; it stands still. What the new order begins ends with the next one.</summary>
    public Order BeginOrder()
    {
        StandStill();
        return BeginOrderInPassing();
    }

    /// <summary>As <see cref="BeginOrder"/>, but the legs walk on to where they were going. Nothing follows when they arrive.</summary>
    private Order BeginOrderInPassing()
    {
        aiCoroutineID++;
        connectivityAgent.Link.GiveBack();
        return CurrentOrder;
    }

    /// <summary>Calls back later, unless a newer order has come.</summary>
    /// <param name="interruptAICoroutine">Whether it ends what the figure is doing, or ends together with that.</param>
    public void DoAfter(float delay, Action? callback, bool interruptAICoroutine = true) =>
        StartRoutine(Utils.DoAfter(delay, UnlessToldOtherwise(callback, interruptAICoroutine)));

    /// <inheritdoc cref="DoAfter"/>
    public void DoNextFrame(Action? callback, bool interruptAICoroutine = true) =>
        StartRoutine(Utils.DoNextFrame(UnlessToldOtherwise(callback, interruptAICoroutine)));

    public void SetNavAgentPriority(int priority)
    {
        if (NavMeshAgent != null)
        {
            NavMeshAgent.priority = priority;
        }
    }

    /// <summary>−1 for who can't walk.</summary>
    public int GetNavAgentPriority() => NavMeshAgent?.priority ?? -1;

    public void ShiftNavAgentPriority(int amount) => SetNavAgentPriority(GetNavAgentPriority() + amount);

    /// <summary>Takes the trigger back after a while, if nothing has used it.</summary>
    public void ResetTrigger(AnimatorName trigger, float delay) => StartRoutine(Utils.ResetTrigger(animator, trigger, delay));

    public virtual void ShiftBy(Vector3 way) => prevPosition += way;

    protected override void OnWake()
    {
        animator = GetInChildren<Animator>(includeInactive: true)!;
        NavMeshAgent = Get<NavAgent>();
        connectivityAgent = Get<IPeggable>()!;
        finger = Get<DragAgent>()!;
        lookingController ??= Get<Gaze>();
        EyeBlinksController = Get<EyeBlinks>();
        RememberHands();
    }

    protected override void OnEnable() => BeginAnew();

    protected override void OnStart()
    {
        prevBodyRendererVisibleState = IsVisible;
        prevPosition = Transform.Position;
        newValidDragVelocity = Transform.Forward;
    }

    protected override void OnUpdate()
    {
        if (IsVisible != prevBodyRendererVisibleState)
        {
            prevBodyRendererVisibleState = !prevBodyRendererVisibleState;
            if (prevBodyRendererVisibleState)
            {
                OnBecomeVisible();
            }
            else
            {
                OnBecomeInvisible();
            }
        }

        LetGoIfFingerIsGone();
        if (Time.Now - LastTimeOfActivity > idleTimeOut)
        {
            HandleIdleTimeOut();
        }
    }

    protected override void OnLateUpdate()
    {
        if (NavMeshAgent is { IsOn: true, IsStopped: false })
        {
            CurrentWalkSpeed = MeasureSteps(NavMeshAgent);
        }
    }

    /// <summary>How fast the legs go while it walks.</summary>
    protected virtual float MeasureSteps(NavAgent agent) => agent.Velocity.Length();

    /// <summary>To be called regularly; so long after the last time.</summary>
    protected void MeasureVelocity(float seconds)
    {
        if (seconds > 0)
        {
            Velocity = (Transform.Position - prevPosition) / seconds;
            prevPosition = Transform.Position;
        }
    }

    protected virtual void OnBecomeVisible() { }

    protected virtual void OnBecomeInvisible() { }

    private Action UnlessToldOtherwise(Action? callback, bool interruptAICoroutine)
    {
        Order order = interruptAICoroutine ? BeginOrderInPassing() : CurrentOrder;
        ResetIdleTimeOut();
        return () =>
        {
            if (order.IsCurrent)
            {
                callback?.Invoke();
            }
        };
    }

    private void Trigger(AnimatorName trigger, float secondsToWait)
    {
        animator.SetTrigger(trigger);
        ResetTrigger(trigger, secondsToWait);
    }
}
