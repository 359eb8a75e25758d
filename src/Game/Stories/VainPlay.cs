using R3;

namespace Bravonauts.Stories;

/// <summary>
/// Notices a child who plays on and on, in whatever way, while a story stands still. Then somebody should help, by one small step: so no
/// way to play is a dead end.
/// </summary>
public static class VainPlay
{
    private const int SecondsUntilHelp = 50;
    private const int SecondsBetweenHelps = 8;

    /// <summary>Whom these don't help on has something else in mind, and is left in peace for as long as before the first one.</summary>
    private const int HelpsInTurn = 5;
    private const int SecondsOfTurn = SecondsUntilHelp + HelpsInTurn * SecondsBetweenHelps;

    /// <summary>Of a child who thinks before each touch.</summary>
    private const float LongestPause = 10;

    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>In a row without a finger on the screen. Hasty children never rest for so long: each pause that they break off counts as one.</summary>
    private const int LooksUntilHelp = 5;
    private const int FewestLooks = 2;

    /// <summary>
    /// Tells that it is time to help, and for which time in turn, from 1. Never while nobody plays, and only as long as the story is in the
    /// picture.
    /// </summary>
    public static Observable<int> PlayedInVain<T>(this T story)
        where T : Component, IStory => Cold.Defer(() =>
        {
            Camera? camera = story.SceneObject.Scene!.Container.Get<Camera>("main");
            Pointers fingers = story.Stage.Get<Pointers>();
            return fingers.Presses
                .Select(static _ => After.Seconds(LongestPause).Select(static _ => false).StartWith(true)).Switch().DistinctUntilChanged()
                .Select(static isPlaying => isPlaying ? Every.Seconds(1) : Observable.Empty<Unit>()).Switch()
                .Select(_ => story.Progress)
                .Where(progress => progress == null || story.StoryPlace is not { } place || camera?.Sees(place) != false)
                .Scan((Progress: (object?)null, Seconds: 0), static (before, now) => (now, Equals(now, before.Progress) ? before.Seconds + 1 : 0))
                .Where(static stand => stand.Progress != null)
                .Select(static stand => stand.Seconds % SecondsOfTurn - SecondsUntilHelp)
                .Where(static late => late >= 0 && late % SecondsBetweenHelps == 0)
                .Select(static late => late / SecondsBetweenHelps + 1)
                .Select(help => NextPause(story, fingers).Select(_ => help)).Switch();
        });

    /// <summary>Nobody helps out of a finger that holds something, or if just that has led on.</summary>
    private static Observable<Unit> NextPause(IStory story, Pointers fingers)
    {
        object? progress = story.Progress;
        return Every.Seconds(SecondsBetweenLooks, first: 0)
            .Scan((Looks: 0, Broken: 0), (pause, _) => fingers.IsAnyHeld
                ? (0, pause.Broken + Math.Sign(pause.Looks)) : (pause.Looks + 1, pause.Broken))
            .Where(static pause => pause.Looks >= FewestLooks && pause.Looks + pause.Broken >= LooksUntilHelp).Take(1).AsUnitObservable()
            .Where(_ => Equals(story.Progress, progress));
    }
}
