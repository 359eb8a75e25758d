namespace Bravonauts.Casting;

/// <summary>
/// The ground of all that does something with actors. <see cref="Borrow"/> one, tie what it does to its <see cref="Stay"/>,
/// and free it; it also goes back when somebody else wants it or the activity ends.
/// Unless overridden, whoever asks for a borrowed actor gets it, and all other requests are refused.
/// </summary>
public abstract class Activity : Component, IActivity
{
    /// <summary>What borrowed actors go on doing: unless a place says otherwise, they keep what they hold.</summary>
    public PersistentBehavioursHelper persistentBehavioursHelper = PersistentBehavioursHelper.OnlyHolding();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    protected ICastingService CastingService => castingService;

    protected IPersistentBehavioursService PersistentBehaviours => persistentBehavioursService;

    /// <summary>None: whoever is borrowed drops all it holds. Where only some do, they are borrowed by <see cref="BorrowEmptyHanded"/>.</summary>
    protected virtual PersistentBehavioursHelper? Keeps => persistentBehavioursHelper;

    /// <summary>The usual answer to the four questions about <see cref="IProp"/>s. Override one of these only where it depends on more.</summary>
    protected virtual PropMoves AllowedPropMoves => PropMoves.None;

    /// <summary>Asked by the casting service. To keep some actors, override <see cref="GivesUp"/>.</summary>
    public virtual CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        GivesUp(actor, scenlet, urgencyLevel)
            ? persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours)
            : new CastingResponse(false, actor);

    public virtual bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => Allows(PropMoves.ActorHold);

    public virtual bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => Allows(PropMoves.ActorRelease);

    public virtual bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => Allows(PropMoves.NonActorHold);

    public virtual bool CanNonActorReleaseProp(IProp prop, ISnapPeg snapPeg, bool isManual) => Allows(PropMoves.NonActorRelease);

    public bool SuggestBehaviour(IActor actor, IBehaviourSuggestion behaviour)
    {
        bool isWelcome = MaySuggest(actor, behaviour.Behaviour);
        if (isWelcome)
        {
            behaviour.Accept();
        }

        return isWelcome;
    }

    public virtual bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviour, bool activate) => false;

    public virtual bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        MayTakeUp(actor, holdBehaviour) && LetHold(actor, holdableActor, anchor, holdBehaviour);

    /// <summary>Whether an actor may do once what somebody else suggests to it.</summary>
    protected virtual bool MaySuggest(IActor actor, IActorBehaviour behaviour) => false;

    /// <summary>Whether an actor may take something into its hands here.</summary>
    protected virtual bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => false;

    /// <summary>Whether another activity may have the actor now. What is tied to its stay ends by itself.</summary>
    protected virtual bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => true;

    /// <summary>Asks for an actor. None if its owner keeps it, or if it is here already.</summary>
    protected Stay? Borrow(IActor actor, UrgencyLevel urgency = UrgencyLevel.Normal) => Borrow(actor, urgency, Keeps);

    /// <summary>Asks for an actor that drops all it holds, whatever others may keep here.</summary>
    protected Stay? BorrowEmptyHanded(IActor actor, UrgencyLevel urgency = UrgencyLevel.Normal) => Borrow(actor, urgency, keeps: null);

    private bool Allows(PropMoves move) => (AllowedPropMoves & move) != 0;

    private Stay? Borrow(IActor actor, UrgencyLevel urgency, PersistentBehavioursHelper? keeps)
    {
        if (Has(actor) || !castingService.TryCast(actor, this, urgency, allowPersistentBehaviours: keeps != null).Result)
        {
            return null;
        }

        if (keeps != null)
        {
            persistentBehavioursService.KeepOnly(actor, this, keeps);
        }

        Stay stay = castingService.BeginStay(actor, this);
        return stay.IsOver ? null : stay;
    }

    /// <summary>Asks for one after the other until one has time.</summary>
    protected Stay? BorrowFirst(IEnumerable<IActor> candidates, UrgencyLevel urgency = UrgencyLevel.Normal)
    {
        // Whoever is given up may leave the list from which they come.
        foreach (IActor actor in candidates.ToArray())
        {
            if (Borrow(actor, urgency) is { } stay)
            {
                return stay;
            }
        }

        return null;
    }

    /// <summary>Brings a new actor into the play-set, to stay here first.</summary>
    protected Stay TakeIn(IActor actor)
    {
        castingService.RegisterActor(actor, this);
        return castingService.BeginStay(actor, this);
    }

    /// <summary>Gives an actor back, for those who have no stay at hand.</summary>
    protected void Free(IActor actor) => castingService.Free(actor, this);

    protected bool Has(IActor actor) => castingService.IsOwner(actor, this);

    /// <summary>Lets a borrowed actor take another one into its hands and keep it, whoever has it next. Answers whether it holds it.</summary>
    protected bool LetHold(IActor actor, IActor thing, string anchor, IHoldActorBehaviour? holdBehaviour) =>
        persistentBehavioursService.Hold(actor, this, holdBehaviour, thing, anchor);
}
