using R3;

namespace Bravonauts.Casting;

/// <summary>Gives a prop the traits it begins with.</summary>
public sealed class PropTraitAdder : Component
{
    public List<Trait> traits = [];

    protected override void OnWake() => Get<IProp>()!.AddTraits(traits);
}

/// <summary>Shows a prop's traits in its animator.</summary>
public sealed class PropTraitToAnimatorValues : Component, IPropComponent
{
    [Required] public Animator? animator;
    public List<TraitMapping> traitMappings = [];

    protected override void OnStart()
    {
        IProp prop = Get<IProp>()!;
        foreach (TraitMapping mapping in traitMappings)
        {
            prop.GetTrait(mapping.trait!).Subscribe(isSet => animator!.SetBool(mapping.variableName, isSet != mapping.negate)).AddTo(this);
        }
    }

    [Authored]
    public sealed class TraitMapping
    {
        [Required] public Trait? trait;
        public string variableName = "";
        public bool negate;
    }
}

/// <summary>Gives the actor a trait while its hands hold a prop of one type.</summary>
public sealed class TraitObservePropComponent : Component, IActorComponent
{
    public PropType? propToObserve;
    [Required] public Trait? trait;

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        IActorPropHandler handler = actor.GetActorComponent<IActorPropHandler>()!;
        handler.AllPeggedProps()
            .Subscribe(_ => actor.Set(trait, handler.AllPegs.Any(peg => peg.PeggedProps.Value?.PropType == propToObserve)))
            .AddTo(this);
    }
}
