using Bravonauts.Casting;
using R3;

namespace Bravonauts.Triggers;

/// <summary>Fires when the child taps this object.</summary>
public sealed class TouchTrigger : Component, ITrigger
{
    public bool onePress;

    public Observable<Unit> Triggered => field ??= Get<ITouchInputComponent>()!.OnPointerClick.AsUnitObservable().OnlyOnce(onePress);
}

/// <summary>Fires when the child taps this object, but not for every tap of quick fingers.</summary>
public sealed class OnTapTrigger : Component, ITrigger
{
    public float throttleSeconds = 0.5f;

    public Observable<Unit> Triggered => field ??= Get<ITouchInputComponent>()!.OnPointerClick.AsUnitObservable().ThrottleFirst(throttleSeconds);
}

/// <summary>Fires when the button on this object is tapped.</summary>
public sealed class ButtonTrigger : Component, ITrigger
{
    public Observable<Unit> Triggered => field ??= Get<Button>()!.Clicked.AsUnitObservable();
}
