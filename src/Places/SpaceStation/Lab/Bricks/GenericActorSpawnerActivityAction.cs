using Bravonauts.Activities;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>How a spawner opens and shuts.</summary>
public abstract class GenericActorSpawnerAnimation : Component
{
    /// <summary>Somebody is about to come out.</summary>
    public abstract void OnCastAnimation();

    public abstract void OnEndSpawnAnimation();

    /// <summary>The last one was taken.</summary>
    public abstract void OnReleaseAnimation();
}

/// <summary>A hole in the floor.</summary>
public sealed class GroundHoleSpawnerAnimation : GenericActorSpawnerAnimation
{
    [Required] public Transform? holeFloor;
    public float holeSize = 1;
    public float openHoleDuration = 0.3f;
    public float closeHoleDuration = 0.3f;

    public override void OnCastAnimation() => Widen(holeSize, openHoleDuration);

    public override void OnEndSpawnAnimation() => Widen(0, closeHoleDuration);

    public override void OnReleaseAnimation()
    {
    }

    private void Widen(float size, float seconds) => holeFloor!.ScaleTo(holeFloor!.LocalScale with { X = size }, seconds).Ease(Ease.OutQuad);
}

/// <summary>Keeps one thing ready: whenever it is taken away, the next one comes. Anybody may take it.</summary>
public sealed class GenericActorSpawnerActivityAction : MonoActivityAction
{
    /// <summary>One of them is chosen each time.</summary>
    [Required] public List<MonoActor> actors = [];
    [Required] public Transform? spawnPoint;
    [Required] public Transform? endPoint;
    public float spawnDuration = 0.6f;
    public Ease spawnEase = Ease.OutBack;
    public Vector3 spawnRotation = new(0, 180, 0);
    public SoundData? onSpawnSoundData;
    public SoundData? onReleaseSoundData;
    public GenericActorSpawnerAnimation? spawnerAnimation;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => true;

    protected override void OnStart()
    {
        Added.Subscribe(BringOut).AddTo(this);
        After.Frames().Merge(Released.AsUnitObservable().SelectMany(static _ => After.Frames())).Subscribe(_ => Make()).AddTo(this);
    }

    private void Make()
    {
        spawnerAnimation?.OnReleaseAnimation();
        Play(onReleaseSoundData);
        MonoActor actor = Rng.Pick(actors).Spawn(spawnPoint!.Position, Rotations.FromEuler(spawnRotation));
        actor.SwitchWalkingOff();
        castingService.RegisterActor(actor);
        RequestActor(actor);
    }

    private void BringOut(IActor actor)
    {
        spawnerAnimation?.OnCastAnimation();
        Play(onSpawnSoundData);
        actor.GetActorComponent<IAnchoringComponent>()!
            .MoveAnchorTo(endPoint!.Position, spawnDuration, spawnEase, false, AnchoringComponent.OwnAnchor, PathType.Linear, false)
            .Until(this.WhenActorReleased(actor))
            .WhenEnded()
            .Subscribe(_ => spawnerAnimation?.OnEndSpawnAnimation())
            .AddTo(this);
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}
