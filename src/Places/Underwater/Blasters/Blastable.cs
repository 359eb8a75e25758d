using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Can be blasted as long as it is registered. The scene says when, and what happens then.</summary>
internal sealed class Blastable : Component
{
    public DesignerEvent onBlast = new();

    [Inject]
    private readonly VoltanBlastingController blastingController = null!;

    public void BlastTarget() => BlastTarget(Transform);

    public void BlastTarget(Transform target) => blastingController.BlastPosition(target.Position, onBlast.Raise);

    public void RegisterSelf() => blastingController.Register(this);

    public void RemoveSelf() => blastingController.Unregister(this);

    /// <summary>What is gone must not be picked.</summary>
    protected override void OnDestroy() => RemoveSelf();
}

/// <summary>A tap on the hero lets him blast whatever there is.</summary>
internal sealed class ContextualBlast : Component
{
    [Required] public MonoActor? hero;

    [Inject]
    private readonly VoltanBlastingController blastingController = null!;

    protected override void OnStart() => hero!.GetActorComponent<ITouchInputComponent>()!.OnPointerClick
        .Subscribe(_ => blastingController.RandomBlastableToPosition(hero.Place())?.BlastTarget()).AddTo(this);
}
