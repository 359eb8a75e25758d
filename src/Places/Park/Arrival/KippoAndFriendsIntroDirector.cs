using System.Collections;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Somebody who greets, and where he stands or sits meanwhile.</summary>
[Authored]
public sealed class HeroToPeg
{
    [Required] public MonoActor? hero;

    /// <summary>Optional, with its seats.</summary>
    public MonoSnapPeg? peg;
    public ComposablePeggedActivity? seats;
}

/// <summary>Those who are there already wave one after the other. Whoever has got something better to do meanwhile doesn't.</summary>
public sealed class KippoAndFriendsIntroDirector : Component
{
    public float initialWaveDelay = 1.75f;
    public float delayBetweenWaves = 0.66f;
    public BehaviourDescriptor salutBehaviour = Can.Wave;
    [Required] public List<HeroToPeg> heroActors = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => StartRoutine(Greet());

    private IEnumerator Greet()
    {
        yield return null;
        foreach (HeroToPeg entry in heroActors)
        {
            if (!castingService.AllActors.Contains(entry.hero!))
            {
                castingService.RegisterActor(entry.hero!);
            }

            if (entry.peg != null)
            {
                entry.seats?.Put(entry.hero!, entry.peg);
            }
        }

        yield return Wait.Seconds(initialWaveDelay);
        for (int i = 0; i < heroActors.Count; i++)
        {
            IActor hero = heroActors[i].hero!;
            After.Seconds(delayBetweenWaves * i).SelectMany(_ => salutBehaviour.Suggest(castingService, hero))
                .Until(castingService.WhenOwnershipChanged(hero)).Subscribe().AddTo(this);
        }
    }
}
