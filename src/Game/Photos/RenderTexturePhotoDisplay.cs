using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Photos;

/// <summary>Takes real photos of the scene. Each flies onto the screen from where it was taken; they pile up there and leave together.</summary>
public sealed class RenderTexturePhotoDisplay : Component, IPhotoDisplay
{
    private const float SecondsToCome = 0.5f;
    private const float SecondsToGo = 0.75f;
    private const float SecondsBetween = 0.15f;

    /// <summary>Twice round and some six degrees more or less, in turn.</summary>
    private const float Spins = 2;
    private const float Askew = 0.0173f;
    private const float Difference = 0.01f;

    /// <summary>Half a screen to the left, halfway up.</summary>
    private static readonly Vector2 Away = new(-0.5f, 0.5f);

    /// <summary>One of them takes each photo.</summary>
    public List<Camera> cameras = [];

    /// <summary>Used in turn.</summary>
    [Required] public List<Display> availableDisplays = [];

    /// <summary>Says how large a photo is.</summary>
    [Required] public RenderTexture? renderTexutre;

    /// <summary>Seconds after the last one.</summary>
    public float delayToHide = 5;

    /// <summary>Covers the screen.</summary>
    [Required] public Image? background;
    [Required] public Canvas? canvas;

    private readonly SerialDisposable exit = new();

    /// <summary>Of photos that come or go.</summary>
    private readonly SerialDisposable moves = new();
    private int currentDisplay = -1;
    private Vector2 home;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool IsReady { get; private set; } = true;

    public void ShowOne(Vector3 origin)
    {
        if (!IsReady || cameras.Count == 0)
        {
            return;
        }

        currentDisplay = (currentDisplay + 1) % availableDisplays.Count;
        Display next = availableDisplays[currentDisplay];

        // Before anything of the interface is in the picture.
        Texture picture = Stage.Get<Photographer>().Take(Rng.Pick(cameras), renderTexutre!.Width, renderTexutre.Height);
        canvas!.SceneObject.SetActive(true);
        background!.SceneObject.SetActive(true);
        next.root!.SceneObject.SetActive(true);
        next.root.Transform.SiblingIndex = int.MaxValue;
        (next.image!.sprite, next.image.preservesAspect) = (new Sprite(picture), true);
        background.Flash(audioService, Transform);
        ComeIn(next, canvas.FromScreen(mainCamera.WorldToScreen(origin).XY()));
        exit.Disposable = Observable.Merge(availableDisplays.Select(display => display.image!.Taps())).Merge(background.Taps()).Where(_ => IsReady)
            .Merge(After.Seconds(delayToHide))
            .Take(1)
            .Subscribe(_ => MoveAway());
    }

    public void Clear()
    {
        exit.Disposable = null;
        moves.Disposable = null;
        foreach (Display display in availableDisplays)
        {
            display.root!.Transform.KillTweens();
            display.root.SceneObject.SetActive(false);
            display.image!.sprite = null;
        }

        canvas!.SceneObject.SetActive(false);
        IsReady = true;
    }

    protected override void OnStart()
    {
        exit.AddTo(this);
        moves.AddTo(this);
        home = availableDisplays[0].root!.AnchoredPosition;
        availableDisplays.ForEach(static display => display.Scale = display.root!.Transform.LocalScale);
        Clear();
    }

    private void ComeIn(Display display, Vector2 from)
    {
        UIRect photo = display.root!;
        Transform place = photo.Transform;
        photo.AnchoredPosition = home;
        Vector3 goal = place.LocalPosition;
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (new Vector3(from, 0), Quaternion.Identity, Vector3.Zero);
        float askew = (currentDisplay % 2 == 0 ? -Askew : Askew) + Rng.Range(-Difference, Difference);
        Move(place.Spin(SecondsToCome, Spins + askew)
            .Merge(place.ScaleTo(display.Scale, SecondsToCome).ToObservable(emitOnKill: true).AsUnitObservable())
            .Merge(place.MoveLocalTo(goal, SecondsToCome).ToObservable(emitOnKill: true).AsUnitObservable()))
            .Subscribe(_ => IsReady = true);
    }

    private void MoveAway()
    {
        audioService.TriggerCustomEvent("PhotoTransitionAway", Transform);
        var goal = new Vector3(canvas!.FromScreen(Away * Stage.Get<Screen>().Size), 0);
        List<Transform> shown = [.. availableDisplays.Select(display => display.root!).Where(root => root.SceneObject.ActiveSelf)
            .Select(root => root.Transform)];
        Move(Observable.Merge(shown.Select((photo, i) => After.Seconds(i * SecondsBetween).SelectMany(_ =>
            photo.Spin(SecondsToGo, 0.2f)
                .Merge(photo.MoveLocalTo(goal, SecondsToGo).Ease(Ease.InCubic).ToObservable(emitOnKill: true).AsUnitObservable())))))
            .Subscribe(_ => Clear());
    }

    /// <summary>Answers when all is over. Until then no other photo is taken.</summary>
    private Observable<Unit> Move(Observable<Unit> all)
    {
        IsReady = false;
        var isOver = new Subject<Unit>();
        moves.Disposable = all.WhenEnded().SelectMany(_ => After.FrameEnd).Subscribe(isOver.OnNext);
        return isOver.Take(1);
    }

    /// <summary>Room for one photo.</summary>
    [Authored]
    public sealed class Display
    {
        [Required] public Image? image;

        /// <summary>The photo with its frame.</summary>
        [Required] public UIRect? root;

        /// <summary>Of the whole frame, to which it grows.</summary>
        internal Vector3 Scale { get; set; }
    }
}
