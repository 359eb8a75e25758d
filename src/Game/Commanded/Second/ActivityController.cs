using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

/// <summary>
/// An area of a play-set: it is asked what its characters do when they are touched, put down or stand about.
/// Several may be here at once; an area that needs a list of them keeps it itself. Override what it has an answer to.
/// </summary>
public abstract class ActivityController : Component
{
    public virtual void HandleActivityEnter(Character character) { }

    /// <summary>The character still says that it belongs here.</summary>
    public virtual void HandleActivityExit(Character character) { }

    public virtual void HandleCharacterTap(Character character) { }

    public virtual void HandleCharacterPointerDown(Character character) { }

    /// <summary>It already falls, stands or sits where it was let go.</summary>
    public virtual void HandleCharacterDragEnd(Character character) { }

    /// <summary>It has had nothing to do for a while. Asked again after as long.</summary>
    public virtual void HandleCharacterTimeOut(Character character) { }

    /// <summary>For whoever has finished one step of a character's work.</summary>
    public virtual void NextCharacterAction(Character character) { }

    public virtual void ResetActivity() { }
}

/// <summary>An area that a place has once: <c>class Workshop : ActivityController&lt;Workshop&gt;</c>, then <c>Workshop.Instance</c>.</summary>
public abstract class ActivityController<TSelf> : ActivityController where TSelf : ActivityController<TSelf>
{
    /// <summary>The one of the running stage; none before it wakes and after it has ended.</summary>
    public static TSelf? Instance => OneOfAKind<TSelf>.Instance;

    protected override void OnWake() => OneOfAKind<TSelf>.Set((TSelf)this);

    protected override void OnDestroy() => OneOfAKind<TSelf>.Clear((TSelf)this);
}
