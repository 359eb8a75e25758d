using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Whoever is squirted has his mouth full of water, and gargles the tune on from where the last one stopped.</summary>
internal sealed class GarglesTune : Component
{
    /// <summary>He has to notice it first.</summary>
    private const float SecondsToGulp = 0.45f;

    [Required] public TargetPracticeTapActivity? squirts;

    /// <summary>Bar by bar.</summary>
    public string[] barSounds = [.. Enumerable.Range(1, 8).Select(static bar => $"sfx_gargle_{bar}")];

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>How many bars there were.</summary>
    internal int Bars { get; private set; }

    protected override void OnStart() => squirts!.Squirted
        .SelectMany(static victim => After.Seconds(SecondsToGulp).Select(_ => victim))
        .Where(static victim => victim.Exists())
        .Subscribe(Gargle)
        .AddTo(this);

    private void Gargle(IActor victim)
    {
        Vector3 mouth = victim.Place("face");
        Particles.Bubbles.Spawn(mouth, Quaternion.Identity);
        audioService.PlaySoundGroup(barSounds[Bars++ % barSounds.Length], mouth);
    }
}
