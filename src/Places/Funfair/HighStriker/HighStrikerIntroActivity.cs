/*
 * Opens the stall with a greeting. OnStart takes in all the listed heroes and picks one at random,
 * who runs through StepForward while the others salute on the spot. Whoever else comes on stage is
 * greeted by Greet after a short wait. Each hero is held by a Stay, which has to be freed when his
 * part is over.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>One hero steps forward and salutes, the others salute from where they are, and everybody looks at the child.</summary>
public sealed class HighStrikerIntroActivity : Activity
{
    private const float SecondsToNotice = 0.5f;
    private const float SecondsToSalute = 0.2f;
    private const float SecondsOfLook = 1.25f;
    private const float ArrivalRadius = 0.1f;

    [Required] public List<MonoActor> heroes = [];

    /// <summary>Who else takes part.</summary>
    public Trait? greeter = Traits.Humanoid;
    public BehaviourDescriptor salutBehaviour = Can.Do(Emotions.Salute);
    public BehaviourDescriptor goToBehaviour = Can.GoTo;

    /// <summary>On for the one who steps forward.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivator = new();
    public float forwardAmount = 2;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease | PropMoves.NonActorRelease;

    protected override void OnStart()
    {
        List<Stay> stays = [.. heroes.Select(TakeIn)];
        Stay first = Rng.Pick(stays);
        foreach (Stay stay in stays)
        {
            if (stay == first)
            {
                // The routine's Stop goes to the stay, so that the walk can be ended together with
                // it.
                stay.Undo(StartRoutine(StepForward(stay)).Stop);
            }
            else
            {
                stay.FreeAfter(salutBehaviour.Play(stay.Actor));
            }
        }

        // Whether somebody belongs to this activity is asked when he comes. Whether he still
        // exists and has the trait is asked half a second later, as he may be gone by then.
        CastingService.ActorsStream().Where(actor => !Has(actor)).Subscribe(actor =>
            After.Seconds(SecondsToNotice).Where(_ => actor.Exists() && actor.Has(greeter)).Subscribe(_ => Greet(actor)).AddTo(this)).AddTo(this);
    }

    private IEnumerator StepForward(Stay stay)
    {
        IActor hero = stay.Actor;
        stay.Activate(simpleBehavioursActivator);
        // Remembered before he walks, for the way back.
        Vector3 start = hero.Place();
        Vector3 ahead = start + hero.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("base") * forwardAmount;
        yield return Wait.Seconds(SecondsToNotice);
        yield return Wait.ForEnd(goToBehaviour.Stroll(hero, ahead, ArrivalRadius));
        yield return Wait.Seconds(SecondsToSalute);
        yield return Wait.ForEnd(salutBehaviour.Play(hero));
        yield return Wait.ForEnd(goToBehaviour.Stroll(hero, start, ArrivalRadius));
        // Reached only after the walk back, so he stays taken through every step before it.
        stay.Free();
    }

    private void Greet(IActor actor)
    {
        // Somebody without this controller skips the look, but the salute is still suggested to
        // him.
        actor.GetActorComponent<IUltimateLookingController>()?.SetTemporaryPointOfInterest(mainCamera.Transform.Position, SecondsOfLook);
        salutBehaviour.Suggest(CastingService, actor).Subscribe().AddTo(this);
    }
}
