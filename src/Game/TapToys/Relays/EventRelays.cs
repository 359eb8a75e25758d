using Bravonauts.SceneServices;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.TapToys;

/// <summary>Passes a call on only while a point is in the picture.</summary>
public sealed class IfOnScreenEvent : Component
{
    public Transform? pointToCheck;
    public DesignerEvent designerEvent = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public void TryDoEvent()
    {
        if (mainCamera.Sees((pointToCheck ?? Transform).Position))
        {
            designerEvent.Raise();
        }
    }
}

/// <summary>Does one of several things, one after another or by its number.</summary>
public sealed class EventList : Component
{
    public List<DesignerEvent> events = [];

    private int index;

    public void DoCurrentEvent() => DoIndex(index);

    public void DoIndex(int value)
    {
        if (value < 0 || value >= events.Count)
        {
            Log.Info("Event list index out of range");
            return;
        }

        events[value].Raise();
    }

    public void CurentAndIterate()
    {
        DoIndex(index);
        IncreaseIndex();
    }

    public void NextAndIterate()
    {
        IncreaseIndex();
        DoIndex(index);
    }

    public void IncreaseIndex() => index = events.Count > 0 ? (index + 1) % events.Count : 0;

    public void ResetIndex() => index = 0;
}

/// <summary>Does the one thing and the other in turn.</summary>
public sealed class ToggleDesignerEvent : Component
{
    /// <summary>Which one is next.</summary>
    public bool toggle;
    public DesignerEvent toggle_TRUE = new();
    public DesignerEvent toggle_FALSE = new();

    public void Toggle()
    {
        toggle = !toggle;
        (toggle ? toggle_FALSE : toggle_TRUE).Raise();
    }

    public void Toggle(bool toggleValue)
    {
        toggle = toggleValue;
        Toggle();
    }
}

public sealed class FireOneshotSceneEvent : Component
{
    [Required] public SceneEvent? sceneEvent;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    public void FireEvent() => sceneEventsController.OneShot(sceneEvent!);
}

/// <summary>A step that calls the scene and then takes its time.</summary>
public sealed class ActionDesignerEventAdapter : Component, IAction
{
    /// <summary>In seconds.</summary>
    public float duration;
    public DesignerEvent designerEvent = new();

    public Observable<Unit> ActionStream()
    {
        designerEvent.Raise();
        return After.Seconds(duration);
    }
}
