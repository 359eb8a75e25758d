using R3;

namespace Bravonauts.Stories;

/// <summary>Tells a story that a child plays where it is, and that it gets no further: then somebody in it may help by a step.</summary>
public static class Standstill
{
    private const float Patience = 60;
    private const float SecondsBetweenTries = 10;

    /// <summary>Who touches nothing for longer doesn't play, and nothing goes on without a child.</summary>
    private const float LongestPause = 12;

    /// <summary>Emits after a minute of play without any progress, and then every few seconds until there is some.</summary>
    public static Observable<Unit> Standstills<T>(this T story) where T : Component, IStory => Cold.Defer(() =>
    {
        var watch = new Watch(story, story.SceneObject);
        return story.Stage.Get<Pointers>().Presses
            .Select(static _ => After.Seconds(LongestPause).Select(static _ => false).StartWith(true)).Switch()
            .DistinctUntilChanged()
            .While(static () => Every.Seconds(1))
            .Where(_ => watch.HasLostPatience());
    });

    private sealed class Watch(IStory story, SceneObject owner)
    {
        private object? progress;
        private float seconds;

        private bool IsInPicture => story.StoryPlace is not { } place || owner.Scene!.Container.Get<Camera>("main")?.Sees(place) != false;

        public bool HasLostPatience()
        {
            object? now = story.Progress;
            if (now == null || !now.Equals(progress))
            {
                (progress, seconds) = (now, 0);
            }
            else if (IsInPicture)
            {
                seconds++;
            }

            if (seconds < Patience)
            {
                return false;
            }

            seconds -= SecondsBetweenTries;
            return true;
        }
    }
}
