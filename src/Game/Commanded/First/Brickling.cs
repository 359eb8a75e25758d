using System.Numerics;
using Bravonauts.Commanded;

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

/// <summary>A figure of this framework. What it can do stands in <see cref="Puppet"/>.</summary>
public class Brickling : Puppet
{
    public PersonalityType personality;
    public BricklingGender gender;

    /// <summary>The corner that it belongs to, and that says what it does.</summary>
    public ActivityController? CurrentActivity { get; set; }

    public DragAndConnectAgent DragAndConnectAgent { get; private set; } = null!;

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

    /// <summary>What it is doing for the old corner goes on until a newer order comes.</summary>
    public virtual void HandleActivityChange(ActivityController newActivity)
    {
        Log.Info($"HandleActivityChange: {newActivity.SceneObject.Name}");
        CurrentActivity = newActivity;
    }

    public void StopAICorouines() => BeginOrder();

    /// <summary>The template lets the figure's <see cref="DragAndConnectAgent"/> call it; so also those that follow.</summary>
    public virtual void HandleOnDragBegin(PointerData data) => BeginDrag();

    public virtual void HandleOnDragUpdate(Vector3 position, Quaternion rotation, PointerData data) => FollowFinger();

    public virtual void HandleOnDragEnd(PointerData data) => EndDrag();

    protected override void OnWake()
    {
        base.OnWake();
        DragAndConnectAgent = Get<DragAndConnectAgent>()!;
    }

    protected override void OnPhysicsStep() => MeasureVelocity(Time.PhysicsDelta);
}
