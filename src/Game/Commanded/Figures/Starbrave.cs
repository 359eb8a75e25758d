namespace quillory.prototyping;

/// <summary>The hero of a place. He belongs to one corner at a time, and asks it what to do when he is tapped or has nothing to do.</summary>
public partial class Starbrave : Brickling
{
    public float weight = 1;
    public bool hasShield;
    public SceneObject? flyingShield;
    public Transform? heldShieldTransform_Ref;

    /// <summary>The one of the running stage.</summary>
    public static Starbrave? Instance => OneOfAKind<Starbrave>.Instance;

    public ActivityController? CurrentActivity { get; set; }

    public float Weight => weight;

    public bool HasShield => hasShield;

    public bool IsHoldingShield { get; private set; }

    public Transform FlyingShield => flyingShield!.Transform;

    public void HandleActivityChange(ActivityController newActivity) => CurrentActivity = newActivity;

    /// <summary>Stops singing and says this.</summary>
    public void DoVO(string soundGroup) { }

    public void StopSinging() { }

    public void ProduceShield() => IsHoldingShield = true;

    public void HideShield() => IsHoldingShield = false;

    public void ThrowShield() => IsHoldingShield = false;

    /// <summary>The shield leaves his hand, flies a round and comes back.</summary>
    public void ShieldThrown() { }

    protected override void OnWake() => OneOfAKind<Starbrave>.Set(this);

    protected override void OnDestroy() => OneOfAKind<Starbrave>.Clear(this);
}
