using Bravonauts.Music;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// A touch on a face in the corner of the picture sends the hero with whom the child plays to where this animal hides, and one on the
/// gate's picture sends him home. To find them there is left to the child.
/// </summary>
public sealed class FacesShowTheWay : Activity
{
    /// <summary>He passes by, so that the child sees it all and not his back.</summary>
    private const float StepsBeyond = 2.2f;
    private const float WayThrough = -2;
    private const float SecondsBetweenInvitations = 12;

    [Required] public LostAnimalUI? faces;
    [Required] public ZooGateActivity? zooGate;

    /// <summary>Its target is put where he has to go.</summary>
    [Required] public GoToQuest? way;

    /// <summary>As long as somebody conducts there, the picture stays with the birds, and he with them.</summary>
    [Required] public BirdSongPodiumActivity? podium;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    private Stay? underWay;

    /// <summary>Any as long as the child has played with none.</summary>
    private IActor? Leader => activityTracker.LastActiveHero.Value?.Actor
        ?? CastingService.AllActors.FirstOrDefault(static actor => actor.Has(Traits.Hero));

    protected override void OnStart()
    {
        foreach (LostAnimalUI.IconSlot slot in faces!.iconSlots)
        {
            WhenTouched(slot.border!,
                () => zooGate!.allAnimals.Find(animal => animal.Has(ZooTraits.Hiding) && animal.Has(slot.MappedTrait!))?.Transform);
        }

        WhenTouched(faces.gateIcon!, () => zooGate!.animalTargetPosition);
        Every.Seconds(SecondsBetweenInvitations).Subscribe(_ => Invite()).AddTo(this);
    }

    /// <summary>One of those who are still missing hops, or the gate.</summary>
    private void Invite()
    {
        if (faces!.gateIcon!.alpha > 0)
        {
            Hop(faces.gateIcon, 0.12f);
        }
        else if (faces.iconsParent!.alpha > 0 && faces.iconSlots.Find(static slot => slot.starIcon!.alpha == 0) is { } missing)
        {
            Hop(missing.border!, 0.12f);
        }
    }

    private static void Hop(Component picture, float height)
    {
        picture.Transform.CompleteTweens();
        picture.Transform.PunchScale(new Vector3(height), 0.6f, vibrato: 5);
    }

    private void WhenTouched(Component picture, Func<Transform?> find) => picture.Get<Button>()!.Clicked
        .Do(_ => Hop(picture, 0.25f))
        .Select(_ => find())
        .Where(static goal => goal != null)
        .Select(goal => podium!.Dismiss().Select(_ => goal!.Position.X))
        .Switch()
        .Subscribe(SendTo)
        .AddTo(this);

    private void SendTo(float x)
    {
        underWay?.Free();
        if (Leader is not { } hero || Borrow(hero) is not { } stay)
        {
            return;
        }

        // Those who were found go after him.
        activityTracker.SignalAsActive(hero);

        underWay = stay;
        way!.target!.Position = new Vector3(x + MathF.Sign(x - hero.Place().X) * StepsBeyond, 0, WayThrough);
        stay.FreeAfter(way.StartSafely(hero, this));
    }
}
