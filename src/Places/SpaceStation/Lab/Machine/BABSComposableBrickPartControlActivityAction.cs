using Bravonauts.Activities;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// A slot of the lab's machine. Any brick fits: one is dropped on it, or comes when the slot is touched. The slot says what the
/// machine takes from it. A new brick takes the place of the old one.
/// </summary>
public sealed class BABSComposableBrickPartControlActivityAction : MonoActivityAction
{
    private const float SecondsToGo = 0.3f;

    public BABSBrickProperty property;
    public BABSBrickPropertyHolder? propertyHolder;

    /// <summary>Carries the <see cref="IActorSource"/> of bricks that are dropped here.</summary>
    [Required] public SceneObject? dragAndDropActorSourceObject;

    /// <summary>The slot itself: carries an <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? inputComponent;

    /// <summary>Carries the <see cref="IActorFilter"/> of bricks that come when the slot is touched.</summary>
    [Required] public SceneObject? tapFilterObject;

    /// <summary>Hops when something happens, and to invite.</summary>
    [Required] public Transform? decalTopBrick;

    /// <summary>As long as it is on, nothing comes in.</summary>
    [Required] public SceneEvent? machineWorkingSceneEvent;

    /// <summary>Where a brick comes to rest.</summary>
    [Required] public Transform? enterPoint;
    public float timeToEnterPosition = 0.4f;
    public Ease easeToEnterPosition = Ease.InOutSine;
    public float timeToEndPosition = 0.3f;
    public SoundData? onBrickEnterSoundData;
    public SoundData? onTopDecalBrickJumpSoundData;
    public SoundData? onBrickConsumedSoundData;
    public SoundData? onSignalSoundData;

    /// <summary>Seconds between two invitations.</summary>
    public float signalTimeout = 5;

    /// <summary>Carries an <see cref="IActorSource"/>: as long as it has somebody, an empty slot invites.</summary>
    [Required] public SceneObject? signalPromptActorSource;

    private readonly ObservableValue<(BABSBrickData? Data, BABSBrickProperty Property)> data = new();
    private readonly ObservableValue<bool> isFree = new();
    private IActor? currentBrick;
    private IDisposable? entry;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>Of the latest brick; none at first.</summary>
    public ReadOnlyObservableValue<(BABSBrickData? Data, BABSBrickProperty Property)> Data => data;

    public bool IsFree => isFree.Value;

    /// <summary>Nobody takes a brick out of the machine.</summary>
    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => false;

    public void RequestActorWithCondition(IActor actor)
    {
        if (!sceneEvents.IsOn(machineWorkingSceneEvent))
        {
            RequestActor(actor);
        }
    }

    public void OfferActor(IActor actor) => RequestActorWithCondition(actor);

    /// <summary>Pushes the brick into the machine. One that is still on its way goes with it.</summary>
    public void ConsumeBrick()
    {
        entry?.Dispose();
        if (currentBrick is not { } brick)
        {
            return;
        }

        Play(onBrickConsumedSoundData);
        currentBrick = null;
        Transform sinking = ((Component)brick).Transform;
        sinking.MoveTo(sinking.Position + new Vector3(0, 0, 3.25f), timeToEndPosition).OnComplete(() =>
            sinking.MoveTo(sinking.Position - new Vector3(0, 1, 0), 0.15f).OnComplete(() =>
            {
                brick.DestroyIt();
                isFree.Value = true;
            }));
    }

    public void Reset()
    {
        entry?.Dispose();
        if (currentBrick is { } brick)
        {
            Discard(brick);
            currentBrick = null;
            isFree.Value = true;
        }
    }

    protected override void OnStart()
    {
        isFree.Value = true;
        IActorSource prompts = signalPromptActorSource!.Get<IActorSource>()!;
        prompts.Actors.Select(static _ => 1).Merge(prompts.LostActor.Select(static _ => -1)).Scan(0, static (count, change) => count + change)
            .Select(static count => count > 0).DistinctUntilChanged()
            .CombineLatest(isFree, static (hasBricks, isEmpty) => hasBricks && isEmpty).DistinctUntilChanged()
            .While(() => Every.Seconds(signalTimeout))
            .Subscribe(_ => Invite()).AddTo(this);
        dragAndDropActorSourceObject!.Get<IActorSource>()!.Actors.Subscribe(RequestActorWithCondition).AddTo(this);
        IActorFilter mayCome = tapFilterObject!.Get<IActorFilter>()!;
        inputComponent!.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            if (castingService.AllActors.FirstOrDefault(mayCome.IsAllowed) is { } brick)
            {
                RequestActorWithCondition(brick);
            }
        }).AddTo(this);
        Added.Subscribe(Enter).AddTo(this);
    }

    private void Enter(IActor brick)
    {
        entry?.Dispose();
        if (currentBrick is { } old)
        {
            ((Component)old).Transform.ScaleTo(0, SecondsToGo);
            Discard(old);
        }

        currentBrick = brick;
        SceneObject moving = ((Component)brick).SceneObject;
        moving.GetAll<Collider>().ToList().ForEach(static collider => collider.Enabled = false);
        brick.SwitchWalkingOff();
        IAnchoringComponent anchoring = brick.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetActorParent(Transform);
        Hop(0.5f, timeToEndPosition + 0.3f);
        Play(onTopDecalBrickJumpSoundData);
        var facing = Rotations.FromEuler(0, 180, 0);
        anchoring.RotateToTarget(facing, timeToEndPosition, easeToEnterPosition).Subscribe().AddTo(this);
        Vector3 rest = enterPoint!.Position;
        entry = Way(anchoring, rest + new Vector3(0, 0.3f, 0), timeToEnterPosition).Take(1)
            .SelectMany(_ => Way(anchoring, rest, 0.15f).Take(1))
            .Subscribe(_ =>
            {
                anchoring.SetRotation(facing);
                isFree.Value = false;
                Play(onBrickEnterSoundData);
                BABSBrickData carried = moving.Get<BABSBrickPropertyData>()!.Data;
                data.Value = (carried, property);
                propertyHolder?.OnUpdate(carried);
            })
            .AddTo(this);
    }

    private Observable<Unit> Way(IAnchoringComponent brick, Vector3 to, float seconds) =>
        brick.MoveAnchorTo(to, seconds, easeToEnterPosition, false, AnchoringComponent.OwnAnchor, PathType.Linear, false);

    private void Discard(IActor brick) => After.Seconds(SecondsToGo).Subscribe(_ => brick.DestroyIt()).AddTo(this);

    private void Invite()
    {
        Play(onSignalSoundData);
        Hop(0.3f, 0.3f);
        decalTopBrick!.PunchRotation(new Vector3(0, 0, 8), 0.3f, vibrato: 10);
    }

    private void Hop(float height, float seconds)
    {
        // Seen from the machine, which may be shaking.
        decalTopBrick!.CompleteTweens();
        decalTopBrick!.MoveLocalYTo(decalTopBrick!.LocalPosition.Y + height, seconds / 2).Ease(Ease.OutQuad).Repeat(2, TweenLoop.Yoyo);
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}
