/*
 * Targets made of parts that count their hits separately until they burst. OnWake turns the
 * mappings into parts, and OnStart listens to each one, so the parts have to be added first. Every
 * hit passes through Hit, which lets the subclass answer with sound and look, and adds explosion,
 * reward and score on the last one. When no part is left, the base class takes the whole out of
 * the game, and Appear brings the parts back for the next journey.
 */
using Bravonauts.Cameras;
using Bravonauts.Effects;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Its parts burst after some hits.</summary>
public abstract class BreakableObject : SpaceObject
{
    /// <summary>The fastest, in units per second.</summary>
    public float entityMaxSpeed = 3;

    /// <summary>So many hits does each part take.</summary>
    public int targetHealth = 1;

    /// <summary>For each part.</summary>
    public int targetScore = 1;
    public List<Transform> spinningTransforms = [];
    public ParticleSystem? impactParticles;

    /// <summary>Carries an animator with the trigger "Explode".</summary>
    public SceneObject? ringExplosion;
    public List<TargetDataMapping> targetDataMappings = [];

    private static readonly Vector3 ExplosionSize = new(1.5f);

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected IAudioService Audio => audioService;

    /// <summary>
    /// Each reading draws a new value, so pieces of one body tumble at different paces and a
    /// journey has a speed of its own.
    /// </summary>
    protected override float Speed => Rng.Range(entityMinSpeed, entityMaxSpeed);

    protected override void OnWake() => targetDataMappings.ForEach(mapping => AddPart(mapping.Make(Factory)));

    protected override void OnStart()
    {
        const float degreesPerUnit = 50;
        spinningTransforms.ForEach(piece => Tumble(piece, Speed * degreesPerUnit));
        foreach (IShootableTarget part in Targets)
        {
            // The count has to begin again when the object leaves, because the same one is used
            // for later journeys. StartWith opens the first count, and Switch drops the old one.
            // The index starts at 0: with a targetHealth of 2, the first hit leaves 2 - 0 - 1 = 1
            // and the second leaves 0.
            Left.AsUnitObservable().StartWith(Unit.Default)
                .Select(_ => part.TargetHit.Select((_, hits) => targetHealth - hits - 1)).Switch()
                .Subscribe(remaining => Hit(part, remaining))
                .AddTo(this);
        }
    }

    protected override void Appear() => ActivateAll();

    /// <param name="remaining">Hits that the part can still take.</param>
    protected abstract void Answer(IShootableTarget part, int remaining);

    /// <summary>A part has burst.</summary>
    protected virtual void Reward(Vector3 place)
    {
    }

    private void Hit(IShootableTarget part, int remaining)
    {
        Vector3 place = part.Position;
        Answer(part, remaining);
        impactParticles?.Burst(place, Quaternion.Identity);
        if (remaining >= 1)
        {
            return;
        }

        cameraShaker.ShakeCamera(0.5f, 0.05f, fadeOut: false, Ease.InOutSine);
        Explode(place);
        Reward(place);
        Score(targetScore);
        // Comes last, since losing the last part makes the object leave the game, and the spawner
        // then moves it away to the pool.
        part.Deactivate();
    }

    private void Explode(Vector3 place)
    {
        if (ringExplosion == null)
        {
            return;
        }

        SceneObject explosion = ringExplosion.Spawn(place,
            Rotations.Look(new Vector3(Rng.Range(0f, 360f), Rng.Range(0f, 360f), Rng.Range(0f, 360f))));
        Animator animator = explosion.GetInChildren<Animator>()!;
        animator.Transform.LocalScale = ExplosionSize;
        animator.SetTrigger("Explode");
        // Bound to the explosion and not to the rock, so that it is still cleared away if the rock
        // is destroyed meanwhile.
        After.Seconds(animator.CurrentState().Length).Subscribe(_ => explosion.Destroy()).AddTo(explosion);
    }
}

public sealed class AsteroidObject : BreakableObject
{
    public string hitSoundGroup = "sfx_Zbv_babs_astblast_asteroid_hit";
    public string destroySoundGroup = "sfx_Zbv_babs_astblast_asteroid_destroyed";

    protected override void Answer(IShootableTarget part, int remaining) =>
        Audio.PlaySoundGroup(remaining < 1 ? destroySoundGroup : hitSoundGroup, part.Position);
}

/// <summary>Shows how many hits it still takes, and lets something go when it bursts.</summary>
public sealed class GoldenAsteroidObject : BreakableObject
{
    /// <summary>One for each number of hits that are left, from one hit on.</summary>
    public List<SceneObject> coloredObjects = [];
    public SoundData? onHitSoundData;
    public SoundData? onDestroyedSoundData;

    protected override void Appear()
    {
        // A former journey may have left another one showing, or none, so it starts again from the
        // last in the list.
        ShowOnly(coloredObjects.Count - 1);
        base.Appear();
    }

    protected override void Answer(IShootableTarget part, int remaining)
    {
        if ((remaining < 1 ? onDestroyedSoundData : onHitSoundData) is { } sound)
        {
            Audio.PlaySoundData(sound);
        }

        // With three objects, two hits left show index 1 and one hit left shows index 0. At no
        // hits left the index is -1, which hides them all. More hits than objects keep the last
        // one showing.
        ShowOnly(Math.Min(remaining, coloredObjects.Count) - 1);
    }

    protected override void Reward(Vector3 place) => GoldenAsteroidCollectableSpawner.Instance?.SpawnCollectable(place);

    private void ShowOnly(int index)
    {
        for (int i = 0; i < coloredObjects.Count; i++)
        {
            coloredObjects[i].SetActive(i == index);
        }
    }
}
