using System.Numerics;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Photos;

/// <summary>Shows ready pictures, one at a time: each spins onto the screen with a flash, and away again after a while or at a tap.</summary>
public sealed class PhotoDisplay : Component
{
    private const float SecondsToCome = 0.5f;
    private const float SecondsToStay = 5;
    private const float SecondsToGo = 1;

    /// <summary>Twice round and some ten degrees more or less, so that it hangs askew.</summary>
    private const float Spins = 2;
    private const float Askew = 0.0273f;

    public List<Sprite> photos = [];

    /// <summary>Covers the screen.</summary>
    [Required] public Image? background;
    [Required] public Image? display;
    [Required] public Canvas? canvas;

    private readonly SerialDisposable exit = new();

    /// <summary>The next is the last.</summary>
    private readonly List<Sprite> stack = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private Sprite? currentPhoto;
    private Vector2 home;
    private bool isRotatingToDisplay;

    public bool IsDisplaying { get; private set; }

    /// <summary>Answers whether there was room for one.</summary>
    public bool ShowOne()
    {
        if (IsDisplaying || photos.Count == 0)
        {
            return false;
        }

        (IsDisplaying, isRotatingToDisplay) = (true, true);
        Show(true);
        display!.sprite = currentPhoto = GetNextPhoto();
        display.Box.AnchoredPosition = home;
        background!.Flash(audioService, Transform);
        Transform photo = display.Transform;
        (photo.LocalRotation, photo.LocalScale) = (Quaternion.Identity, Vector3.Zero);
        photo.Spin(SecondsToCome, Spins + (Rng.Range(0f, 1f) <= 0.5f ? Askew : -Askew)).Subscribe().AddTo(this);
        photo.ScaleTo(1, SecondsToCome).OnComplete(() => isRotatingToDisplay = false);

        // Whoever taps too early has to wait, but not for ever.
        exit.Disposable = background!.Taps().Where(_ => !isRotatingToDisplay).Select(_ => true)
            .Merge(After.Seconds(SecondsToStay).Select(_ => false))
            .Take(1)
            .Subscribe(isTapped => MoveAway(isTapped ? 3 : 0.5f));
        return true;
    }

    public void Clear()
    {
        exit.Disposable = null;
        display!.Transform.KillTweens();
        Show(false);
        (IsDisplaying, isRotatingToDisplay) = (false, false);
    }

    protected override void OnWake()
    {
        exit.AddTo(this);
        home = display!.Box.AnchoredPosition;
        Show(false);
    }

    private void Show(bool isShown)
    {
        canvas!.SceneObject.SetActive(isShown);
        display!.SceneObject.SetActive(isShown);
        background!.SceneObject.SetActive(isShown);
    }

    /// <summary>All of them in random order, and never the same twice in a row.</summary>
    private Sprite GetNextPhoto()
    {
        if (stack.Count == 0)
        {
            stack.AddRange(photos);
            Rng.Shuffle(stack);
            if (stack[^1] == currentPhoto)
            {
                (stack[0], stack[^1]) = (stack[^1], stack[0]);
            }
        }

        Sprite next = stack[^1];
        stack.RemoveAt(stack.Count - 1);
        return next;
    }

    private void MoveAway(float revolutions)
    {
        background!.SceneObject.SetActive(false);
        audioService.TriggerCustomEvent("PhotoTransitionAway", Transform);
        Transform photo = display!.Transform;
        float way = -(display.Box.Parent?.LocalRect.Width ?? 0) - display.Box.AnchoredPosition.X;
        exit.Disposable = photo.Spin(SecondsToGo, revolutions)
            .Merge(photo.MoveLocalTo(photo.LocalPosition + new Vector3(way, 0, 0), SecondsToGo).ToObservable(emitOnKill: true).AsUnitObservable())
            .WhenEnded()
            .Subscribe(_ => Clear());
    }
}
