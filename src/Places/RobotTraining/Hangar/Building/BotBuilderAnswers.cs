using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

[Authored]
public sealed class AudioPartMapper
{
    public string partId = "";
    public SoundData? soundData;
}

/// <summary>Each slot sounds in its own way when the child changes it.</summary>
public sealed class BotBuilderAudioController : Component
{
    [Required] public BotBuilder? builder;
    [Required] public List<AudioPartMapper> mapper = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    // The first parts come in silence.
    protected override void OnStart() => After.Frames().SelectMany(_ => builder!.OnPartChanged).Subscribe(change =>
    {
        if (mapper.Find(slot => slot.partId == change.PartId)?.soundData is { } sound)
        {
            audioService.PlaySoundData(sound);
        }
    }).AddTo(this);
}

[Authored]
public sealed class VFXPartMapper
{
    public string partId = "";
    public List<ParticleSystem> particleSystems = [];
}

/// <summary>Dust and sparks for each slot that the child changes.</summary>
public sealed class BotBuilderVFXController : Component
{
    [Required] public BotBuilder? builder;
    [Required] public List<VFXPartMapper> mapper = [];

    /// <summary>Gives way a little under each new part.</summary>
    public Transform? springs;

    protected override void OnStart() => After.Frames().SelectMany(_ => builder!.OnPartChanged).Subscribe(change =>
    {
        mapper.Find(slot => slot.partId == change.PartId)?.particleSystems.ForEach(static effect => effect.Play());
        springs?.PunchScale(new Vector3(0.05f, -0.07f, 0.05f), 0.45f, vibrato: 6);
    }).AddTo(this);
}
