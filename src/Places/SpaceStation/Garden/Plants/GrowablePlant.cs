/*
 * Turns waterings and sunshine into growth, one piece at a time. ApplyWater and ApplySun only
 * judge whether the gift fits the present need; OnStart subscribes to these judgements to change
 * the need, to queue the growth and to report mistakes. The selector hands out the pieces and
 * tells when there are no more, after which the need becomes None.
 */
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Grows a piece each time that it gets what it needs: water, then sun, then water … The wrong thing does no harm, but is noticed.</summary>
public sealed class GrowablePlant : Component, IGrowablePlant
{
    private const float SmallestScale = 0.1f;
    private const float SecondsToRise = 1;
    private const float SecondsToUnfold = 0.5f;

    [Required] public Transform? plantParent;

    /// <summary>Carries the pieces, and rises with each of them.</summary>
    [Required] public Transform? segmentParent;
    [Required] public PlantGrowingSegmentSelector? segmentSelector;
    public ParticleSystem? growthParticlesPrefab;
    public SoundData? onGrowthSound;
    public SceneEvent? onGrewSceneEvent;
    public SceneEvent? onIncorrectNeedMetSceneEvent;

    /// <summary>
    /// True for the right thing, false for the wrong one. Once the need is None, both water and sun
    /// count as wrong.
    /// </summary>
    private readonly Subject<bool> judgements = new();
    private readonly ObservableValue<PlantNeed> currentNeed = new(PlantNeed.Water);

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public ReadOnlyObservableValue<PlantNeed> CurrentNeed => currentNeed;

    public Vector3 Position => plantParent!.Position;

    public void ApplyWater() => judgements.OnNext(currentNeed.Value == PlantNeed.Water);

    public void ApplySun() => judgements.OnNext(currentNeed.Value == PlantNeed.Sun);

    protected override void OnStart()
    {
        segmentSelector!.DisableSegments();
        // The selector's signal is not replayed, so both uses of this have to be subscribed before
        // the first growth below. The wait for a frame lets the change of need finish first, so
        // that None has the last word.
        Observable<Unit> isFull = segmentSelector.HasNextSegment.Where(static hasNext => !hasNext).Take(1).SelectMany(static _ => After.Frames());
        isFull.Subscribe(_ => currentNeed.Value = PlantNeed.None).AddTo(this);

        // The order matters: it knows its next need before it grows.
        judgements.Where(static isRight => isRight).Until(isFull)
            .Subscribe(_ => currentNeed.Value = currentNeed.Value == PlantNeed.Water ? PlantNeed.Sun : PlantNeed.Water)
            .AddTo(this);
        // The added true grows the first piece at once, without any water. Concat starts a growth
        // only when the one before has ended, so quick gifts wait in line; Defer keeps each from
        // asking for its piece earlier. Index 0 becomes growth 1.
        judgements.Where(static isRight => isRight).StartWith(true)
            .Select((_, i) => Cold.Defer(() => Grow(i + 1))).Concat()
            .Subscribe().AddTo(this);
        judgements.Where(static isRight => !isRight).Subscribe(_ => Tell(onIncorrectNeedMetSceneEvent)).AddTo(this);
    }

    private Observable<Unit> Grow(int growths)
    {
        if (!segmentSelector!.TryGetNextSegment(growths, out PlantSegment? piece))
        {
            // Ends at once, so that the queue does not get stuck.
            return Observable.Empty<Unit>();
        }

        Transform grown = piece!.segment!.Transform;
        growthParticlesPrefab?.Burst(grown.Position + new Vector3(0, piece.height, 0) + grown.Forward * 0.2f, Quaternion.Identity);
        grown.SceneObject.SetActive(true);
        if (onGrowthSound != null)
        {
            audioService.PlaySoundData(onGrowthSound);
        }

        grown.LocalScale = new Vector3(SmallestScale);
        // The target height is read when the growth starts. As the previous rise is over by then,
        // the heights add up exactly. A killed tween counts as ended too, and the event is told
        // after all three.
        return Join.AllEnded(
            [
                segmentParent!.MoveYTo(segmentParent!.Position.Y + piece.height, SecondsToRise).Ease(Ease.InQuad).ToObservable(emitOnKill: true),
                grown.ScaleTo(1, SecondsToUnfold).Ease(Ease.InQuad).ToObservable(emitOnKill: true),
                segmentParent!.PunchRotation(new Vector3(3, 0, 3), SecondsToRise, vibrato: 7).Ease(Ease.OutQuad).ToObservable(emitOnKill: true),
            ])
            .Do(_ => Tell(onGrewSceneEvent));
    }

    private void Tell(SceneEvent? sceneEvent)
    {
        if (sceneEvent != null)
        {
            sceneEvents.OneShot(sceneEvent);
        }
    }
}
