/*
 * Follows the need of the plant in one bed and shows the pictures that match it. The need selects
 * a mapping, which is kept in activeDisplay; the breathing and the taps both work from that value.
 * A tap goes out through TappedStream with the need of the picture shown, and whoever listens
 * decides what it means.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A sign that shows what a bed needs now. The picture breathes as long as something is missing, and can be tapped.</summary>
public sealed class PlantGrowingDisplay : Component
{
    /// <summary>Carries the sign's <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? touchInputComponent;

    /// <summary>At the faint end of a breath.</summary>
    public float fadeOpacity = 0.6f;
    public float fadeScale = 0.6f;

    /// <summary>Seconds of half a breath.</summary>
    public float fadeDuration = 1;
    public Ease fadeEase = Ease.InOutSine;
    public List<NeedMapping> needMappings = [];
    [Required] public PlantMapping? plantMapping;

    private readonly ObservableValue<NeedMapping?> activeDisplay = new();
    private readonly Subject<PlantNeed> tapped = new();

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>The need of each picture that was tapped.</summary>
    public Observable<PlantNeed> TappedStream => tapped;

    protected override void OnStart()
    {
        // An empty bed counts as needing a seed. Switch drops the old plant's need as soon as the
        // bed changes, so a plant that has left can't change the sign.
        plantMapping!.Plant
            .Select(static plant => plant?.CurrentNeed ?? Observable.Return(PlantNeed.Seed)).Switch()
            .DistinctUntilChanged().Subscribe(Show).AddTo(this);
        touchInputComponent!.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Tap()).AddTo(this);
        // A picture for None stays still, but its tap is still passed on. Switch ends the old
        // breath when another picture takes over.
        activeDisplay.Select(picture => picture is null or { plantNeed: PlantNeed.None } ? Observable.Empty<Unit>() : Breathe(picture)).Switch()
            .Subscribe().AddTo(this);
    }

    private void Show(PlantNeed need)
    {
        foreach (NeedMapping picture in needMappings)
        {
            picture.needDisplay!.SetActive(picture.plantNeed == need);
        }

        // Where several pictures have the same need, all are shown but only the last breathes and
        // answers taps. Without a match this is null, and taps do nothing.
        activeDisplay.Value = needMappings.FindLast(picture => picture.plantNeed == need);
    }

    private void Tap()
    {
        if (activeDisplay.Value is not { } picture)
        {
            return;
        }

        tapped.OnNext(picture.plantNeed);
        if (picture.onTapOneShotSceneEvent != null)
        {
            sceneEvents.OneShot(picture.onTapOneShotSceneEvent);
        }
    }

    /// <summary>
    /// The way to full size comes first, so a picture left small by an earlier breath recovers
    /// before it fades. With a fadeDuration of 1, a whole breath takes 2 seconds.
    /// </summary>
    private Observable<Unit> Breathe(NeedMapping picture) => Leg(picture, 1, 1).Concat(Leg(picture, fadeOpacity, fadeScale)).Repeat();

    /// <summary>
    /// Defer makes new tweens for each round of Repeat; without it the finished ones would be
    /// reused.
    /// </summary>
    private Observable<Unit> Leg(NeedMapping picture, float opacity, float scale) => Cold.Defer(() => Join.AllEnded(
    [
        picture.SpriteRenderer.FadeTo(opacity, fadeDuration).Ease(fadeEase).ToObservable().AsUnitObservable(),
        picture.SpriteRenderer.Transform.ScaleTo(picture.BaseScale * scale, fadeDuration).Ease(fadeEase).ToObservable().AsUnitObservable(),
    ]));

    [Authored]
    public sealed class NeedMapping
    {
        /// <summary>Carries a <see cref="SpriteRenderer"/>.</summary>
        public SceneObject? needDisplay;
        public PlantNeed plantNeed;
        public SceneEvent? onTapOneShotSceneEvent;

        private Vector3? baseScale;

        public SpriteRenderer SpriteRenderer => field ??= needDisplay!.Get<SpriteRenderer>()!;

        /// <summary>
        /// Read once, before the first tween changes it. Read anew in each leg, the size would
        /// shrink from 0.6 to 0.36 and on.
        /// </summary>
        public Vector3 BaseScale => baseScale ??= needDisplay!.Transform.LocalScale;
    }
}
