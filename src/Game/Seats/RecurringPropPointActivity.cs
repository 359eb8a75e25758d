using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Seats;

/// <summary>Keeps a peg stocked: when the last thing was used up and the peg is empty, a new one pops up.</summary>
public sealed class RecurringPropPointActivity : Activity
{
    private const float SecondsBeforeFirst = 1;
    private const float SecondsBetweenTries = 1;

    /// <summary>The template of the thing.</summary>
    [Required] public MonoActor? actor;

    /// <summary>The template of the puff with which it appears. It removes itself.</summary>
    public ParticleSystem? instantiateEffect;

    /// <summary>Carries the <see cref="IOfferableActivity"/> that puts the thing on the peg.</summary>
    [Required] public SceneObject? offerableActivityObject;
    [Required] public MonoSnapPeg? snapPeg;

    private readonly ObservableValue<bool> isUsedUp = new(true);

    public IOfferableActivity OfferableActivity => field ??= offerableActivityObject!.Get<IOfferableActivity>()!;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => asker == OfferableActivity;

    protected override void OnStart() => After.Seconds(SecondsBeforeFirst)
        .SelectMany(_ => snapPeg!.PeggedActors.CombineLatest(isUsedUp, (onPeg, used) => used && !onPeg.Exists()))
        .DistinctUntilChanged()
        .While(() => Every.Seconds(SecondsBetweenTries))
        .Subscribe(_ => Make())
        .AddTo(this);

    private void Make()
    {
        Vector3 place = snapPeg!.ApproachPosition();
        instantiateEffect?.Spawn(place, Quaternion.Identity).Play();
        MonoActor made = actor!.Spawn(place, Quaternion.Identity);
        TakeIn(made);
        made.SwitchWalkingOff();
        if (!OfferableActivity.Offer(made))
        {
            made.DestroyIt();
            return;
        }

        isUsedUp.Value = false;
        made.OnDestroyed.Subscribe(_ => isUsedUp.Value = true).AddTo(this);
    }
}
