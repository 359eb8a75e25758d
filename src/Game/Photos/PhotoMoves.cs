using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Photos;

/// <summary>How photos come and go on a screen.</summary>
internal static class PhotoMoves
{
    private const float SecondsToFlash = 0.1f;
    private const float SecondsToFade = 0.5f;

    public static Observable<Unit> Taps(this Image image) =>
        (image.Get<TouchInputComponent>() ?? image.SceneObject.Add<TouchInputComponent>()).OnPointerClick.AsUnitObservable();

    /// <summary>The light of a camera, and its click.</summary>
    public static void Flash(this Image background, IAudioService audioService, Transform origin)
    {
        Tweens.Kill(background);
        background.color = background.color.WithAlpha(0);
        background.FadeTo(1, SecondsToFlash).OnComplete(() => background.FadeTo(0, SecondsToFade));
        audioService.TriggerCustomEvent("CameraClick", origin);
    }

    /// <summary>Turns it about its middle, always equally fast. Whole revolutions end where they began.</summary>
    public static Observable<Unit> Spin(this Transform photo, float seconds, float revolutions) =>
        photo.RotateLocalTo(new Vector3(0, 0, 360 * revolutions), seconds, RotateMode.Beyond360).Relative().Ease(Ease.Linear)
            .ToObservable(emitOnKill: true).AsUnitObservable();
}
