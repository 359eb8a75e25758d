using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.TapToys;

/// <summary>A music box that a tap switches on and off. The background music gives way to it while it is in the picture.</summary>
public sealed class BoomBox : Component
{
    private const float SecondsBetweenLooks = 2;

    /// <summary>Whose taps switch it; its own object's if it is not set.</summary>
    public TouchInputComponent? boomBoxTouchInput;

    /// <summary>Its sound group.</summary>
    public string music = "";
    public ParticleSystem? musicNotes;
    public string lowerMusicCustomEvent = "";
    public string raiseMusicCustomEvent = "";

    /// <summary>0 or less lets it play until somebody switches it off.</summary>
    public float deactivateAfterSeconds = -1;

    private readonly ObservableValue<bool> isActive = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public void Stop() => isActive.Value = false;

    protected override void OnStart()
    {
        ITouchInputComponent touch = boomBoxTouchInput ?? SceneObject.MakeTouchable();
        touch.OnPointerClick.Subscribe(_ => isActive.Value = !isActive.Value).AddTo(this);
        isActive.Subscribe(Switch).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Select(_ => mainCamera.Sees(Transform.Position)).DistinctUntilChanged()
            .Subscribe(MakeRoom).AddTo(this);
    }

    protected override void OnDestroy() => Stop();

    private void Switch(bool isOn)
    {
        CancelCalls(nameof(Stop));
        audioService.TriggerCustomEvent(isOn ? lowerMusicCustomEvent : raiseMusicCustomEvent, Transform);
        if (!isOn)
        {
            audioService.StopSoundGroup(music, Transform);
            musicNotes?.Stop();
            return;
        }

        audioService.PlaySoundGroup(music, Transform, follow: true);
        musicNotes?.Play();
        if (deactivateAfterSeconds > 0)
        {
            CallLater(nameof(Stop), deactivateAfterSeconds, Stop);
        }
    }

    private void MakeRoom(bool isSeen)
    {
        if (!isSeen)
        {
            audioService.TriggerCustomEvent(raiseMusicCustomEvent, Transform);
        }
        else if (isActive.Value)
        {
            audioService.TriggerCustomEvent(lowerMusicCustomEvent, Transform);
        }
    }
}
