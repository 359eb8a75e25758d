using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>The driver's seat. Whoever comes from the source sits there until somebody else wants him.</summary>
internal sealed class SubmarineDriverActivity : Activity
{
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>What a driver does all the time.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();
    public Trait? submarineDriverTrait = SeaTraits.SubmarineDriver;

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? submarineDriverSourceObject;

    /// <summary>Both hands are for the wheel.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart() => submarineDriverSourceObject!.Get<IActorSource>()!.Actors.Subscribe(Seat).AddTo(this);

    private void Seat(IActor driver)
    {
        if (Borrow(driver) is not { } stay)
        {
            return;
        }

        // Whoever gets in while the kettle coughs would stay as squashed as it is just then.
        snapPeg!.Transform.Parent!.LocalScale = Vector3.One;
        driver.GetActorComponent<IAnchoringComponent>()!.SetPosition(snapPeg.ApproachPosition(), AnchoringComponent.OwnAnchor);
        if (!snapPeg.PegActor(driver, "base", matchRotation: true))
        {
            stay.Free();
            return;
        }

        stay.Undo(snapPeg.UnpegActor);
        stay.Mark(submarineDriverTrait);
        stay.Activate(simpleBehavioursActivactor);
    }
}
