/*
 * Runs a chain of timed steps each time the balloon row reports a reset. Celebrate borrows
 * Hummera, turns her to the child and moves the row; each later step starts when all tweens of the
 * one before have ended. The last step puts the row back, asks the UI for a new one and frees
 * Hummera. From the reset to that point it takes 0.75 + 1 + 1.5 + 0.5 + 0.5 = 4.25 seconds.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Celebrates a full batch of balloons: its row comes to the middle of the screen, wobbles and vanishes, and the next one begins.</summary>
public sealed class PHPTResetActivity : BusyActivity
{
    private const float SecondsBefore = 0.75f;
    private const float SecondsOfZoom = 1;
    private const float SecondsOfWobble = 1.5f;
    private const float SecondsOfVanishing = 0.5f;
    private const float SecondsAfter = 0.5f;
    private const float ZoomedSize = 3;
    private const float SecondsToFaceChild = 0.3f;

    [Required] public UICollectionSystemHummeraBalloon? uiCollectionSystem;
    [Required] public MonoActor? hummeraActor;
    public SoundId? yoohooSoundId = SoundIds.Yay;

    /// <summary>They all play.</summary>
    public List<string> celebrationSoundGroups = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>It holds on to the upper right corner.</summary>
    private UIRect Row => uiCollectionSystem!.instantiatingParent!.SceneObject.Get<UIRect>()!;

    /// <summary>
    /// Read afresh by each step that uses it.
    /// </summary>
    private IEnumerable<Transform> Icons => uiCollectionSystem!.Icons.Select(static icon => icon.Transform);

    protected override void OnStart() => uiCollectionSystem!.OnReset.Delay(SecondsBefore).SelectMany(_ => Celebrate()).Subscribe().AddTo(this);

    private Observable<Unit> FaceChild() =>
        hummeraActor!.GetActorComponent<IAnchoringComponent>()!.RotateToTarget(Rotations.FromEuler(0, 180, 0),
            SecondsToFaceChild, Ease.OutQuad).Take(1);

    private Observable<Unit> Celebrate() => Cold.Defer(() =>
    {
        // May be null; the row is then celebrated all the same, but she isn't turned.
        Stay? stay = Borrow(hummeraActor!, UrgencyLevel.High);
        stay?.Own(FaceChild().Subscribe());
        celebrationSoundGroups.ForEach(group => audioService.PlaySoundGroup(group, Transform.Position));
        UIRect row = Row;
        // The row grows from its upper right corner, so at size 3 its middle lies 1.5 row sizes
        // from there, and half a canvas has to be covered. A row of 316 by 307.2 on a canvas of
        // 1920 by 1080 goes to (-486, -79.2). The 1.5 is half of ZoomedSize and must change with
        // it.
        Vector2 middle = row.Size * 1.5f - row.GetInParents<Canvas>()!.Get<UIRect>()!.Size / 2;
        return Join.AllEnded<Tween>([row.MoveAnchoredTo(middle, SecondsOfZoom).ToObservable(),
            row.Transform.ScaleTo(ZoomedSize, SecondsOfZoom).ToObservable()])
            .SelectMany(_ =>
            {
                hummeraActor!.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(yoohooSoundId!);
                return Join.AllEnded(Icons.Select(static icon => icon.PunchRotation(new Vector3(0, 0, 10), SecondsOfWobble, 5, 0.8f).ToObservable()));
            })
            .SelectMany(_ => Join.AllEnded(Icons.Select(static icon => icon.ScaleTo(0, SecondsOfVanishing).ToObservable())))
            .SelectMany(_ => After.Seconds(SecondsAfter))
            .Do(_ =>
            {
                // The icons are at size 0 by now, so the jump back to the corner isn't seen. It
                // comes before Setup so that the new row begins there at its normal size.
                row.Transform.LocalScale = Vector3.One;
                row.AnchoredPosition = Vector2.Zero;
                uiCollectionSystem!.Setup();
                stay?.Free();
            });
    });
}
