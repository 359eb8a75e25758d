using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Music;

/// <summary>Layers of music run only as long as somebody makes music. Reading tracks that nobody hears would keep a machine busy all day.</summary>
public sealed class PlaysForMusicians : Component
{
    /// <summary>Carries the <see cref="IReactiveConditional"/> that says so.</summary>
    [Required] public SceneObject? musicians;

    /// <summary>Starts all layers at once.</summary>
    public string beginCustomEvent = "";
    public string endCustomEvent = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => musicians!.Get<IReactiveConditional>()!.IsMet.Skip(1)
        .Subscribe(isPlaying => audioService.TriggerCustomEvent(isPlaying ? beginCustomEvent : endCustomEvent, Transform)).AddTo(this);
}
