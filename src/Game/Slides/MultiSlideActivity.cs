using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>
/// A slide of several sections with gates, switches and leaps. It takes whoever is offered where it stands, leads it from
/// section to section, and lets it go at the end.
/// </summary>
public sealed class MultiSlideActivity : Activity, IOfferableActivity, ITraitQueryable
{
    /// <summary>Where somebody stands says with which section it begins.</summary>
    [Required] public List<SectionArea> sectionAreas = [];

    /// <summary>What happens when a section is finished: the first that fits.</summary>
    public List<SectionTraitsToReactionMapping> sectionReactionMappings = [];
    public List<SectionBehaviourMapping> sectionBehaviourMappings = [];
    public Trait? slidingTrait = Bravonauts.Traits.Sliding;
    public ActivityTraits myActivitytraits = new();

    /// <summary>An activity gets a slider only if it has all of the first and none of the second.</summary>
    public List<Trait> mustHaveAllActivityTraits = [];
    public List<Trait> cannotHaveAnyActivityTraits = [];

    private readonly Dictionary<IActor, SectionActorMapping> actorsInSections = [];

    /// <summary>Only for those who stand at one of its sections. Who slides already begins anew there.</summary>
    public bool Offer(IActor actor)
    {
        if (SectionAt(actor) is not { } section)
        {
            return false;
        }

        if (!actorsInSections.TryGetValue(actor, out SectionActorMapping? slider))
        {
            if (Borrow(actor, UrgencyLevel.High) is not { } stay)
            {
                return false;
            }

            actorsInSections.Add(actor, slider = new SectionActorMapping(stay));
            stay.Undo(() => actorsInSections.Remove(actor));
            stay.Undo(() => sectionBehaviourMappings.ForEach(mapping => mapping.simpleBehavioursActivator.ActivateBehaviours(actor, false)));
            stay.Own(slider.Run);
            stay.Mark(slidingTrait);
        }

        Enter(slider, section);
        return true;
    }

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => myActivitytraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker) is var traits && traits.HasAll(mustHaveAllActivityTraits)
            && !traits.HasAny(cannotHaveAnyActivityTraits);

    private ISlideSection? SectionAt(IActor actor) =>
        sectionAreas.Find(mapping =>
            mapping.area!.Bounds.Contains(actor.Place(AnchoringComponent.OwnAnchor)))?.slideSectionObject!.Get<ISlideSection>();

    private void Enter(SectionActorMapping slider, ISlideSection section)
    {
        sectionBehaviourMappings.ForEach(mapping => mapping.OnEntered(slider.Actor, section));
        slider.Run.Disposable = section.IsOpen
            .While(() => section.DoAction(slider.Actor))
            .Take(1)
            .Subscribe(_ => Finish(slider, section));
    }

    private void Finish(SectionActorMapping slider, ISlideSection section)
    {
        sectionBehaviourMappings.ForEach(mapping => mapping.OnFinished(slider.Actor, section));
        ISlideSection? next = section.NextSection;
        SectionTraitsToReactionMapping? reaction = sectionReactionMappings.Find(mapping => mapping.IsAllowed(section.Traits));
        if (reaction != null)
        {
            // Who has come to the end has nothing to wait for here.
            reaction.reactionObject!.Get<IActorActionActivityComponent>()!.DoAction(slider.Actor).Take(1).WhenEnded()
                .Where(_ => reaction.freeActorAfterReaction || next == null)
                .Subscribe(_ => slider.Stay.Free()).AddTo(slider.Stay);
        }

        if (slider.Stay.IsOver)
        {
            return;
        }

        if (next != null)
        {
            Enter(slider, next);
        }
        else if (reaction == null)
        {
            slider.Stay.Free();
        }
    }

    [Authored]
    public sealed class SectionArea
    {
        [Required] public Collider? area;
        [Required] public SceneObject? slideSectionObject;
    }

    /// <summary>What happens after sections with all of these traits and none of those.</summary>
    [Authored]
    public sealed class SectionTraitsToReactionMapping
    {
        /// <summary>Carries the <see cref="IActorActionActivityComponent"/>.</summary>
        [Required] public SceneObject? reactionObject;
        public List<Trait> mustHaveAllSlideSectionTraits = [];
        public List<Trait> cannotHaveAnySlideSectionTraits = [];
        public bool freeActorAfterReaction;

        public bool IsAllowed(IEnumerable<ITrait> slideSectionTraits) =>
            mustHaveAllSlideSectionTraits.TrueForAll(slideSectionTraits.Contains)
                && !cannotHaveAnySlideSectionTraits.Exists(slideSectionTraits.Contains);
    }

    /// <summary>What sliders do from one section until the end of another.</summary>
    [Authored]
    public sealed class SectionBehaviourMapping
    {
        public SimpleBehavioursActivactor simpleBehavioursActivator = new();
        public List<SectionActivationMapping> sectionActivationMappings = [];

        internal void OnEntered(IActor actor, ISlideSection section)
        {
            if (sectionActivationMappings.Exists(mapping => mapping.activationSectionObject!.Get<ISlideSection>() == section))
            {
                simpleBehavioursActivator.ActivateBehaviours(actor, true);
            }
        }

        internal void OnFinished(IActor actor, ISlideSection section)
        {
            if (sectionActivationMappings.Exists(mapping => mapping.finalSectionObject!.Get<ISlideSection>() == section))
            {
                simpleBehavioursActivator.ActivateBehaviours(actor, false);
            }
        }
    }

    [Authored]
    public sealed class SectionActivationMapping
    {
        [Required] public SceneObject? activationSectionObject;
        [Required] public SceneObject? finalSectionObject;
    }

    private sealed record SectionActorMapping(Stay Stay)
    {
        public IActor Actor => Stay.Actor;

        /// <summary>Its way through the present section.</summary>
        public SerialDisposable Run { get; } = new();
    }
}
