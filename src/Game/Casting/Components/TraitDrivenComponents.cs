using R3;

namespace Bravonauts.Casting;

/// <summary>Counts the actor as used by the child when one of the traits comes.</summary>
public sealed class ActivateActorOnTraits : Component, IActorComponent
{
    public List<Trait> traits = [];

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        Observable.Merge(traits.Select(actor.GetTrait))
            .Where(isSet => isSet)
            .ThrottleFirstFrame(1, GameTime.Frames)
            .Subscribe(_ => actorActivityTracker.SignalAsActive(actor))
            .AddTo(this);
    }
}

/// <summary>Keeps the actor busy while it has any of the watched traits.</summary>
public sealed class ActorBusyTraitAdder : Component
{
    public List<Trait> traits = [];
    public Trait? busyTrait;

    /// <summary>Before the start: traits that come later are not watched.</summary>
    public void AddBusyTrait(Trait trait)
    {
        if (!traits.Contains(trait))
        {
            traits.Add(trait);
        }
    }

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        ReadOnlyObservableValue<bool>[] watched = [.. traits.Select(actor.GetTrait)];
        Observable.Merge(watched).Subscribe(_ => actor.Set(busyTrait, Array.Exists(watched, static trait => trait.Value))).AddTo(this);
    }
}

/// <summary>Shows a trait as a switch of the animator.</summary>
[Authored]
public sealed class TraitMapping
{
    [Required] public Trait? trait;
    public string variableName = "";
    public bool negate;
}

public sealed class TraitToAnimatorValue : Component, IActorComponent
{
    public List<TraitMapping> traitMappings = [];

    /// <summary>Before the start: mappings that come later are not followed.</summary>
    public void AddTraitMapping(Trait trait, string varName, bool negate)
    {
        if (!traitMappings.Exists(mapping => mapping.trait == trait))
        {
            traitMappings.Add(new TraitMapping { trait = trait, variableName = varName, negate = negate });
        }
    }

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        Animator animator = Get<PrefabReferences>()!.Animator!;
        foreach (TraitMapping mapping in traitMappings)
        {
            AnimatorName parameter = mapping.variableName;
            actor.GetTrait(mapping.trait!).Subscribe(isSet => animator.SetBool(parameter, isSet != mapping.negate)).AddTo(this);
        }
    }
}
