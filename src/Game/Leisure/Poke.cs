using Bravonauts.Casting;
using R3;

namespace Bravonauts.Leisure;

/// <summary>A hand reaches out, the toy answers when it gets there, and that was fun: so once more.</summary>
internal static class Poke
{
    private const float SecondsToTouch = 0.35f;
    private const float SecondsToSeeIt = 0.9f;

    public static Observable<Unit> With(IActor actor, Action answer) =>
        Once(actor, answer).Concat(Once(actor, answer)).Concat(Once(actor, answer)).TakeLast(1);

    private static Observable<Unit> Once(IActor actor, Action answer) =>
        Can.Do("HiFive_Child").Play(actor)
            .Merge(After.Seconds(SecondsToTouch).Do(_ => answer()))
            .SelectMany(static _ => Observable.Empty<Unit>())
            .Concat(After.Seconds(SecondsToSeeIt))
            .SelectMany(_ => Can.Laugh.Play(actor));
}
