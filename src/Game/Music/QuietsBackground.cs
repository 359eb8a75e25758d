using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Music;

/// <summary>The music of the play-set gives way as long as others make music.</summary>
public sealed class QuietsBackground : Component
{
    /// <summary>Carries the <see cref="IReactiveConditional"/> that says so.</summary>
    [Required] public SceneObject? musicians;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart() => musicians!.Get<IReactiveConditional>()!.IsMet.Skip(1)
        .Subscribe(isPlaying => audioService.TriggerCustomEvent(isPlaying ? "lower_background_music" : "raise_background_music", Transform))
        .AddTo(this);
}
