/*
 * Plays the active scene for options.Restless minutes with a child of one habit, and throws a
 * Breakage if a story stood still for too long. In each frame the child acts, the rehearsal steps,
 * and then the story watch looks at the outcome. One watch serves all visits; its stands are told
 * even after a breakage, but judged only when the play came through.
 */
namespace Rehearsals;

/// <summary>A child with one habit plays, and every story in the picture has to get on.</summary>
internal sealed class HabitHour(Rehearsal rehearsal, Options options, Habit habit)
{
    private const float ShortestVisit = 40;
    private const float LongestVisit = 100;

    private readonly RandomSource chance = new(options.Seed);
    private readonly StoryWatch stories = new(rehearsal.Stage);

    public void Play()
    {
        try
        {
            PlayAll();
        }
        catch (Breakage breakage)
        {
            throw new Breakage($"{breakage.Message}\nThat was at {rehearsal.Stage.Clock.RealNow.TotalSeconds:0.00} s with the habit {habit} and seed {options.Seed}.");
        }
        finally
        {
            TellStands();
        }

        Judge();
    }

    private void PlayAll()
    {
        string place = rehearsal.Stage.Scenes.Active.Name;
        for (float left = options.Restless * 60; left > 0;)
        {
            // Only Leaves splits the time: of 150 s a draw of 70 leaves 80, and the last visit may
            // be shorter than ShortestVisit.
            float visit = habit == Habit.Leaves ? MathF.Min(left, chance.Range(ShortestVisit, LongestVisit)) : left;
            left -= visit;
            // Handing on the same random source keeps a later child from starting the seed's
            // sequence anew.
            using var child = new ChildWithHabit(rehearsal.Stage, habit, chance);
            for (int frame = 0; frame < visit * Clock.FramesPerSecond; frame++)
            {
                child.Act();
                rehearsal.Step();
                stories.Look();
            }

            if (left > 0)
            {
                rehearsal.Reopen(place);
            }
        }
    }

    private void TellStands()
    {
        foreach ((string story, (float seconds, double since, string progress)) in stories.Stands.OrderByDescending(static stand => stand.Value.Seconds))
        {
            rehearsal.Say($"{story} stood for {seconds:0} s at most, since {since:0}: {progress}");
        }
    }

    private void Judge()
    {
        // A stand of exactly LongestStand still passes.
        string[] complaints = [.. stories.Stands.Where(static stand => stand.Value.Seconds > StoryWatch.LongestStand).Select(stand =>
            $"{stand.Key} stood still for {stand.Value.Seconds:0} s in the picture, from {stand.Value.Since:0} s on, at {stand.Value.Progress}.")];
        if (complaints.Length > 0)
        {
            throw new Breakage($"{string.Join("\n", complaints)}\nThat was the habit {habit}, with seed {options.Seed}.");
        }
    }
}
