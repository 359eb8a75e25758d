using System.Numerics;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Effects;

/// <summary>Throws goo onto the screen.</summary>
public interface IConfigurableSplatterCanvas
{
    void HideSplatter();

    /// <summary>Answers once, when all that was thrown has gone.</summary>
    /// <param name="maxAmount">One more than the most that come.</param>
    Observable<Unit> ShowSplatter(int minAmount, int maxAmount, Color color);

    Observable<Unit> ShowSplatter(int minAmount, Color color);

    Observable<Unit> ShowSplatter(int minAmount, int maxAmount);

    Observable<Unit> ShowSplatter(int minAmount);
}

/// <summary>The way of a splatter: it pops up at a random angle and size, stays a while, slides down and fades.</summary>
internal static class Splatter
{
    private const float SecondsOfPop = 0.2f;
    private const float SecondsOfFade = 1.25f;

    /// <summary>Shows images together. Answers when the last one has gone; to show none is an error.</summary>
    public static Observable<Unit> ShowAll(List<Image> images, Color? color, Action playSound, Func<float> stay) => images.Count == 0
        ? Cold.Create<Unit>(static observer =>
        {
            observer.OnCompleted(Result.Failure(new InvalidOperationException("No splatter was picked.")));
            return Disposable.Empty;
        })
        : Join.AllEnded(images.Select(image => Show(image, color, playSound, stay)));

    /// <summary>Some of the images, fewer than <paramref name="maxAmount"/> unless both numbers are the same.</summary>
    public static List<Image> RandomMudSplatterUI(this Image[] images, int minAmount, int maxAmount) =>
        images.GetRandomSubset(Rng.Range(minAmount, maxAmount));

    public static void HideAll(Image[] images) => Array.ForEach(images, static image => image.SceneObject.SetActive(false));

    /// <param name="color">None to leave it as it is.</param>
    /// <param name="stay">Draws how many seconds it stays.</param>
    private static Observable<Unit> Show(Image image, Color? color, Action playSound, Func<float> stay) => Cold.Defer(() =>
    {
        image.color = color ?? image.color;
        return image.SceneObject.ActiveInHierarchy ? Observable.Return(Unit.Default) : Run(image, playSound, stay);
    });

    private static Observable<Unit> Run(Image image, Action playSound, Func<float> stay)
    {
        Transform splat = image.Transform;
        Vector3 home = splat.LocalPosition;
        float size = Rng.Range(0.8f, 1.4f);
        playSound();
        image.SceneObject.SetActive(true);
        splat.LocalEulerAngles = splat.LocalEulerAngles with { Z = Rng.Range(0f, 360) };
        splat.LocalScale = new Vector3(size / 2);
        image.color = image.color.WithAlpha(1);

        // It slides down and away whoever still waits for that: otherwise it would stick to the screen for good.
        var gone = new ReplaySubject<Unit>(1);
        splat.ScaleTo(size, SecondsOfPop).ToObservable()
            .SelectMany(_ => After.Seconds(stay()))
            .SelectMany(_ =>
            {
                image.FadeTo(0, SecondsOfFade);
                return splat.MoveLocalTo(home - new Vector3(0, Rng.Range(25f, 100), 0), SecondsOfFade).ToObservable();
            })
            .Select(_ =>
            {
                image.SceneObject.SetActive(false);
                splat.LocalPosition = home;
                return Unit.Default;
            })
            .Subscribe(gone.AsObserver()).AddTo(image);
        return gone;
    }
}

/// <summary>The scene's one splatter service.</summary>
public sealed class ConfigurableSplatterCanvasService : MonoInterfaceInstaller<IConfigurableSplatterCanvas>, IConfigurableSplatterCanvas
{
    public Image[] splatterSprites = [];

    /// <summary>Least and most seconds that one stays.</summary>
    public Vector2 lifetime;
    public Color splatterColor = Color.White;
    public SoundData? splatterSound;

    [Inject]
    private readonly IAudioService audioService = null!;

    public void HideSplatter() => Splatter.HideAll(splatterSprites);

    public Observable<Unit> ShowSplatter(int minAmount, int maxAmount, Color color) =>
        Splatter.ShowAll(splatterSprites.RandomMudSplatterUI(minAmount, maxAmount), color, PlaySound, () => Rng.Range(lifetime.X, lifetime.Y));

    public Observable<Unit> ShowSplatter(int minAmount, Color color) => ShowSplatter(minAmount, splatterSprites.Length, color);

    public Observable<Unit> ShowSplatter(int minAmount, int maxAmount) => ShowSplatter(minAmount, maxAmount, splatterColor);

    public Observable<Unit> ShowSplatter(int minAmount) => ShowSplatter(minAmount, splatterSprites.Length, splatterColor);

    protected override void OnStart() => HideSplatter();

    private void PlaySound()
    {
        if (splatterSound != null)
        {
            audioService.PlaySoundData(splatterSound);
        }
    }
}
