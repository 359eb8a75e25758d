using Bravonauts.Commanded;

namespace quillory.prototyping_V2;

/// <summary>
/// A figure that belongs to one area at a time, and lets it say what comes next. It comes and goes by <see cref="ChangeCurrentActivity"/>.
/// </summary>
public class Character : Brickling
{
    private ActivityController? currentActivity;

    public ActivityController? CurrentActivity => currentActivity.OrNull();

    /// <summary>Leaves its area for another one, or for none.</summary>
    public virtual void ChangeCurrentActivity(ActivityController? newActivity)
    {
        CurrentActivity?.HandleActivityExit(this);
        currentActivity = newActivity;
        newActivity?.HandleActivityEnter(this);
        ResetIdleTimeOut();
    }

    public override void HandlePointerClick(PointerData data)
    {
        if (data.IsDragging || IsDragged)
        {
            return;
        }

        if (!AnswersTap())
        {
            CurrentActivity?.HandleCharacterTap(this);
        }

        ResetIdleTimeOut();
    }

    public override void HandlePointerDown(PointerData data) => CurrentActivity?.HandleCharacterPointerDown(this);

    public override void HandleDragEnd(PointerData data)
    {
        base.HandleDragEnd(data);
        CurrentActivity?.HandleCharacterDragEnd(this);
    }

    public override void HandleIdleTimeOut()
    {
        base.HandleIdleTimeOut();
        CurrentActivity?.HandleCharacterTimeOut(this);
    }

    /// <summary>Does something of its own at a tap, such as throwing what it holds. If so, its area isn't asked.</summary>
    protected virtual bool AnswersTap() => false;
}
