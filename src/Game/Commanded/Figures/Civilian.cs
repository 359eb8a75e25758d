namespace quillory.prototyping;

/// <summary>Somebody of a place: asks its corner what to do when it was tapped or put down.</summary>
public class Civilian : Brickling
{
    public float weight = 1;

    public ActivityController? CurrentActivity { get; set; }

    public void HandleActivityChange(ActivityController newActivity) => CurrentActivity = newActivity;

    /// <summary>Calls back as soon as it stands about, unless it is told something else before.</summary>
    public Routine WaitForIdleCoroutine(Action? callback) => StartRoutine(Steps(callback));

    /// <summary>Strains to lift a bag that is too heavy, until it has it for a moment, or somebody takes the bag away.</summary>
    /// <param name="isLoose">Whether the bag still lies about.</param>
    public void StruggleWithGarbageBag(DragAndConnectAgent bag, Func<bool> isLoose, Action? callback = null) => callback?.Invoke();

    /// <summary>Tumbles a step back.</summary>
    public Routine BumpBackCoroutine() => StartRoutine(Steps(null));

    private static System.Collections.IEnumerator Steps(Action? callback)
    {
        yield return null;
        callback?.Invoke();
    }
}
