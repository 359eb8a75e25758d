using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>
/// A corner of a play-set: it is asked what its figures do when they are tapped or stand about.
/// Override what the corner has an answer to.
/// </summary>
public abstract class ActivityController : Component
{
    public Sprite? thumbnail;

    public Sprite? Thumbnail => thumbnail;

    public virtual void HandleActivityEnter(Brickling character) { }

    public virtual void HandleActivityExit(Brickling character) { }

    public virtual void HandleHeroTap(Brickling character) { }

    /// <summary>The hero has had nothing to do for a while.</summary>
    public virtual void HandleHeroTimeOut(Brickling character) { }

    public virtual void HandleCivilianTimeOut(Brickling character) { }

    /// <summary>A civilian was tapped or put down.</summary>
    public virtual void NextCivilianAction(Brickling character) { }

    /// <summary>The hero was tapped.</summary>
    public virtual void NextHeroAction(Brickling character) { }

    public virtual void ResetActivity() { }
}

/// <summary>A corner that a place has once: <c>class CatRescue : ActivityController&lt;CatRescue&gt;</c>, then <c>CatRescue.Instance</c>.</summary>
public abstract class ActivityController<TSelf> : ActivityController where TSelf : ActivityController<TSelf>
{
    /// <summary>The one of the running stage; none before it wakes and after it has ended.</summary>
    public static TSelf? Instance => OneOfAKind<TSelf>.Instance;

    protected override void OnWake() => OneOfAKind<TSelf>.Set((TSelf)this);

    protected override void OnDestroy() => OneOfAKind<TSelf>.Clear((TSelf)this);
}
