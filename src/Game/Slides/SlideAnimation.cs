using Bravonauts.Casting;
using R3;

namespace Bravonauts.Slides;

/// <summary>Runs down a slide with one actor at a time, and tells how far it is.</summary>
public sealed class SlideAnimation : Component
{
    /// <summary>Of the part on which the actor sits.</summary>
    [Required] public PathMotion? slidePath;

    private IActor? actorOnSlide;

    /// <summary>From 0 at the top to 1 at the bottom.</summary>
    public Observable<(float Share, IActor Actor)> OnSlideUpdate =>
        slidePath!.Updates.Where(_ => actorOnSlide != null).Select(share => (share, actorOnSlide!));

    public Observable<Unit> OnSlideReset => slidePath!.Rewound;

    public Observable<IActor> OnSlideCompleted => slidePath!.Completed.Where(_ => actorOnSlide != null).Select(_ => actorOnSlide!);

    public void SlideStart(IActor actor)
    {
        actorOnSlide = actor;
        Play();
    }

    public void Play() => slidePath!.Play();

    public void Reset()
    {
        actorOnSlide = null;
        slidePath!.Rewind();
    }
}
