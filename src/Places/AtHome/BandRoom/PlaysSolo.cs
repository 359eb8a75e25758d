using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>A touch on the musician is one on its instrument.</summary>
public sealed class PlaysSolo : Component
{
    [Required] public MonoSnapPeg? musician;

    protected override void OnStart() => musician!.PeggedActors
        .Select(actor => actor?.GetActorComponent<ITouchInputComponent>()?.OnPointerDown ?? Observable.Empty<PointerData>())
        .Switch()
        .Subscribe(_ => Get<AnswersTouch>()!.Answer())
        .AddTo(this);
}
