using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Whoever tickles the hero with the lamp sends a bright wave through the beam, from corner to corner.</summary>
public sealed class PumpsLight : Component
{
    private const float SecondsToCorner = 0.13f;

    [Required] public MonoActor? hero;
    [Required] public List<Beam> beams = [];

    protected override void OnStart() => hero!.GetActorComponent<ITouchInputComponent>()!.OnPointerDown.Where(_ => beams[0].Reach > 0).Subscribe(_ =>
    {
        hero.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(SoundIds.Giggle);
        float delay = 0;
        foreach (Beam beam in beams.Where(static beam => beam.Reach > 0))
        {
            After.Seconds(delay).Subscribe(_ => beam.Flare()).AddTo(this);
            delay += SecondsToCorner;
        }
    }).AddTo(this);
}
