using Bravonauts.Casting;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Everyday;

/// <summary>Lets everybody around dance for as long as a boom box plays.</summary>
public sealed class SimpleDanceActivity : Activity
{
    private const int Dances = 3;

    [Required] public BoomBox? boombox;

    /// <summary>Carries the <see cref="IActorSource"/> of the dancers.</summary>
    [Required] public SceneObject? actorSource;

    /// <summary>Seconds of each dance.</summary>
    public float timeBetweenDances;

    /// <summary>A dancer has them while it dances.</summary>
    public List<Trait> traitsToAdd = [Traits.Dancing];

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may dance.</summary>
    public SceneObject? actorFilter;
    public BehaviourDescriptor danceBehaviorDescriptor = Can.KeepDancing;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        IActorFilter? filter = actorFilter.OrNull()?.Get<IActorFilter>();
        actorSource!.Get<IActorSource>()!.WhileGiven(this, actor =>
            boombox!.IsActive.Where(isPlaying => isPlaying && filter?.IsAllowed(actor) != false).Subscribe(_ => Dance(actor)));
    }

    private void Dance(IActor actor)
    {
        if (Has(actor))
        {
            return;
        }

        if (Borrow(actor) is not { } stay)
        {
            Log.Info($"failed to cast actor: {actor}");
            return;
        }

        traitsToAdd.ForEach(stay.Mark);
        if (danceBehaviorDescriptor.Run<ITunedBehaviour>(actor).Behaviour is { } dance)
        {
            stay.Undo(dance.Stop);
            dance.Activate((Rng.Range(0, Dances), timeBetweenDances));
        }

        boombox!.IsActive.Where(isPlaying => !isPlaying).Subscribe(_ => stay.Free()).AddTo(stay);
    }
}
