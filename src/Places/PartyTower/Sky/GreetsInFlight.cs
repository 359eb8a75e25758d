using Bravonauts.Activities;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Whoever is tapped in free flight greets the child, never twice in the same way.</summary>
public sealed class GreetsInFlight : Component
{
    [Required] public MonoActor? flyer;

    /// <summary>Has the flyer as long as nothing else happens.</summary>
    [Required] public ComposableActivity? freeFlight;
    public List<BehaviourDescriptor> greetings = [Can.Wave, Can.Laugh, Can.Cheer];

    [Inject]
    private readonly ICastingService castingService = null!;

    private BehaviourDescriptor? last;
    private bool isGreeting;

    protected override void OnStart() =>
        flyer!.Clicks().Where(_ => !isGreeting && castingService.IsOwner(flyer!, freeFlight!)).Subscribe(_ => Greet()).AddTo(this);

    private void Greet()
    {
        isGreeting = true;
        last = Rng.Pick(greetings.FindAll(greeting => greeting != last));
        last.Play(flyer!).Until(castingService.WhenLost(flyer!, freeFlight!)).Do(onDispose: () => isGreeting = false).Subscribe().AddTo(this);
    }
}
