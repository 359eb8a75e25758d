/*
 * Lets the heroes take turns at pointing out their doors. A timer calls Beat, which picks the next
 * ActorDoorMapping, borrows its actor, prompts its door and plays a behaviour, after which the
 * actor is freed.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Now and then one of the heroes points out its door, by turns.</summary>
public sealed class FoyerTimeout : BusyActivity
{
    private const float FirstBeat = 1.5f;
    private const float SecondsBetweenBeats = 8;

    public List<ActorDoorMapping> mappings = [];
    public BehaviourDescriptor behaviourDescriptor = Can.Wave;

    private int next;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// StartWith gives a beat as soon as the first wait ends, so beats fall at 1.5, 9.5 and 17.5
    /// seconds.
    /// </summary>
    protected override void OnStart() =>
        After.Seconds(FirstBeat).SelectMany(_ => Every.Seconds(SecondsBetweenBeats).StartWith(Unit.Default))
            .Subscribe(_ => Beat()).AddTo(this);

    private void Beat()
    {
        ActorDoorMapping turn = mappings[next];
        // Moves on before the checks, so a hero who can't be borrowed misses this turn. The list
        // must not be empty.
        next = (next + 1) % mappings.Count;

        // Whom the child has just let go lands first.
        if (!turn.Actor.Has(Traits.InAir) && Borrow(turn.Actor) is { } stay)
        {
            turn.Door.Prompt();
            // Answers clicks only while the hero is borrowed.
            turn.Actor.Clicks().Subscribe(_ => turn.Actor.GetActorComponent<ISoundComponent>()?.PlaySound(SoundIds.Hey, null)).AddTo(stay);
            stay.FreeAfter(behaviourDescriptor.Play(turn.Actor));
        }
    }
}

[Authored]
public sealed class ActorDoorMapping
{
    [Required] public MonoActor? actor;

    /// <summary>Carries the <see cref="IPromptable"/>.</summary>
    [Required] public SceneObject? doorObject;

    private IPromptable? door;

    public IActor Actor => actor!;

    public IPromptable Door => door ??= doorObject!.Get<IPromptable>()!;
}
