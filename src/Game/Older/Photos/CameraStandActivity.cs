using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Photos;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A camera on a stand: a tap on the hero who holds it, or on itself, takes a photo. It comes back with a puff when it was carried out of the
/// picture. An <see cref="ICanRunStream"/> beside it can forbid photos for a while. What is taken with any camera, wherever it comes from, is
/// the business of <see cref="SnapHappyActivity"/>.
/// </summary>
public sealed class CameraStandActivity : Activity, IOfferableActivity
{
    private const float SecondsToClick = 0.5f;
    private const float SecondsUnseen = 5;
    private const float SecondsBetweenLooks = 0.25f;

    [Required] public MonoActor? cameraSource;
    [Required] public MonoSnapPeg? peg;
    [Required] public SceneObject? puffParticle;

    /// <summary>Its object carries the <see cref="IPhotoDisplay"/>.</summary>
    [Required] public Component? photoDisplay;

    /// <summary>Who is offered to the stand is sent by it to fetch the camera.</summary>
    public IPickUpProp? pickUpPropActivity;
    public BehaviourDescriptor takePhotoBehaviour = Can.Do("TakePhoto");
    public Trait? idleTrait = Traits.Idle;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IPhotoDisplay album = null!;
    private ReadOnlyObservableValue<bool>? canRun;

    private bool IsOnStand => peg!.PeggedActors.Value == (IActor?)cameraSource;

    /// <summary>Only while the camera lies there for the taking.</summary>
    public bool Offer(IActor actor) =>
        pickUpPropActivity != null && (IsOnStand || cameraSource!.Has(idleTrait)) && pickUpPropActivity.Offer(actor, cameraSource!);

    /// <summary>Who takes the camera from somebody hands it in here. Answers whether it is this one.</summary>
    public bool TakeBack(IActor thing)
    {
        if (thing != (IActor)cameraSource!)
        {
            return false;
        }

        Return();
        return true;
    }

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease | PropMoves.NonActorRelease;

    protected override void OnStart()
    {
        album = photoDisplay!.Get<IPhotoDisplay>()!;
        canRun = Get<ICanRunStream>()?.CanRun;
        canRun?.Where(static mayRun => !mayRun).Subscribe(_ => album.Clear()).AddTo(this);
        PutOnStand(TakeIn(cameraSource!));
        CastingService.FromEachActor(actor => TapsWithCamera(actor).Select(_ => actor)).Where(_ => canRun?.Value != false)
            .Subscribe(TakePhoto).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Select(_ => !IsOnStand && !cameraSource!.IsSeenBy(mainCamera)).DistinctUntilChanged()
            .While(static () => Every.Seconds(SecondsUnseen))
            .Subscribe(_ => Return())
            .AddTo(this);
    }

    private Observable<PointerData> TapsWithCamera(IActor actor) => actor.GetActorComponent<INewInventoryComponent>() is { } hands
        ? Observable.Merge(hands.Hands.Select(hand =>
            hand.Select(held => held == (IActor?)cameraSource).While(() => actor.Clicks().Merge(cameraSource!.Clicks()))))
        : Observable.Empty<PointerData>();

    private void TakePhoto(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        After.Seconds(SecondsToClick).Subscribe(_ => album.ShowOne(cameraSource!.Place(AnchoringComponent.OwnAnchor))).AddTo(stay);
        stay.FreeAfter(takePhotoBehaviour.Play(actor));
    }

    private void Return()
    {
        // The child may have put something else there.
        if (!peg!.IsEmpty() || Borrow(cameraSource!, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        puffParticle!.Spawn(peg!.Transform.Position, Quaternion.Identity);
        audioService.TriggerCustomEvent("CameraPuff", Transform);
        PutOnStand(stay);
    }

    private void PutOnStand(Stay stay)
    {
        cameraSource!.SwitchWalkingOff();
        if (peg!.PegActor(cameraSource!, "base", matchRotation: true))
        {
            stay.Undo(peg.UnpegActor);
        }
        else
        {
            // The child has put another one there.
            stay.Free();
        }
    }
}
