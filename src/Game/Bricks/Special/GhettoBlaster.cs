using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>The one music of all boom boxes in a scene: it plays as long as any of them is on.</summary>
public interface IGhettoBlasterController
{
    void Play(Transform reference);

    void Stop(Transform reference);
}

public sealed class GhettoBlasterController : MonoInterfaceInstaller<IGhettoBlasterController>, IGhettoBlasterController
{
    public string customEventOn = "GhettoBlasterMusic";
    public string customEventOff = "StopGhettoBlasterMusic";

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>How many boom boxes are on.</summary>
    private int refCount;

    public void Play(Transform reference)
    {
        if (++refCount == 1)
        {
            audioService.TriggerCustomEvent(customEventOn, Transform);
        }
    }

    public void Stop(Transform reference)
    {
        if (refCount > 0 && --refCount == 0)
        {
            audioService.TriggerCustomEvent(customEventOff, Transform);
        }
    }
}

/// <summary>A boom box in a brick: a tap switches it on and off, and after a while it stops by itself.</summary>
public sealed class GhettoBlasterBrick : Component
{
    [Required] public ParticleSystem? particles;
    public float autoOffDelay = 5;

    private readonly ObservableValue<bool> onPointerClicked = new();

    [Inject]
    private readonly IGhettoBlasterController ghettoBlasterController = null!;

    public ReadOnlyObservableValue<bool> IsPlaying => onPointerClicked;

    protected override void OnStart()
    {
        SceneObject.Taps().Subscribe(_ => onPointerClicked.Value = !onPointerClicked.Value).AddTo(this);
        onPointerClicked.Skip(1).Subscribe(Switch).AddTo(this);
        onPointerClicked.While(() => After.Seconds(autoOffDelay))
            .Subscribe(_ => onPointerClicked.Value = false).AddTo(this);
    }

    /// <summary>It ends only what it began: others may play on.</summary>
    protected override void OnDisable() => onPointerClicked.Value = false;

    private void Switch(bool isOn)
    {
        if (isOn)
        {
            particles!.Play();
            ghettoBlasterController.Play(Transform);
        }
        else
        {
            particles!.Stop();
            ghettoBlasterController.Stop(Transform);
        }
    }
}
