using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Everyday;

/// <summary>
/// A tapped hero may take the shield from its back, throw it and catch it again. The longer it has not done so, the likelier it is.
/// Nobody disturbs it meanwhile.
/// </summary>
public sealed class ThrowingShieldActivity : BusyActivity
{
    private const int ProduceShieldStep = 0;
    private const int ThrowShieldStep = 1;
    private const int CatchShieldStep = 0;
    private const int HideShieldStep = 1;
    private const float SecondsBetweenTaps = 1;
    private const float AboveBack = 0.5f;

    /// <summary>The same tap lets it greet; that has to end first.</summary>
    private const float SecondsToCollect = 0.15f;

    /// <summary>Its object carries the <see cref="IActorSource"/> of those who can throw.</summary>
    [Required] public Component? actorSourceComponent;

    /// <summary>Tells the steps: it has the shield, it lets go.</summary>
    public BehaviourDescriptor throwShieldBehaviour = Can.Do("ThrowShield");

    /// <summary>Tells the steps: it has the shield again, it puts it away.</summary>
    public BehaviourDescriptor catchShieldBehaviour = Can.Do("CatchShield");
    public BehaviourDescriptor flyingShieldBehaviour = Can.Do("FlyLoop");
    public BehaviourDescriptor shieldAppearBehaviour = Can.Do("Appear");
    public BehaviourDescriptor shieldHideBehaviour = Can.Do("Vanish");
    public BehaviourDescriptor holdingBehaviourDescriptor = Can.HoldRight;

    /// <summary>The template of the shield.</summary>
    [Required] public MonoActor? shieldPreafab;

    /// <summary>One for all heroes.</summary>
    public SmartRandomTest randomTest = new();

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart() => actorSourceComponent!.Get<IActorSource>()!.WhileGiven(this, hero =>
        throwShieldBehaviour.Run<IStepsBehaviour>(hero).Behaviour is { } throws
            ? hero.Clicks().Where(_ => !Has(hero) && Stands(hero)).ThrottleFirst(SecondsBetweenTaps).Where(_ => IsLucky())
                .Subscribe(_ => Begin(hero, throws))
            : Disposable.Empty);

    /// <summary>Up in a wheel the tap asks him down, and on the way he would stand in the air.</summary>
    private static bool Stands(IActor hero) => hero.GetActorComponent<IAnchoringComponent>() is { } place && !place.IsPegged() && place.IsGroundedNow();

    private bool IsLucky()
    {
        bool isLucky = randomTest.TryPass(Rng.Range(0f, 1f));
        if (isLucky)
        {
            randomTest.Reset();
        }
        else
        {
            randomTest.UpdateChances();
        }

        return isLucky;
    }

    private void Begin(IActor hero, IStepsBehaviour throws)
    {
        if (Borrow(hero) is not { } stay || holdingBehaviourDescriptor.Run<IHoldActorBehaviour>(hero).Behaviour is not { } hold)
        {
            Free(hero);
            return;
        }

        IActor? shield = null;
        stay.Undo(hold.Stop);
        stay.FreeAfter(After.Seconds(SecondsToCollect).SelectMany(_ => throws.Activate()).SelectMany(step => step switch
        {
            ProduceShieldStep => Produce(),
            ThrowShieldStep when shield != null => Throw(shield),
            _ => Observable.Empty<Unit>(),
        }));

        Observable<Unit> Produce()
        {
            shield = TakeOutShield(stay);
            return shieldAppearBehaviour.Play(shield).Do(_ => hold.Activate((shield, "hold"))).IgnoreElements();
        }

        Observable<Unit> Throw(IActor thrown)
        {
            hold.Stop();
            return flyingShieldBehaviour.Fly(thrown, stay)
                .SelectMany(_ => catchShieldBehaviour.Run<IStepsBehaviour>(hero).Behaviour?.Activate() ?? Observable.Return(HideShieldStep))
                .SelectMany(step => step switch
                {
                    CatchShieldStep => Catch(thrown),
                    HideShieldStep => Hide(thrown),
                    _ => Observable.Empty<Unit>(),
                });
        }

        Observable<Unit> Catch(IActor caught)
        {
            hold.Activate((caught, "hold"));
            return Observable.Empty<Unit>();
        }

        Observable<Unit> Hide(IActor caught)
        {
            hold.Stop();
            caught.GetActorComponent<IAnchoringComponent>()
                ?.SetPosition(hero.Place("back") + new Vector3(0, AboveBack, 0), AnchoringComponent.OwnAnchor);
            return shieldHideBehaviour.Play(caught);
        }
    }

    private IActor TakeOutShield(Stay hero)
    {
        IActor shield = TakeIn(shieldPreafab!.Spawn(hero.Actor.Place("back"), Quaternion.Identity)).Actor;
        shield.SwitchWalkingOff();

        // However the show ends, no shield is left over, and nobody looks after it.
        hero.Undo(shield.DestroyIt);
        if (hero.Actor.GetActorComponent<IUltimateLookingController>() is { } eyes)
        {
            eyes.SetPointOfInterestStream(shield.GetActorComponent<IAnchoringComponent>()!.GetPostionStream(AnchoringComponent.OwnAnchor));
            hero.Undo(eyes.LookAround);
        }

        return shield;
    }
}
