using System.Collections;
using Bravonauts.App;

namespace Bravonauts.Casting;

/// <summary>Finds something to do for bored actors: now and then one of them is offered to an activity picked at random.</summary>
public sealed class RandomActivityOffering : Component
{
    public Trait? boredTrait = Traits.Bored;

    /// <summary>Each carries an <see cref="IOfferableActivity"/>.</summary>
    public List<SceneObject> activities = [];

    /// <summary>Seconds between two offers.</summary>
    public RandomValueDefinition checkClock = new();

    private readonly List<IActor> candidates = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>Offers bored actors, or all when forced, until one offer is accepted.</summary>
    public void OfferActorsRandomly(bool force)
    {
        candidates.Clear();
        foreach (IActor actor in castingService.AllActors)
        {
            candidates.Add(actor);
        }

        Rng.Shuffle(candidates);
        foreach (IActor actor in candidates)
        {
            if ((force || actor.Has(boredTrait)) && TryOfferToRandomActivity(actor))
            {
                return;
            }
        }
    }

    public bool TryOfferToRandomActivity(IActor actor) =>
        activities.Count > 0 && Rng.Pick(activities).Get<IOfferableActivity>() is { } activity && activity.Offer(actor);

    protected override void OnStart() => this.StartRoutine(OfferNowAndThen());

    /// <summary>Developers don't wait until somebody is bored.</summary>
    protected override void OnUpdate()
    {
        if (Stage.Get<DeveloperMode>().IsOn && Stage.Get<Keyboard>().WentDown(Key.Q))
        {
            OfferActorsRandomly(force: true);
        }
    }

    private IEnumerator OfferNowAndThen()
    {
        while (true)
        {
            yield return Wait.Seconds(checkClock.GetRandomValue());
            OfferActorsRandomly(force: false);
        }
    }
}
