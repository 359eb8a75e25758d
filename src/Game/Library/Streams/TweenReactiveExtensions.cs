/*
 * Offers tween.ToObservable as a plain static call, passing both arguments on unchanged.
 */
using R3;

namespace Bravonauts.Library;

public static class TweenReactiveExtensions
{
    /// <inheritdoc cref="TweenStreams.ToObservable"/>
    public static Observable<Tween> ToObservable(Tween tween, bool emmitOnKill = false) => tween.ToObservable(emmitOnKill);
}
