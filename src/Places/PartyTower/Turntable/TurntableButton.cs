using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A button that goes down under a finger and comes up again. Whoever wants to know of a press listens to it as a trigger.</summary>
public sealed class TurntableButton : Component, ITrigger, IPromptable
{
    private const float SecondsOfWobble = 0.5f;

    /// <summary>What moves of it.</summary>
    [Required] public Transform? buttonViewTransform;
    [Required] public TouchInputComponent? buttonTouchInputComponent;
    public float pressDownDistance = 0.5f;

    /// <summary>Seconds down, and seconds up.</summary>
    public float movementDuration = 0.1f;

    /// <summary>About it the button wobbles, too.</summary>
    public Vector3 pressDirection = new(0, -1, 0);
    public SoundData? promptSoundData;

    /// <summary>In degrees.</summary>
    public float promptRotation = 20;

    private readonly Subject<Unit> prompted = new();
    private readonly ObservableValue<bool> isDown = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> Triggered => buttonTouchInputComponent!.OnPointerDown.AsUnitObservable();

    public void Prompt() => prompted.OnNext(Unit.Default);

    protected override void OnStart()
    {
        Vector3 up = buttonViewTransform!.Position;
        Vector3 down = up + pressDirection.Normalized() * pressDownDistance;
        Quaternion rest = buttonViewTransform.Rotation;
        Triggered.Select(_ =>
        {
            isDown.Value = false;
            return MoveTo(down);
        }).Switch().Subscribe(_ => isDown.Value = true).AddTo(this);

        // A finger that comes back soon takes the button down again from where it is.
        buttonTouchInputComponent!.OnPointerUp
            .Select(_ => isDown.Where(static isThere => isThere).Take(1).SelectMany(_ => MoveTo(up)).Until(Triggered))
            .Switch()
            .Subscribe()
            .AddTo(this);
        prompted.Select(_ => Wobble(rest)).Switch().Subscribe().AddTo(this);
    }

    private Observable<Unit> MoveTo(Vector3 place) =>
        buttonViewTransform!.MoveTo(place, movementDuration).Ease(Ease.OutSine).ToObservable().AsUnitObservable();

    private Observable<Unit> Wobble(Quaternion rest)
    {
        if (promptSoundData != null)
        {
            audioService.PlaySoundData(promptSoundData);
        }

        return buttonViewTransform!.PunchRotation(pressDirection * promptRotation, SecondsOfWobble)
            .ToObservable()
            .AsUnitObservable()
            .Until(isDown.Where(static isThere => isThere))
            .Do(onDispose: () => buttonViewTransform!.Rotation = rest);
    }
}
