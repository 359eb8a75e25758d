using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Everyday;

/// <summary>Keeps a play-set from filling up: when one too many has come, the oldest vanishes in a puff.</summary>
public sealed class DestroyActorQueueActivity : BusyActivity
{
    public int objLimit = 3;

    /// <summary>Carries the <see cref="IActorSource"/> of those who are counted.</summary>
    [Required] public SceneObject? actorSourceObject;

    /// <summary>The first that fits counts.</summary>
    public List<TraitToDestructionParticleMapping> mappings = [];

    /// <summary>The oldest first.</summary>
    private readonly List<IActor> validActors = [];

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        IActorSource source = actorSourceObject!.Get<IActorSource>()!;
        source.LostActor.Subscribe(lost => validActors.Remove(lost)).AddTo(this);
        source.Actors.Where(actor => !validActors.Contains(actor)).Subscribe(Count).AddTo(this);
    }

    private void Count(IActor actor)
    {
        // Not every source reports the end of an actor.
        validActors.RemoveAll(static counted => !counted.Exists());
        validActors.Add(actor);

        if (validActors.Count > objLimit && !TryDestroy(validActors[0]) && validActors.Count > 2 * objLimit)
        {
            // Somebody who sits somewhere for good mustn't keep all others alive.
            _ = validActors.Skip(1).SkipLast(1).ToList().Exists(TryDestroy);
        }
    }

    private bool TryDestroy(IActor actor)
    {
        if (Borrow(actor) == null)
        {
            return false;
        }

        mappings.Find(mapping => mapping.HasTraits(actor))?.Show(actor);
        actor.DestroyIt();
        return true;
    }
}

/// <summary>How something vanishes.</summary>
[Authored]
public sealed class TraitToDestructionParticleMapping
{
    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];
    public ParticleSystem? destructionParticle;
    public string spawnAnchor = "default";
    public Vector3 spawnOffset;

    public ParticleSystem? DestructionParticle => destructionParticle;

    public string SpawnAnchor => spawnAnchor;

    public Vector3 SpawnOffset => spawnOffset;

    public bool HasTraits(IActor actor) => actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits);

    public void Show(IActor actor) => destructionParticle?.Spawn(actor.Place(spawnAnchor) + spawnOffset, Quaternion.Identity).Play();
}
