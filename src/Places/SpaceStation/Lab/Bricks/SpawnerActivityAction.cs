/*
 * Keeps up a supply in a loop. At the start and after each release, MakeNext gives an actor, and
 * Offer registers it and requests it for this activity. Its arrival in Added leads to BringOut,
 * which opens, moves it to the end point and shuts. Subclasses decide what comes and how the
 * opening looks; the order stays here.
 */
using Bravonauts.Activities;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Keeps one thing ready: whenever it is taken away, the next one comes. Anybody may take it.</summary>
public abstract class SpawnerActivityAction : MonoActivityAction
{
    [Required] public Transform? spawnPoint;
    [Required] public Transform? endPoint;
    public float spawnDuration = 0.6f;
    public Ease spawnEase = Ease.OutBack;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => true;

    protected override void OnStart()
    {
        // Listens before the first offer, so that the first arrival is not missed.
        Added.Subscribe(BringOut).AddTo(this);
        // The first wait starts the loop, and each release starts another wait, so one release
        // brings one new actor.
        After.Frames().Merge(Released.AsUnitObservable().SelectMany(static _ => After.Frames())).Subscribe(_ => Offer(MakeNext())).AddTo(this);
    }

    /// <summary>The last one was taken.</summary>
    protected abstract MonoActor MakeNext();

    /// <summary>The next one is about to come out.</summary>
    protected abstract void Open();

    protected abstract void Shut();

    /// <param name="rotation">In degrees.</param>
    protected MonoActor Spawn(MonoActor template, Vector3 rotation) => template.Spawn(spawnPoint!.Position, Rotations.FromEuler(rotation));

    protected void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }

    private void Offer(MonoActor actor)
    {
        actor.SwitchWalkingOff();
        // Registered before it is requested, so that the casting service already knows it.
        castingService.RegisterActor(actor);
        RequestActor(actor);
    }

    private void BringOut(IActor actor)
    {
        Open();
        actor.GetActorComponent<IAnchoringComponent>()!
            .MoveAnchorTo(endPoint!.Position, spawnDuration, spawnEase, false, AnchoringComponent.OwnAnchor, PathType.Linear, false)
            .Until(this.WhenActorReleased(actor))
            .WhenEnded()
            .Subscribe(_ => Shut())
            .AddTo(this);
    }
}
