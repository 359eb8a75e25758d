/*
 * Plays the star's whole show from one call to Play, as tweens that start together and are put in
 * order only by their delays.
 */
using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>A star that grows out of the finished picture, shines for a moment and flies up.</summary>
public sealed class StarEffect : Component
{
    private const float SecondsToGrow = 0.45f;
    private const float SecondsToShine = 1.5f;
    private const float Top = 1200;

    public void Play()
    {
        // A second call may come during the first show, whose delayed tweens would otherwise pull
        // at the restarted star.
        Transform.KillTweens();
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalScale = Vector3.Zero;
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        SceneObject.SetActive(true);
        Transform.ScaleTo(1, SecondsToGrow).Ease(Ease.InCubic);
        // Waits 0.45 + 1.5 = 1.95 seconds, the same as the flight, so it shrinks while it rises.
        Transform.ScaleTo(0.3f, SecondsToGrow).Delay(SecondsToGrow + SecondsToShine);
        Transform.MoveLocalTo(new Vector3(0, Top, 0), 0.35f).Delay(SecondsToGrow + SecondsToShine).Ease(Ease.OutCubic)
            .OnComplete(() => SceneObject.SetActive(false));
    }

    protected override void OnStart() => SceneObject.SetActive(false);
}
