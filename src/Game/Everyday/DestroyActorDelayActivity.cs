/*
 * Starts a timer for each actor that the source offers, and drops it if the actor is withdrawn
 * first. When the time is up, End borrows the actor, shows the effect of the first mapping whose
 * trait it has, and destroys it.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Lets things vanish some time after a source has offered them, unless it withdraws them before.</summary>
public sealed class DestroyActorDelayActivity : BusyActivity
{
    /// <summary>In seconds.</summary>
    public float delay = 1;

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    /// <summary>The first that fits counts.</summary>
    public List<TraitToDestructionEffectMapping> mappings = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart() =>
        actorSourceObject!.Get<IActorSource>()!.WhileGiven(this, actor => After.Seconds(delay).Subscribe(_ => End(actor)));

    private void End(IActor actor)
    {
        // An actor that can't be borrowed stays as it is, and no new timer is started for it here.
        if (Borrow(actor) != null)
        {
            // Comes before DestroyIt because the effect reads the actor's position. If no mapping
            // fits, the actor vanishes without any effect.
            mappings.Find(mapping => actor.Has(mapping.trait))?.Show(actor, audioService);
            actor.DestroyIt();
        }
    }
}

/// <summary>How things with a trait vanish.</summary>
[Authored]
public sealed class TraitToDestructionEffectMapping
{
    public Trait? trait;
    public ParticleSystem? destructionParticle;
    public string spawnAnchor = "default";
    /// <summary>
    /// Added to the anchor's position without being turned with the actor: (0, 1, 0) moves
    /// particles and sound one unit along Y.
    /// </summary>
    public Vector3 spawnOffset;

    /// <summary>Silent if empty.</summary>
    public string soundGroup = "";

    public Trait? Trait => trait;

    public ParticleSystem? DestructionParticle => destructionParticle;

    public string SpawnAnchor => spawnAnchor;

    public Vector3 SpawnOffset => spawnOffset;

    public string SoundGroup => soundGroup;

    /// <summary>
    /// Particles and sound don't depend on each other: without a particle template the sound still
    /// plays, and the other way round.
    /// </summary>
    internal void Show(IActor actor, IAudioService audioService)
    {
        Vector3 place = actor.Place(spawnAnchor) + spawnOffset;
        destructionParticle?.Spawn(place, Quaternion.Identity).Play();
        if (soundGroup.Length > 0)
        {
            audioService.PlaySoundGroup(soundGroup, place);
        }
    }
}
