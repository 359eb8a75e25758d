/*
 * Catches floating things with a tractor beam and passes them on as actors. OnStart waits for a
 * press on each collectable entity, Pull draws it in under a beam, and Arrive takes it in, offers
 * it to the receiver and despawns the entity. Several pulls may overlap; they share one counter,
 * which decides when the looping sound starts and stops.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The tractor beam: pulls in whatever the child presses, and hands it on to whoever brings it into the station.</summary>
public sealed class AsteroidActivityCollectable : Activity
{
    private const float PullSpeed = 5;

    /// <summary>The beam stands here, and things come here.</summary>
    [Required] public Transform? collectionLocation;
    /// <summary>
    /// Where the caught thing is put as an actor, apart from the point to which the beam pulls it.
    /// </summary>
    [Required] public Transform? actorPlacementLocation;

    /// <summary>Along its z axis, and one unit long.</summary>
    [Required] public ParticleSystem? tractorBeamPrefab;

    /// <summary>Carries the <see cref="IOfferableActivity"/> that receives what was caught.</summary>
    [Required] public SceneObject? destroyDirtySpaceObj;
    public SceneEvent? tractorBeamFired;
    public SceneEvent? itemCollectedSceneEvent;
    public string collectSoundGroup = "sfx_Zbv_babs_astblast_item_disappear";
    public SoundData? onTractorBeamStartSoundData;
    public SoundData? onTractorBeamEndSoundData;
    public SoundData? tractorBeamLoopSoundData;

    private IOfferableActivity receiver = null!;
    /// <summary>
    /// The number of pulls under way. With two that overlap it goes 1, 2, 1, 0: the loop starts at
    /// the first 1 and stops at 0.
    /// </summary>
    private int tractorBeamtracker;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IAsteroidEntityService entityService = null!;

    /// <summary>
    /// Only the handler may take an actor away from here, however urgent another asker is.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => asker is AsteroidActivityCollectableHandler;

    protected override void OnWake() => receiver = destroyDirtySpaceObj!.Get<IOfferableActivity>()!;

    protected override void OnStart() => entityService.EntityStream.Subscribe(entity =>
    {
        if (entity.GetAsteroidEntityComponent<IAsteroidEntityCollectableComponent>() is { } collectable)
        {
            // Only the first press counts, so a thing is never pulled by two beams. If it despawns
            // unpressed, the wait ends.
            collectable.Targeted.Take(1).Until(entity.Despawned).Subscribe(_ => Pull(entity, collectable)).AddTo(this);
        }
    }).AddTo(this);

    private void Pull(IAsteroidSystemEntity entity, IAsteroidEntityCollectableComponent collectable)
    {
        Vector3 here = collectionLocation!.Position;
        ParticleSystem beam = tractorBeamPrefab!.Spawn(here, Rotations.Look(collectable.Position - here));
        beam.Play();
        // Late in the frame, so that the beam is fitted to where the thing is after it has moved.
        // Destroying the beam ends this.
        Every.LateFrame.Until(beam.SceneObject.WhenDestroyed).Subscribe(_ => Reach(beam.Transform, collectable.Position)).AddTo(this);
        tractorBeamtracker++;
        Tell(tractorBeamFired);
        Play(onTractorBeamStartSoundData);
        if (tractorBeamtracker == 1)
        {
            Play(tractorBeamLoopSoundData);
        }

        // Each signal from the pull lowers the counter in Arrive, so there must be exactly one for
        // each pull, or the loop sound stops too early or not at all.
        collectable.TractorBeamPull(here, PullSpeed).Subscribe(_ =>
        {
            beam.SceneObject.Destroy();
            Arrive(entity, collectable);
        }).AddTo(this);
    }

    private void Arrive(IAsteroidSystemEntity entity, IAsteroidEntityCollectableComponent collectable)
    {
        tractorBeamtracker--;
        Play(onTractorBeamEndSoundData);
        if (tractorBeamtracker == 0 && tractorBeamLoopSoundData != null)
        {
            audioService.StopSoundGroup(tractorBeamLoopSoundData.SoundGroup);
        }

        Tell(itemCollectedSceneEvent);
        // From here the actor is held by this activity. If the receiver refuses it, the stay is
        // freed at once, so that it isn't kept for nobody.
        Stay stay = TakeIn(collectable.Collect(actorPlacementLocation!.Position));
        if (!receiver.Offer(stay.Actor))
        {
            Log.Error($"failed to offer {stay.Actor} to {receiver}!");
            stay.Free();
        }

        // The position is read before the entity despawns.
        audioService.PlaySoundGroup(collectSoundGroup, collectable.Position);
        entity.Despawn();
    }

    private static void Reach(Transform beam, Vector3 thing)
    {
        Vector3 way = thing - beam.Position;
        beam.Rotation = Rotations.Look(way);
        // The beam is one unit long, so its z scale equals the distance: a thing 4 units away
        // gives 4. The lower bound keeps the scale above zero when the thing has arrived.
        beam.LocalScale = new Vector3(1, 1, MathF.Max(0.01f, way.Length()));
    }

    private void Tell(SceneEvent? sceneEvent)
    {
        if (sceneEvent != null)
        {
            sceneEvents.OneShot(sceneEvent);
        }
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}
