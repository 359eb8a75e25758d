/*
 * Handles the touches of one sticker, from the first grip until it is put down or thrown.
 * StickerParent spawns it, calls Setup and listens to FlickedStream and PutDown: the sticker
 * reports what the finger did, and StickerParent decides where it flies and when it is destroyed.
 * SetInteractable makes or drops all touch subscriptions as one bundle, and each drag starts one
 * stream for the position and one for the speed at its end.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A sticker. It follows the finger, wobbles when it is tapped, and a quick flick throws it away.</summary>
public sealed class MonoSticker : Component
{
    /// <summary>Screens a second.</summary>
    private const float SlowestFlick = 1.5f;
    private const int FramesToMeasure = 3;

    [Required] public SpriteRenderer? spriteRenderer;
    [Required] public TouchInputComponent? touchInputComponent;
    public List<SceneObject> touchColliders = [];
    [Required] public SceneObject? flickAwayTrailPrefab;
    [Required] public ParticleSystem? flickAwayParticlePrefab;
    public string flickAwaySoundGroup = "sfx_whoosh";
    public float throttleSeconds = 0.5f;
    public DesignerEvent tappedEvent = new();
    public string tappedSpawnSoundGroup = "sfx_Zbv_tot_pumpkin_ui_stencil_select";
    public string startedDragSoundGroup = "sfx_Zbv_tot_pumpkin_stencil_move";

    private readonly Subject<Vector2> flicked = new();
    private readonly Subject<Unit> putDown = new();
    /// <summary>
    /// Holds the subscriptions of SetInteractable. A new value disposes the former one, so allowing
    /// twice, as OnWake and then StickerParent.ActivateDraggableStickers do, doesn't make the
    /// sticker answer twice.
    /// </summary>
    private readonly SerialDisposable handling = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public Sprite Sprite => spriteRenderer!.sprite!;

    /// <summary>In pixels.</summary>
    public Vector2 SpriteSize => Sprite.Pixels.Size;

    public Vector3 WorldPos => Transform.Position;

    /// <summary>How fast it was going, in screens a second, whenever it is flicked away.</summary>
    public Observable<Vector2> FlickedStream => flicked;

    public Observable<Unit> PutDown => putDown;

    /// <param name="pointerEventData">Of a finger that drags it from now on.</param>
    public void Setup(Vector3 position, PointerData? pointerEventData, int sortOrder)
    {
        Transform.Position = position;
        SetSortOrder(sortOrder);
        Transform.GrowIn();
        if (pointerEventData != null)
        {
            // Starts the drag streams for a finger that is down already. The position must be set
            // before, because FollowFinger measures its offset from there, and OnWake must have
            // subscribed.
            touchInputComponent!.ForceBeginDrag(pointerEventData);
        }
        else
        {
            audioService.PlaySoundGroup(tappedSpawnSoundGroup, WorldPos);
        }
    }

    public void SetSortOrder(int sortOrder) => spriteRenderer!.sortingOrder = sortOrder;

    public void AllowInteractable() => SetInteractable(true);

    public void StopInteractable() => SetInteractable(false);

    /// <summary>It stays as large as it is seen: if it still grew, it would be several times as large without the table.</summary>
    public void ClearParent()
    {
        Transform.KillTweens();
        Transform.SetParent(null);
    }

    /// <summary>
    /// SetInteractable turns the mask on again, so this has to come after StopInteractable, not
    /// before.
    /// </summary>
    public void SetVisibleOutsideMask() => spriteRenderer!.maskInteraction = MaskInteraction.None;

    public void TriggerFlickAwayView()
    {
        flickAwayTrailPrefab!.Spawn(WorldPos, Quaternion.Identity, Transform);
        flickAwayParticlePrefab!.Spawn(WorldPos, Quaternion.Identity);
    }

    /// <summary>
    /// Emits at the end and also when the tween is killed, so that StickerParent, which waits for
    /// it, still destroys the sticker.
    /// </summary>
    public Observable<Unit> MoveTo(Vector3 targetPos, float speed, Ease ease) =>
        Transform.MoveTo(targetPos, speed).SpeedBased().Ease(ease).ToObservable(emitOnKill: true).AsUnitObservable();

    public void DestroyIt() => SceneObject.Destroy();

    protected override void OnWake()
    {
        handling.AddTo(this);
        AllowInteractable();
    }

    /// <summary>Hundreds just stick on pumpkins. Only those on the table listen, and one in a finger is seen whole.</summary>
    private void SetInteractable(bool can)
    {
        touchColliders.ForEach(collider => collider.SetActive(can));
        spriteRenderer!.maskInteraction = MaskInteraction.VisibleInside;
        handling.Disposable = can
            ? Disposable.Combine(
                touchInputComponent!.OnDragBegin.Subscribe(_ => SetVisibleOutsideMask()),
                touchInputComponent.OnDragEnd.Subscribe(_ => spriteRenderer.maskInteraction = MaskInteraction.VisibleInside),
                touchInputComponent.OnDragBegin.Subscribe(_ => audioService.PlaySoundGroup(startedDragSoundGroup, Transform, follow: true)),
                touchInputComponent.OnDragBegin.Select(FollowFinger).Switch().Subscribe(place => Transform.Position = place),
                touchInputComponent.OnDragBegin.Select(_ => VelocityAtEnd()).Switch().Subscribe(LetGo),
                touchInputComponent.OnPointerClick.ThrottleFirst(throttleSeconds).Subscribe(_ => tappedEvent.Raise()))
            : null;
    }

    /// <summary>
    /// Sorts the end of a drag: faster than SlowestFlick is a flick, anything else is put down and
    /// raises the same event as a tap. At 60 frames a second, 0.04 of the screen's width a frame is
    /// 2.4 and thus a flick; 0.02 is 1.2 and isn't.
    /// </summary>
    private void LetGo(Vector2 velocity)
    {
        if (velocity.Length() > SlowestFlick)
        {
            audioService.PlaySoundGroup(flickAwaySoundGroup, Transform, follow: true);
            flicked.OnNext(velocity);
        }
        else
        {
            tappedEvent.Raise();
            putDown.OnNext(Unit.Default);
        }
    }

    /// <summary>It stays below the finger where it was taken.</summary>
    private Observable<Vector3> FollowFinger(PointerData begin)
    {
        // The distance along Z puts the point under the finger into the sticker's own plane.
        float depth = MathF.Abs(mainCamera.Transform.Position.Z - Transform.Position.Z);
        Vector3 offset = Transform.Position - Below(begin);
        return touchInputComponent!.OnDragUpdate.Until(touchInputComponent.OnDragEnd).Select(finger => Below(finger) + offset);

        Vector3 Below(PointerData finger) => mainCamera.ScreenToWorld(new Vector3(finger.Position, depth));
    }

    /// <summary>The average of the last few frames. A drag that was too short has none.</summary>
    private Observable<Vector2> VelocityAtEnd()
    {
        Vector2 screen = Stage.Get<Screen>().Size;
        Vector2? latest = null;
        Vector2? before = null;
        Vector2? average = null;
        Vector2 sum = default;
        int frames = 0;
        IDisposable moves = touchInputComponent!.OnDragUpdate.Subscribe(finger => latest = finger.FingerPosition / screen);
        // Measured by frame and not by drag event: while the place stays the same, frames add
        // zero, so a sticker that is held still before the release isn't thrown.
        IDisposable measuring = Every.Frame.Subscribe(_ =>
        {
            if (before is { } from && latest is { } to)
            {
                sum += (to - from) / Time.Delta;
                if (++frames == FramesToMeasure)
                {
                    // Only the last full block of three frames counts. The first known place
                    // merely fills "before", so a drag needs about four frames; a shorter one
                    // emits nothing, and LetGo isn't called.
                    average = sum / frames;
                    (sum, frames) = (default, 0);
                }
            }

            before = latest;
        });
        // Both subscriptions above begin with the call, not when this stream is subscribed. They
        // end with it: after the release, when Switch goes on to a new drag, or when "handling" is
        // replaced.
        return touchInputComponent.OnDragEnd.Take(1)
            .Where(_ => average != null)
            .Select(_ => average!.Value)
            .Do(onDispose: () =>
            {
                moves.Dispose();
                measuring.Dispose();
            });
    }
}
