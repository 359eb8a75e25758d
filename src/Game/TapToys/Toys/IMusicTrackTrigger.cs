using Bravonauts.Casting;
using R3;

namespace Bravonauts.TapToys;

public enum TriggerState
{
    Correct,
    Incorrect,
    Inactive,
}

/// <summary>Says how one layer of the music is to play.</summary>
public interface IMusicTrackTrigger
{
    ReadOnlyObservableValue<TriggerState> State { get; }
}

/// <summary>Its layer plays until the child taps it.</summary>
public sealed class OnTapMusicTrigger : Component, IMusicTrackTrigger
{
    /// <summary>Its own object's if it is not set.</summary>
    public TouchInputComponent? touchInputComponent;

    private readonly ObservableValue<TriggerState> triggerState = new();

    public ReadOnlyObservableValue<TriggerState> State => triggerState;

    protected override void OnStart()
    {
        ITouchInputComponent touch = touchInputComponent ?? SceneObject.MakeTouchable();
        touch.OnPointerClick.Subscribe(_ => triggerState.Value = TriggerState.Inactive).AddTo(this);
    }
}
