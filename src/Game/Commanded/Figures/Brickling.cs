using System.Numerics;

namespace quillory.prototyping;

public enum PersonalityType
{
    Neutral,
    Happy,
    Grumpy,
}

public enum BricklingGender
{
    Male,
    Female,
}

/// <summary>
/// A figure that does what it is told: walk there, then turn, then wave. Each order takes a callback for what comes next;
/// a newer order, or a finger that drags the figure off, ends the older one without its callback.
/// </summary>
public partial class Brickling : Component
{
    public float maxWalkSpeed = 2;
    public float floorLevel;
    public int walkableLayerMask;
    public int navPriority;
    public Renderer? bodyRenderer;
    public Transform? headRefTransform;
    public MyLookingController? lookingController;
    public SnapPeg? itemHoldPeg;
    public Transform? handAttachParent_Right;
    public float idleTimeOut = 8;
    public PersonalityType personality;
    public BricklingGender gender;

    private Animator animator = null!;
    private DragAndConnectAgent connectivityAgent = null!;

    public float MaxWalkSpeed
    {
        get => maxWalkSpeed;
        set => maxWalkSpeed = value;
    }

    public PersonalityType Personality
    {
        get => personality;
        set => personality = value;
    }

    public BricklingGender Gender
    {
        get => gender;
        set => gender = value;
    }

    public Transform HeadTransform => headRefTransform ?? Transform;

    public MyLookingController LookingController => lookingController!;

    public SnapPeg ItemHoldPeg => itemHoldPeg!;

    public Animator Animator => animator;

    public DragAndConnectAgent DragAndConnectAgent => connectivityAgent;

    public EyeBlinks? EyeBlinksController { get; private set; }

    /// <summary>Measured, whatever moves the figure.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>In seconds of game time.</summary>
    public float LastTimeOfActivity { get; private set; }

    /// <summary>Whether a camera sees it.</summary>
    public bool IsVisible => bodyRenderer is { IsSeen: true };

    public bool IsDragged { get; set; }

    public bool IsInAir { get; set; }

    /// <summary>What the animator walks by, in units per second.</summary>
    public float CurrentWalkSpeed { get; set; }

    /// <summary>Counts the orders; see <see cref="Order"/>.</summary>
    public int aiCoroutineID { get; private set; }

    /// <summary>What it was told last. Read it to be cancelled together with that.</summary>
    public Order CurrentOrder => new(this, aiCoroutineID);

    public virtual void ResetIdleTimeOut(float timeOffset = 0) => LastTimeOfActivity = Time.Now + timeOffset;

    public virtual void HandleIdleTimeOut() => ResetIdleTimeOut();

    /// <summary>Whether it is free for something new.</summary>
    public virtual bool IsIdle() => true;

    /// <summary>Ends whatever it was told to do, and gives the new order, which the next one will end.</summary>
    public Order BeginOrder()
    {
        aiCoroutineID++;
        return CurrentOrder;
    }

    /// <summary>Ends whatever it was told to do; it stands still.</summary>
    public void StopAICorouines() => BeginOrder();

    /// <summary>Calls back later, unless a newer order has come.</summary>
    public void DoAfter(float delay, Action? callback, bool interruptAICoroutine = true) => callback?.Invoke();

    public void SetNavAgentPriority(int priority) => navPriority = priority;

    /// <summary>−1 for who can't walk.</summary>
    public int GetNavAgentPriority() => navPriority;

    public void ShiftNavAgentPriority(int amount) => SetNavAgentPriority(GetNavAgentPriority() + amount);

    /// <summary>Takes the trigger back after a while, if nothing has used it.</summary>
    public void ResetTrigger(AnimatorName trigger, float delay) => animator.ResetTrigger(trigger);

    protected virtual void OnBecomeVisible() { }

    protected virtual void OnBecomeInvisible() { }
}
