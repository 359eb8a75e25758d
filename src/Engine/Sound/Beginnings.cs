namespace Engine;

/// <summary>
/// Reads the first moments of sounds in the background, so that no picture waits for a new scene's music. What is asked for in one frame also
/// begins in one frame: tunes stay in step. Only what answers a finger is left to be read at once.
/// </summary>
internal static class Beginnings
{
    public static void Read(List<PlayingSound> running, bool isAnswering)
    {
        foreach (PlayingSound sound in running)
        {
            if (MayWait(sound, isAnswering) && !IsRead(sound.Beginning))
            {
                ReadAside(running, isAnswering);
                return;
            }
        }
    }

    private static void ReadAside(List<PlayingSound> running, bool isAnswering)
    {
        List<PlayingSound> due = running.FindAll(sound => MayWait(sound, isAnswering));
        (ClipSamples Clip, long End)[] beginnings = [.. due.Select(static sound => sound.Beginning)];
        var reading = new FirstReading(Task.Run(() => Parallel.ForEach(beginnings, static beginning => beginning.Clip.DecodeTo(beginning.End))));
        due.ForEach(sound => sound.WaitFor(reading));
    }

    private static bool MayWait(PlayingSound sound, bool isAnswering) => (sound.IsLoop || !isAnswering) && sound.IsDue;

    private static bool IsRead((ClipSamples Clip, long End) beginning) => beginning.Clip.IsReadTo(beginning.End);
}
