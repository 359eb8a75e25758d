using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Older;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Photos;

/// <summary>
/// A tap on whoever holds a camera, or on the camera, takes a photo. An <see cref="ICanRunStream"/> beside it can forbid that for a while;
/// then all photos go.
/// </summary>
public sealed class SnapHappyActivity : Activity
{
    private const float SecondsToClick = 0.5f;

    /// <summary>Its object carries the <see cref="IPhotoDisplay"/>.</summary>
    [Required] public Component? photoDisplayComponent;

    /// <summary>All photos go when one of these happens or begins.</summary>
    public List<SceneEvent> clearPhotoDisplaySceneEvents = [];

    /// <summary>No photos are taken while one of these lasts.</summary>
    public List<SceneEvent> blockingActiveSceneEvents = [];

    /// <summary>Those who may take photos.</summary>
    [Required] public TraitBasedActorSource? actorSource;
    public Trait? cameraTrait = Traits.Camera;
    public Trait? idleTrait = Traits.Idle;
    public Trait? inAirTrait = Traits.InAir;
    public BehaviourDescriptor takePhotoBehaviourDescriptor = Can.Do("TakePhoto");

    /// <summary>Seconds until the photographer has time again.</summary>
    public float delayToRelease = 5;

    private readonly AnonymousTrait takingPictureTrait = new();
    private readonly Dictionary<IActor, IActor> ownedCameras = [];

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    private IPhotoDisplay photoDisplay = null!;
    private ReadOnlyObservableValue<bool>? canRun;

    /// <summary>Nobody takes the camera away in the middle of a picture.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !ownedCameras.Any(pair => pair.Value == actor && pair.Key.Has(takingPictureTrait));

    protected override void OnStart()
    {
        photoDisplay = photoDisplayComponent!.Get<IPhotoDisplay>()!;
        sceneEvents.ActiveEventStarted.Merge(sceneEvents.OneShotEvents)
            .Where(happening => clearPhotoDisplaySceneEvents.Exists(one => one == happening))
            .Subscribe(_ => photoDisplay.Clear())
            .AddTo(this);
        canRun = Get<ICanRunStream>()?.CanRun;
        canRun?.Where(static mayRun => !mayRun).Subscribe(_ => photoDisplay.Clear()).AddTo(this);
        actorSource!.WhileGiven(this, actor => TapsOnCamera(actor).Where(_ => MayTake(actor)).Subscribe(camera => Take(actor, camera)));
    }

    /// <summary>Emits the camera that the actor holds when one of the two is tapped.</summary>
    private Observable<IActor> TapsOnCamera(IActor actor) => actor.GetActorComponent<INewInventoryComponent>() is { } hands
        ? Observable.Merge(hands.Hands.Select(slot => slot
            .Select(held => held?.Has(cameraTrait) == true ? actor.Clicks().Merge(held.Clicks()).Select(_ => held) : Observable.Empty<IActor>())
            .Switch()))
        : Observable.Empty<IActor>();

    private bool MayTake(IActor actor) =>
        canRun?.Value != false && !actor.Has(inAirTrait) && !Has(actor) && photoDisplay.IsReady
            && !sceneEvents.ActiveEvents.Any(lasting => blockingActiveSceneEvents.Exists(one => one == lasting));

    private void Take(IActor actor, IActor camera)
    {
        Vector3 place = camera.Place(AnchoringComponent.OwnAnchor);
        After.Seconds(SecondsToClick).Subscribe(_ => photoDisplay.ShowOne(place)).AddTo(this);
        if (!actor.Has(idleTrait) || Borrow(actor) is not { } stay)
        {
            // Who is busy may have a hand free all the same.
            takePhotoBehaviourDescriptor.Suggest(CastingService, actor).Subscribe().AddTo(this);
            return;
        }

        if (Borrow(camera, UrgencyLevel.High) != null)
        {
            ownedCameras[actor] = camera;
            stay.Undo(() => GiveBack(actor));
        }

        stay.Mark(takingPictureTrait);
        stay.FreeAfter(takePhotoBehaviourDescriptor.Play(actor).SelectMany(_ => After.Seconds(delayToRelease)));
    }

    private void GiveBack(IActor actor)
    {
        if (ownedCameras.Remove(actor, out IActor? camera)
            && actor.GetActorComponent<INewInventoryComponent>()?.ReleaseToInventoryActivity(camera) != true)
        {
            Free(camera);
        }
    }
}
